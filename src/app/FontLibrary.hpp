// The game's fonts, under the names by which texts ask for them.
#pragma once

namespace app {

// Throws if a font is missing. Otherwise the game would run on without any texts.
void RegisterFonts();

}  // namespace app
