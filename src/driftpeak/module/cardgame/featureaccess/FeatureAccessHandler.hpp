// What the player has unlocked for his duels.
#pragma once

#include "driftpeak/module/cardgame/AbstractHandler.hpp"

namespace driftpeak::screen::cardgame {

class FeatureAccessHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    bool HideSpells() const { return false; }
    bool PowerUpsEnabled() const { return true; }
    // When everything is on screen.
    void RestrainAccess() {}
};

}  // namespace driftpeak::screen::cardgame
