// The same data seen as text or as bytes.
#pragma once

#include <cstddef>
#include <span>
#include <string_view>
#include <vector>

namespace platform {

inline std::span<const std::byte> AsBytes(std::string_view text) { return std::as_bytes(std::span(text)); }

inline std::string_view AsText(std::span<const std::byte> bytes) {
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

inline std::vector<std::byte> ToBytes(std::string_view text) {
    const auto bytes = AsBytes(text);
    return {bytes.begin(), bytes.end()};
}

}  // namespace platform
