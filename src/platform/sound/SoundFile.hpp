// Reads sound files: OGG, WAV and what else libsndfile knows, with one or two channels.
#pragma once

#include <filesystem>
#include <memory>
#include <optional>

#include "platform/record/Value.hpp"
#include "platform/sound/Samples.hpp"

namespace platform {

// In milliseconds; nothing when the file holds no sound that can be played.
std::optional<double> ReadSoundLength(const std::filesystem::path& file);

// Fills the samples with the file's sound, brought to the rate. For a worker.
void DecodeSound(const std::filesystem::path& file, int rate, Samples& samples);

class SampleWriter;

// Decodes a sound file that is still being downloaded, part by part.
class SoundDecoder {
public:
    SoundDecoder(int rate, std::shared_ptr<Samples> samples);
    ~SoundDecoder();

    // Decodes as far as the file goes with this part; with the last one the samples end. False while nothing
    // could be made of it.
    bool Add(const ByteArray& part, bool isLast);

private:
    const int mRate;
    const std::shared_ptr<Samples> mSamples;
    std::unique_ptr<SampleWriter> mWriter;  // none before the file's kind is known
    ByteArray mContent;
    std::int64_t mReadCount = 0;  // at the file's own rate
};

}  // namespace platform
