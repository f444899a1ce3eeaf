// Where the game's folders lie on this device.
#pragma once

#include <filesystem>

namespace platform {

// "application" beside the program, or the folder that DRIFTPEAK_APPLICATION names in the environment.
std::filesystem::path FindApplicationFolder();

// The player's folders for this game, made when they are missing: "driftpeak" in the user's data home, and,
// for what is of no worth to the player or on another device, in the user's state home. Both throw
// std::runtime_error for one that can't be used.
std::filesystem::path FindStorageFolder();
std::filesystem::path FindStateFolder();

}  // namespace platform
