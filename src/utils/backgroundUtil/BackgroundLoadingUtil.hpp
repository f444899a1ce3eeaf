// Loads the large pictures behind menus. Screens that show the same picture share it. It goes with the last
// of them.
#pragma once

#include <string>

#include "platform/base/Callback.hpp"
#include "platform/display/Texture.hpp"

namespace utils {

// Hands over the picture in a later frame. If it can't be read, that is null, with a line in the log.
void LoadBackground(const std::string& name, platform::Callback<void(platform::TexturePointer)> onLoaded);

}  // namespace utils
