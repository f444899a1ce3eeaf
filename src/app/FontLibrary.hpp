// The game's type, under the names that texts call it.
#pragma once

namespace app {

// Throws when a font is missing: the game would run on with all its texts unseen.
void RegisterFonts();

}  // namespace app
