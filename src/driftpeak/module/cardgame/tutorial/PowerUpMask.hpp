// Darkens the duel but for the raised tray and the place where the dragged power-up can go, so that nothing
// else can be touched.
#pragma once

#include "driftpeak/module/cardgame/layer/CGLayerManager.hpp"

namespace driftpeak::screen::cardgame {

class PowerUpMask : public platform::DisplayContainer {
public:
    enum class Step { TRAY, OPPONENT, PLAYER_MONSTERS, OPPONENT_MONSTERS };

    explicit PowerUpMask(const CardGamePositioner& positioner) : mPositioner(positioner) {}

    void GoToStep(Step step);

private:
    platform::Rectangle FindOpening(Step step) const;

    const CardGamePositioner& mPositioner;
};

}  // namespace driftpeak::screen::cardgame
