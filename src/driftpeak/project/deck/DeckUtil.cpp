#include "driftpeak/project/deck/DeckUtil.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/cardfilter/CardFiltering.hpp"
#include "driftpeak/project/deck/InstantDeck.hpp"
#include "driftpeak/project/inventory/DeckBuilderUtil.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"

namespace driftpeak::project::DeckUtil {

namespace {

Cards GetDefaultDeck(const InventoryManagerGame& inventory) {
    const auto decks = inventory.GetCompleteDeckList();
    const auto chosen = std::ranges::find(decks, true, &Deck::isDefaultDeck);
    const auto items = inventory.GameCacheLogic().GetItemListByContainerId((*chosen)->id);
    return DeckBuilderUtil::SplitCardList(core::PickKind<Card>(items.value_or(core::ItemList())));
}

}  // namespace

EInstantDeckTypes GetSelectedType() {
    return static_cast<EInstantDeckTypes>(GameSettings::GetInstance().Get(EGameSettings::SELECTED_DECK_TYPE));
}

Cards GetSelectedDeck(std::int32_t series) {
    const auto& inventory = common::ManagerA::Require<InventoryManagerGame>();
    const EInstantDeckTypes type = GetSelectedType();
    if (type == EInstantDeckTypes::CUSTOM_DECK && inventory.PlayerHasValidDefaultDeck())
        return GetDefaultDeck(inventory);
    return InstantDeck::GetInstantDeck(inventory.GetCompleteCardList(), type,
                                       CardSeries{std::max(series, 0)});
}

std::vector<std::int32_t> GetSelectedDeckTemplateIdArray() {
    std::vector<std::int32_t> ids;
    for (const auto& card : GetSelectedDeck()) ids.push_back(card->itemTemplateId);
    return ids;
}

std::int32_t GetFilteredCardAmount(const Filter& filter, const Cards& deck) {
    return static_cast<std::int32_t>(CardFiltering::FilterCardList(deck, {&filter, 1}, true).size());
}

bool IsSeriesEnabledForDeck(std::int32_t series, const Cards& deck) {
    return CardSeries{series} != CardSeries::SERIE_2 ||
           GetFilteredCardAmount(CardSeriesFilter(CardSeries::SERIE_2), deck) ==
               InventoryManagerGame::DECK_SIZE;
}

bool IsAllSeriesEnabledForDeck(const Cards& deck) {
    return std::ranges::all_of(std::initializer_list<std::int32_t>{1, 2, 3},
                               [&](std::int32_t series) { return IsSeriesEnabledForDeck(series, deck); });
}

}  // namespace driftpeak::project::DeckUtil
