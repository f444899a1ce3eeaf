// What the game's program is told on its command line.
#pragma once

#include <filesystem>
#include <optional>
#include <span>
#include <string>

#include "platform/display/Geometry.hpp"

namespace app {

inline constexpr const char* USAGE = "Usage: play [--headless FOLDER [--size WIDTHxHEIGHT] | ADDRESS]\n";

struct Options {
    std::optional<std::filesystem::path> headlessFolder;
    platform::Point headlessSize{1920, 1080};
    // The address by which a web page has sent the player back to the game.
    std::optional<std::string> returnAddress;
    bool wantsHelp = false;

    // Nothing if the program does not understand the arguments.
    static std::optional<Options> Read(std::span<const char* const> arguments);
};

}  // namespace app
