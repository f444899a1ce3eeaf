/*
 * Tests touches against the object whose listener runs, and trims the heap.
 */
#include "mobile/device/MobileUtils.hpp"

#include <malloc.h>

namespace mobile {

bool IsTouchOver(const platform::TouchEvent& event) {
    const auto* const target = dynamic_cast<const platform::DisplayObject*>(event.CurrentTarget());
    // Bounds and touch are both in the target's own space; a target that is no display object
    // gives false.
    return target && target->GetBounds(target).Contains(event.GetTouch().GetLocation(*target));
}

bool TouchIsValid(const platform::TouchEvent& event) {
    return event.TouchedPhase() == platform::TouchPhase::ENDED && IsTouchOver(event);
}

void ForceGarbageCollector() { malloc_trim(0); }

}  // namespace mobile
