// Prints the deck of each automatic kind, with the cards' scores, from a new player's collection, a middling
// and a complete one:
//
//     build/check/tests/decks
//
// Someone who knows the cards sees whether they are decks that a player would want.
#include <cstdio>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/deck/CardValueCalculator.hpp"
#include "driftpeak/project/deck/InstantDeck.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "platform/base/Trace.hpp"
#include "support/GameContent.hpp"

namespace {

using namespace driftpeak::project;
using Cards = InventoryManagerGame::Cards;

InventoryManagerGame& Inventory() { return common::ManagerA::Require<InventoryManagerGame>(); }

// A collection with `copies` of every card or, for a larger step, of every third, fourth and so on.
Cards Collect(std::size_t step, std::int32_t copies) {
    const auto templates =
        Inventory().CacheLogic().GetItemTemplateByItemTypeId(driftpeak::core::ItemTypes::CARD);
    Cards cards;
    for (std::size_t i = 0; i < templates.size(); i += step) {
        const auto item = ObjectGenerator::CreateItemFromTemplateId(templates[i]->id, 0);
        cards.push_back(std::dynamic_pointer_cast<Card>(item));
        cards.back()->quantity = copies;
    }
    return cards;
}

void PrintDeck(const Cards& owned, EInstantDeckTypes type) {
    std::printf("\n  %s\n", std::string(common::GetById(type)->enumName).c_str());
    double total = 0;
    for (const auto& card : InstantDeck::GetInstantDeck(owned, type)) {
        const auto definition = std::dynamic_pointer_cast<CardTemplate>(
            Inventory().CacheLogic().GetTemplateById(card->itemTemplateId));
        const double score = CalculateScoreForCard(*card, *definition, type);
        total += score;
        std::printf("%8.1f  %-7s %5d %5d  %s\n", score,
                    definition->cardTypeId == CardTypes::MONSTER_TYPE ? "monster" : "spell", card->atkStat,
                    card->defStat,
                    Localize(ELocalizationName::INVENTORY, definition->resourceNameId).c_str());
    }
    std::printf("%8.1f  in all\n", total);
}

void PrintDecks(const char* title, const Cards& owned) {
    std::printf("\n%s: %zu kinds, %d cards\n", title, owned.size(),
                InventoryManagerGame::GetCardCount(owned));
    for (const auto type :
         {EInstantDeckTypes::ATTACK, EInstantDeckTypes::DEFENSE, EInstantDeckTypes::BALANCED})
        PrintDeck(owned, type);
}

}  // namespace

int main() {
    platform::SetTraceSink([](std::string_view) {});
    const test::GameContent game;
    PrintDecks("New player", Inventory().GetCompleteCardList());
    PrintDecks("Middling collection", Collect(4, 2));
    PrintDecks("Complete collection", Collect(1, 3));
}
