// The moments of a duel that its director, the hints and the lessons follow.
#pragma once

#include "platform/event/Event.hpp"

namespace driftpeak::screen::cardgame {

class GameFlowEvent : public platform::Event {
public:
    using Event::Event;

#define TYPE(name)                              \
    static constexpr platform::EventType name = \
        "com.ziruvurizor.driftpeak.module.cardgame.event.GameFlowEvent::" #name
    // The replay halts at these, until it is told to go on.
    TYPE(FUSION_STEP);
    TYPE(CHANNEL_1_COLLIDE);
    TYPE(CHANNEL_2_COLLIDE);
    TYPE(CHANNEL_3_COLLIDE);
    TYPE(CHANNEL_1_MONSTER_FIGHT_DONE);
    TYPE(CHANNEL_2_MONSTER_FIGHT_DONE);
    TYPE(CHANNEL_3_MONSTER_FIGHT_DONE);
    TYPE(CHANNEL_1_PLAYED);
    TYPE(CHANNEL_2_PLAYED);
    TYPE(CHANNEL_3_PLAYED);
#undef TYPE
};

}  // namespace driftpeak::screen::cardgame
