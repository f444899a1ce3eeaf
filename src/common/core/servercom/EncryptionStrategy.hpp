// Enciphers what goes over a socket, and deciphers what comes. Each message has a key of its own: the seed
// that the server gave with the session token, and the message's number on its way.
//
// It only hides messages from a casual look, as the seed travels in the clear.
#pragma once

#include <cstddef>
#include <cstdint>
#include <span>

namespace common {

class EncryptionStrategy {
public:
    explicit EncryptionStrategy(std::int32_t seed) : mSeed(seed) {}

    // Changes the bytes in place. Both ends must call this once for each message, in order: if one is left
    // out, nobody can read those after it.
    void Encrypt(std::span<std::byte> body) { Apply(++mMessageOutCount, body); }
    void Decrypt(std::span<std::byte> body) { Apply(++mMessageInCount, body); }

private:
    void Apply(std::uint32_t messageCount, std::span<std::byte> body) const;

    const std::int32_t mSeed;
    std::uint32_t mMessageInCount = 0;
    std::uint32_t mMessageOutCount = 0;
};

}  // namespace common
