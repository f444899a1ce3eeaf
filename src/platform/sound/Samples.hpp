// A decoded sound, as the mixer wants it: stereo, at the mixer's rate.
//
// A worker fills it from the start to the end, while the first part may already be heard.
#pragma once

#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace platform {

// One moment of sound, or how loud it is, on both sides.
template <class Level>
struct Stereo {
    Level left{};
    Level right{};
};

// How many samples some milliseconds take.
inline std::size_t CountSamples(double milliseconds, int rate) {
    return static_cast<std::size_t>(std::llround(std::max(milliseconds, 0.0) * rate / 1000));
}

class Samples {
public:
    // At least one sample long.
    explicit Samples(std::size_t length) : mLength(std::max<std::size_t>(length, 1)) {}

    std::size_t Length() const { return mLength; }
    // The part that is there so far.
    std::span<const Stereo<std::int16_t>> Ready() const {
        const std::size_t count = mReadyCount.load(std::memory_order_acquire);
        if (count == 0) return {};
        return std::span(mSamples).first(count);
    }

    // For the one thread that fills them. What goes beyond the length is left out.
    void Append(std::span<const Stereo<std::int16_t>> part) {
        if (mSamples.empty()) mSamples.resize(mLength);
        const std::size_t begin = mReadyCount.load(std::memory_order_relaxed);
        const std::size_t count = std::min(part.size(), mLength - begin);
        std::ranges::copy(part.first(count), &mSamples[begin]);
        mReadyCount.store(begin + count, std::memory_order_release);
    }
    // What has not come is silence.
    void Complete() {
        mSamples.resize(mLength);
        mReadyCount.store(mLength, std::memory_order_release);
    }

private:
    const std::size_t mLength;
    std::vector<Stereo<std::int16_t>> mSamples;
    std::atomic<std::size_t> mReadyCount = 0;
};

}  // namespace platform
