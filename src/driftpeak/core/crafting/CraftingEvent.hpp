// What came of a craft.
#pragma once

#include <cstdint>

#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class CraftingEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType EVENT_ON_CRAFTING_COMPLETE = "on crafting complete";

    using GenericEvent::GenericEvent;
    std::int32_t recipeId = -1;
};

}  // namespace driftpeak::core
