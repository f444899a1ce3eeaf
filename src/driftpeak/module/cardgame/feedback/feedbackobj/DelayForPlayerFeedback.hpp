// A pause of a second, for the player to look at the cards. No round has one by itself.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class DelayForPlayerFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override { Wait(1000.0 / Speed(), &DelayForPlayerFeedback::OnFeedbackComplete); }
};

}  // namespace driftpeak::screen::cardgame
