// A power-up that the player has taken out of the tray: under the finger, in its sockets, or at work.
#pragma once

#include <functional>

#include "driftpeak/duel/EffectInPlay.hpp"

namespace driftpeak::duel {

class PowerUpBO : public IEffectOwner {
public:
    // Called when the last animation of the effect has ended.
    using LeaveSockets = std::function<void(PowerUpBO&)>;

    // The item is used up when the power-up has acted. Several power-ups can come from one item, as long as
    // its quantity lasts.
    PowerUpBO(const project::PowerUpTemplate& powerUp, std::int32_t itemId, LeaveSockets leaveSockets);

    // What a power-up of this kind does. Nothing if the rules can't use it.
    static std::optional<EffectBO> CreateEffect(const project::PowerUpTemplate& powerUp);

    void OnEffectResolved() override { isResolved = true; }
    void OnEffectVisualyResolved() override;

    const std::int32_t powerUpId;
    const std::int32_t powerUpTemplateId;
    EffectBO effect;
    DuelObjects places;           // the sides and slots where the power-up lies; empty while it is dragged
    int nbrVisualsToResolve = 0;  // how many animations are still to end before it leaves its sockets
    bool isResolved = false;      // the power-up has acted, and is used up

private:
    const LeaveSockets mLeaveSockets;
};

}  // namespace driftpeak::duel
