/*
 * Answers both requests by telling the round handler to go on at once, so the replay does not wait
 * for a display.
 */
#include "driftpeak/duel/IDuelDisplay.hpp"

#include "driftpeak/duel/Duel.hpp"
#include "driftpeak/duel/RoundHandler.hpp"

namespace driftpeak::duel {

void IDuelDisplay::PlayEffectVisual(Duel& duel, const VisualFeedbackData&) {
    duel.rounds->PlayNextRoundResultState();
}

void IDuelDisplay::DispatchEvent(Duel& duel, platform::EventType) { duel.rounds->PlayNextRoundResultState(); }

}  // namespace driftpeak::duel
