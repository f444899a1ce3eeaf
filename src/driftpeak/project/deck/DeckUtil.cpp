#include "driftpeak/project/deck/DeckUtil.hpp"

#include <algorithm>
#include <functional>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"

namespace driftpeak::project::DeckUtil {

namespace {

constexpr std::int32_t SECOND_SERIES = 2;
constexpr std::int32_t MAX_SAME_CARD_PER_DECK = 3;
constexpr std::ptrdiff_t SPELL_CARDS_PER_DECK = 5;

InventoryManagerGame& Inventory() { return *common::ManagerA::GetManager<InventoryManagerGame>(); }

std::shared_ptr<CardTemplate> TemplateOf(const Card& card) {
    return std::dynamic_pointer_cast<CardTemplate>(
        Inventory().GameCacheLogic().GetTemplateById(card.itemTemplateId));
}

bool IsOfSeries(const Card& card, std::int32_t series) {
    const auto cardTemplate = TemplateOf(card);
    return cardTemplate && static_cast<std::int32_t>(cardTemplate->cardSerieId) == series;
}

// What a card is worth in an automatic deck.
double Score(const Card& card, EInstantDeckTypes type) {
    const bool isAttack = type == EInstantDeckTypes::ATTACK;
    const bool isDefense = type == EInstantDeckTypes::DEFENSE;
    return card.atkStat * (isAttack ? 2 : 1) + card.defStat * (isDefense ? 1 : 0.5);
}

void AddCopies(Cards& deck, const std::shared_ptr<Card>& card, std::int32_t most) {
    deck.insert(deck.end(), static_cast<std::size_t>(std::clamp(card->quantity, 0, most)), card);
}

Cards GetDefaultDeck() {
    const auto decks = Inventory().GetCompleteDeckList();
    const auto chosen = std::ranges::find(decks, true, &Deck::isDefaultDeck);
    const auto items = Inventory().GameCacheLogic().GetItemListByContainerId((*chosen)->id);
    Cards deck;
    for (const auto& item : items.value_or(std::vector<core::ItemPointer>()))
        if (const auto card = std::dynamic_pointer_cast<Card>(item))
            AddCopies(deck, card, InventoryManagerGame::DECK_SIZE);
    return deck;
}

// The best spells, then the best monsters, then more spells.
Cards BuildInstantDeck(EInstantDeckTypes type, std::int32_t series) {
    Cards spells;
    Cards monsters;
    for (const auto& card : Inventory().GetCompleteCardList()) {
        const auto cardTemplate = TemplateOf(*card);
        if (!cardTemplate || (series != 0 && !IsOfSeries(*card, series))) continue;
        AddCopies(cardTemplate->cardTypeId == CardTypes::MONSTER_TYPE ? monsters : spells, card,
                  MAX_SAME_CARD_PER_DECK);
    }
    for (Cards* const cards : {&spells, &monsters})
        std::ranges::stable_sort(*cards, std::greater(),
                                 [type](const auto& card) { return Score(*card, type); });
    const auto otherSpells = spells.begin() + std::min(SPELL_CARDS_PER_DECK, std::ssize(spells));
    Cards deck(spells.begin(), otherSpells);
    deck.insert(deck.end(), monsters.begin(), monsters.end());
    deck.insert(deck.end(), otherSpells, spells.end());
    if (std::ssize(deck) > InventoryManagerGame::DECK_SIZE) deck.resize(InventoryManagerGame::DECK_SIZE);
    return deck;
}

}  // namespace

EInstantDeckTypes GetSelectedType() {
    return static_cast<EInstantDeckTypes>(
        GameSettings::GetInstance().Get(EGameSettings::SELECTED_DECK_TYPE));
}

Cards GetSelectedDeck(std::int32_t series) {
    const EInstantDeckTypes type = GetSelectedType();
    if (type == EInstantDeckTypes::CUSTOM_DECK && Inventory().PlayerHasValidDefaultDeck())
        return GetDefaultDeck();
    return BuildInstantDeck(type, series);
}

bool IsSeriesEnabledForDeck(std::int32_t series) {
    if (series != SECOND_SERIES) return true;
    const Cards deck = GetSelectedDeck(series);
    return std::ssize(deck) == InventoryManagerGame::DECK_SIZE &&
           std::ranges::all_of(deck, [series](const auto& card) { return IsOfSeries(*card, series); });
}

}  // namespace driftpeak::project::DeckUtil
