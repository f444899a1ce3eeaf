// How far a script is. The action tells it first, then the script's run, then the manager: all with one
// event.
#pragma once

#include <memory>

#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class ScriptObject;

class ScriptingManagerEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType SCRIPT_STARTED = "SCRIPT_STARTED";
    static constexpr platform::EventType SCRIPT_COMPLETED = "SCRIPT_COMPLETED";
    static constexpr platform::EventType SCRIPT_ERROR = "SCRIPT_ERROR";
    static constexpr platform::EventType SCRIPT_ACTION_STARTED = "SCRIPT_ACTION_STARTED";
    static constexpr platform::EventType SCRIPT_ACTION_COMPLETED = "SCRIPT_ACTION_COMPLETED";
    static constexpr platform::EventType SCRIPT_ACTION_ERROR = "SCRIPT_ACTION_ERROR";

    using GenericEvent::GenericEvent;

    std::shared_ptr<ScriptObject> scriptObjectInstance;  // null while only the action has told it
};

}  // namespace driftpeak::core
