// One sound on its way through the mixer. The main thread steers it, the mixing thread moves it on; neither
// waits for the other.
#pragma once

#include <atomic>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>

#include "platform/sound/Samples.hpp"

namespace platform {

class Voice {
public:
    // Plays the samples from `start` to their end, `plays` times.
    Voice(std::shared_ptr<const Samples> samples, std::size_t start, std::int32_t plays, Stereo<float> gains);

    void SetGains(Stereo<float> gains) { mGains = gains; }
    void Stop() { mIsStopping = true; }
    // The position in samples from the sound's beginning.
    std::size_t Position() const { return mPosition; }
    // How many repeats are left, with the current one.
    std::size_t PlaysLeft() const { return mPlaysLeft; }
    bool HasEnded() const { return mHasEnded; }

    // For the mixing thread: adds what comes next to the output, or lets it pass unheard.
    void MixInto(std::span<Stereo<float>> output);
    void Skip(std::size_t count);

private:
    bool IsWaiting() const;
    void MoveOn(std::size_t count);

    const std::shared_ptr<const Samples> mSamples;
    const std::size_t mStart;
    std::atomic<Stereo<float>> mGains;
    std::atomic<bool> mIsStopping = false;
    std::atomic<std::size_t> mPosition;
    std::atomic<std::size_t> mPlaysLeft;
    std::atomic<bool> mHasEnded = false;

    Stereo<float> mHeardGains;  // used by the mixing thread alone
};

}  // namespace platform
