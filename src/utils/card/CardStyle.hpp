// How texts on cards look: pale and edged in ink on pictures and enamel, plain ink on paper.
#pragma once

#include "utils/text/GlintTextFormat.hpp"

namespace utils {

inline constexpr platform::Color INK = 0x24173A;
inline constexpr platform::Color PAPER = 0xF8ECD2;

}  // namespace utils
