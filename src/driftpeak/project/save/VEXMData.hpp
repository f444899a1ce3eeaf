// The ids of what the device itself creates: they count down from the largest number, so that they never meet
// the server's.
#pragma once

#include <cstdint>

namespace driftpeak::project {

class VEXMData {
public:
    static constexpr std::int32_t FIRST_ID = INT32_MAX;

    static std::int32_t GetNextId() { return sCurrentIndex--; }
    static void SetCurrentIndex(std::int32_t index) { sCurrentIndex = index; }

private:
    inline static std::int32_t sCurrentIndex = FIRST_ID;
};

}  // namespace driftpeak::project
