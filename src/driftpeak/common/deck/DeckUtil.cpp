/*
 * Builds the list of card copies that make up the player's deck, and decides from it whether a
 * series is open to them. GetSelectedDeck reads the inventory manager afresh on each call and
 * keeps nothing between calls. IsSeriesEnabledForDeck builds on its result, so both go by the same
 * deck.
 */
#include "driftpeak/common/deck/DeckUtil.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"

namespace driftpeak::shared::DeckUtil {

using project::InventoryManagerGame;

namespace {

constexpr std::int32_t SECOND_SERIES = 2;
constexpr std::int32_t MAX_SAME_CARD_PER_DECK = 3;

bool IsOfSeries(const InventoryManagerGame& inventory, const project::Card& card, std::int32_t series) {
    const auto cardTemplate = std::dynamic_pointer_cast<project::CardTemplate>(
        inventory.GameCacheLogic().GetTemplateById(card.itemTemplateId));
    // A template that is missing or of another kind counts as not of the series.
    return cardTemplate && static_cast<std::int32_t>(cardTemplate->cardSerieId) == series;
}

}  // namespace

Cards GetSelectedDeck(std::int32_t series) {
    const auto& inventory = *common::ManagerA::GetManager<InventoryManagerGame>();
    Cards deck;
    // Pushes the same pointer once per copy: a quantity of 5 with a limit of 3 gives three
    // entries, fewer if DECK_SIZE is reached first.
    const auto add = [&deck](const std::shared_ptr<project::Card>& card, std::int32_t most) {
        for (std::int32_t i = 0; i < std::min(card->quantity, most); ++i)
            if (std::ssize(deck) < InventoryManagerGame::DECK_SIZE) deck.push_back(card);
    };
    // A valid default deck wins and the series is then ignored, so IsSeriesEnabledForDeck has to
    // check each card itself.
    if (inventory.PlayerHasValidDefaultDeck()) {
        const auto decks = inventory.GetCompleteDeckList();
        const auto chosen = std::ranges::find(decks, true, &project::Deck::isDefaultDeck);
        const auto items = inventory.GameCacheLogic().GetItemListByContainerId((*chosen)->id);
        for (const auto& item : items.value_or(std::vector<core::ItemPointer>()))
            if (const auto card = std::dynamic_pointer_cast<project::Card>(item))
                add(card, InventoryManagerGame::DECK_SIZE);
        return deck;
    }
    for (const auto& card : inventory.GetCompleteCardList())
        if (series == 0 || IsOfSeries(inventory, *card, series)) add(card, MAX_SAME_CARD_PER_DECK);
    return deck;
}

bool IsSeriesEnabledForDeck(std::int32_t series) {
    if (series != SECOND_SERIES) return true;
    const auto& inventory = *common::ManagerA::GetManager<InventoryManagerGame>();
    const Cards deck = GetSelectedDeck(series);
    // The size is checked too, because all_of is true for an empty deck.
    return std::ssize(deck) == InventoryManagerGame::DECK_SIZE &&
           std::ranges::all_of(deck, [&](const auto& card) { return IsOfSeries(inventory, *card, series); });
}

}  // namespace driftpeak::shared::DeckUtil
