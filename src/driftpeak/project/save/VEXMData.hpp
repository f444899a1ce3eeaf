// The player's state, as every domain has it saved; and the ids of what the device itself creates. They count
// down from the largest number, so that they never meet the server's.
#pragma once

#include <cstdint>
#include <functional>

namespace driftpeak::project {

class VEXMData {
public:
    static constexpr std::int32_t FIRST_ID = INT32_MAX;

    static std::int32_t GetNextId() { return sCurrentIndex--; }
    static void SetCurrentIndex(std::int32_t index) { sCurrentIndex = index; }

    // To the device; when forced, also to the server.
    static void Save(bool force = false) {
        if (sSaver) sSaver(force);
    }
    static void SetSaver(std::function<void(bool force)> saver) { sSaver = std::move(saver); }

private:
    inline static std::int32_t sCurrentIndex = FIRST_ID;
    inline static std::function<void(bool)> sSaver;
};

}  // namespace driftpeak::project
