/*
 * Orders power-ups by comparing life points, attack, destruction and immunity in turn; the first
 * comparison that applies to either effect decides. Items follow the same rule, with their
 * templates looked up for it.
 */
#include "driftpeak/duel/PowerUpSorter.hpp"

#include <algorithm>
#include <optional>

#include "driftpeak/duel/SortRanks.hpp"
#include "tovraToolKit/collection/StableSort.hpp"

namespace driftpeak::duel {

using project::Effect;
using project::PowerUpTemplate;

namespace {

// Below 0 if the first comes before the second, 0 if either may. Nothing if this comparison fits neither
// effect.
using Comparison = std::optional<int>;

// The operator decides before the amount.
template <class Amount>
Comparison CompareAmounts(const Effect& a, const Effect& b, Amount Effect::*amount,
                          project::Operators Effect::*operatorId) {
    // An empty result, unlike 0, sends IsBefore on to its next comparison. One amount other than 0
    // is enough to settle the order here.
    if (a.*amount == 0 && b.*amount == 0) return {};
    const int order = SortRank(a.*operatorId) - SortRank(b.*operatorId);
    if (order != 0) return order;
    // Smaller amounts come first: 5 against 9 gives 0 - 1 = -1.
    return (a.*amount > b.*amount) - (a.*amount < b.*amount);
}

Comparison CompareDeeds(const PowerUpTemplate& a, const PowerUpTemplate& b, bool Effect::*deed) {
    const bool isFirst = (*a.effect).*deed;
    const bool isSecond = (*b.effect).*deed;
    if (!isFirst && !isSecond) return {};
    // If only one does the deed, it goes first. If both do, the targeted card type decides, and
    // then the target type.
    if (isFirst != isSecond) return isFirst ? -1 : 1;
    const int order = SortRank(a.targetCardTypeId) - SortRank(b.targetCardTypeId);
    return order != 0 ? order : SortRank(a.targetTypeId) - SortRank(b.targetTypeId);
}

bool IsBefore(const std::shared_ptr<const PowerUpTemplate>& a,
              const std::shared_ptr<const PowerUpTemplate>& b) {
    // Without a template or an effect, an entry is neither before nor after any other.
    if (!a || !b || !a->effect || !b->effect) return false;
    Comparison order = CompareAmounts(*a->effect, *b->effect, &Effect::hpModifier, &Effect::hpOperatorId);
    if (!order) order = CompareAmounts(*a->effect, *b->effect, &Effect::atkModifier, &Effect::atkOperatorId);
    if (!order) order = CompareDeeds(*a, *b, &Effect::destroyCard);
    if (!order) order = CompareDeeds(*a, *b, &Effect::grantImmunity);
    return order.value_or(0) < 0;
}

}  // namespace

void PowerUpSorter::SortByEffect(std::vector<std::shared_ptr<const PowerUpTemplate>>& powerUps,
                                 bool isReversed) {
    tovra::StableSort(powerUps, IsBefore);
    // Turning the sorted list round also flips entries that compare as equal.
    if (isReversed) std::ranges::reverse(powerUps);
}

void PowerUpSorter::SortItemByEffect(std::vector<std::shared_ptr<project::Item>>& items,
                                     const TemplateLookup& getTemplateById, bool isReversed) {
    // The cast gives null for a template that is no power-up, which IsBefore accepts.
    tovra::StableSort(items, IsBefore, [&](const std::shared_ptr<project::Item>& item) {
        return std::dynamic_pointer_cast<const PowerUpTemplate>(getTemplateById(item->itemTemplateId));
    });
    if (isReversed) std::ranges::reverse(items);
}

}  // namespace driftpeak::duel
