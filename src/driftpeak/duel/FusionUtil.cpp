/*
 * Decides whether two cards fuse by counting how many conditions a rule sets and how many of these
 * the other card meets. FindFusion tries the rule of each card on the definition of its partner,
 * and IsFusionPossible adds what depends on the two cards in play.
 */
#include "driftpeak/duel/FusionUtil.hpp"

#include <algorithm>

namespace driftpeak::duel {

bool FusionUtil::MeetsFusionRequirements(const FusionRule& rule, const CardDefinition& ingredient) {
    int set = 0;
    int met = 0;
    const auto examine = [&](bool isSet, bool isMet) {
        set += isSet;
        met += isSet && isMet;
    };
    const auto& templates = rule.ingredientCardTemplateList;
    const CardFilter& kind = rule.ingredientKind;
    examine(rule.ingredientCardLevel != 0, rule.ingredientCardLevel == ingredient.level);
    examine(!templates.empty(), std::ranges::count(templates, ingredient.templateId) > 0);
    examine(kind.type != project::CardTypes::NONE, kind.type == ingredient.type);
    examine(kind.element != project::CardElements::NONE, kind.element == ingredient.element);
    examine(kind.family != project::CardFamilies::NONE, kind.family == ingredient.family);
    // With a level and an element set, a card that has only the right level gives set 2 and met 1,
    // which is enough unless the rule needs all. A rule without conditions leaves met at 0 and
    // fits no card.
    return met > 0 && (met == set || !rule.needsAll);
}

const FusionRule* FusionUtil::FindFusion(const CardDefinition& first, const CardDefinition& second) {
    // The pointer leads into the card's definition, so it is valid only as long as that
    // definition.
    if (first.fusion && MeetsFusionRequirements(*first.fusion, second)) return &*first.fusion;
    if (second.fusion && MeetsFusionRequirements(*second.fusion, first)) return &*second.fusion;
    return nullptr;
}

bool FusionUtil::IsFusionPossible(CardBO first, CardBO second) {
    return first != second && FindFusion(first.Definition(), second.Definition()) &&
           !first.CardToFuseWith() && !second.CardToFuseWith();
}

}  // namespace driftpeak::duel
