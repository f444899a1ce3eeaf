/*
 * Checks that OnTap makes any display object behave like a button: it moves down while it is
 * pressed and calls back when the finger is lifted on it. The second test nests a button in a
 * larger object, to see which of the two callbacks a touch reaches.
 */
#include "mobile/display/OnTap.hpp"

#include <gmock/gmock.h>

#include "platform/display/Quad.hpp"
#include "support/Screen.hpp"
#include "utils/button/AnimatedButton.hpp"

namespace mobile {
namespace {

using driftpeak::project::EElementLayerList;

TEST(OnTapTest, AnswersLikeAButton) {
    test::TestRuntime runtime;
    test::Screen screen{runtime};
    const auto card = runtime.stage->AddChild(platform::Make<platform::Quad>(100, 100));
    int taps = 0;
    OnTap(*card, [&taps] { ++taps; });
    // The card lies at the origin of the stage, so this is 0 at rest and more while it is pressed.
    const auto top = [&card] { return card->LocalToGlobal({}).y; };

    runtime.stage->OnTouchBegan(0, {50, 50});
    EXPECT_GT(top(), 0);
    runtime.stage->OnTouchEnded(0, {50, 50});
    EXPECT_EQ(top(), 0);
    EXPECT_EQ(taps, 1);

    // If the finger slides off before it is lifted, nothing is tapped.
    runtime.stage->OnTouchBegan(0, {50, 50});
    runtime.stage->OnTouchMoved(0, {250, 50});
    runtime.Advance(20);
    EXPECT_EQ(top(), 0);
    runtime.stage->OnTouchEnded(0, {250, 50});
    EXPECT_EQ(taps, 1);
}

TEST(OnTapTest, LeavesTheButtonsInsideAlone) {
    test::TestRuntime runtime;
    test::Screen screen{runtime};
    const auto offer = runtime.stage->AddChild(platform::Make<platform::DisplayContainer>());
    offer->AddChild(platform::Make<platform::Quad>(100, 100));
    const auto buy = platform::Make<platform::Button>(platform::Make<platform::Quad>(100, 50));
    offer->AddChild(platform::Make<utils::AnimatedButton>(buy, nullptr, EElementLayerList::WORLD));
    std::vector<std::string> taps;
    OnTap(*offer, [&taps] { taps.push_back("look"); });
    // Child 1 is the animated button. It covers the upper half of the offer, so y = 75 hits the
    // offer alone and y = 25 hits the button.
    OnTap(*offer->GetChildAt(1), [&taps] { taps.push_back("buy"); });

    screen.Tap({50, 75});
    screen.Tap({50, 25});
    buy->SetEnabled(false);
    // A disabled button still keeps the tap from the offer around it, so neither callback adds a
    // line.
    screen.Tap({50, 25});
    EXPECT_THAT(taps, testing::ElementsAre("look", "buy"));
}

}  // namespace
}  // namespace mobile
