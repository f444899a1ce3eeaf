// Lets a new player see the first blow that they take: while the sword flies and while their life points
// fall, the clip runs slowly and the rest of the screen is dark.
#pragma once

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/feedback/FeedbackClip.hpp"
#include "driftpeak/module/cardgame/feedback/VisualFeedbackEvent.hpp"

namespace driftpeak::screen::cardgame {

class MonsterTutorialSlowMotionHandler : public platform::Object {
public:
    explicit MonsterTutorialSlowMotionHandler(DuelSession& session);
    ~MonsterTutorialSlowMotionHandler() override;

    // Slows down the clips of blows against the player, until `Deactivate` is called.
    void Activate();
    void Deactivate();

private:
    struct Course;

    void OnFeedbackStart(const VisualFeedbackEvent& event);
    void OnFeedbackDone();
    void Update();

    DuelSession& mSession;
    const platform::DisplayPointer mMask;
    std::shared_ptr<FeedbackClip> mClip;
    const Course* mCourse = nullptr;  // how the clip is slowed down; null if it isn't
};

}  // namespace driftpeak::screen::cardgame
