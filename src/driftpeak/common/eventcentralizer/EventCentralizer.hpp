// Carries duel events between parts of the program that do not know each other.
#pragma once

#include <cstdint>

#include "platform/event/EventDispatcher.hpp"

namespace driftpeak::shared {

// A graveyard has grown or shrunk while a duel's round is replayed. Card views that show an effect which
// grows with it draw it anew.
class NecroEvent : public platform::Event {
public:
    static constexpr platform::EventType NECRO_UPDATE =
        "com.ziruvurizor.driftpeak.project.engine.eventcentralizer.events.NecroEvent::NECRO_UPDATE";

    explicit NecroEvent(platform::EventType type) : Event(type) {}

    std::int32_t graveyardCount = 0;  // how many cards the graveyard now has
    bool isAIPlayer = false;          // whether the graveyard is the opponent's
};

// The opponent has chosen their cards for the round.
class AIPlayerEvent : public platform::Event {
public:
    static constexpr platform::EventType SET_FINAL_CHOICE =
        "com.ziruvurizor.driftpeak.project.engine.eventcentralizer.events.AIPlayerEvent::SET_FINAL_CHOICE";

    explicit AIPlayerEvent(platform::EventType type) : Event(type) {}
};

// There is one for the whole program.
class EventCentralizer {
public:
    static platform::EventDispatcher& GetInstance();
};

}  // namespace driftpeak::shared
