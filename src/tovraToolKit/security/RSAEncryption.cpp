#include "tovraToolKit/security/RSAEncryption.hpp"

#include <stdexcept>

#include "platform/base/Bytes.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace tovra {

bool RSAEncryption::SetPublicKey(const std::string& modulus, const std::string& exponent) {
    mPublicKey = platform::RsaPublicKey::FromHex(modulus, exponent);
    return IsLoaded();
}

std::optional<platform::ByteArray> RSAEncryption::EncryptToBytes(std::string_view text) const {
    if (!mPublicKey) return std::nullopt;
    try {
        return mPublicKey->Encrypt(platform::AsBytes(text));
    } catch (const std::runtime_error& error) {
        Log::Report("RSAEncryption::EncryptToBytes", error.what(), Log::ERROR);
        return std::nullopt;
    }
}

}  // namespace tovra
