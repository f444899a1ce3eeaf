// Reads sound files: OGG, WAV and what else libsndfile knows, with one or two channels.
#pragma once

#include <filesystem>
#include <optional>

#include "platform/sound/Samples.hpp"

namespace platform {

// In milliseconds; nothing when the file holds no sound that can be played.
std::optional<double> ReadSoundLength(const std::filesystem::path& file);

// Fills the samples with the file's sound, brought to the rate. For a worker.
void DecodeSound(const std::filesystem::path& file, int rate, Samples& samples);

}  // namespace platform
