#include "tovraToolKit/security/RSAEncryption.hpp"

#include "platform/base/Bytes.hpp"

namespace tovra {

bool RSAEncryption::SetPublicKey(const std::string& modulus, const std::string& exponent) {
    mPublicKey = platform::RsaPublicKey::FromHex(modulus, exponent);
    return IsLoaded();
}

std::optional<platform::ByteArray> RSAEncryption::EncryptToBytes(std::string_view text) const {
    if (!mPublicKey) return std::nullopt;
    return mPublicKey->Encrypt(platform::AsBytes(text));
}

}  // namespace tovra
