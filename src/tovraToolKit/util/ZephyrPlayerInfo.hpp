// What the game runs in.
#pragma once

#include <SDL_platform.h>
#include <SDL_version.h>

#include <string>

namespace tovra {

struct ZephyrPlayerInfo {
    // Whether the game runs in a web page. Only a build for the web sets this, before the game starts: then
    // files come from the content hosts, past the browser's stored copies.
    inline static bool isEmbeded = false;
    // True for a game that runs as a program of its own, not in a web page.
    static bool IsDesktop() { return !isEmbeded; }

    // "Linux" or "Android", for example.
    static std::string PlayerOS() { return SDL_GetPlatform(); }
    // The version of SDL, the library that shows the game and takes its input.
    static SDL_version PlayerVersion() {
        SDL_version version;
        SDL_GetVersion(&version);
        return version;
    }
};

}  // namespace tovra
