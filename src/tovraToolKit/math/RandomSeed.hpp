// Random numbers that can be replayed: the same seed gives the same numbers. (Park and Miller's generator.)
#pragma once

#include <cstdint>
#include <string>

#include "tovraToolKit/math/RandomDraws.hpp"

namespace tovra {

class RandomSeed : public RandomDraws<RandomSeed> {
public:
    // Starts from a random seed.
    RandomSeed();
    explicit RandomSeed(std::uint32_t seed) : mSeed(seed), mInitialSeed(seed) {}

    // The next real, from 0 up to but not including 1. A seed of 0 gives only 0.
    double Rnd() {
        mSeed = static_cast<std::uint32_t>(std::uint64_t{mSeed} * 16807 % MODULUS);
        ++mIteration;
        return static_cast<double>(mSeed) / MODULUS;
    }

    // The last number drawn, before it is made a real.
    std::uint32_t Seed() const { return mSeed; }
    // Starts a new sequence.
    void SetSeed(std::uint32_t seed) { *this = RandomSeed(seed); }

    // How many numbers were drawn since the seed was set.
    std::uint32_t Iteration() const { return mIteration; }
    // Goes to another place in the sequence.
    void SetIteration(std::uint32_t iteration);
    void Reset() { SetIteration(0); }

    std::string ToString() const;

private:
    static constexpr std::uint32_t MODULUS = 2147483647;

    std::uint32_t mSeed;
    std::uint32_t mInitialSeed;
    std::uint32_t mIteration = 0;
};

}  // namespace tovra
