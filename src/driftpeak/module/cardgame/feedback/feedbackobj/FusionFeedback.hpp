// Two cards become one, which takes their place.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class FusionFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override;
};

}  // namespace driftpeak::screen::cardgame
