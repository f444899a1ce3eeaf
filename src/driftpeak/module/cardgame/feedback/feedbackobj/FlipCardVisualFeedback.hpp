// Cards turn face up, all at once. Those that are face up already only cost the time.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class FlipCardVisualFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override;

private:
    void Turn(CardIndex card, double seconds);
};

}  // namespace driftpeak::screen::cardgame
