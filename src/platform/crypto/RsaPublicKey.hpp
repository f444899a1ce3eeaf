// A server's RSA public key: encrypts what only that server may read.
#pragma once

#include <openssl/evp.h>

#include <optional>
#include <span>
#include <string>

#include "platform/base/Handle.hpp"
#include "platform/record/Value.hpp"

namespace platform {

class RsaPublicKey {
public:
    // From the hexadecimal texts of the key's two numbers; nothing when they make no key.
    static std::optional<RsaPublicKey> FromHex(const std::string& modulus, const std::string& exponent);

    // In blocks as long as the modulus, with the padding of PKCS#1 v1.5. A content too long for one block
    // takes several, one after the other.
    ByteArray Encrypt(std::span<const std::byte> content) const;

private:
    using Key = Handle<EVP_PKEY, EVP_PKEY_free>;

    explicit RsaPublicKey(Key key) : mKey(std::move(key)) {}

    Key mKey;
};

}  // namespace platform
