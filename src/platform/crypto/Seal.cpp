/*
 * Seals content with AES-256-GCM and opens it again. `Seal` lays out the whole result first and
 * lets OpenSSL write into its parts; `Unseal` finds the same parts by their fixed sizes. Both
 * follow OpenSSL's order of key and nonce, content, then the final step, around which the tag is
 * fetched or checked.
 */
#include "platform/crypto/Seal.hpp"

#include <stdexcept>

#include "platform/crypto/OpenSsl.hpp"
#include "platform/crypto/Random.hpp"

namespace platform {

namespace {

// Sealed data is a nonce, the tag that proves it whole, and the encrypted content.
constexpr std::size_t NONCE_SIZE = 12;
constexpr std::size_t TAG_SIZE = 16;
// The fixed cost of sealing: 5 bytes of content become 12 + 16 + 5 = 33.
constexpr std::size_t HEAD_SIZE = NONCE_SIZE + TAG_SIZE;

}  // namespace

ByteArray Seal(std::span<const std::byte, SEAL_KEY_SIZE> key, std::span<const std::byte> content) {
    // A fresh nonce for each call, because GCM must never use one twice under the same key. The
    // resize keeps it at the front.
    ByteArray sealed = MakeSecureRandomBytes(NONCE_SIZE);
    sealed.resize(HEAD_SIZE + content.size());
    // These point into `sealed`, which must not be resized from here on.
    std::byte* const nonce = sealed.data();
    std::byte* const tag = nonce + NONCE_SIZE;
    std::byte* const encrypted = tag + TAG_SIZE;

    const CipherState state(EVP_CIPHER_CTX_new());
    int size = 0;
    // The tag exists only after the final step, so it is fetched last. GCM works without padding,
    // so that step writes no bytes and needs no buffer.
    if (EVP_EncryptInit_ex2(state.get(), EVP_aes_256_gcm(), Raw(key.data()), Raw(nonce), nullptr) != 1 ||
        EVP_EncryptUpdate(state.get(), Raw(encrypted), &size, Raw(content.data()),
                          static_cast<int>(content.size())) != 1 ||
        EVP_EncryptFinal_ex(state.get(), nullptr, &size) != 1 ||
        EVP_CIPHER_CTX_ctrl(state.get(), EVP_CTRL_AEAD_GET_TAG, TAG_SIZE, tag) != 1)
        throw std::runtime_error("OpenSSL can't seal data");
    return sealed;
}

std::optional<ByteArray> Unseal(std::span<const std::byte, SEAL_KEY_SIZE> key,
                                std::span<const std::byte> sealed) {
    // Anything shorter can't hold a nonce and a tag, and the cuts below would reach past its end.
    // Exactly 28 bytes is a sealed empty content.
    if (sealed.size() < HEAD_SIZE) return std::nullopt;
    const auto nonce = sealed.first(NONCE_SIZE);
    const auto tag = sealed.subspan(NONCE_SIZE, TAG_SIZE);
    const auto encrypted = sealed.subspan(HEAD_SIZE);

    const CipherState state(EVP_CIPHER_CTX_new());
    ByteArray content(encrypted.size());
    int size = 0;
    // The tag must be set before the final step, which compares it. Until that succeeds, `content`
    // holds unproven bytes, so a failure returns nothing of them.
    if (EVP_DecryptInit_ex2(state.get(), EVP_aes_256_gcm(), Raw(key.data()), Raw(nonce.data()), nullptr) !=
            1 ||
        EVP_DecryptUpdate(state.get(), Raw(content.data()), &size, Raw(encrypted.data()),
                          static_cast<int>(encrypted.size())) != 1 ||
        EVP_CIPHER_CTX_ctrl(state.get(), EVP_CTRL_AEAD_SET_TAG, TAG_SIZE,
                            const_cast<std::byte*>(tag.data())) != 1 ||
        EVP_DecryptFinal_ex(state.get(), nullptr, &size) != 1)
        return std::nullopt;
    return content;
}

}  // namespace platform
