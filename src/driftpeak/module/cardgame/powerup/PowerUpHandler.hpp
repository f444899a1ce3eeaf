// The power-ups that lie on the mats.
#pragma once

#include "driftpeak/module/cardgame/AbstractHandler.hpp"

namespace driftpeak::screen::cardgame {

class PowerUpHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    // While the round is computed: hands their effects to the rules.
    void LaunchPowerUpEffects() {}
    // When the player may choose, and when he no longer may.
    void ActivateLaunchingPowerups() {}
    void DeactivateLaunchingPowerups() {}
    // Those that did not act go back to the tray.
    void ReturnUnusedPowerUps() {}
    void HideAllEmptySockets() {}
};

}  // namespace driftpeak::screen::cardgame
