// What the game's program is told on its command line.
#pragma once

#include <filesystem>
#include <optional>
#include <span>

#include "platform/display/Geometry.hpp"

namespace app {

inline constexpr const char* USAGE = "Usage: play [--headless FOLDER [--size WIDTHxHEIGHT]]\n";

struct Options {
    std::optional<std::filesystem::path> headlessFolder;
    platform::Point headlessSize{1920, 1080};
    bool wantsHelp = false;

    // Nothing for what the program does not understand.
    static std::optional<Options> Read(std::span<const char* const> arguments);
};

}  // namespace app
