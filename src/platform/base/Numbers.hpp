// How reals become whole numbers here, and how a real says that it is not set.
#pragma once

#include <cmath>
#include <cstdint>
#include <limits>

namespace platform {

// An unset real. Test it with `IsSet`, never with ==.
inline constexpr double UNSET = std::numeric_limits<double>::quiet_NaN();
inline bool IsSet(double value) { return !std::isnan(value); }

// Cut toward zero and wrapped into 32 bits; what is no finite number gives 0.
inline std::uint32_t ToUint32(double value) {
    constexpr double RANGE = 4294967296.0;
    if (!std::isfinite(value)) return 0;
    const double wrapped = std::fmod(std::trunc(value), RANGE);
    return static_cast<std::uint32_t>(wrapped < 0 ? wrapped + RANGE : wrapped);
}
inline std::int32_t ToInt32(double value) { return static_cast<std::int32_t>(ToUint32(value)); }

// Rounds halves up, also below zero: -2.5 gives -2.
inline double RoundHalfUp(double value) {
    const double floor = std::floor(value);
    return value - floor >= 0.5 ? floor + 1 : floor;
}

}  // namespace platform
