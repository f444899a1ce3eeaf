// The filters for lists of cards. Each tests one thing of a card; `CardFiltering` applies them.
#pragma once

#include <cstdint>
#include <initializer_list>

#include "driftpeak/project/inventory/Cards.hpp"
#include "driftpeak/project/shop/ShopItems.hpp"

namespace driftpeak::project {

// A card as filters see it.
struct ListedCard {
    const CardTemplate& cardTemplate;
    const core::ShopItem*
        price;  // the entry by which the shop sells the card alone; null if only boosters have it
};

struct Filter {
    bool (*test)(const ListedCard& card, const Filter& filter);
    // What the test compares with. Each test uses the members that it needs.
    std::int32_t min = 0;
    std::int32_t max = 0;
    std::uint64_t effects = 0;  // a bit for each kind of effect

    bool Passes(const ListedCard& card) const { return test(card, *this); }
};

namespace filtertest {

template <auto Field>
bool IsWithin(const ListedCard& card, const Filter& filter) {
    const auto value = static_cast<std::int32_t>(card.cardTemplate.*Field);
    return filter.min <= value && value <= filter.max;
}
template <auto Field, class Id>
constexpr Filter Is(Id id) {
    return {IsWithin<Field>, static_cast<std::int32_t>(id), static_cast<std::int32_t>(id)};
}
bool HasEffect(const ListedCard& card, const Filter& filter);
bool HasFriendshipEffect(const ListedCard& card, const Filter& filter);
bool HasEffectAmount(const ListedCard& card, const Filter& filter);
bool IsSpell(const ListedCard& card, const Filter& filter);
bool HasCurrency(const ListedCard& card, const Filter& filter);

constexpr std::uint64_t BitOf(CardEffectTypes kind) {
    const auto bit = static_cast<std::uint32_t>(kind);
    return bit < 64 ? std::uint64_t{1} << bit : 0;
}

}  // namespace filtertest

constexpr Filter CardTypeFilter(CardTypes type) { return filtertest::Is<&CardTemplate::cardTypeId>(type); }
// Continuous spells stay on the mat, the others are gone after their round.
constexpr Filter CardTypeFilterSpells(bool isContinuous) { return {filtertest::IsSpell, isContinuous}; }
constexpr Filter CardFamilyFilter(CardFamilies family) {
    return filtertest::Is<&CardTemplate::cardFamilyId>(family);
}
constexpr Filter CardElementFilter(CardElements element) {
    return filtertest::Is<&CardTemplate::cardElementId>(element);
}
constexpr Filter CardRaretyTypeFilter(CardRarities rarity) {
    return filtertest::Is<&CardTemplate::cardRarityId>(rarity);
}
// With NONE, every card passes.
constexpr Filter CardSeriesFilter(CardSeries series) {
    Filter filter = filtertest::Is<&CardTemplate::cardSerieId>(series);
    if (series == CardSeries::NONE) filter.min = INT32_MIN, filter.max = INT32_MAX;
    return filter;
}

// Cards with exactly the lowest or the highest power pass, too.
constexpr Filter CardPowerFilter(std::int32_t min, std::int32_t max = INT32_MAX) {
    return {filtertest::IsWithin<&CardTemplate::atkStat>, min, max};
}
constexpr Filter CardLifePointsFilter(std::int32_t min, std::int32_t max = INT32_MAX) {
    return {filtertest::IsWithin<&CardTemplate::defStat>, min, max};
}
constexpr Filter CardLevelFilter(std::int32_t min, std::int32_t max = INT32_MAX) {
    return {filtertest::IsWithin<&CardTemplate::cardLevel>, min, max};
}

// A card passes if one of its effects is of any of these kinds.
constexpr Filter CardEffectFilter(std::initializer_list<CardEffectTypes> kinds) {
    Filter filter{filtertest::HasEffect};
    for (const CardEffectTypes kind : kinds) filter.effects |= filtertest::BitOf(kind);
    return filter;
}
constexpr Filter CardEffectIsFriendshipFilter() { return {filtertest::HasFriendshipEffect}; }
constexpr Filter CardEffectAmountFilter(std::int32_t min, std::int32_t max = INT32_MAX) {
    return {filtertest::HasEffectAmount, min, max};
}

constexpr Filter CardCurrencyTypeFilter(core::CurrencyTypes currency) {
    return {filtertest::HasCurrency, static_cast<std::int32_t>(currency)};
}

}  // namespace driftpeak::project
