/*
 * Plays one clip and completes when it ends: at the bell for START_ROUND, and on the mat for any
 * other value. At the label "StartStop" the clip is held, and after a wait it goes on from
 * "Pause". A clip without the first label runs through.
 */
#include "driftpeak/module/cardgame/feedback/feedbackobj/PlayMcFeedback.hpp"

namespace driftpeak::screen::cardgame {

using platform::Point;

namespace {

constexpr Point KLANG_ACTIVATION_OFFSET{-49, -22};
constexpr Point END_ROUND_POSITION{95, 290};  // from the mat's corner
constexpr double HOLD_TIME = 2000;            // milliseconds; doesn't depend on the speed of the replay

}  // namespace

void PlayMcFeedback::Play() {
    const bool isStart = mData.visualFeedback == ECardGameVisualFeedback::START_ROUND;
    const Point place = mSession.layers->positioner.PositionOf(isStart ? ECardGameContainer::KLANG_BUTTON
                                                                       : ECardGameContainer::PLAYMAT);
    const Point offset = isStart ? KLANG_ACTIVATION_OFFSET : END_ROUND_POSITION;
    PlayClip(
        platform::Make<FeedbackClip>(isStart ? "cardbattleanim_vexstartround" : "cardbattleanim_endround"),
        {place.x + offset.x, place.y + offset.y});
}

void PlayMcFeedback::OnAnimReachLabel(std::string_view label) {
    if (label != "StartStop") return;
    // A held clip doesn't come to its end, so the animation can't complete before `ContinueAnim`
    // lets it go on.
    Clip()->Hold();
    Wait(HOLD_TIME, &PlayMcFeedback::ContinueAnim);
}

void PlayMcFeedback::ContinueAnim() { Clip()->Resume("Pause"); }

}  // namespace driftpeak::screen::cardgame
