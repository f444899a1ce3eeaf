/*
 * Turns touches into TRIGGERED events and calls the handler for them. A Button gets only the
 * listener for that event; other objects also get a touch listener, TellTap, which shows the press
 * and dispatches the event when the touch ends over them.
 */
#include "mobile/display/OnTap.hpp"

#include "mobile/device/MobileUtils.hpp"
#include "platform/display/Button.hpp"

namespace mobile {

using platform::DisplayEvent;
using platform::DisplayObject;
using platform::TouchEvent;
using platform::TouchPhase;

namespace {

// True if a touch is on a button inside the object. Such touches are the button's alone.
bool IsOnButtonInside(const TouchEvent& event) {
    const DisplayObject* object = event.GetTouch().Target().get();
    // Climbs from the touched object to the listening one, which is not tested itself.
    for (; object && object != event.CurrentTarget(); object = object->Parent())
        if (dynamic_cast<const platform::Button*>(object)) return true;
    return false;
}

void TellTap(const TouchEvent& event) {
    if (IsOnButtonInside(event)) return;
    auto& touched = dynamic_cast<DisplayObject&>(*event.CurrentTarget());
    const TouchPhase phase = event.TouchedPhase();
    const bool isOver = IsTouchOver(event);
    const bool isDown = phase != TouchPhase::HOVER && phase != TouchPhase::ENDED;
    // A finger that slides off releases the object, and one that slides back presses it again.
    ShowPressed(touched, isDown && isOver);
    if (phase == TouchPhase::ENDED && isOver)
        touched.DispatchEvent(DisplayEvent(DisplayEvent::TRIGGERED, true));
}

}  // namespace

void OnTap(DisplayObject& object, platform::Callback<void()> onTap) {
    object.AddEventListener(DisplayEvent::TRIGGERED,
                            {platform::UNOWNED, [onTap = std::move(onTap)](const platform::Event& event) {
                                 // The event bubbles, so without this test a tap on a tappable
                                 // child would count for this object too.
                                 if (event.Phase() == platform::EventPhase::AT_TARGET) onTap();
                             }});
    if (dynamic_cast<platform::Button*>(&object)) return;
    object.SetUseHandCursor(true);
    object.AddEventListener(TouchEvent::TOUCH,
                            {platform::UNOWNED, [](const TouchEvent& event) { TellTap(event); }});
}

void ShowPressed(DisplayObject& object, bool isPressed) {
    constexpr double SINK = 3;
    // A pivot of -3 draws the object 3 lower and leaves its position untouched.
    object.SetPivot(0, isPressed ? -SINK : 0);
}

}  // namespace mobile
