/*
 * Builds an RSA public key from two hexadecimal numbers and applies it to contents of any length.
 * `FromHex` is the only way to a key and refuses one too short for the padding, on which the block
 * arithmetic relies. `Encrypt` and `Decrypt` differ only in the size of the parts and in the pair
 * of OpenSSL functions they hand to `InBlocks`.
 */
#include "platform/crypto/RsaPublicKey.hpp"

#include <openssl/core_names.h>
#include <openssl/rsa.h>

#include <algorithm>
#include <stdexcept>

#include "platform/crypto/OpenSsl.hpp"

namespace platform {

namespace {

constexpr std::size_t PADDING = 11;  // bytes of every block that the content can't have

BigNumber ReadNumber(const std::string& hex) {
    BIGNUM* number = nullptr;
    // `BN_hex2bn` stops at the first character that is no digit and returns how many it took:
    // "12xy" gives 2, not 4. An empty text passes this test, but leaves the number null, which the
    // caller refuses as well.
    const bool isWhole = BN_hex2bn(&number, hex.c_str()) == static_cast<int>(hex.size());
    BigNumber owned(number);
    return isWhole ? std::move(owned) : nullptr;
}

}  // namespace

std::optional<RsaPublicKey> RsaPublicKey::FromHex(const std::string& modulus, const std::string& exponent) {
    const BigNumber modulusNumber = ReadNumber(modulus);
    const BigNumber exponentNumber = ReadNumber(exponent);
    if (!modulusNumber || !exponentNumber) return std::nullopt;

    const ParameterBuilder builder(OSSL_PARAM_BLD_new());
    OSSL_PARAM_BLD_push_BN(builder.get(), OSSL_PKEY_PARAM_RSA_N, modulusNumber.get());
    OSSL_PARAM_BLD_push_BN(builder.get(), OSSL_PKEY_PARAM_RSA_E, exponentNumber.get());
    // Until this call the builder only refers to the two numbers, so they must live at least this
    // long.
    const Parameters parameters(OSSL_PARAM_BLD_to_param(builder.get()));

    const KeyContext context(EVP_PKEY_CTX_new_from_name(nullptr, "RSA", nullptr));
    EVP_PKEY* key = nullptr;
    if (EVP_PKEY_fromdata_init(context.get()) != 1 ||
        EVP_PKEY_fromdata(context.get(), &key, EVP_PKEY_PUBLIC_KEY, parameters.get()) != 1)
        return std::nullopt;
    Key owned(key);
    // With 11 bytes or fewer, `Encrypt` would get a part size of 0, with which `InBlocks` never
    // ends, or one that wraps below zero.
    if (EVP_PKEY_get_size(key) <= static_cast<int>(PADDING)) return std::nullopt;
    return RsaPublicKey(std::move(owned));
}

std::size_t RsaPublicKey::BlockSize() const {
    return static_cast<std::size_t>(EVP_PKEY_get_size(mKey.get()));
}

ByteArray RsaPublicKey::Encrypt(std::span<const std::byte> content) const {
    // A modulus of 2048 bits has blocks of 256 bytes and parts of 245: 300 bytes of content are
    // split into 245 and 55 and give 512 bytes.
    return InBlocks(content, BlockSize() - PADDING, {EVP_PKEY_encrypt_init, EVP_PKEY_encrypt});
}

ByteArray RsaPublicKey::Decrypt(std::span<const std::byte> blocks) const {
    // OpenSSL treats undoing a private-key operation with the public key as recovering what was
    // signed, hence these functions.
    return InBlocks(blocks, BlockSize(), {EVP_PKEY_verify_recover_init, EVP_PKEY_verify_recover});
}

ByteArray RsaPublicKey::InBlocks(std::span<const std::byte> content, std::size_t partSize,
                                 Operation operation) const {
    const KeyContext context(EVP_PKEY_CTX_new(mKey.get(), nullptr));
    // The padding can be set only after `init` has chosen the operation.
    if (operation.init(context.get()) != 1 ||
        EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING) != 1)
        throw std::runtime_error("OpenSSL refuses the RSA key");

    ByteArray result;
    while (!content.empty()) {
        const auto part = content.first(std::min(content.size(), partSize));
        const std::size_t begin = result.size();
        std::size_t size = BlockSize();
        // Makes room for a whole block first. Resizing may move the bytes, so the address is taken
        // afterwards.
        result.resize(begin + size);
        if (operation.apply(context.get(), Raw(&result[begin]), &size, Raw(part.data()), part.size()) != 1)
            throw std::runtime_error("OpenSSL can't use the RSA key for this content");
        // `size` now holds what was really written, which is less than a block when decrypting.
        result.resize(begin + size);
        content = content.subspan(part.size());
    }
    return result;
}

}  // namespace platform
