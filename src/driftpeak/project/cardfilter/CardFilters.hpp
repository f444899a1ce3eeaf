// The filters for lists of cards. Each tests one thing of a card; `CardFiltering` applies them.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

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
    std::uint64_t ids = 0;  // a bit for each id that passes
    // The key of the words before the filter's range. Only filters for ranges have one.
    std::string_view prefixKey = {};

    bool Passes(const ListedCard& card) const { return test(card, *this); }
    std::string FilterPrefix() const;
};

// What a filter looks for: one id or several, of which any will do.
template <class Id>
struct AnyOf {
    constexpr AnyOf(Id id) : bits(BitOf(id)) {}
    constexpr AnyOf(std::initializer_list<Id> ids) {
        for (const Id id : ids) bits |= BitOf(id);
    }
    // Some ids are negative, others are near 100. No two of a kind share a bit.
    static constexpr std::uint64_t BitOf(Id id) {
        return std::uint64_t{1} << (static_cast<std::uint32_t>(id) % 64);
    }

    std::uint64_t bits = 0;
};

namespace filtertest {

template <auto Field>
bool IsWithin(const ListedCard& card, const Filter& filter) {
    const auto value = static_cast<std::int32_t>(card.cardTemplate.*Field);
    return filter.min <= value && value <= filter.max;
}
template <auto Field>
bool IsAnyOf(const ListedCard& card, const Filter& filter) {
    const auto id = card.cardTemplate.*Field;
    return (AnyOf(id).bits & filter.ids) != 0;
}
bool HasEffect(const ListedCard& card, const Filter& filter);
bool HasFriendshipEffect(const ListedCard& card, const Filter& filter);
bool HasEffectAmount(const ListedCard& card, const Filter& filter);
bool IsSpell(const ListedCard& card, const Filter& filter);
bool HasNature(const ListedCard& card, const Filter& filter);
bool HasCurrency(const ListedCard& card, const Filter& filter);

}  // namespace filtertest

constexpr Filter CardTypeFilter(AnyOf<CardTypes> types) {
    return {.test = filtertest::IsAnyOf<&CardTemplate::cardTypeId>, .ids = types.bits};
}
// Continuous spells stay on the mat, the others are gone after their round.
constexpr Filter CardTypeFilterSpells(bool isContinuous) { return {filtertest::IsSpell, isContinuous}; }
constexpr Filter CardFamilyFilter(AnyOf<CardFamilies> families) {
    return {.test = filtertest::IsAnyOf<&CardTemplate::cardFamilyId>, .ids = families.bits};
}
constexpr Filter CardElementFilter(AnyOf<CardElements> elements) {
    return {.test = filtertest::IsAnyOf<&CardTemplate::cardElementId>, .ids = elements.bits};
}
constexpr Filter CardRaretyTypeFilter(CardRarities rarity) {
    return {.test = filtertest::IsAnyOf<&CardTemplate::cardRarityId>, .ids = AnyOf(rarity).bits};
}
// Lets the cards of a series pass. If the series is NONE, every card passes.
constexpr Filter CardSeriesFilter(AnyOf<CardSeries> series) {
    if (series.bits & AnyOf(CardSeries::NONE).bits)
        return {[](const ListedCard&, const Filter&) { return true; }};
    return {.test = filtertest::IsAnyOf<&CardTemplate::cardSerieId>, .ids = series.bits};
}
// Cards that are made for defending, for attacking, or either.
constexpr Filter CardNatureFilter(bool keepsDefensive = true, bool keepsOffensive = true) {
    return {filtertest::HasNature, keepsDefensive, keepsOffensive};
}

// Cards with exactly the lowest or the highest power pass, too.
constexpr Filter CardPowerFilter(std::int32_t min, std::int32_t max = INT32_MAX) {
    return {filtertest::IsWithin<&CardTemplate::atkStat>, min, max, 0, "POWER_FILTER_PREFIX"};
}
constexpr Filter CardLifePointsFilter(std::int32_t min, std::int32_t max = INT32_MAX) {
    return {filtertest::IsWithin<&CardTemplate::defStat>, min, max, 0, "LIFE_POINT_FILTER_PREFIX"};
}
constexpr Filter CardLevelFilter(std::int32_t min, std::int32_t max = INT32_MAX) {
    return {filtertest::IsWithin<&CardTemplate::cardLevel>, min, max, 0, "LEVEL_FILTER_PREFIX"};
}

// A card passes if one of its effects is of any of these kinds.
constexpr Filter CardEffectFilter(AnyOf<CardEffectTypes> kinds) {
    return {.test = filtertest::HasEffect, .ids = kinds.bits};
}
constexpr Filter CardEffectIsFriendshipFilter() { return {filtertest::HasFriendshipEffect}; }
constexpr Filter CardEffectAmountFilter(std::int32_t min, std::int32_t max = INT32_MAX) {
    return {filtertest::HasEffectAmount, min, max};
}

constexpr Filter CardCurrencyTypeFilter(AnyOf<core::CurrencyTypes> currencies) {
    return {.test = filtertest::HasCurrency, .ids = currencies.bits};
}

}  // namespace driftpeak::project
