/*
 * Keeps the list of playing voices and sums them into the output block by block. Changes build a
 * new list beside the old one and swap it in under the lock that `Mix` holds.
 */
#include "platform/sound/Mixer.hpp"

#include <algorithm>
#include <utility>

namespace platform {

void Mixer::Add(std::shared_ptr<Voice> voice) {
    Voices voices = mVoices;
    voices.push_back(std::move(voice));
    Replace(std::move(voices));
}

void Mixer::Clean() {
    const auto hasEnded = [](const auto& voice) { return voice->HasEnded(); };
    if (std::ranges::none_of(mVoices, hasEnded)) return;
    Voices voices = mVoices;
    std::erase_if(voices, hasEnded);
    Replace(std::move(voices));
}

void Mixer::Replace(Voices voices) {
    const std::scoped_lock lock(mMutex);
    // The old list leaves in the parameter, which is destroyed after the lock is released, so
    // freeing voices doesn't hold up the mixing.
    mVoices.swap(voices);
}

void Mixer::Mix(std::span<Stereo<float>> output) {
    constexpr std::size_t BLOCK = 256;  // about 6 ms, in which a change of volume is spread
    constexpr float FULL_LEVEL = 32768;
    const std::scoped_lock lock(mMutex);
    while (!output.empty()) {
        // 600 samples are mixed as 256, 256 and 88.
        const auto block = output.first(std::min(output.size(), BLOCK));
        std::ranges::fill(block, Stereo<float>());
        for (const auto& voice : mVoices)
            if (!voice->HasEnded()) voice->MixInto(block);
        // Two voices at 20000 add up to 40000, or 1.22, and are held at 1.
        for (auto& [left, right] : block) {
            left = std::clamp(left / FULL_LEVEL, -1.0f, 1.0f);
            right = std::clamp(right / FULL_LEVEL, -1.0f, 1.0f);
        }
        output = output.subspan(block.size());
    }
}

void Mixer::Skip(std::size_t count) {
    for (const auto& voice : mVoices)
        if (!voice->HasEnded()) voice->Skip(count);
}

}  // namespace platform
