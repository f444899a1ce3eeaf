// The two monsters of a lane clash, and stay where they met; or they go back to their slots.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class CardCollideFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override;

private:
    // The card that fights the target in the same lane. No card if there is none.
    CardBO GetCardTwo() const;
    void Move(CardBO card, platform::Ease ease) const;
    void PlayClash();
};

}  // namespace driftpeak::screen::cardgame
