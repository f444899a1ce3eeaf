// Fonts that are drawn beforehand, as `content/art/fonts.txt` orders them: all letters of one size on a
// texture, and a description of where they are.
#pragma once

#include <filesystem>

#include "Store.hpp"

namespace painter {

// Paints the fonts that the file `list` orders, and writes them into the folder: one picture for all,
// `font_all_1`, and a description for each.
void BuildFonts(const std::filesystem::path& list, Store& store, const std::filesystem::path& folder);

}  // namespace painter
