/*
 * Pairs a power-up taken out of the tray with the effect built from its template, and frees its
 * sockets once its visuals have played. A template that gives no effect yields nullopt, on which
 * the constructor's value() throws.
 */
#include "driftpeak/module/cardgame/powerup/PowerUpBO.hpp"

#include "driftpeak/module/cardgame/powerup/PowerUpHandler.hpp"

namespace driftpeak::screen::cardgame {

PowerUpBO::PowerUpBO(PowerUpHandler& handler, const project::PowerUpTemplate& powerUp, std::int32_t itemId)
    : powerUpId(itemId),
      powerUpTemplateId(powerUp.id),
      effect(CreateEffect(powerUp).value()),
      mHandler(handler) {}

std::optional<EffectBO> PowerUpBO::CreateEffect(const project::PowerUpTemplate& powerUp) {
    if (!powerUp.effect) return std::nullopt;
    const auto effects =
        CreateEffects(*powerUp.effect, {.targetType = powerUp.targetTypeId,
                                        .filter = {powerUp.targetCardTypeId, powerUp.targetElementId,
                                                   powerUp.targetFamilyId, powerUp.targetLevel}});
    // Of several effects, only the first is kept.
    return effects.empty() ? std::nullopt : std::optional(effects.front());
}

void PowerUpBO::OnEffectVisualyResolved() {
    // LaunchPowerUpEffects sets this count to the number of targets: with 2 targets, the second
    // call frees the sockets.
    if (--nbrVisualsToResolve <= 0) mHandler.LeaveSockets(*this);
}

}  // namespace driftpeak::screen::cardgame
