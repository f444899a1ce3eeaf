// The game server's public key: encrypts the account values that only the server may read.
#pragma once

#include <optional>
#include <string>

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
    // Encrypts a text, and writes the result as a hexadecimal text. Gives nothing when `EncryptToBytes` does.
    std::optional<std::string> Encrypt(std::string_view text) const;
    void Dispose() override { mPublicKey.reset(); }

private:
    std::optional<platform::RsaPublicKey> mPublicKey;
};

}  // namespace tovra
