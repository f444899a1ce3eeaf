// Tells how far a world is with its area.
#pragma once

#include "util/event/GenericEvent.hpp"

namespace framework {

// Why an area could not be loaded. The codes of `EIsoCode` belong here, too.
struct EWorldCode {
    static constexpr std::uint32_t SUCCESS = 0;
    static constexpr std::uint32_t FAILED = 1;
    static constexpr std::uint32_t UNABLE_TO_LOAD_AREA_FILE = 6;
    static constexpr std::uint32_t CORRUPTED_AREA_DATA = 7;
    static constexpr std::uint32_t INVALID_AREA_ID = 8;
};

class WorldEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType WORLD_READY = "World ready";
    static constexpr platform::EventType WORLD_LOADING_FAILED = "Failed to load world";
    static constexpr platform::EventType WORLD_CONTEXT_CHANGED = "World Context Changed";

    explicit WorldEvent(platform::EventType type, std::uint32_t code = EWorldCode::SUCCESS)
        : GenericEvent(type) {
        SetReturnCode(static_cast<std::int32_t>(code));
    }
    std::uint32_t Code() const { return static_cast<std::uint32_t>(ReturnCode()); }

protected:
    bool IsSuccess(std::int32_t code) const override { return code == CODE_SUCCESS; }
};

}  // namespace framework
