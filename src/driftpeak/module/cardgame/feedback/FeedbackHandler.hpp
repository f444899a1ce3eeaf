// Plays the animations of a duel, one for each entry that the rules have left of a round. What each looks
// like stands in `feedbackobj/`.
#pragma once

#include <vector>

#include "driftpeak/duel/RoundReplay.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/module/cardgame/feedback/FrameLabels.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class FeedbackBO;

class FeedbackHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void Init() override { mLabels.Load(); }
    void Dispose() override;

    // Shows the duel as it now stands, and plays an animation. Calls back once, some time later, when that is
    // over. A `VisualFeedbackEvent` tells of both the beginning and the end.
    void PlayEffectVisual(const VisualFeedbackData& data, const platform::Callback<void()>& onDone);

    // The labelled frames of all clips.
    const FrameLabels& Labels() const { return mLabels; }

private:
    void OnFeedbackDone(const FeedbackBO* feedback, const platform::Callback<void()>& onDone);

    FrameLabels mLabels;
    std::vector<std::shared_ptr<FeedbackBO>> mRunning;
};

}  // namespace driftpeak::screen::cardgame
