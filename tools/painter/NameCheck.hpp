// Compares the textures that are drawn with those that the game's code names.
#pragma once

#include <filesystem>
#include <iosfwd>

namespace painter {

// Prints what is missing, and what nobody names. A name in the code stands for all that begin with it; some
// that look like textures are settings or events.
void CompareNames(const std::filesystem::path& content, const std::filesystem::path& code,
                  std::ostream& output);

}  // namespace painter
