// The banner that tells how a duel has ended. After a duel for a star, the star leaps out of its sign, too.
//
//     const auto banner = layer.AddChild(Make<GameEndFeedback>(session, GameEndFeedback::Kind::WIN));
//     banner->PlayAnimation({this, &GameEndHandler::FinishFlow});
#pragma once

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "platform/display/MovieClip.hpp"

namespace driftpeak::screen::cardgame {

class GameEndFeedback : public platform::DisplayContainer {
public:
    enum class Kind { WIN, WIN_STAR, LOSE };

    GameEndFeedback(DuelSession& session, Kind kind) : mSession(session), mKind(kind) {}

    // Plays the banner, which takes as long at every speed of the replay. At the end, it leaves the screen
    // and calls back, once.
    void PlayAnimation(platform::Callback<void()> onEnd);

protected:
    void OnCreated() override;

private:
    void PlayStar();
    void OnPartPlayed();

    DuelSession& mSession;
    const Kind mKind;
    std::shared_ptr<platform::DisplayContainer> mBanner;
    std::shared_ptr<platform::MovieClip> mStar;
    int mPartsToCome = 1;
    platform::Callback<void()> mOnEnd;
};

}  // namespace driftpeak::screen::cardgame
