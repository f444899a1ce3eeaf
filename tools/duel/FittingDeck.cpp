/*
 * Builds a deck greedily from the player's cards. They are filtered by series and sorted by attack
 * score, then taken in passes, from the cards that suit the rule best to those that merely fill
 * the deck.
 */
#include "FittingDeck.hpp"

#include <algorithm>

#include "driftpeak/project/deck/CardValueCalculator.hpp"

using namespace driftpeak::project;
using namespace driftpeak::duel;

namespace {

constexpr std::size_t DECK_SIZE = 15;
constexpr std::size_t SPELLS_PER_DECK = 5;

// The value names what survives for families and elements, but what dies for card types. Cards
// without a family or element are spared.
bool IsSpared(const CardTemplate& card, const DuelNodeRule& rule) {
    switch (rule.action) {
        case RuleAction::DESTROY_OTHER_FAMILIES:
            return card.cardFamilyId == CardFamilies::NONE ||
                   card.cardFamilyId == static_cast<CardFamilies>(rule.value);
        case RuleAction::DESTROY_OTHER_ELEMENTS:
            return card.cardElementId == CardElements::NONE ||
                   card.cardElementId == static_cast<CardElements>(rule.value);
        case RuleAction::DESTROY_CARDS:
            return card.cardTypeId != static_cast<CardTypes>(rule.value);
        default:
            return true;
    }
}

}  // namespace

DeckCards MakeFittingDeck(const CardCatalogue& cards, DeckCards owned, const DuelNodeRule& rule,
                          CardSeries series) {
    std::erase_if(owned, [&](const auto& card) {
        return series != CardSeries::NONE && cards.Find(card->itemTemplateId)->cardSerieId != series;
    });
    // Best cards first; equal scores keep the order in which they were given.
    std::ranges::stable_sort(owned, std::ranges::greater(), [&](const auto& card) {
        return CalculateScoreForCard(*card, *cards.Find(card->itemTemplateId), EInstantDeckTypes::ATTACK);
    });
    DeckCards deck;
    // Moves fitting cards from owned to deck, so no copy is taken twice. The size is that of the
    // whole deck, not a number to add.
    const auto take = [&](std::size_t size, auto fits) {
        std::erase_if(owned, [&](const auto& card) {
            if (deck.size() >= size || !fits(*cards.Find(card->itemTemplateId))) return false;
            deck.push_back(card);
            return true;
        });
    };
    const auto takeSpared = [&](std::size_t size, CardTypes type) {
        take(size, [&](const CardTemplate& card) { return card.cardTypeId == type && IsSpared(card, rule); });
    };
    takeSpared(SPELLS_PER_DECK, CardTypes::SPELL_TYPE);
    takeSpared(DECK_SIZE, CardTypes::MONSTER_TYPE);
    // Spells fill the gap if monsters are short: with 7 spells and 8 monsters, the passes take 5,
    // 8 and 2.
    takeSpared(DECK_SIZE, CardTypes::SPELL_TYPE);
    // The deck is filled up with cards on which the rule acts: they still add their life points.
    take(DECK_SIZE, [](const CardTemplate&) { return true; });
    return deck;
}
