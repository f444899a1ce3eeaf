#include "tovraToolKit/util/StringUtil.hpp"

#include "platform/base/Text.hpp"

namespace tovra::StringUtil {

std::int32_t hashCode(std::string_view text) {
    std::uint32_t hash = 0;
    std::uint32_t index = 0;
    for (const char16_t unit : platform::ToUtf16(text)) hash = (hash + 31u * unit) ^ index++;
    return static_cast<std::int32_t>(hash);
}

}  // namespace tovra::StringUtil
