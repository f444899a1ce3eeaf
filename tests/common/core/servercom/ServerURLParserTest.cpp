/*
 * Puts addresses of the form host:port:policyPort into a configuration and checks the parts that
 * ServerURLParser takes from them, with a scheme and without.
 */
#include "common/core/servercom/ServerURLParser.hpp"

#include <gtest/gtest.h>

#include "support/RegistryScope.hpp"

namespace common {
namespace {

TEST(ServerURLParser, CutsAddressesIntoTheirParts) {
    // The parser looks its variable up by group and name, so the configuration has to be in place
    // before it is made.
    const test::RegistryScope registry(
        "<config><engine><var name='duel' value='host:700:800'/><var name='short' value='host'/>"
        "</engine></config>");
    struct {
        const char* name;
        const char* scheme;
        const char* url;
        int port;
        int policyPort;
    } const CASES[] = {
        {"duel", "", "host", 700, 800},
        {"duel", "https", "https://host/", 700, 800},
        {"short", "", "host", 0, 0},
        {"missing", "", "", 0, 0},
    };
    for (const auto& test : CASES) {
        const ServerURLParser address("engine", test.name, test.scheme);
        EXPECT_EQ(address.serverUrl, test.url);
        EXPECT_EQ(address.serverPort, test.port);
        EXPECT_EQ(address.policyPort, test.policyPort);
    }
}

}  // namespace
}  // namespace common
