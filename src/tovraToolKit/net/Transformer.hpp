// The shipped form of data files: RC4 under a key that the file itself carries, with or without zlib below
// it.
//
// Laid out as the key's length (32 bits, big-endian), the key, and the enciphered content.
#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "platform/record/Value.hpp"

namespace tovra {

class Transformer {
public:
    // The key is 1 to 256 bytes long.
    static platform::ByteArray Encrypt(std::span<const std::byte> data, std::string_view key);
    static platform::ByteArray CompressAndEncrypt(std::span<const std::byte> data, std::string_view key);

    // Nothing when the data is not in this form.
    static std::optional<platform::ByteArray> Decrypt(std::span<const std::byte> data);
    static std::optional<platform::ByteArray> UncompressAndDecrypt(std::span<const std::byte> data);
};

}  // namespace tovra
