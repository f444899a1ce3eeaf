/*
 * Builds a message's RC4 key from the seed followed by the message's number.
 */
#include "common/core/servercom/EncryptionStrategy.hpp"

#include "platform/crypto/Rc4.hpp"
#include "platform/data/ByteWriter.hpp"

namespace common {

// RC4 undoes itself, so both directions share this.
void EncryptionStrategy::Apply(std::uint32_t messageCount, std::span<std::byte> body) const {
    platform::ByteWriter key;
    key.WriteInt32(mSeed);
    key.WriteUint32(messageCount);
    platform::ApplyRc4(key.Bytes(), body);
}

}  // namespace common
