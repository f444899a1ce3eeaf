#include "tovraToolKit/security/RSAEncryption.hpp"

#include <boost/algorithm/hex.hpp>
#include <iterator>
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

std::optional<std::string> RSAEncryption::Encrypt(std::string_view text) const {
    const auto bytes = EncryptToBytes(text);
    if (!bytes) return std::nullopt;
    std::string digits;
    boost::algorithm::hex_lower(platform::AsText(*bytes), std::back_inserter(digits));
    return digits;
}

}  // namespace tovra
