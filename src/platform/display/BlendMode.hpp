// How all is drawn: colours that are multiplied by their opacity already go over what is there. Colour beyond
// that adds light.
#pragma once

#include <SDL_blendmode.h>

namespace platform {

// SDL's own drawing by software has no such mode.
inline SDL_BlendMode BlendMode() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

}  // namespace platform
