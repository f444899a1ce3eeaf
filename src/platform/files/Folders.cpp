#include "platform/files/Folders.hpp"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>

#include <cstdlib>
#include <stdexcept>

#include "platform/base/Handle.hpp"

namespace platform {

namespace {

std::filesystem::path TakePath(char* text) {
    const Handle<char, SDL_free> owned(text);
    if (!owned) throw std::runtime_error("The device names no folder for the game's files");
    return owned.get();
}

}  // namespace

std::filesystem::path FindApplicationFolder() {
    if (const char* const told = std::getenv("DRIFTPEAK_APPLICATION"); told && *told) return told;
    return TakePath(SDL_GetBasePath()) / "application";
}

std::filesystem::path FindStorageFolder() { return TakePath(SDL_GetPrefPath(nullptr, "driftpeak")); }

}  // namespace platform
