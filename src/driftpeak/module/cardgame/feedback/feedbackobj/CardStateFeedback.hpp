// What happens to a card where it lies: a clip over it, and then its new looks. It dies or vanishes, gets or
// loses immunity, becomes stronger or weaker, or begins to act.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class CardStateFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override;
    // The clip hides the card, which can change its looks unseen.
    void OnAnimReachLabel(std::string_view label) override;
    void OnFeedbackComplete() override;

private:
    void ShowState();
    // How much attack a blow had that destroyed the card, or by how much the card's own has changed; 0 for
    // anything else.
    std::int32_t GetNumber() const;
};

}  // namespace driftpeak::screen::cardgame
