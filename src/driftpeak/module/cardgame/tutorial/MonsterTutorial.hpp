// The first duel of every player: three monsters against three, lane by lane, with a word on each.
//
// The first round halts at every lane. Later ones run as in any duel, but for a warning to those who keep
// laying too few cards.
#pragma once

#include <vector>

#include "driftpeak/module/cardgame/flowhandling/FlowHandlerBO.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::screen::cardgame {

class CardGlowAnim;
class MonsterTutorialSlowMotionHandler;

class MonsterTutorial : public FlowHandlerBO {
public:
    using FlowHandlerBO::FlowHandlerBO;

    void Init() override;
    void PassData(const FlowHandlerRow& row) override;
    void OnVisualCreated() override;
    void Dispose() override;

protected:
    void OnPickPhaseStart() override;
    void OnPlaceCard() override { OnCardCountChanged(1); }
    void OnRoundStart() override;
    void OnChannelCollide(ECardChannel channel) override;
    void OnMonsterFightDone(ECardChannel channel) override;
    void OnRoundEnd() override;

private:
    bool IsFirstRound() const;

    void AskForThreeCards();
    void OnCardCountChanged(int change);
    void WarnOfTooFewCards();

    // These two let glow what a text is about: a lane, or the player's picture.
    void ShowLaneGlow(ECardChannel channel);
    void ShowPlayerGlow();
    void Comment(std::string_view textId);
    void ContinueReplay();
    void HideGlows();

    int mPlacedCards = 0;
    bool mAreAllPlaced = false;
    // How many cards the player had on the mat in each round, from the second one on.
    std::vector<std::size_t> mRoundCounts;
    std::size_t mWarningsShown = 0;

    std::shared_ptr<CardGlowAnim> mCardGlow;
    std::shared_ptr<MonsterTutorialSlowMotionHandler> mSlowMotion;
    std::shared_ptr<platform::MovieClip> mLaneGlow;
    std::shared_ptr<platform::MovieClip> mPlayerGlow;
    std::shared_ptr<platform::TextField> mLaneCaption;
};

}  // namespace driftpeak::screen::cardgame
