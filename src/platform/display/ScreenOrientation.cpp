/*
 * Translates SDL's orientation of the first display into the names that SDL's orientation hint
 * understands, so that a name read here can be passed back.
 */
#include "platform/display/ScreenOrientation.hpp"

#include <SDL_hints.h>
#include <SDL_video.h>

namespace platform {

std::string GetScreenOrientation() {
    switch (SDL_GetDisplayOrientation(0)) {
        case SDL_ORIENTATION_LANDSCAPE:
            return "LandscapeLeft";
        case SDL_ORIENTATION_LANDSCAPE_FLIPPED:
            return "LandscapeRight";
        case SDL_ORIENTATION_PORTRAIT:
            return "Portrait";
        case SDL_ORIENTATION_PORTRAIT_FLIPPED:
            return "PortraitUpsideDown";
        default:
            return "";
    }
}

void SetScreenOrientation(const std::string& orientation) {
    // The hint takes several names too, separated by spaces, and so allows more than one
    // orientation.
    SDL_SetHint(SDL_HINT_ORIENTATIONS, orientation.c_str());
}

}  // namespace platform
