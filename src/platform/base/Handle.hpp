// Owns an object of a C library, which its own function frees: `Handle<SDL_Surface, SDL_FreeSurface>`.
#pragma once

#include <memory>

namespace platform {

template <auto Free>
struct FreeWith {
    template <class T>
    void operator()(T* object) const {
        Free(object);
    }
};

template <class T, auto Free>
using Handle = std::unique_ptr<T, FreeWith<Free>>;

}  // namespace platform
