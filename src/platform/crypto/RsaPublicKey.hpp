// A server's RSA public key: encrypts what only that server may read, and decrypts what only it can have
// written.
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
    // Gives back what the server has encrypted with its private key, in the same form.
    ByteArray Decrypt(std::span<const std::byte> blocks) const;

private:
    using Key = Handle<EVP_PKEY, EVP_PKEY_free>;
    struct Operation {
        int (*init)(EVP_PKEY_CTX* context);
        int (*apply)(EVP_PKEY_CTX* context, unsigned char* result, std::size_t* resultSize,
                     const unsigned char* content, std::size_t contentSize);
    };

    std::size_t BlockSize() const;
    ByteArray InBlocks(std::span<const std::byte> content, std::size_t partSize, Operation operation) const;

    explicit RsaPublicKey(Key key) : mKey(std::move(key)) {}

    Key mKey;
};

}  // namespace platform
