/*
 * Turns touch events into calls of `RollOver`, `RollOut` and `Action`. A listener on the target
 * notices taps and the start of hovering; a second one, on the stage, exists just while the mouse
 * is over the target and notices that it has gone. `mStage` records which of the two states holds.
 */
#include "framework/world/behavior/ClickableBehavior.hpp"

#include "mobile/device/MobileUtils.hpp"
#include "platform/display/Stage.hpp"
#include "tovraToolKit/display/DisplayObjectUtil.hpp"

namespace framework {

using platform::TouchEvent;
using platform::TouchPhase;

void ClickableBehavior::Init(Geometry* target) {
    AbstractBehavior::Init(target);
    if (!target) return;
    tovra::DisplayObjectUtil::EnableMouseProperties(*target);
    target->SetUseHandCursor(true);
}

// The target has to be set by now, since the listener is added here and a second call returns at
// once.
void ClickableBehavior::Activate() {
    if (IsActive()) return;
    if (Target()) Target()->AddEventListener(TouchEvent::TOUCH, {this, &ClickableBehavior::OnTouchTarget});
    AbstractBehavior::Activate();
}

void ClickableBehavior::Deactivate() {
    if (!IsActive()) return;
    Leave();
    if (Target()) Target()->RemoveEventListener(TouchEvent::TOUCH, {this, &ClickableBehavior::OnTouchTarget});
    AbstractBehavior::Deactivate();
}

void ClickableBehavior::OnTouchTarget(TouchEvent& event) {
    if (event.TouchedPhase() == TouchPhase::HOVER) {
        // Hover events keep coming while the mouse moves over the object, so a stage that is
        // already held means `RollOver` has been called.
        if (!mStage.expired()) return;
        platform::Stage& stage = *Target()->GetStage();
        stage.AddEventListener(TouchEvent::TOUCH, {this, &ClickableBehavior::OnTouchStage});
        mStage = std::static_pointer_cast<platform::DisplayObject>(stage.shared_from_this());
        return RollOver();
    }
    // Whatever lies around the object isn't touched with it.
    if (event.TouchedPhase() == TouchPhase::BEGAN) event.StopPropagation();
    if (event.TouchedPhase() != TouchPhase::ENDED) return;
    event.StopPropagation();
    // A finger that was put down on the object but lifted elsewhere does nothing.
    if (mobile::IsTouchOver(event)) Action();
}

void ClickableBehavior::OnTouchStage(const TouchEvent& event) {
    if (event.TouchedPhase() != TouchPhase::HOVER) return;
    // Hovering over a child of the target still counts as being over it.
    if (Target() && Target()->Contains(event.GetTouch().Target().get())) return;
    Leave();
    RollOut();
}

void ClickableBehavior::Leave() {
    // The stage is held weakly, so it may be gone already; then there is no listener to take off.
    if (const auto stage = mStage.lock())
        stage->RemoveEventListener(TouchEvent::TOUCH, {this, &ClickableBehavior::OnTouchStage});
    mStage.reset();
}

}  // namespace framework
