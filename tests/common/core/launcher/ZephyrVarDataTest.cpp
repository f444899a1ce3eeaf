/*
 * Builds ZephyrVarData from the pairs of text that a page hands over, and checks the defaults, the
 * cutting of the host list at "~" and the reading of the session from JSON.
 */
#include "common/core/launcher/ZephyrVarData.hpp"

#include <gtest/gtest.h>

#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"

namespace common {
namespace {

TEST(ZephyrVarData, TakesWhatTheHostingPageTells) {
    const test::TestRuntime runtime;
    const ZephyrVarData none;
    EXPECT_EQ(none.language, "en");
    EXPECT_EQ(none.sessionInfo.userId, "");
    // Without a list there is still one host, an empty one, so the list itself isn't empty.
    EXPECT_EQ(none.cdnList, std::vector<std::string>{""});

    const ZephyrVarData told({{"locale", "fr"},
                              {"cdnlist", "http://a/~http://b/"},
                              {"session", R"({"user_id": 100012345678901, "access_token": "abc"})"}});
    EXPECT_EQ(told.language, "fr");
    EXPECT_EQ(told.cdnList, (std::vector<std::string>{"http://a/", "http://b/"}));
    // The JSON holds a number too large for 32 bits, and it must come out digit for digit as text.
    EXPECT_EQ(told.sessionInfo.userId, "100012345678901");
    EXPECT_EQ(told.sessionInfo.accessToken, "abc");
    EXPECT_EQ(told.sessionInfo.secretKey, "");

    test::TraceLines log;
    // This session isn't JSON: its fields stay empty, and one line in the log tells of it.
    const Session broken = ZephyrVarData({{"cdnlist", ""}, {"session", "user_id=1"}}).sessionInfo;
    EXPECT_EQ(broken.userId, "");
    EXPECT_EQ(broken.sessionString, "");
    EXPECT_EQ(log.lines.size(), 1);
}

}  // namespace
}  // namespace common
