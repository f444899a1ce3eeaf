// Helpers for texts. What counts characters counts UTF-16 units.
#pragma once

#include <cstdint>
#include <string_view>

namespace tovra::StringUtil {

// The same on every device and in every run: chooses the content host of a file.
std::int32_t hashCode(std::string_view text);

}  // namespace tovra::StringUtil
