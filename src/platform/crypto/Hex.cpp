/*
 * Converts bytes to hexadecimal text and back with Boost.
 */
#include "platform/crypto/Hex.hpp"

#include <boost/algorithm/hex.hpp>
#include <iterator>

#include "platform/base/Bytes.hpp"

namespace platform {

std::string ToHex(std::span<const std::byte> bytes) {
    std::string text;
    boost::algorithm::hex_lower(AsText(bytes), std::back_inserter(text));
    return text;
}

// Boost throws for a wrong digit and for an odd number of digits; both exceptions derive from the
// one caught here, so "4g" and "4" give nothing.
std::optional<ByteArray> FromHex(std::string_view text) try {
    std::string bytes;
    boost::algorithm::unhex(text, std::back_inserter(bytes));
    return ToBytes(bytes);
} catch (const boost::algorithm::hex_decode_error&) {
    return std::nullopt;
}

}  // namespace platform
