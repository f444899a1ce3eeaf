// Compares the textures that are drawn with those that the game's code names.
#pragma once

#include <filesystem>
#include <iosfwd>

namespace painter {

// Prints which textures are missing, and which ones the code doesn't name. A name in the code stands for all
// textures that begin with it. Some names that look like textures are really settings or events.
void CompareNames(const std::filesystem::path& content, const std::filesystem::path& code,
                  std::ostream& output);

}  // namespace painter
