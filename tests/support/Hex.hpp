// Bytes as hexadecimal text, in which tests state and show them.
#pragma once

#include <boost/algorithm/hex.hpp>
#include <iterator>
#include <span>
#include <string>
#include <string_view>

#include "platform/base/Bytes.hpp"
#include "platform/record/Value.hpp"

namespace test {

inline std::string ToHex(std::span<const std::byte> bytes) {
    std::string text;
    boost::algorithm::hex_lower(platform::AsText(bytes), std::back_inserter(text));
    return text;
}

inline platform::ByteArray FromHex(std::string_view text) {
    std::string bytes;
    boost::algorithm::unhex(text, std::back_inserter(bytes));
    return platform::ToBytes(bytes);
}

}  // namespace test
