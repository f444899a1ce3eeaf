// zlib streams, the form in which most of the game's data lies on disk and travels.
#pragma once

#include <cstddef>
#include <optional>
#include <span>

#include "platform/record/Value.hpp"

namespace platform {

// More than anything the game inflates; keeps a small hostile file from filling the memory.
inline constexpr std::size_t MAX_INFLATED_SIZE = 256 << 20;

ByteArray Compress(std::span<const std::byte> content);
// Nothing when the data is no whole zlib stream, or holds more than the limit.
std::optional<ByteArray> Inflate(std::span<const std::byte> data, std::size_t limit = MAX_INFLATED_SIZE);

}  // namespace platform
