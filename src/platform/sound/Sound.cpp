/*
 * Hands out a file's samples at once while a worker still decodes them, and shares them between
 * takers as long as they are held.
 */
#include "platform/sound/Sound.hpp"

#include <utility>

#include "platform/sound/SoundFile.hpp"

namespace platform {

FileSound::FileSound(std::filesystem::path file, double length) : mFile(std::move(file)), mLength(length) {}

std::shared_ptr<const Samples> FileSound::Take(Workers& workers, int rate, bool isHeard) {
    if (!isHeard) return std::make_shared<const Samples>(CountSamples(mLength, rate));
    if (auto samples = mSamples.lock()) return samples;
    const auto samples = std::make_shared<Samples>(CountSamples(mLength, rate));
    // The task holds the samples too, so they last until it has run.
    workers.Run(
        [file = mFile, rate, samples] {
            DecodeSound(file, rate, *samples);
            return true;
        },
        {});
    // A short sound is held here as well; a longer one goes when its last holder does.
    constexpr double KEPT_LENGTH = 10'000;
    if (mLength <= KEPT_LENGTH) mKeptSamples = samples;
    mSamples = samples;
    return samples;
}

}  // namespace platform
