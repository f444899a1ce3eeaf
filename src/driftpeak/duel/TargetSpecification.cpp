/*
 * Turns the target fields of a card effect into a target type plus card filter, and tells whether
 * a target can cover more than one object.
 */
#include "driftpeak/duel/TargetSpecification.hpp"

namespace driftpeak::duel {

TargetSpecification TargetSpecification::GenerateFromCardEffect(const project::CardEffect& cardEffect) {
    return {.targetType = cardEffect.targetTypeId,
            .filter = {cardEffect.targetCardTypeId, cardEffect.targetElementId, cardEffect.targetFamilyId,
                       cardEffect.targetLevel}};
}

bool TargetSpecification::IsMultiTarget() const {
    using enum project::TargetTypes;
    switch (targetType) {
        case ACTIVE_CHANNEL:
        case ALL_CARDS:
        case OPPONENT_ALL_CHANNEL:
        case OPPONENT_ALL_MONSTER:
        case OPPONENT_ALL_SPELL:
        case PLAYER_ALL_CHANNEL:
        case PLAYER_ALL_MONSTER:
        case PLAYER_ALL_SPELL:
            return true;
        // For other types the list decides: two objects make it a multi-target, while one, an
        // empty list or no list don't.
        default:
            return specifiedTargetList && specifiedTargetList->size() > 1;
    }
}

}  // namespace driftpeak::duel
