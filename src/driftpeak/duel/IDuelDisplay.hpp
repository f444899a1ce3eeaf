// All that the rules ask of the display.
//
// This base shows nothing, so that a round's replay runs through at once: it serves programs and tests. What
// the real one shows it reads from the duel, each time that `OnStateReverted` tells of another state.
#pragma once

#include "driftpeak/duel/EDuelEndResult.hpp"
#include "driftpeak/duel/RoundReplay.hpp"

namespace driftpeak::duel {

class Duel;

class IDuelDisplay {
public:
    virtual ~IDuelDisplay() = default;

    // Hands the effects of the power-ups that lie on the mats to the effect queue, and lets them act.
    virtual void LaunchPowerUpEffects(Duel&) {}

    // The display must call `PlayNextRoundResultState` when it is done with one of these two, at once or
    // later, to let the replay go on. Until then, the data stays.
    virtual void PlayEffectVisual(Duel& duel, const VisualFeedbackData& data);
    virtual void DispatchEvent(Duel& duel, platform::EventType event);

    virtual void OnStateReverted(Duel&) {}
    // One of these two ends a replay.
    virtual void OnRoundEnd(Duel&) {}
    virtual void OnGameEnd(Duel&, EDuelEndResult) {}
};

}  // namespace driftpeak::duel
