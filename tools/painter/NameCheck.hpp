// Compares the textures that are drawn with those that the game's code names.
#pragma once

#include <filesystem>
#include <iosfwd>

namespace painter {

// Prints what is missing, and what nobody names. A name in the code stands for all that begin with it. False
// when something is missing.
bool CompareNames(const std::filesystem::path& content, const std::filesystem::path& code,
                  std::ostream& output);

}  // namespace painter
