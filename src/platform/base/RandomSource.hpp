// Chance for the game's looks and luck. What must be unguessable, such as a key, is made by
// `MakeSecureRandomBytes` instead.
#pragma once

#include <cstdint>
#include <random>

namespace platform {

class RandomSource {
public:
    explicit RandomSource(std::uint64_t seed) : mEngine(seed) {}
    // From 0 up to, but not including, 1.
    double Next() { return std::generate_canonical<double, 53>(mEngine); }

private:
    std::mt19937_64 mEngine;
};

}  // namespace platform
