// Tells this installation of the game from any other.
#pragma once

#include <filesystem>
#include <string>

namespace platform {

// Made at the game's first start, and the same from then on, also after updates. It is kept in the folder for
// the state, which no backup of the player's storage takes to another device. Empty when it can't be kept.
std::string FindInstallation(const std::filesystem::path& stateFolder);

}  // namespace platform
