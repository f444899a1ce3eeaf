/*
 * Checks how a name is made to fit its field: a short one stays whole, while one that is too long
 * for the width or for the limit of letters ends in dots.
 */
#include "utils/text/FitName.hpp"

#include <gmock/gmock.h>

#include "support/TestRuntime.hpp"

namespace utils {
namespace {

TEST(FitName, EndsInDotsWhereItWouldBeTooSmallToRead) {
    const test::TestRuntime runtime;
    constexpr GlintTextFormat NARROW{.width = 200, .height = 30, .size = 30};
    // Has room for all 170 letters at size 30, so only the limit of 160 can cut the name.
    constexpr GlintTextFormat WIDE{.width = 1e5, .height = 30, .size = 30};
    const std::string endless(170, 'i');
    EXPECT_EQ(FitName("Ottilie", NARROW, 18), "Ottilie");
    EXPECT_THAT(FitName(endless, NARROW, 18), testing::EndsWith("i..."));
    EXPECT_EQ(FitName(endless, WIDE, 18), std::string(160, 'i') + "...") << "No place has more letters";
}

}  // namespace
}  // namespace utils
