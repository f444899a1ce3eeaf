/*
 * Default for displays that show nothing: both requests move straight on to the next state of the
 * round result, so the replay does not wait.
 */
#include "driftpeak/module/cardgame/rules/IDuelDisplay.hpp"

#include "driftpeak/module/cardgame/rules/Duel.hpp"
#include "driftpeak/module/cardgame/rules/RoundHandler.hpp"

namespace driftpeak::screen::cardgame {

void IDuelDisplay::PlayEffectVisual(Duel& duel, const VisualFeedbackData&) {
    duel.rounds->PlayNextRoundResultState();
}

void IDuelDisplay::DispatchEvent(Duel& duel, platform::EventType) { duel.rounds->PlayNextRoundResultState(); }

}  // namespace driftpeak::screen::cardgame
