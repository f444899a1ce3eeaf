// The opponent takes the cards that he has chosen out of his hand.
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
