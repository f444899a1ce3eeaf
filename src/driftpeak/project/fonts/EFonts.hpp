// The names that texts call the game's fonts.
#pragma once

#include <string_view>

namespace driftpeak::project {

struct EFonts {
    static constexpr std::string_view HANZEL_BOLD = "HanzelBold";
    static constexpr std::string_view FUJI_WIDE_BOLD = "FujiWideBold";
    static constexpr std::string_view FUJI_WIDE_REGULAR = "FujiWideRegular";
};

}  // namespace driftpeak::project
