// The game server's public key: encrypts the account values that only the server may read.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "platform/base/Object.hpp"
#include "platform/crypto/RsaPublicKey.hpp"

namespace tovra {

class RSAEncryption : public platform::IDisposable {
public:
    bool IsLoaded() const { return mPublicKey.has_value(); }
    // Takes the key's two numbers as hexadecimal texts. False, and no key is set, if they make none.
    bool SetPublicKey(const std::string& modulus, const std::string& exponent);
    // Nothing if no key is set, or if the text can't be encrypted with it.
    std::optional<platform::ByteArray> EncryptToBytes(std::string_view text) const;
    // Gives back what the server has encrypted with its private key, which everybody may read. Gives nothing
    // if no key is set, or if the bytes don't come from that server.
    std::optional<platform::ByteArray> DecryptFromBytes(std::string_view bytes) const;
    // These two do the same as the two above, and write the result as a hexadecimal text.
    std::optional<std::string> Encrypt(std::string_view text) const { return ToHex(EncryptToBytes(text)); }
    std::optional<std::string> Decrypt(std::string_view bytes) const {
        return ToHex(DecryptFromBytes(bytes));
    }
    void Dispose() override { mPublicKey.reset(); }

private:
    using Operation = platform::ByteArray (platform::RsaPublicKey::*)(std::span<const std::byte>) const;

    std::optional<platform::ByteArray> Apply(Operation operation, std::string_view content,
                                             const char* name) const;
    static std::optional<std::string> ToHex(const std::optional<platform::ByteArray>& bytes);

    std::optional<platform::RsaPublicKey> mPublicKey;
};

}  // namespace tovra
