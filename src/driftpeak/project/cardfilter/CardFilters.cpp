#include "driftpeak/project/cardfilter/CardFilters.hpp"

#include <algorithm>

namespace driftpeak::project::filtertest {

namespace {

CardEffectTypes KindOf(const std::shared_ptr<CardEffect>& cardEffect) {
    return cardEffect->effect ? cardEffect->effect->cardEffectTypeId : CardEffectTypes::NONE;
}

}  // namespace

bool HasEffect(const ListedCard& card, const Filter& filter) {
    return std::ranges::any_of(card.cardTemplate.effects, [&](const auto& cardEffect) {
        return (BitOf(KindOf(cardEffect)) & filter.effects) != 0;
    });
}

bool HasFriendshipEffect(const ListedCard& card, const Filter&) {
    return std::ranges::any_of(card.cardTemplate.effects, [](const auto& cardEffect) {
        return cardEffect->effect && cardEffect->effect->friendEffect;
    });
}

bool HasEffectAmount(const ListedCard& card, const Filter& filter) {
    const auto count = std::ranges::count_if(card.cardTemplate.effects, [](const auto& cardEffect) {
        return KindOf(cardEffect) != CardEffectTypes::NONE;
    });
    return filter.min <= count && count <= filter.max;
}

bool IsSpell(const ListedCard& card, const Filter& filter) {
    const bool isContinuous = filter.min != 0;
    return card.cardTemplate.cardTypeId == CardTypes::SPELL_TYPE &&
           card.cardTemplate.selfDestruct != isContinuous;
}

bool HasCurrency(const ListedCard& card, const Filter& filter) {
    return card.price && std::ranges::any_of(card.price->shopItemConversions, [&](const auto& conversion) {
               return conversion->currencyTypeId == core::CurrencyTypes{filter.min};
           });
}

}  // namespace driftpeak::project::filtertest
