// What the player does with the bars at the edge of a duel.
#pragma once

#include <cstdint>

#include "platform/display/Geometry.hpp"
#include "platform/event/Event.hpp"

namespace driftpeak::screen::cardgame {

struct SideBarEvent : platform::Event {
#define TYPE(name)                              \
    static constexpr platform::EventType name = \
        "com.ziruvurizor.driftpeak.module.cardgame.sidebar.event.SideBarEvent::" #name
    TYPE(POWER_UP_START_DRAG);
    TYPE(BUY_POWER_UP);  // the player has touched a power-up of which none is left
    TYPE(TRAY_SLID);     // the tray has slid up or down
#undef TYPE

    using Event::Event;

    std::int32_t powerUpTemplateId = -1;
    int touchId = 0;         // the finger that drags a power-up
    platform::Point finger;  // where on the stage the drag begins
};

}  // namespace driftpeak::screen::cardgame
