/*
 * Builds a power-up's effect from its template, and has the power-up leave its sockets once its
 * animations have ended.
 */
#include "driftpeak/duel/PowerUpBO.hpp"

namespace driftpeak::duel {

// Throws if CreateEffect gives nothing, so the template must be one that the rules can use.
PowerUpBO::PowerUpBO(const project::PowerUpTemplate& powerUp, std::int32_t itemId, LeaveSockets leaveSockets)
    : powerUpId(itemId),
      powerUpTemplateId(powerUp.id),
      effect(CreateEffect(powerUp).value()),
      mLeaveSockets(std::move(leaveSockets)) {}

std::optional<EffectBO> PowerUpBO::CreateEffect(const project::PowerUpTemplate& powerUp) {
    if (!powerUp.effect) return std::nullopt;
    const auto effects =
        CreateEffects(*powerUp.effect, {.targetType = powerUp.targetTypeId,
                                        .filter = {powerUp.targetCardTypeId, powerUp.targetElementId,
                                                   powerUp.targetFamilyId, powerUp.targetLevel}});
    return effects.empty() ? std::nullopt : std::optional(effects.front());
}

void PowerUpBO::OnEffectVisualyResolved() {
    // With two animations to resolve, the first call leaves 1 and the second calls mLeaveSockets.
    if (--nbrVisualsToResolve <= 0) mLeaveSockets(*this);
}

}  // namespace driftpeak::duel
