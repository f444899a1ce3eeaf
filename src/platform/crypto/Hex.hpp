// Bytes as hexadecimal text.
#pragma once

#include <cstddef>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "platform/record/Value.hpp"

namespace platform {

// Two lower-case digits a byte.
std::string ToHex(std::span<const std::byte> bytes);
// Takes both cases; nothing when there is anything but whole pairs of digits.
std::optional<ByteArray> FromHex(std::string_view text);

}  // namespace platform
