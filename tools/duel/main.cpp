// Runs a duel between two decks of the game's cards, and prints it round by round:
//
//     duel APPLICATION_FOLDER [SEED]
//
// The decks are drawn by chance, and both sides lay each card where it first fits. The same seed gives the
// same duel.
#include <algorithm>
#include <iostream>

#include "DuelPrinter.hpp"
#include "driftpeak/module/cardgame/ItemInstanceCreator.hpp"
#include "driftpeak/module/cardgame/rules/PlayerBO.hpp"
#include "driftpeak/module/cardgame/rules/RoundHandler.hpp"
#include "platform/base/RandomSource.hpp"
#include "platform/base/Text.hpp"

using namespace driftpeak::screen::cardgame;

namespace {

std::vector<std::int32_t> MakeDeck(const std::vector<std::int32_t>& ids, platform::RandomSource& random) {
    std::vector<std::int32_t> deck(15);
    for (std::int32_t& id : deck)
        id = ids[static_cast<std::size_t>(random.Next() * static_cast<double>(ids.size()))];
    return deck;
}

// Lays the cards one by one, to see which slots are still free, and takes them back.
CardPlacements ChooseCards(Duel& duel, PlayerBO& player) {
    const DuelState before = duel.state;
    CardPlacements chosen;
    for (const CardBO card : player.PlayerHand().CardsInHand()) {
        const auto slots = player.GameMat().CardSlotList();
        const auto slot =
            std::ranges::find_if(slots, [card](const CardSlot& at) { return at.CardFitsInSlot(card); });
        if (slot == slots.end()) continue;
        chosen.push_back({card.Index(), slot->CardSlotIndex()});
        player.chosenCards = {chosen.back()};
        player.PlaceChosenCards(true);
    }
    duel.state = before;
    return chosen;
}

void PlayRound(Duel& duel, DuelPrinter& printer) {
    for (PlayerBO* const player : {&duel.CurrentLocalPlayer(), &duel.CurrentOpponentPlayer()}) {
        player->PickMissingCards();
        player->chosenCards = ChooseCards(duel, *player);
    }
    // The opponent's cards follow in the round itself.
    printer.PrintPlacement(duel, duel.CurrentLocalPlayer().PlaceChosenCards(true));
    duel.rounds->CalculateRoundResult();
    duel.rounds->PlayRound();
}

void PlayDuel(const CardCatalogue& cards, std::int32_t seed) {
    platform::RandomSource random(static_cast<std::uint64_t>(seed));
    DuelPrinter printer(cards, std::cout);
    const auto getTemplateById = [&cards](std::int32_t id) { return cards.Find(id); };
    DuelData data;
    data.selectedDeck = ItemInstanceCreator::CreateCardDeckFromTemplateIds(
        MakeDeck(cards.DeckCardIds(), random), getTemplateById);
    data.deckId = MakeDeck(cards.DeckCardIds(), random);
    Duel duel(data, {.getTemplateById = getTemplateById,
                     .random = random,
                     .seed = static_cast<std::uint32_t>(seed),
                     .display = &printer});
    while (!printer.HasEnded()) {
        std::cout << "Round " << duel.rounds->RoundCount() + 1 << '\n';
        PlayRound(duel, printer);
    }
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 2 && count != 3) {
        std::cerr << "Usage: duel APPLICATION_FOLDER [SEED]\n";
        return 2;
    }
    try {
        PlayDuel(CardCatalogue(arguments[1]), count == 3 ? platform::LeadingInteger(arguments[2]) : 1);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
