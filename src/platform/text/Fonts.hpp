// The fonts of the game, by the names that texts call them.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "platform/text/Font.hpp"

namespace platform {

class Fonts {
public:
    // Registering a name again replaces its font from then on.
    void Register(const std::string& name, std::shared_ptr<Font> font) { mFonts[name] = std::move(font); }
    // The font registered under a name; for an unknown name, the game's first font, which is registered as
    // "". Null while that is missing, too.
    std::shared_ptr<Font> Find(const std::string& name) const;

private:
    std::map<std::string, std::shared_ptr<Font>, std::less<>> mFonts;
};

}  // namespace platform
