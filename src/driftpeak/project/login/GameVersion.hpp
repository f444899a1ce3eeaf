// Versions of the game, "1.10.2", as the game and its server compare them.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>

namespace driftpeak::project {

using GameVersion = std::array<std::int32_t, 3>;

// Nothing for a text that hasn't exactly three parts, each beginning with a number.
std::optional<GameVersion> ReadGameVersion(const std::string& text);

// Of this game, by its configuration.
std::optional<GameVersion> InstalledGameVersion();

}  // namespace driftpeak::project
