// Tells how much the resource managers have yet to load.
#pragma once

#include <cstdint>
#include <string>

#include "platform/event/EventDispatcher.hpp"

namespace framework {

struct GameProgressEvent : platform::Event {
    static constexpr platform::EventType PROGRESS = "GameProgressEvent::download_progress";

    GameProgressEvent(std::string manager, std::int64_t foreground, std::int64_t background)
        : Event(PROGRESS),
          name(std::move(manager)),
          foregroundBytes(foreground),
          backgroundBytes(background) {}

    const std::string name;  // the name of the resource manager's group
    // The bytes that are still to be loaded: those for which the player waits, and those that can wait.
    const std::int64_t foregroundBytes;
    const std::int64_t backgroundBytes;
};

class GameProgressDispatcher : public platform::EventDispatcher {
public:
    static GameProgressDispatcher& GetInstance() {
        static const auto instance = platform::Make<GameProgressDispatcher>();
        return *instance;
    }
};

}  // namespace framework
