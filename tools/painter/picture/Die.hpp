// Random numbers that are the same each time: the same seed always paints the same picture.
#pragma once

#include <cstdint>

namespace painter {

class Die {
public:
    explicit Die(std::uint64_t seed) : mState(seed * 0x9E3779B97F4A7C15 + 0x1234567) {
        for (int i = 0; i < 8; ++i) Roll();
    }
    float Roll() {  // Gives a number from 0 to 1.
        mState ^= mState >> 12;
        mState ^= mState << 25;
        mState ^= mState >> 27;
        return static_cast<float>((mState * 0x2545F4914F6CDD1D) >> 40) / 16777216.f;
    }
    float Roll(float from, float to) { return from + Roll() * (to - from); }
    bool Chance(float part) { return Roll() < part; }

private:
    std::uint64_t mState;
};

}  // namespace painter
