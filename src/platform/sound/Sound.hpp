// A sound of the game, opened by `Sounds::Open` and played by `Sounds::Play` as often as wanted.
#pragma once

#include <filesystem>
#include <memory>

#include "platform/loop/Workers.hpp"
#include "platform/sound/Samples.hpp"

namespace platform {

class Sound {
public:
    Sound(std::filesystem::path file, double length);

    // In milliseconds.
    double Length() const { return mLength; }

    // The decoded sound, which a worker fills from now on unless it is there already. Short sounds stay in
    // memory, long ones only for as long as they play.
    std::shared_ptr<const Samples> Decode(Workers& workers, int rate);

private:
    const std::filesystem::path mFile;
    const double mLength;
    std::weak_ptr<const Samples> mSamples;
    std::shared_ptr<const Samples> mKeptSamples;
};

}  // namespace platform
