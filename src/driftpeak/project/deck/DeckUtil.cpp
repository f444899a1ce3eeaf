/*
 * Keeps the choice of the duel deck in two places that must agree: a setting with the deck type,
 * and a default flag on the player's own decks. Select writes both and then saves. GetSelectedDeck
 * reads both, and returns either the flagged deck or one made on the spot from the player's cards.
 */
#include "driftpeak/project/deck/DeckUtil.hpp"

#include <algorithm>
#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/cardfilter/CardFiltering.hpp"
#include "driftpeak/project/deck/InstantDeck.hpp"
#include "driftpeak/project/inventory/DeckBuilderUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::project::DeckUtil {

namespace {

// Without a deckId no deck matches, so the default flag is cleared wherever it is set.
void Select(EInstantDeckTypes type, std::optional<std::int32_t> deckId) {
    // Comes first: whoever hears of a new default deck asks for the selected one.
    GameSettings::GetInstance().Set(EGameSettings::SELECTED_DECK_TYPE, static_cast<std::int32_t>(type));
    auto& inventory = common::ManagerA::Require<InventoryManagerGame>();
    auto decks = inventory.GetCompleteDeckList();
    // The chosen deck is updated last, so that there are never two default decks.
    std::ranges::stable_partition(decks, [&](const auto& deck) { return deck->id != deckId; });
    for (const auto& deck : decks) {
        const bool isChosen = deck->id == deckId;
        // Decks whose flag stays the same are not updated. Going from deck 4 to deck 7 makes two
        // updates: 4 loses the flag, then 7 gets it.
        if (deck->isDefaultDeck == isChosen) continue;
        deck->isDefaultDeck = isChosen;
        inventory.UpdateDeck(deck);
    }
    VEXMData::Save();
}

}  // namespace

Cards GetCardsOfDeck(std::int32_t deckId) {
    const auto& items = common::ManagerA::Require<InventoryManagerGame>().GameCacheLogic();
    return DeckBuilderUtil::SplitCardList(
        core::PickKind<Card>(items.GetItemListByContainerId(deckId).value_or(core::ItemList())));
}

EInstantDeckTypes GetSelectedType() {
    return static_cast<EInstantDeckTypes>(GameSettings::GetInstance().Get(EGameSettings::SELECTED_DECK_TYPE));
}

void SelectType(EInstantDeckTypes type) { Select(type, {}); }

void SelectOwnDeck(std::int32_t deckId) { Select(EInstantDeckTypes::CUSTOM_DECK, deckId); }

Cards GetSelectedDeck(std::int32_t series) {
    const auto& inventory = common::ManagerA::Require<InventoryManagerGame>();
    const EInstantDeckTypes type = GetSelectedType();
    // With a custom type but no valid default deck, control falls through to GetInstantDeck, which
    // does not rate cards for that type and just cuts the usable ones to deck size.
    if (type == EInstantDeckTypes::CUSTOM_DECK && inventory.PlayerHasValidDefaultDeck()) {
        const auto decks = inventory.GetCompleteDeckList();
        // The result of the search is used without a test for the end, so this line relies on
        // PlayerHasValidDefaultDeck above.
        return GetCardsOfDeck((*std::ranges::find(decks, true, &Deck::isDefaultDeck))->id);
    }
    return InstantDeck::GetInstantDeck(inventory.GetCompleteCardList(), type,
                                       CardSeries{std::max(series, 0)});
}

std::vector<std::int32_t> GetSelectedDeckTemplateIdArray() {
    std::vector<std::int32_t> ids;
    for (const auto& card : GetSelectedDeck()) ids.push_back(card->itemTemplateId);
    return ids;
}

// Order and copies are kept. If 12 and 40 are card templates and 7 is not, "12,12,7,40" gives 12,
// 12, 40.
std::vector<std::int32_t> ReadDeck(const std::string& commaSeparated) {
    const auto& items = common::ManagerA::Require<InventoryManagerGame>().CacheLogic();
    std::vector<std::string> texts;
    boost::split(texts, commaSeparated, boost::is_any_of(","));
    std::vector<std::int32_t> deck;
    for (const std::string& text : texts) {
        const std::int32_t card = platform::LeadingInteger(text);
        if (card != 0 && items.FindTemplate<CardTemplate>(card)) deck.push_back(card);
    }
    if (!deck.empty()) return deck;
    return {VEXMDefaultDataUtil::DEFAULT_DECK.begin(), VEXMDefaultDataUtil::DEFAULT_DECK.end()};
}

std::int32_t GetFilteredCardAmount(const Filter& filter, const Cards& deck) {
    return static_cast<std::int32_t>(CardFiltering::FilterCardList(deck, {&filter, 1}, true).size());
}

// The count must equal DECK_SIZE, so a deck that is one card short is refused for the second
// series even if all its cards belong to it.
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
