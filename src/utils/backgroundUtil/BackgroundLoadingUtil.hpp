// Loads the large pictures behind menus. Screens that show the same one share it; it is gone with the last.
#pragma once

#include <string>

#include "platform/base/Callback.hpp"
#include "platform/display/Texture.hpp"

namespace utils {

// Answers in a later frame: with null, and a line in the log, for a picture that can't be read.
void LoadBackground(const std::string& name, platform::Callback<void(platform::TexturePointer)> onLoaded);

}  // namespace utils
