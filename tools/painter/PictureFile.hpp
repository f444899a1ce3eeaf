// Painted pictures as files.
#pragma once

#include <filesystem>

#include "picture/Canvas.hpp"

namespace painter {

// Pictures without clear places become JPEG, which takes a quarter of the room; all others PNG. The game
// looks at the content, not at the name. Both throw when the file can't be written or read.
void SavePicture(const Canvas& canvas, const std::filesystem::path& path);
Canvas LoadPicture(const std::filesystem::path& path);

}  // namespace painter
