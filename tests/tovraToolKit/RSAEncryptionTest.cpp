#include "tovraToolKit/security/RSAEncryption.hpp"

#include <gtest/gtest.h>

#include "support/TraceLines.hpp"

namespace tovra {
namespace {

TEST(RSAEncryption, GivesNothingWithoutAUsableKey) {
    const test::TraceLines traces;
    RSAEncryption encryption;
    EXPECT_FALSE(encryption.EncryptToBytes("password"));
    EXPECT_TRUE(traces.lines.empty());
    // This key is even, so it can't be the product of two large primes.
    ASSERT_TRUE(encryption.SetPublicKey(std::string(255, 'F') + "0", "10001"));
    EXPECT_FALSE(encryption.EncryptToBytes("password"));
    EXPECT_EQ(traces.lines.size(), 1u);
    ASSERT_TRUE(encryption.SetPublicKey(std::string(256, 'F'), "10001"));
    EXPECT_EQ(encryption.Encrypt("password")->size(), 256u);
    EXPECT_FALSE(encryption.Decrypt("not the server's"));
    EXPECT_EQ(traces.lines.size(), 2u);
    encryption.Dispose();
    EXPECT_FALSE(encryption.IsLoaded());
}

}  // namespace
}  // namespace tovra
