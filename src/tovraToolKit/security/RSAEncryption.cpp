/*
 * Runs texts and bytes through one RSA public key, in both directions. The public calls hand a
 * pointer to the matching key operation to Apply, which turns a missing key or a thrown
 * std::runtime_error into an empty result. Until SetPublicKey has succeeded, nothing comes back
 * from either direction.
 */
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
    return Apply(&platform::RsaPublicKey::Encrypt, text, "EncryptToBytes");
}

std::optional<platform::ByteArray> RSAEncryption::DecryptFromBytes(std::string_view bytes) const {
    return Apply(&platform::RsaPublicKey::Decrypt, bytes, "DecryptFromBytes");
}

std::optional<platform::ByteArray> RSAEncryption::Apply(Operation operation, std::string_view content,
                                                        const char* name) const {
    if (!mPublicKey) return std::nullopt;
    try {
        // Exceptions of other kinds, such as std::bad_alloc, pass on to the caller.
        return ((*mPublicKey).*operation)(platform::AsBytes(content));
    } catch (const std::runtime_error& error) {
        Log::Report(std::string("RSAEncryption::") + name, error.what(), Log::ERROR);
        return std::nullopt;
    }
}

// An empty input stays empty, so a failure reaches the caller as such. Otherwise each byte gives
// two digits: 0x0A becomes "0a".
std::optional<std::string> RSAEncryption::ToHex(const std::optional<platform::ByteArray>& bytes) {
    if (!bytes) return std::nullopt;
    std::string digits;
    boost::algorithm::hex_lower(platform::AsText(*bytes), std::back_inserter(digits));
    return digits;
}

}  // namespace tovra
