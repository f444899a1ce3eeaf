/*
 * Checks by the colour of single pixels that a bar cut to a share of its picture keeps that share
 * when it is scaled.
 */
#include "mobile/display/ProgressionSprite.hpp"

#include <gtest/gtest.h>

#include "platform/display/Quad.hpp"
#include "support/Screen.hpp"

namespace mobile {
namespace {

TEST(ProgressionSpriteTest, ShowsTheSamePartAtAnySize) {
    constexpr platform::Color RED = 0xFF0000;
    test::TestRuntime runtime;
    test::Screen screen(runtime);
    const auto bar = runtime.stage->AddChild(
        platform::Make<ProgressionSprite>(platform::Make<platform::Quad>(200, 20, RED)));
    bar->SetDisplayPercent(0.75);
    for (const double scale : {0.5, 1.0, 2.0}) {
        SCOPED_TRACE(scale);
        bar->SetScale(scale);
        // Three quarters of 200 are 150. At scale 0.5 the edge is at 75, so the pixel at 72.5 is
        // red and the one at 77.5 is not.
        EXPECT_EQ(screen.ColorAt({145 * scale, 5}), RED);
        EXPECT_NE(screen.ColorAt({155 * scale, 5}), RED);
        EXPECT_EQ(bar->Width(), 150 * scale);
    }
}

}  // namespace
}  // namespace mobile
