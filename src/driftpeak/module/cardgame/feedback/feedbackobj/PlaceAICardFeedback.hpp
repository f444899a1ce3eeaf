// The opponent's cards come down on their slots, face down.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class PlaceAICardFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override;

private:
    static void Drop(CardSkin& skin);
    void Land();
    void OnClipPlayed();

    std::size_t mClipsToCome = 0;
};

}  // namespace driftpeak::screen::cardgame
