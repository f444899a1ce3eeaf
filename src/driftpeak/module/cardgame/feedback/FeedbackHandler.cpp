#include "driftpeak/module/cardgame/feedback/FeedbackHandler.hpp"

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"

namespace driftpeak::screen::cardgame {

// Shows what has come of it, without the animation.
void FeedbackHandler::PlayEffectVisual(const VisualFeedbackData& data,
                                       const platform::Callback<void()>& onDone) {
    if (data.visualFeedback == ECardGameVisualFeedback::FLIP_CARD_AROUND)
        for (const CardPlacement& placement : data.cards) mSession.cards->ShowCardVisual(placement.card);
    mSession.cards->ShowState();
    mSession.hud->ShowState();
    onDone();
}

}  // namespace driftpeak::screen::cardgame
