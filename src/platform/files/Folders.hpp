// Where the game's two folders lie on this device.
#pragma once

#include <filesystem>

namespace platform {

// "application" beside the program, or the folder that DRIFTPEAK_APPLICATION names in the environment.
std::filesystem::path FindApplicationFolder();

// The player's folder for this game, made when it is missing: "driftpeak" in the user's data home.
std::filesystem::path FindStorageFolder();

}  // namespace platform
