/*
 * Measures opponents by playing many seeded duels against each. ReadOpponents turns the nodes of a
 * chapter's map into duel data, and PercentWon plays one opponent under one rule with a deck
 * fitted to that rule. The chapter report averages this over the players for each rule, while the
 * campaign report keeps to the first rule and shows the players side by side. Players' cards come
 * from ReadPlayer or straight from a list of ids.
 */
#include "ChapterReport.hpp"

#include <cstdio>
#include <fstream>
#include <iomanip>
#include <map>
#include <numeric>
#include <ostream>
#include <pugixml.hpp>

#include "ComputerDuel.hpp"
#include "FittingDeck.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "platform/base/Text.hpp"
#include "sources/Lists.hpp"

using namespace driftpeak::duel;
using driftpeak::project::CardSeries;
using sources::SplitNumbers;

namespace {

constexpr int DUELS = 200;
constexpr std::int32_t DUEL_NODE = 1;

std::string ReadProperty(pugi::xml_node node, const char* name) {
    // pugixml gives empty handles for what is absent, so a missing property reads as an empty
    // string.
    return node.find_child_by_attribute("property", "name", name).attribute("value").value();
}

struct Opponent {
    std::string node;
    std::string kind;
    CardSeries series{};  // the series to which the player's deck must belong, or NONE
    DuelData data;
    std::vector<std::string> rules;  // one for the plain duel, then one for each star
};

std::vector<Opponent> ReadOpponents(const std::filesystem::path& applicationFolder, int chapter) {
    const std::string name = "map" + std::to_string(chapter) + "_level1.xml";
    pugi::xml_document map;
    // A map that can't be loaded gives no opponents. PrintChapterReport throws then, while
    // PrintCampaignReport prints no rows for the chapter.
    if (!map.load_file((applicationFolder / "installed/asset/world" / name).c_str())) return {};
    // The limit belongs to the whole map, so its opponents share it.
    const auto series = static_cast<CardSeries>(
        platform::LeadingInteger(ReadProperty(map.child("map").child("properties"), "cardSerieLimit")));
    std::vector<Opponent> opponents;
    for (const pugi::xml_node node : map.child("map")
                                         .child("layers")
                                         .find_child_by_attribute("layer", "name", "node")
                                         .children("object")) {
        const std::vector<std::int32_t> deck = SplitNumbers(ReadProperty(node, "deckid"));
        // Nodes without a deck are no duels.
        if (deck.empty()) continue;
        const std::string rules = ReadProperty(node, "Rules");
        Opponent& opponent = opponents.emplace_back();
        opponent.node = node.attribute("name").value();
        opponent.kind = node.attribute("classname").value();
        opponent.series = series;
        opponent.data.deckId = deck;
        opponent.data.playerFieldInactive = SplitNumbers(ReadProperty(node, "playerfieldenactive"));
        opponent.data.computerFieldInactive = SplitNumbers(ReadProperty(node, "computerfieldenactive"));
        opponent.data.nodeType = DUEL_NODE;
        // Without rules, the list is "0" and not empty, because both reports take rules.front() as
        // the plain duel.
        opponent.rules = sources::Split(rules.empty() ? "0" : rules);
    }
    return opponents;
}

int PercentWon(const CardCatalogue& cards, const Opponent& opponent, const std::string& rule,
               const DeckCards& owned, bool isThoughtless = false) {
    // A copy, so that the rule and the deck of this run don't stay in the opponent.
    DuelData data = opponent.data;
    data.rules = {rule};
    // The rule must be in data by now, since the handler reads it from there. The temporary
    // handler lives until MakeFittingDeck has returned, so its rule may be passed on directly.
    data.selectedDeck = MakeFittingDeck(cards, owned, DuelStarHandler(data).Rule(), opponent.series);
    int won = 0;
    // The same seeds serve for each rule and player, so the percentages can be compared.
    for (int seed = 1; seed <= DUELS; ++seed) {
        ComputerDuel match(cards, data, seed);
        // Must come before the first round, or that round would be played with thought.
        if (isThoughtless) match.PlayThoughtlessly();
        auto end = match.PlayRound();
        while (!end) end = match.PlayRound();
        won += PlayerWin(*end, data);
    }
    // The division cuts off: 137 wins in 200 duels give 68.
    return 100 * won / DUELS;
}

// Reads the player's cards in each chapter, as `balance` prints them: "Chapter 3: 69,252,11".
std::map<int, DeckCards> ReadPlayer(const CardCatalogue& cards, const std::string& file) {
    // A file that can't be opened gives no lines, and so ends in the exception below.
    std::ifstream stream(file);
    std::map<int, DeckCards> player;
    for (std::string line; std::getline(stream, line);) {
        int chapter = 0;
        int length = 0;
        // %n stores how many characters were read but doesn't count in the result of sscanf. In
        // "Chapter 3: 69,252,11" it stores 11, where the ids begin. Without the colon, the result
        // would still be 1, but length would stay 0.
        if (std::sscanf(line.c_str(), "Chapter %d: %n", &chapter, &length) == 1 && length > 0)
            player[chapter] = cards.MakeDeck(SplitNumbers(line.substr(static_cast<std::size_t>(length))));
    }
    if (player.empty()) throw std::runtime_error(file + " has no player's cards");
    return player;
}

}  // namespace

void PrintChapterReport(const CardCatalogue& cards, const std::filesystem::path& applicationFolder,
                        int chapter, std::span<const char* const> players, std::ostream& out) {
    std::vector<DeckCards> owned;
    // An argument that names an existing file is read as one; anything else is taken as a list of
    // ids. A file without this chapter makes at() throw.
    for (const char* const player : players)
        owned.push_back(std::filesystem::exists(player) ? ReadPlayer(cards, player).at(chapter)
                                                        : cards.MakeDeck(SplitNumbers(player)));
    if (owned.empty()) owned.push_back(cards.MakeDeck(driftpeak::project::VEXMDefaultDataUtil::DEFAULT_DECK));
    const auto opponents = ReadOpponents(applicationFolder, chapter);
    // This also catches a map in which no node has a deck.
    if (opponents.empty()) throw std::runtime_error("There is no chapter " + std::to_string(chapter));
    out << "Node  Duels won in per cent: without a thought, plainly, and with the rule of each star\n";
    for (const Opponent& opponent : opponents) {
        const auto print = [&](const std::string& rule, bool isThoughtless) {
            int sum = 0;
            for (const DeckCards& player : owned)
                sum += PercentWon(cards, opponent, rule, player, isThoughtless);
            // Flushed because each number takes 200 duels for each player. Averages are cut off,
            // too: 68 and 71 give 69.
            out << std::setw(4) << sum / static_cast<int>(owned.size()) << std::flush;
        };
        out << std::setw(4) << opponent.node << "  ";
        // The first rule is printed twice, here without thought and then as the first of the loop,
        // so four rules give five numbers.
        print(opponent.rules.front(), true);
        for (const std::string& rule : opponent.rules) print(rule, false);
        out << "  " << opponent.kind << '\n';
    }
}

void PrintCampaignReport(const CardCatalogue& cards, const std::filesystem::path& applicationFolder,
                         std::span<const char* const> players, std::ostream& out) {
    std::vector<std::map<int, DeckCards>> owned;
    for (const char* const file : players) owned.push_back(ReadPlayer(cards, file));
    out << "Chapter  Node  Duels won in per cent: on average, and by each player\n";
    // The first player's chapters decide what is printed. There must be at least one player, and
    // the others need these chapters as well, or at() throws.
    for (const auto& [chapter, firstCards] : owned.front()) {
        for (const Opponent& opponent : ReadOpponents(applicationFolder, chapter)) {
            std::vector<int> percents;
            for (const auto& player : owned)
                percents.push_back(PercentWon(cards, opponent, opponent.rules.front(), player.at(chapter)));
            out << std::setw(7) << chapter << std::setw(6) << opponent.node << std::setw(6)
                << std::accumulate(percents.begin(), percents.end(), 0) / static_cast<int>(percents.size())
                << "  ";
            for (const int percent : percents) out << std::setw(4) << percent;
            out << "  " << opponent.kind << std::endl;
        }
    }
}
