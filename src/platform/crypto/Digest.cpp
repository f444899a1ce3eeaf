/*
 * Hashes the data in one call to OpenSSL and spells the digest out as text.
 */
#include "platform/crypto/Digest.hpp"

#include <array>
#include <cstdio>
#include <stdexcept>

#include "platform/crypto/OpenSsl.hpp"

namespace platform {

std::string MakeSha256(std::span<const std::byte> data) {
    std::array<unsigned char, 32> digest;
    if (EVP_Digest(data.data(), data.size(), digest.data(), nullptr, EVP_sha256(), nullptr) != 1)
        throw std::runtime_error("OpenSSL can't make a digest");
    std::string text;
    for (const unsigned char byte : digest) {
        char digits[3];
        // Two places with a leading zero keep the length fixed: 10 gives "0a". The third char is
        // for the closing null.
        std::snprintf(digits, sizeof digits, "%02x", byte);
        text += digits;
    }
    return text;
}

}  // namespace platform
