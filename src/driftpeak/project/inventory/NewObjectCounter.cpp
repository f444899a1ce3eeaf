#include "driftpeak/project/inventory/NewObjectCounter.hpp"

#include <algorithm>
#include <ranges>

namespace driftpeak::project {

std::int32_t NewObjectCounter::NewObjectCount() const {
    return static_cast<std::int32_t>(std::ranges::count(mObjectMap | std::views::values, true));
}

std::int32_t NewObjectCounter::GetNewObjectCountForTemplate(std::int32_t itemTemplateId) const {
    const auto found = mObjectMap.find(itemTemplateId);
    return found != mObjectMap.end() && found->second ? 1 : 0;
}

void NewObjectCounter::ResetCounter() {
    for (bool& isNew : mObjectMap | std::views::values) isNew = false;
}

void NewObjectCounter::SetNew(const ItemTemplate& itemTemplate, bool isNew) {
    if (!mIsTracking || !IsTracked(itemTemplate)) return;
    mObjectMap[itemTemplate.id] = isNew;
    // Counted only if somebody listens. Otherwise this would take most of the time of loading a save.
    if (HasEventListener(NewObjectCounterEvent::VALUE_CHANGED))
        DispatchEvent(NewObjectCounterEvent(NewObjectCount()));
}

}  // namespace driftpeak::project
