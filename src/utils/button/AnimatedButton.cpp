/*
 * Wraps a button and puts its clip on a separate layer while it plays. A tap on the inner button
 * starts the clip and is sent on as this object's own event; the clip's end takes it off the
 * layer.
 */
#include "utils/button/AnimatedButton.hpp"

#include "mobile/adaptativeui/LayerElementManager.hpp"

namespace utils {

using platform::DisplayEvent;

void AnimatedButton::OnCreated() {
    DisplayContainer::OnCreated();
    AddChild(mButton);
    mButton->AddEventListener(DisplayEvent::TRIGGERED, {this, &AnimatedButton::OnTriggered});
    if (!mClip) return;
    // The clip lies over the button and would otherwise catch the next taps.
    mClip->SetTouchable(false);
    mClip->AddEventListener(DisplayEvent::COMPLETE, {this, &AnimatedButton::RemoveAnimation});
}

void AnimatedButton::Dispose() {
    // The clip may be on the layer or on no parent, so disposing of the children would miss it.
    if (mClip) {
        mClip->RemoveFromParent();
        mClip->Dispose();
    }
    DisplayContainer::Dispose();
}

// The tap is told as this button's own event, once the clip plays.
void AnimatedButton::OnTriggered(platform::Event& event) {
    event.StopPropagation();
    if (!mIsLocked) PlayAnimation();
    DispatchEvent(DisplayEvent(DisplayEvent::TRIGGERED, true));
}

void AnimatedButton::PlayAnimation() {
    if (!mClip) return;
    mobile::LayerElementManager::GetLayer(mLayer).AddChild(mClip);
    // The clip's parent is the layer, so the offset is converted from this button's coordinates to
    // global ones.
    const platform::Point place = LocalToGlobal(AnimationOffset());
    mClip->SetPosition(place.x, place.y);
    mClip->Play();
}

void AnimatedButton::RemoveAnimation() {
    if (!mClip) return;
    mClip->Pause();
    mClip->RemoveFromParent();
}

}  // namespace utils
