// Encryption under a key that never leaves this device, in a form that shows any change: AES-256-GCM.
#pragma once

#include <cstddef>
#include <optional>
#include <span>

#include "platform/record/Value.hpp"

namespace platform {

inline constexpr std::size_t SEAL_KEY_SIZE = 32;

ByteArray Seal(std::span<const std::byte, SEAL_KEY_SIZE> key, std::span<const std::byte> content);
// Nothing when the data was sealed under another key, or changed since.
std::optional<ByteArray> Unseal(std::span<const std::byte, SEAL_KEY_SIZE> key,
                                std::span<const std::byte> sealed);

}  // namespace platform
