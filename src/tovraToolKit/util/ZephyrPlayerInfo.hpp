// What the game runs in.
#pragma once

#include <SDL_platform.h>
#include <SDL_version.h>

#include <string>

namespace tovra {

struct ZephyrPlayerInfo {
    // Whether that is a web page. Only a build for one sets it, before the game starts: then files come from
    // the content hosts, past the browser's stored copies.
    inline static bool isEmbeded = false;
    // Otherwise it is a program of its own.
    static bool IsDesktop() { return !isEmbeded; }

    // "Linux" or "Android", for example.
    static std::string PlayerOS() { return SDL_GetPlatform(); }
    // Of the library that shows the game and takes its input.
    static SDL_version PlayerVersion() {
        SDL_version version;
        SDL_GetVersion(&version);
        return version;
    }
};

}  // namespace tovra
