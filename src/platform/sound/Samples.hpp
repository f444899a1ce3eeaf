// A decoded sound, as the mixer wants it: stereo, at the mixer's rate.
//
// A worker fills it from the start to the end, while the first part may already be heard. It lies in blocks,
// which stay where they are: so a sound may still be coming whose length nobody knows.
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
    // At least one sample long. Nothing is heard before `buffer` samples are there.
    explicit Samples(std::size_t length, std::size_t buffer = 0)
        : mLength(std::max<std::size_t>(length, 1)),
          mBuffer(std::min<std::size_t>(buffer, mLength)),
          mBlocks((mLength + BLOCK - 1) / BLOCK) {}

    // The greatest length that the sound can have, until `End` settles it.
    std::size_t Length() const { return mLength.load(std::memory_order_acquire); }
    std::size_t ReadyCount() const { return mReadyCount.load(std::memory_order_acquire); }
    // The samples from a position on, as many as lie in one piece. Empty if they have not come yet.
    std::span<const Stereo<std::int16_t>> From(std::size_t position) const {
        const std::size_t count = ReadyCount();
        if (position >= count) return {};
        const std::size_t begin = position % BLOCK;
        return std::span(mBlocks[position / BLOCK]).subspan(begin, std::min(BLOCK - begin, count - position));
    }

    // For the one thread that fills them. What goes beyond the length is left out.
    void Append(std::span<const Stereo<std::int16_t>> part) {
        part = part.first(std::min(part.size(), mLength - mWrittenCount));
        while (!part.empty()) {
            const std::span room = BlockAt(mWrittenCount).subspan(mWrittenCount % BLOCK);
            const auto next = part.first(std::min(part.size(), room.size()));
            std::ranges::copy(next, room.begin());
            mWrittenCount += next.size();
            part = part.subspan(next.size());
        }
        if (mWrittenCount >= mBuffer) Show();
    }
    // The rest, which has not come, becomes silence.
    void Complete() {
        for (std::size_t i = mWrittenCount; i < mLength; i += BLOCK - i % BLOCK) BlockAt(i);
        mWrittenCount = mLength;
        Show();
    }
    // Nothing more comes: the sound is as long as what is there.
    void End() {
        if (mWrittenCount == 0) Append(std::vector(1, Stereo<std::int16_t>()));
        Show();
        mLength.store(mWrittenCount, std::memory_order_release);
    }

private:
    static constexpr std::size_t BLOCK = 1 << 16;  // about 1.5 s

    std::span<Stereo<std::int16_t>> BlockAt(std::size_t position) {
        auto& block = mBlocks[position / BLOCK];
        if (block.empty()) block.resize(std::min(BLOCK, mLength - position / BLOCK * BLOCK));
        return block;
    }
    void Show() { mReadyCount.store(mWrittenCount, std::memory_order_release); }

    std::atomic<std::size_t> mLength;
    const std::size_t mBuffer;
    std::vector<std::vector<Stereo<std::int16_t>>> mBlocks;  // each is empty until samples come for it
    std::size_t mWrittenCount = 0;
    std::atomic<std::size_t> mReadyCount = 0;
};

}  // namespace platform
