/*
 * Holds the tests for filters that need more than one plain field of a card. Each gets the card
 * and the filter, reads its limits or bits from the filter and keeps no state.
 */
#include "driftpeak/project/cardfilter/CardFilters.hpp"

#include <algorithm>

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"

namespace driftpeak::project {

std::string Filter::FilterPrefix() const {
    return prefixKey.empty() ? "" : Localize(ELocalizationName::CARD_FILTERING, prefixKey);
}

namespace filtertest {

namespace {

// An effect without a definition counts as NONE, so the tests needn't check for null.
CardEffectTypes KindOf(const std::shared_ptr<CardEffect>& cardEffect) {
    return cardEffect->effect ? cardEffect->effect->cardEffectTypeId : CardEffectTypes::NONE;
}

}  // namespace

bool HasEffect(const ListedCard& card, const Filter& filter) {
    return std::ranges::any_of(card.cardTemplate.effects, [&](const auto& cardEffect) {
        return (AnyOf(KindOf(cardEffect)).bits & filter.ids) != 0;
    });
}

bool HasFriendshipEffect(const ListedCard& card, const Filter&) {
    return std::ranges::any_of(card.cardTemplate.effects, [](const auto& cardEffect) {
        return cardEffect->effect && cardEffect->effect->friendEffect;
    });
}

bool HasEffectAmount(const ListedCard& card, const Filter& filter) {
    // Effects of kind NONE aren't counted: a card that has only such effects passes a range of 0
    // to 0.
    const auto count = std::ranges::count_if(card.cardTemplate.effects, [](const auto& cardEffect) {
        return KindOf(cardEffect) != CardEffectTypes::NONE;
    });
    return filter.min <= count && count <= filter.max;
}

bool IsSpell(const ListedCard& card, const Filter& filter) {
    // `min` carries a flag here: CardTypeFilterSpells(true) sets it to 1. A spell then passes if
    // it doesn't destroy itself.
    const bool isContinuous = filter.min != 0;
    return card.cardTemplate.cardTypeId == CardTypes::SPELL_TYPE &&
           card.cardTemplate.selfDestruct != isContinuous;
}

bool HasNature(const ListedCard& card, const Filter& filter) {
    // `min` and `max` are flags, too. A card that is neither defensive nor offensive fails even if
    // both are set.
    const bool keepsDefensive = filter.min != 0;
    const bool keepsOffensive = filter.max != 0;
    return (keepsDefensive && card.cardTemplate.defensive) || (keepsOffensive && card.cardTemplate.offensive);
}

bool HasCurrency(const ListedCard& card, const Filter& filter) {
    // A card without a price of its own, which only boosters hold, fails for each currency.
    return card.price && std::ranges::any_of(card.price->shopItemConversions, [&](const auto& conversion) {
               return (AnyOf(conversion->currencyTypeId).bits & filter.ids) != 0;
           });
}

}  // namespace filtertest

}  // namespace driftpeak::project
