/*
 * Picks a starting seed from the game's own chance, and replays a sequence up to a wanted place.
 */
#include "tovraToolKit/math/RandomSeed.hpp"

#include "platform/Runtime.hpp"
#include "platform/base/RandomSource.hpp"

namespace tovra {

RandomSeed::RandomSeed()
    : RandomSeed(static_cast<std::uint32_t>(platform::Runtime::Current().random.Next() * MODULUS)) {}

void RandomSeed::SetIteration(std::uint32_t iteration) {
    // Numbers can't be drawn backwards, so even a step ahead starts again from the first seed.
    SetSeed(mInitialSeed);
    while (mIteration < iteration) Rnd();
}

std::string RandomSeed::ToString() const {
    return "seed: " + std::to_string(mSeed) + " iteration: " + std::to_string(mIteration);
}

}  // namespace tovra
