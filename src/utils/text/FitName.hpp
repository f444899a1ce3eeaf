// Shortens players' names for the place in which they are shown.
#pragma once

#include <string>

#include "utils/text/GlintTextFormat.hpp"

namespace utils {

// Texts shrink until they fit. A name that would be smaller than this size ends with "..." instead.
std::string FitName(const std::string& name, const GlintTextFormat& format, double smallestSize);

}  // namespace utils
