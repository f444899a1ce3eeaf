#include "platform/crypto/Rc4.hpp"

#include <openssl/provider.h>

#include <stdexcept>

#include "platform/crypto/OpenSsl.hpp"

namespace platform {

namespace {

const EVP_CIPHER* FindCipher() {
    // Loaded into the common context, the provider would take the place of the default one.
    static OSSL_LIB_CTX* const context = OSSL_LIB_CTX_new();
    static const OSSL_PROVIDER* const provider = OSSL_PROVIDER_load(context, "legacy");
    static const EVP_CIPHER* const cipher = provider ? EVP_CIPHER_fetch(context, "RC4", nullptr) : nullptr;
    if (!cipher) throw std::runtime_error("OpenSSL's legacy provider is missing");
    return cipher;
}

}  // namespace

bool ApplyRc4(std::span<const std::byte> key, std::span<std::byte> data) {
    constexpr std::size_t LONGEST_KEY = 256;
    if (key.empty() || key.size() > LONGEST_KEY) return false;
    const CipherState state(EVP_CIPHER_CTX_new());
    int size = 0;
    // The length of the key must be known before the key is set.
    return EVP_EncryptInit_ex2(state.get(), FindCipher(), nullptr, nullptr, nullptr) == 1 &&
           EVP_CIPHER_CTX_set_key_length(state.get(), static_cast<int>(key.size())) == 1 &&
           EVP_EncryptInit_ex2(state.get(), nullptr, Raw(key.data()), nullptr, nullptr) == 1 &&
           EVP_EncryptUpdate(state.get(), Raw(data.data()), &size, Raw(data.data()),
                             static_cast<int>(data.size())) == 1;
}

}  // namespace platform
