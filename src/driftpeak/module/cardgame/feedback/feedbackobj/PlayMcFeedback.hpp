// The beginning of a round, at the bell that the player has rung, and its end, in the middle of the mat.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class PlayMcFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override;
    // A clip with the labels "StartStop" and "Pause" stands still in between.
    void OnAnimReachLabel(std::string_view label) override;

private:
    void ContinueAnim();
};

}  // namespace driftpeak::screen::cardgame
