// What the game runs in.
#pragma once

#include <SDL_platform.h>
#include <SDL_version.h>

#include <cstdint>
#include <string>

namespace tovra {

class ZephyrPlayerInfo {
public:
    // Whether the game runs in a web page. Only a build for the web sets this, before the game starts: then
    // files come from the content hosts, past the browser's stored copies.
    inline static bool isEmbeded = false;
    // True for a game that runs as a program of its own, not in a web page.
    static bool IsDesktop() { return !isEmbeded; }

    // "Linux" or "Android", for example.
    static std::string PlayerOS() { return SDL_GetPlatform(); }

    // The version of SDL, the library that shows the game and takes its input. It is 2.26 for SDL "2.26.5",
    // for example.
    static double ZephyrPlayerVersion() {
        return std::stod(std::to_string(PlayerMajorVersion()) + "." + std::to_string(PlayerMinorVersion()));
    }
    static std::int32_t PlayerMajorVersion() { return Version().major; }
    static std::int32_t PlayerMinorVersion() { return Version().minor; }
    static std::int32_t PlayerBuildVersion() { return Version().patch; }
    // SDL has no fourth number.
    static std::int32_t PlayerInternalBuildVersion() { return 0; }

private:
    static SDL_version Version() {
        SDL_version version;
        SDL_GetVersion(&version);
        return version;
    }
};

}  // namespace tovra
