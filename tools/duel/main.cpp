// Runs a duel of the computer against itself, and prints it round by round:
//
//     duel APPLICATION_FOLDER [SEED [RULE]]
//
// The decks and the challenge are random, but the same seed gives the same duel. RULE is the id of a
// challenge. `duel APPLICATION_FOLDER --many COUNT` plays many duels, and prints what they have in common.
//
//     duel APPLICATION_FOLDER --chapter NUMBER [FILE… | CARD_ID,CARD_ID…]
//
// tells how hard a chapter of the campaign, and each of its stars, is. It may be for the players whom
// `build/check/tests/balance` has printed into files, for a player with these cards, or for a new player.
//
//     duel APPLICATION_FOLDER --campaign FILE…
//
// tells how hard all chapters are, without their stars, for the players in these files.
//
//     duel APPLICATION_FOLDER --arena CARD_ID,CARD_ID…
//
// tells how hard the opponents are whom the game server finds in the arena for a player with these cards.
#include <iostream>

#include "ArenaReport.hpp"
#include "ChapterReport.hpp"
#include "ComputerDuel.hpp"
#include "DuelPrinter.hpp"
#include "Statistics.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "platform/base/Text.hpp"

int main(int count, char** arguments) {
    const std::string_view option = count > 3 ? arguments[2] : "";
    if (count < 2 || (count > 4 && option != "--chapter" && option != "--campaign")) {
        std::cerr << "Usage: duel APPLICATION_FOLDER [SEED [RULE] | --many COUNT | --chapter NUMBER [FILE… | "
                     "CARDS] | "
                     "--campaign FILE… | --arena CARDS]\n";
        return 2;
    }
    try {
        const CardCatalogue cards(arguments[1]);
        if (option == "--chapter") {
            PrintChapterReport(cards, arguments[1], platform::LeadingInteger(arguments[3]),
                               {arguments + 4, arguments + count}, std::cout);
            return 0;
        }
        if (option == "--campaign") {
            PrintCampaignReport(cards, arguments[1], {arguments + 3, arguments + count}, std::cout);
            return 0;
        }
        if (option == "--arena") {
            PrintArenaReport(cards, arguments[3], std::cout);
            return 0;
        }
        if (option == "--many") {
            PrintCardShares(cards, std::cout);
            PrintDuelStatistics(cards, platform::LeadingInteger(arguments[3]), std::cout);
            return 0;
        }
        DuelPrinter printer(cards, std::cout);
        std::optional<std::int32_t> rule;
        if (count > 3) rule = platform::LeadingInteger(arguments[3]);
        ComputerDuel match(cards, count > 2 ? platform::LeadingInteger(arguments[2]) : 1, rule, &printer);
        std::cout << match.Rule().enumName << '\n';
        do {
            std::cout << "Round " << match.GetDuel().rounds->RoundCount() + 1 << '\n';
        } while (!match.PlayRound(
            [&](const auto& placement) { printer.PrintPlacement(match.GetDuel(), placement); }));
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
