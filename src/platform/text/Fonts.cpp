/*
 * Looks a font up by its exact name, then falls back on the game's first font.
 */
#include "platform/text/Fonts.hpp"

namespace platform {

std::shared_ptr<Font> Fonts::Find(const std::string& name) const {
    auto found = mFonts.find(name);
    if (found == mFonts.end()) found = mFonts.find("");
    return found == mFonts.end() ? nullptr : found->second;
}

}  // namespace platform
