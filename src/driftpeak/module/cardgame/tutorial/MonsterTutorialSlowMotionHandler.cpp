/*
 * Slows down chosen feedback clips and darkens the screen around the player's side while they
 * play. `Activate` listens for the start and end of feedback; a start that matches picks a
 * `Course`, shows the mask and registers `Update`, which sets speed and darkness from the clip's
 * progress. The clip and the course are set only between a start and its end, and `Update` relies
 * on both.
 */
#include "driftpeak/module/cardgame/tutorial/MonsterTutorialSlowMotionHandler.hpp"

#include <cmath>

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/module/cardgame/feedback/FeedbackHandler.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "utils/blocker/Blocker.hpp"

namespace driftpeak::screen::cardgame {

using common::UpdateManager;

// How a clip is slowed down, from its first frame to its last: by how many frames it moves on in each step,
// and how dark the mask is.
struct MonsterTutorialSlowMotionHandler::Course {
    double speedFrom;
    double speedTo;
    double maskFrom;
    double maskTo;
};

namespace {

constexpr platform::Color MASK_COLOR = 0x000033;
// The window in the mask, over the player's side of the mat.
constexpr platform::Point VIEWPORT_SIZE{577, 481};

// The window is placed by its lower left corner: the left edge of the player's picture and the
// bottom of the mat. With the bottom at 700, it begins at 700 - 481 = 219.
platform::DisplayPointer CreateMask(const CardGamePositioner& positioner) {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    const double left = positioner.PositionOf(ECardGameContainer::LOCAL_PLAYER_PICTURE).x;
    const double bottom =
        positioner.PositionOf(ECardGameContainer::PLAYMAT).y + CardGamePositioner::PLAYMAT_HEIGHT;
    return platform::Make<utils::BlockerWithViewport>(
        stage.StageWidth(), stage.StageHeight(),
        platform::Rectangle{left, bottom - VIEWPORT_SIZE.y, VIEWPORT_SIZE.x, VIEWPORT_SIZE.y}, MASK_COLOR);
}

}  // namespace

// The mask is built once, from the positions at this moment, and put on a layer only while a clip
// is slowed.
MonsterTutorialSlowMotionHandler::MonsterTutorialSlowMotionHandler(DuelSession& session)
    : mSession(session), mMask(CreateMask(session.layers->positioner)) {}

MonsterTutorialSlowMotionHandler::~MonsterTutorialSlowMotionHandler() { mMask->RemoveFromParent(); }

void MonsterTutorialSlowMotionHandler::Activate() {
    mSession.feedback->AddEventListener(VisualFeedbackEvent::ON_FEEDBACK_START,
                                        {this, &MonsterTutorialSlowMotionHandler::OnFeedbackStart});
    mSession.feedback->AddEventListener(VisualFeedbackEvent::ON_FEEDBACK_DONE,
                                        {this, &MonsterTutorialSlowMotionHandler::OnFeedbackDone});
}

void MonsterTutorialSlowMotionHandler::Deactivate() {
    mSession.feedback->RemoveEventListener(VisualFeedbackEvent::ON_FEEDBACK_START,
                                           {this, &MonsterTutorialSlowMotionHandler::OnFeedbackStart});
    mSession.feedback->RemoveEventListener(VisualFeedbackEvent::ON_FEEDBACK_DONE,
                                           {this, &MonsterTutorialSlowMotionHandler::OnFeedbackDone});
    // With the listeners gone, the end of a clip still running would go unnoticed, so it's cleaned
    // up here.
    OnFeedbackDone();
}

void MonsterTutorialSlowMotionHandler::OnFeedbackStart(const VisualFeedbackEvent& event) {
    static constexpr Course SWORD_ATTACK{
        .speedFrom = 0.65, .speedTo = 0.25, .maskFrom = 0.25, .maskTo = 0.95};
    // Starts at the speed and darkness where the sword's course ends, so the two clips join
    // without a jump.
    static constexpr Course PLAYER_HIT{.speedFrom = 0.25, .speedTo = 1, .maskFrom = 0.95, .maskTo = 0.25};

    const ECardGameVisualFeedback kind = event.Feedback().Data().visualFeedback;
    if (kind == ECardGameVisualFeedback::HIT_REACHED_PLAYER)
        mCourse = &SWORD_ATTACK;
    else if (kind == ECardGameVisualFeedback::PLAYER_HEALTH_ALTERED)
        mCourse = &PLAYER_HIT;
    else
        return;
    mClip = event.Feedback().Clip();
    mSession.layers->GetLayer(ECGLayerList::WHOLE_GAME_MASK).AddChild(mMask);
    // Called at once, so that the clip doesn't start at full speed before the next update.
    Update();
    UpdateManager::GetInstance().RegisterForUpdate({this, &MonsterTutorialSlowMotionHandler::Update});
}

void MonsterTutorialSlowMotionHandler::Update() {
    // Progress above 1 would carry `std::lerp` past the course's end. Halfway through the sword's
    // clip the speed is 0.45 and the mask's alpha 0.6.
    const double progress = std::min(mClip->Progress(), 1.0);
    mClip->SetFrameSkipping(std::lerp(mCourse->speedFrom, mCourse->speedTo, progress));
    mMask->SetAlpha(std::lerp(mCourse->maskFrom, mCourse->maskTo, progress));
}

// Also runs for feedback that was never slowed and from `Deactivate`, so there may be nothing to
// undo.
void MonsterTutorialSlowMotionHandler::OnFeedbackDone() {
    UpdateManager::GetInstance().UnregisterForUpdate({this, &MonsterTutorialSlowMotionHandler::Update});
    mMask->RemoveFromParent();
    mClip.reset();
    mCourse = nullptr;
}

}  // namespace driftpeak::screen::cardgame
