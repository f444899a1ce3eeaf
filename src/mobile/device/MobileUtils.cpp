#include "mobile/device/MobileUtils.hpp"

#include <malloc.h>

namespace mobile {

bool TouchIsValid(const platform::TouchEvent& event) {
    const auto* const target = dynamic_cast<const platform::DisplayObject*>(event.CurrentTarget());
    return target && event.TouchedPhase() == platform::TouchPhase::ENDED &&
           target->GetBounds(target).Contains(event.GetTouch().GetLocation(*target));
}

void ForceGarbageCollector() { malloc_trim(0); }

}  // namespace mobile
