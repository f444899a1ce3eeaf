#include "platform/files/Folders.hpp"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <pwd.h>
#include <unistd.h>

#include <cstdlib>
#include <stdexcept>
#include <string>

#include "platform/base/Handle.hpp"

namespace platform {

namespace {

namespace fs = std::filesystem;

fs::path TakeVariable(const char* name) {
    const char* const value = std::getenv(name);
    return value ? value : "";
}

// The user's home folder. Where the environment doesn't name it, as in services, the system's list of users
// does.
fs::path FindHome() {
    const fs::path told = TakeVariable("HOME");
    const passwd* const user = told.is_absolute() ? nullptr : getpwuid(getuid());
    return user ? user->pw_dir : told;
}

// The folder that an environment variable names, or else one below the user's home.
fs::path FindUserFolder(const char* variable, const char* otherwise) {
    const fs::path told = TakeVariable(variable);
    const fs::path folder = (told.is_absolute() ? told : FindHome() / otherwise) / "driftpeak";
    std::error_code error;
    fs::create_directories(folder, error);
    if (!error && access(folder.c_str(), W_OK | X_OK) != 0) error = {errno, std::generic_category()};
    if (error)
        throw std::runtime_error("The folder " + folder.string() + " can't be used: " + error.message());
    return folder;
}

}  // namespace

fs::path FindApplicationFolder() {
    if (const fs::path told = TakeVariable("DRIFTPEAK_APPLICATION"); !told.empty()) return told;
    const Handle<char, SDL_free> base(SDL_GetBasePath());
    if (!base) throw std::runtime_error("The device doesn't tell where the program lies");
    return fs::path(base.get()) / "application";
}

fs::path FindStorageFolder() { return FindUserFolder("XDG_DATA_HOME", ".local/share"); }
fs::path FindStateFolder() { return FindUserFolder("XDG_STATE_HOME", ".local/state"); }

}  // namespace platform
