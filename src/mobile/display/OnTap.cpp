#include "mobile/display/OnTap.hpp"

#include "mobile/device/MobileUtils.hpp"

namespace mobile {

using platform::DisplayObject;
using platform::TouchEvent;
using platform::TouchPhase;

void OnTap(DisplayObject& object, platform::Callback<void()> onTap) {
    object.SetUseHandCursor(true);
    object.AddEventListener(TouchEvent::TOUCH,
                            {platform::UNOWNED, [onTap = std::move(onTap)](const TouchEvent& event) {
                                 const TouchPhase phase = event.TouchedPhase();
                                 const bool isOver = IsTouchOver(event);
                                 const bool isDown = phase != TouchPhase::HOVER && phase != TouchPhase::ENDED;
                                 ShowPressed(dynamic_cast<DisplayObject&>(*event.CurrentTarget()),
                                             isDown && isOver);
                                 if (phase == TouchPhase::ENDED && isOver) onTap();
                             }});
}

void ShowPressed(DisplayObject& object, bool isPressed) {
    constexpr double SINK = 3;
    object.SetPivot(0, isPressed ? -SINK : 0);
}

}  // namespace mobile
