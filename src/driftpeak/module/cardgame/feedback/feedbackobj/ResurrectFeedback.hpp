// A card rises from the graveyard, is shown to everyone, and flies back into its side's deck.
#pragma once

#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"
#include "platform/text/TextField.hpp"
#include "utils/blocker/Blocker.hpp"

namespace driftpeak::screen::cardgame {

class ResurrectFeedback : public FeedbackBO {
public:
    ResurrectFeedback(DuelSession& session, const VisualFeedbackData& data);

protected:
    void Play() override;
    void OnFeedbackComplete() override;

private:
    void OnCardAppeared();
    void MoveToCenter();
    void ShowText();
    void OnCardShown();
    void Leave();

    const CardBO mCard;
    const std::shared_ptr<CardSkin> mSkin;
    std::shared_ptr<utils::Blocker> mBlocker;
    std::shared_ptr<platform::TextField> mDisplayedText;
};

}  // namespace driftpeak::screen::cardgame
