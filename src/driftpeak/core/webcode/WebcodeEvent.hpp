// What the server says about a code that the player has entered.
#pragma once

#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class WebcodeEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType WEBCODE_VALIDATED = "on valid webcode";
    static constexpr platform::EventType WEBCODE_CONSUMED = "on webcode consumed";

    using GenericEvent::GenericEvent;

    std::int32_t webcodeId = -1;  // known once a code is validated
    bool isConsumed = false;      // of a code that is validated: whether it can be used
};

}  // namespace driftpeak::core
