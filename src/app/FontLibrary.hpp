// The game's type, under the names that texts call it.
#pragma once

namespace app {

// Throws if a font is missing. Otherwise the game would run on without any texts.
void RegisterFonts();

}  // namespace app
