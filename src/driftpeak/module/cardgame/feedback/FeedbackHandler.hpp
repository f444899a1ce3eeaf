// Plays the animations of a duel, one for each entry that the rules have left of a round.
#pragma once

#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/module/cardgame/rules/RoundReplay.hpp"
#include "platform/base/Callback.hpp"

namespace driftpeak::screen::cardgame {

class FeedbackHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    // Called once, when the animation is over. The entry must stay until then.
    void PlayEffectVisual(const VisualFeedbackData& data, const platform::Callback<void()>& onDone);
};

}  // namespace driftpeak::screen::cardgame
