// How whole numbers are shown to players.
#pragma once

#include <cstdint>
#include <string>

namespace util::NumberStringUtil {

// 1234567 becomes "1,234,567".
inline std::string AddCommaSeperator(std::int32_t value) {
    std::string text = std::to_string(value);
    const std::size_t firstDigit = value < 0 ? 1 : 0;
    for (std::size_t place = text.size(); place > firstDigit + 3;) text.insert(place -= 3, ",");
    return text;
}

}  // namespace util::NumberStringUtil
