// The cards that the opponent has chosen leave the opponent's hand.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class AIChoseCardsFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override;

private:
    void PlayDisappear();
    void OnClipPlayed();

    std::size_t mClipsToCome = 0;
};

}  // namespace driftpeak::screen::cardgame
