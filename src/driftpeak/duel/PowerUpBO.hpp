// A power-up that the player has taken out of the tray: under the finger, in its sockets, or at work.
#pragma once

#include <functional>

#include "driftpeak/duel/EffectInPlay.hpp"

namespace driftpeak::duel {

class PowerUpBO : public IEffectOwner {
public:
    // Called when the last animation of the effect has ended.
    using LeaveSockets = std::function<void(PowerUpBO&)>;

    // The item is the one that is used up. Several power-ups can come from one, as long as its quantity
    // lasts.
    PowerUpBO(const project::PowerUpTemplate& powerUp, std::int32_t itemId, LeaveSockets leaveSockets);

    // What a power-up of this kind does; none for one that the rules can't use.
    static std::optional<EffectBO> CreateEffect(const project::PowerUpTemplate& powerUp);

    void OnEffectResolved() override { isResolved = true; }
    void OnEffectVisualyResolved() override;

    const std::int32_t powerUpId;
    const std::int32_t powerUpTemplateId;
    EffectBO effect;
    DuelObjects places;           // the sides and slots where it lies; none while it is dragged
    int nbrVisualsToResolve = 0;  // until it leaves its sockets
    bool isResolved = false;      // it has done its work, and is used up

private:
    const LeaveSockets mLeaveSockets;
};

}  // namespace driftpeak::duel
