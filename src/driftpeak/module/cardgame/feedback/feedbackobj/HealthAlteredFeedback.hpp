// A side's life points change: a clip over its plate, the amount that rises from it, and then the new number.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

namespace driftpeak::screen::cardgame {

class HealthAlteredFeedback : public FeedbackBO {
public:
    using FeedbackBO::FeedbackBO;

protected:
    void Play() override;
    void OnAnimReachLabel(std::string_view label) override;

private:
    platform::Point PlatePosition() const;
    void OnClipEnded();
    void ShowNumber();
    void OnPartDone();

    bool mIsNumberShown = false;
    int mPartsLeft = 2;  // the clip and the number, which end one after the other
};

}  // namespace driftpeak::screen::cardgame
