// A sound of the game, opened by `Sounds::Open` and played by `Sounds::Play` as often as wanted.
#pragma once

#include <filesystem>
#include <memory>

#include "platform/loop/Workers.hpp"
#include "platform/sound/Samples.hpp"

namespace platform {

class Sound {
public:
    virtual ~Sound() = default;

    // The sound's length in milliseconds; while it is still coming, that of the part that is there.
    virtual double Length() const = 0;

    // Gives the decoded sound; a worker fills it from now on, unless it was decoded before. If it isn't
    // heard, as on a machine without sound, only its length is worked out. Gives nothing when the sound can't
    // be had.
    virtual std::shared_ptr<const Samples> Take(Workers& workers, int rate, bool isHeard) = 0;
};

class FileSound : public Sound {
public:
    FileSound(std::filesystem::path file, double length);

    double Length() const override { return mLength; }
    // Short sounds stay in memory, long ones only for as long as they play.
    std::shared_ptr<const Samples> Take(Workers& workers, int rate, bool isHeard) override;

private:
    const std::filesystem::path mFile;
    const double mLength;
    std::weak_ptr<const Samples> mSamples;
    std::shared_ptr<const Samples> mKeptSamples;
};

}  // namespace platform
