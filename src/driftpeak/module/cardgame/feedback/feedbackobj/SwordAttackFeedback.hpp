// A sword flies from a monster's lane to the plate of the side that it reaches.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class SwordAttackFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override;
    void OnAnimReachLabel(std::string_view label) override;
};

}  // namespace driftpeak::screen::cardgame
