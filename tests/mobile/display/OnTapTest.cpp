#include "mobile/display/OnTap.hpp"

#include <gtest/gtest.h>

#include "platform/display/Quad.hpp"
#include "support/Screen.hpp"

namespace mobile {
namespace {

TEST(OnTapTest, AnswersLikeAButton) {
    test::TestRuntime runtime;
    test::Screen screen{runtime};
    const auto card = runtime.stage->AddChild(platform::Make<platform::Quad>(100, 100));
    int taps = 0;
    OnTap(*card, [&taps] { ++taps; });
    const auto top = [&card] { return card->LocalToGlobal({}).y; };

    runtime.stage->OnTouchBegan(0, {50, 50});
    EXPECT_GT(top(), 0);
    runtime.stage->OnTouchEnded(0, {50, 50});
    EXPECT_EQ(top(), 0);
    EXPECT_EQ(taps, 1);

    // A finger that slides off has changed its mind.
    runtime.stage->OnTouchBegan(0, {50, 50});
    runtime.stage->OnTouchMoved(0, {250, 50});
    runtime.Advance(20);
    EXPECT_EQ(top(), 0);
    runtime.stage->OnTouchEnded(0, {250, 50});
    EXPECT_EQ(taps, 1);
}

}  // namespace
}  // namespace mobile
