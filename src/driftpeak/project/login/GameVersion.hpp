// Versions of the game, "1.10.2", as the game and its server compare them.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>

namespace driftpeak::project {

using GameVersion = std::array<std::int32_t, 3>;

// Nothing unless the text has exactly three parts, each of which begins with a number.
std::optional<GameVersion> ReadGameVersion(const std::string& text);

// The version of this game, as its configuration says.
std::optional<GameVersion> InstalledGameVersion();

}  // namespace driftpeak::project
