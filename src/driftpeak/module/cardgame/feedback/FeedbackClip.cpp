/*
 * Plays a series of frames once, with a separate timeline that keeps the time and reports labels.
 * PlayOnce starts it, Update copies the timeline's frame to the picture, and Hold and Resume can
 * interrupt it in between. At the end the clip leaves the screen and calls back.
 */
#include "driftpeak/module/cardgame/feedback/FeedbackClip.hpp"

#include <algorithm>
#include <ranges>

#include "common/core/client/UpdateManager.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::cardgame {

using common::UpdateManager;
using tovra::MovieClipEvent;

// The base class is initialised before the members, so the name is read before it is moved away,
// and NumFrames() already knows the frames.
FeedbackClip::FeedbackClip(std::string textureName)
    : MovieClip(mobile::Assets().GetFrames(textureName)),
      mTextureName(std::move(textureName)),
      mTimeline(platform::Make<mobile::GlintBaseAnimation>(NumFrames())) {
    SetVisible(GetTexture() != platform::PlaceholderTexture());
}

void FeedbackClip::OnCreated() {
    MovieClip::OnCreated();
    mTimeline->AddEventListener(
        MovieClipEvent::ON_FRAME_LABEL_REACH,
        {this, [this](const MovieClipEvent& event) { mOnLabel(event.CurrentFrameLabel().name); }});
    mTimeline->AddEventListener(MovieClipEvent::ON_TIMELINE_END, {this, &FeedbackClip::OnTimelineEnd});
}

void FeedbackClip::PlayOnce(const std::vector<tovra::FrameLabel>& labels, int speed, LabelHandler onLabel,
                            platform::Callback<void()> onEnd) {
    // Labels, speed and handlers must be in place before PlayFrom registers the clip for updates.
    mTimeline->DispatchEventOnFrameLabel(labels);
    mTimeline->SetFrameSkipping(speed);
    mOnLabel = std::move(onLabel);
    mOnEnd = std::move(onEnd);
    PlayFrom(1);
}

// Only the updates stop; the clip stays on screen with its current frame and its handlers.
void FeedbackClip::Hold() { UpdateManager::GetInstance().UnregisterForUpdate({this, &FeedbackClip::Update}); }

void FeedbackClip::Resume(std::string_view label) {
    // Searching backwards finds the last label of that name: with one at frames 5 and 12, play
    // goes on from 12.
    const auto labels = mTimeline->FrameToDispatch() | std::views::reverse;
    const auto found = std::ranges::find(labels, label, &tovra::FrameLabel::name);
    PlayFrom(found == labels.end() ? 0 : found->frame);
}

void FeedbackClip::PlayFrom(std::size_t frame) {
    mTimeline->Play(false, static_cast<int>(frame));
    SetCurrentFrame(frame);
    UpdateManager::GetInstance().RegisterForUpdate({this, &FeedbackClip::Update});
}

void FeedbackClip::Update() {
    mTimeline->Update();
    SetCurrentFrame(static_cast<std::size_t>(mTimeline->CurrentFrame()));
}

void FeedbackClip::OnTimelineEnd() {
    // Updates end first and the callback comes last, so it finds the clip stopped and off the
    // screen.
    Hold();
    RemoveFromParent();
    mOnEnd();
}

}  // namespace driftpeak::screen::cardgame
