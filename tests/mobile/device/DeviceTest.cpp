/*
 * Checks how a screen is turned into a stage size, how desktops are told from mobile devices, and
 * which touches count as a tap. The first tests hand a system name and a screen size to Init and
 * compare what the device then reports; the last one sends touches to a stage. One DeviceManager
 * serves a whole table, so Init has to replace what the row before has left.
 */
#include <gmock/gmock.h>

#include "mobile/device/DeviceManager.hpp"
#include "mobile/device/MobileUtils.hpp"
#include "platform/display/Quad.hpp"
#include "support/TestRuntime.hpp"

namespace mobile {
namespace {

TEST(DeviceManager, GivesTheStageTheShapeOfTheScreen) {
    using enum EResolutionCategory;
    // A portrait screen still gives a landscape stage. In many rows the width follows the shape of
    // the screen and is rounded: 750 x 1334 becomes 1334 * 640 / 750 = 1138. Others expect the
    // plain size of their category, as 480 x 800 does with 960 x 640.
    const struct {
        platform::Point screen;
        EResolutionCategory category;
        platform::Point stage;
    } CASES[] = {
        {{640, 960}, IPHONE, {960, 640}},     {{1136, 640}, IPHONE_5, {1136, 640}},
        {{1536, 2048}, IPAD, {1024, 768}},    {{750, 1334}, IPHONE_5, {1138, 640}},
        {{1920, 1080}, IPAD, {1365, 768}},    {{1920, 1200}, IPAD, {1229, 768}},
        {{600, 1024}, IPHONE, {1092, 640}},   {{480, 800}, IPHONE, {960, 640}},
        {{640, 1048}, IPHONE, {960, 640}},  // IPHONE_5 would be as near, but the first one counts
        {{640, 1138}, IPHONE_5, {1136, 640}}, {{1280, 2272}, IPAD, {1363, 768}},
        {{900, 1200}, IPAD, {1024, 768}},     {{1000, 1100}, IPAD, {845, 768}},
    };
    DeviceManager device;
    for (const auto& [screen, category, stage] : CASES) {
        device.Init("Android", screen);
        EXPECT_EQ(device.ResolutionCategory(), category) << screen.x << " x " << screen.y;
        EXPECT_EQ(device.StageSize(), stage) << screen.x << " x " << screen.y;
    }
}

TEST(DeviceManager, FillsTheScreenOfADesktop) {
    // 1280 x 800 gives 1280 * 768 / 800 = 1228.8, rounded to 1229. By the same sum 2560 x 1080
    // would be 1820 wide, but it is held at 1366.
    const std::pair<platform::Point, platform::Point> CASES[] = {
        {{1366, 768}, {1366, 768}},  {{1024, 768}, {1024, 768}},  {{2048, 1152}, {1365, 768}},
        {{1280, 800}, {1229, 768}},  {{1920, 1080}, {1365, 768}}, {{800, 600}, {853, 640}},
        {{2560, 1080}, {1366, 768}},
    };
    DeviceManager device;
    for (const auto& [screen, stage] : CASES) {
        device.Init("Linux", screen);
        EXPECT_EQ(device.StageSize(), stage) << screen.x << " x " << screen.y;
    }
}

TEST(DeviceManager, KnowsDesktopsByTheirSystem) {
    DeviceManager device;
    // The screen stays the same, so that the name alone decides.
    for (const auto& [name, isMobile] : {std::pair("Windows 10", false),
                                         {"Mac OS X", false},
                                         {"iPhone OS", true},
                                         {"Linux", false},
                                         {"Android", true}}) {
        device.Init(name, {1024, 768});
        EXPECT_EQ(device.IsMobile(), isMobile) << name;
    }
}

TEST(MobileUtils, TakesOnlyTapsThatEndOnTheObject) {
    test::TestRuntime runtime;
    const auto quad = runtime.stage->AddChild(platform::Make<platform::Quad>(50, 50));
    quad->SetPosition(100, 100);
    // Scaled by two, the quad covers 100 to 200 on the stage: a touch that ends at 199 is on it,
    // one at 201 is not.
    quad->SetScale(2);
    std::vector<bool> answers;
    quad->AddEventListener(platform::TouchEvent::TOUCH,
                           [&](platform::TouchEvent& event) { answers.push_back(TouchIsValid(event)); });
    for (const double end : {199, 201}) {
        runtime.stage->OnTouchBegan(1, {150, 150});
        runtime.stage->OnTouchEnded(1, {end, 150});
    }
    EXPECT_THAT(answers, testing::ElementsAre(false, false, true, false, false, false));
}

}  // namespace
}  // namespace mobile
