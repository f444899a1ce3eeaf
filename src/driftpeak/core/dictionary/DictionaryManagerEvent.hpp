// Tells that a dictionary can be used, or won't be there.
#pragma once

#include <string>

#include "platform/event/Event.hpp"

namespace driftpeak::core {

class DictionaryManagerEvent : public platform::Event {
public:
    static constexpr platform::EventType DICTIONARY_READY = "on dictionary ready";
    static constexpr platform::EventType LOAD_DICTIONARY_FAILED = "load dictionary failed";

    DictionaryManagerEvent(platform::EventType type, std::string name)
        : Event(type), dictionaryName(std::move(name)) {}

    std::string dictionaryName;
};

}  // namespace driftpeak::core
