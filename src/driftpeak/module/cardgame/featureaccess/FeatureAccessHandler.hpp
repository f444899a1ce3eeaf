// What of a duel this player may use. New players meet spells and power-ups one by one: lessons teach them,
// and until then story duels go without. Decided once for the whole duel, by the deck that the player chose.
#pragma once

#include "driftpeak/module/cardgame/AbstractHandler.hpp"

namespace driftpeak::screen::cardgame {

class FeatureAccessHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void Init() override;

    bool HideSpells() const { return mHideSpells; }
    bool PowerUpsEnabled() const { return mPowerUpsEnabled; }
    bool AllowBuyingPowerUps() const { return mAllowBuyingPowerUps; }
    // Takes the slots of hidden spells off the screen, once everything is there.
    void RestrainAccess();

private:
    bool mHideSpells = false;
    bool mPowerUpsEnabled = false;
    bool mAllowBuyingPowerUps = false;
};

}  // namespace driftpeak::screen::cardgame
