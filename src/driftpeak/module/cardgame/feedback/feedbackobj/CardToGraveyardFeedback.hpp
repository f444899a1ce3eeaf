// A card flies from where it lay to its side's graveyard.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class CardToGraveyardFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override;
    void OnFeedbackComplete() override;
};

}  // namespace driftpeak::screen::cardgame
