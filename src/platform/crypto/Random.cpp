/*
 * Fills a new array from OpenSSL's random generator, and throws rather than return bytes that were
 * not filled.
 */
#include "platform/crypto/Random.hpp"

#include <openssl/rand.h>

#include <stdexcept>

namespace platform {

ByteArray MakeSecureRandomBytes(std::size_t count) {
    ByteArray bytes(count);
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), static_cast<int>(count)) != 1)
        throw std::runtime_error("The device gives no random bytes");
    return bytes;
}

}  // namespace platform
