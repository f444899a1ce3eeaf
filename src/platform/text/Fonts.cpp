#include "platform/text/Fonts.hpp"

namespace platform {

std::shared_ptr<Font> Fonts::Find(const std::string& name) const {
    for (const std::string& wanted : {name, std::string()}) {
        const auto found = mFonts.find(wanted);
        if (found != mFonts.end()) return found->second;
    }
    return nullptr;
}

}  // namespace platform
