/*
 * Checks the crypto code against known ciphertexts, against OpenSSL and against itself. For RSA, a
 * throwaway key pair plays the server: its modulus goes to the public key under test as hex, and
 * what one side encrypts the other must recover. The sealed store is exercised through a fixture
 * whose runtime supplies the file system, so a test can open a second store on the same path, read
 * the raw bytes or damage them between two calls.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <openssl/bn.h>
#include <openssl/core_names.h>
#include <openssl/evp.h>
#include <openssl/rsa.h>

#include "platform/base/Bytes.hpp"
#include "platform/base/Trace.hpp"
#include "platform/crypto/ProtectedStore.hpp"
#include "platform/crypto/Random.hpp"
#include "platform/crypto/Rc4.hpp"
#include "platform/crypto/RsaPublicKey.hpp"
#include "support/Hex.hpp"
#include "support/TestRuntime.hpp"

namespace platform {
namespace {

using testing::HasSubstr;
using testing::Not;

// RC4 XORs the data with a key stream, so applying it twice under the same key restores the text;
// the loop uses that to check both directions in place.
TEST(Crypto, EnciphersWithRc4UnderKeysOfAnyLength) {
    const std::pair<std::string, std::string> cases[] = {
        {"Key", "bbf316e8d940af0ad3"},
        {"k", "3f8ec138a9bbc3f6ef"},
        {std::string(100, 'x') + std::string(156, 'y'), "be1ea61091ffef0f24"},
    };
    for (const auto& [key, enciphered] : cases) {
        ByteArray data = ToBytes("Plaintext");
        EXPECT_TRUE(ApplyRc4(AsBytes(key), data));
        EXPECT_EQ(test::ToHex(data), enciphered) << key;
        EXPECT_TRUE(ApplyRc4(AsBytes(key), data));
        EXPECT_EQ(AsText(data), "Plaintext");
    }
    EXPECT_TRUE(ApplyRc4(AsBytes("Key"), {}));
    ByteArray data = ToBytes("kept");
    // An empty key and one of 257 bytes are both refused before the data is touched, which the
    // last check confirms.
    EXPECT_FALSE(ApplyRc4({}, data));
    EXPECT_FALSE(ApplyRc4(ByteArray(257), data));
    EXPECT_EQ(AsText(data), "kept");
}

// Plays the private side of the exchange. A 1024-bit key makes each block 128 bytes long, the size
// the tests below count on.
struct ServerKey {
    Handle<EVP_PKEY, EVP_PKEY_free> key{EVP_RSA_gen(1024)};

    std::string Modulus() const {
        BIGNUM* number = nullptr;
        // With a null pointer passed in, OpenSSL allocates the number, so it must be freed here,
        // as must the hex text, once that is copied.
        EVP_PKEY_get_bn_param(key.get(), OSSL_PKEY_PARAM_RSA_N, &number);
        char* const hex = BN_bn2hex(number);
        const std::string text = hex;
        OPENSSL_free(hex);
        BN_free(number);
        return text;
    }

    std::string DecryptBlock(std::span<const std::byte> block) const {
        const Handle<EVP_PKEY_CTX, EVP_PKEY_CTX_free> context(EVP_PKEY_CTX_new(key.get(), nullptr));
        EVP_PKEY_decrypt_init(context.get());
        EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING);
        std::string text(block.size(), ' ');
        // Goes in as the room available and comes back as the length of the plaintext, which is
        // shorter than the block because the padding is gone.
        std::size_t size = text.size();
        EXPECT_EQ(EVP_PKEY_decrypt(context.get(), reinterpret_cast<unsigned char*>(text.data()), &size,
                                   reinterpret_cast<const unsigned char*>(block.data()), block.size()),
                  1);
        return text.substr(0, size);
    }

    ByteArray EncryptBlock(std::string_view text) const {
        const Handle<EVP_PKEY_CTX, EVP_PKEY_CTX_free> context(EVP_PKEY_CTX_new(key.get(), nullptr));
        // Signing without setting a digest pads the text as it is and applies the private key,
        // which is what the public key can undo.
        EVP_PKEY_sign_init(context.get());
        EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING);
        ByteArray block(128);
        std::size_t size = block.size();
        EXPECT_EQ(EVP_PKEY_sign(context.get(), reinterpret_cast<unsigned char*>(block.data()), &size,
                                reinterpret_cast<const unsigned char*>(text.data()), text.size()),
                  1);
        return block;
    }
};

TEST(Crypto, EncryptsForTheHolderOfTheRsaKey) {
    const ServerKey server;
    const auto key = RsaPublicKey::FromHex(server.Modulus(), "10001");
    ASSERT_TRUE(key);
    const ByteArray encrypted = key->Encrypt(AsBytes("pässword"));
    ASSERT_EQ(encrypted.size(), 128u);
    EXPECT_EQ(server.DecryptBlock(encrypted), "pässword");
    EXPECT_NE(key->Encrypt(AsBytes("pässword")), encrypted) << "The padding is random";

    // PKCS #1 padding takes at least 11 of the 128 bytes, so a block holds up to 117. These 121
    // bytes therefore need two blocks, 256 bytes in all.
    const std::string text = std::string(117, 'x') + "rest";
    const ByteArray blocks = key->Encrypt(AsBytes(text));
    ASSERT_EQ(blocks.size(), 256u);
    EXPECT_EQ(
        server.DecryptBlock(std::span(blocks).first(128)) + server.DecryptBlock(std::span(blocks).last(128)),
        text);

    ByteArray told = server.EncryptBlock("wel");
    const ByteArray rest = server.EncryptBlock("come");
    told.insert(told.end(), rest.begin(), rest.end());
    EXPECT_EQ(AsText(key->Decrypt(told)), "welcome");
    // 255 bytes are no whole number of blocks, so decryption throws instead of returning the part
    // that would fit.
    told.pop_back();
    EXPECT_THROW(key->Decrypt(told), std::runtime_error);

    for (const auto& [modulus, exponent] :
         {std::pair("", "10001"), {"abcg", "10001"}, {"ab cd", "10001"}, {"ff", "3"}})
        EXPECT_FALSE(RsaPublicKey::FromHex(modulus, exponent)) << modulus;
}

TEST(Crypto, RandomBytesDiffer) {
    EXPECT_EQ(MakeSecureRandomBytes(16).size(), 16u);
    EXPECT_NE(MakeSecureRandomBytes(16), MakeSecureRandomBytes(16));
}

struct ProtectedStoreTest : testing::Test {
    test::TestRuntime runtime;
    // Must stay below the runtime, since members are built in order and this one is given the
    // runtime's files.
    ProtectedStore store{runtime.files, "logins/secrets"};

    std::string FileText(const std::string& path) const {
        return std::string(AsText(runtime.files.Read(Folder::STORAGE, path).value()));
    }
};

TEST_F(ProtectedStoreTest, KeepsSecretsSealed) {
    EXPECT_EQ(store.Get("user"), std::nullopt);
    EXPECT_TRUE(store.Set("user", "hunter2"));
    EXPECT_TRUE(store.Set("guest", std::string("\0\xFF", 2)));
    ProtectedStore other(runtime.files, "logins/secrets");
    EXPECT_EQ(other.Get("user"), "hunter2");
    EXPECT_EQ(other.Get("guest"), std::string("\0\xFF", 2));
    // Removing through one store must show in the other, so neither may answer from an outdated
    // copy of its own.
    EXPECT_TRUE(other.Remove("user"));
    EXPECT_EQ(store.Get("user"), std::nullopt);
    EXPECT_TRUE(store.Set("user", "hunter3"));

    // Names have to be as unreadable as values. "hunter" would match both the replaced secret and
    // the current one.
    for (const char* const hidden : {"hunter", "user", "guest"})
        EXPECT_THAT(FileText("logins/secrets"), Not(HasSubstr(hidden)));
}

TEST_F(ProtectedStoreTest, SetsADamagedFileAsideAndSaysSo) {
    store.Set("user", "hunter2");
    ByteArray damaged = ToBytes(FileText("logins/secrets"));
    // A single flipped bit at the end must be enough for the file to be rejected as a whole.
    damaged.back() ^= std::byte{1};
    runtime.files.Write("logins/secrets", damaged);

    std::string traced;
    const TraceSink previous = SetTraceSink([&](std::string_view line) { traced += line; });
    EXPECT_EQ(store.Get("user"), std::nullopt);
    EXPECT_TRUE(store.Set("guest", "new"));
    // The sink writes to a local string, so the previous one goes back before that string is gone.
    SetTraceSink(previous);
    EXPECT_THAT(traced, HasSubstr("logins/secrets"));
    // The damaged bytes are kept unchanged under another name, so the new file written by Set does
    // not destroy them.
    EXPECT_EQ(ToBytes(FileText("logins/secrets.damaged")), damaged);
    EXPECT_EQ(store.Get("guest"), "new");
}

}  // namespace
}  // namespace platform
