// How everything is drawn: over what is there, in colours that are multiplied by their opacity already. A
// colour stronger than its opacity adds light.
#pragma once

#include <SDL_blendmode.h>

namespace platform {

// Drawing by software, SDL doesn't support this mode.
inline SDL_BlendMode BlendMode() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

}  // namespace platform
