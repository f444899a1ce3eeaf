// Reads and writes painted pictures. The game wants their colours as a canvas has them: multiplied by the
// opacity.
#pragma once

#include <SDL_surface.h>

#include <filesystem>

#include "picture/Canvas.hpp"
#include "platform/base/Handle.hpp"

namespace painter {

using Surface = platform::Handle<SDL_Surface, SDL_FreeSurface>;
// Pixels have four bytes: red, green, blue and opacity. Both functions throw if there is no memory.
Surface MakeSurface(int width, int height);
Surface ToSurface(const Canvas& canvas);

// Pictures without clear places become JPEG, which takes a quarter of the room, and all others PNG. The game
// looks at the content, not at the name. These functions throw if the file can't be written or read.
void SaveSurface(SDL_Surface& surface, const std::filesystem::path& path);
void SavePicture(const Canvas& canvas, const std::filesystem::path& path);
Surface LoadSurface(const std::filesystem::path& path);
Canvas LoadPicture(const std::filesystem::path& path);

}  // namespace painter
