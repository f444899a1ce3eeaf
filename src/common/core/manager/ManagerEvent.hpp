// The life of a manager, told by the manager itself.
#pragma once

#include "platform/event/EventDispatcher.hpp"
#include "tovraToolKit/util/ClassName.hpp"
#include "util/event/GenericEvent.hpp"

namespace common {

class ManagerEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType INITIALIZATION_COMPLETE = "ManagerEvent::InitializationComplete";
    static constexpr platform::EventType INITIALIZATION_FAILED = "ManagerEvent::InitializationFailed";
    static constexpr platform::EventType REFRESH_CACHED_DATA = "ManagerEvent::RefreshCachedData";

    ManagerEvent(platform::EventType type, std::int32_t fileVersion)
        : GenericEvent(type), mFileVersion(fileVersion) {}

    // The version of the data that the manager last refreshed.
    std::int32_t FileVersion() const { return mFileVersion; }

    // Works only while the event is delivered.
    std::string ToText() const override {
        return "[ManagerEvent type=\"" + std::string(Type().Text()) +
               "\" Manager=" + tovra::ClassName(*Target()) + "]";
    }

private:
    std::int32_t mFileVersion;
};

}  // namespace common
