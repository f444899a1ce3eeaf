// What the server told of packages.
#pragma once

#include "platform/record/Value.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class PackagesEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType PACKAGES_CONSUMED = "on packages consumed";
    static constexpr platform::EventType PACKAGES_BY_FOREIGN_ID_RECEIVED = "on packages for event received";
    static constexpr platform::EventType UNCONSUMED_PACKAGES_RECEIVED = "on unconsumed packages received";
    static constexpr platform::EventType NEW_PACKAGES_RECEIVED = "on new packages received";

    using GenericEvent::GenericEvent;

    platform::Value packages = nullptr;  // the list as the server sent it
};

}  // namespace driftpeak::core
