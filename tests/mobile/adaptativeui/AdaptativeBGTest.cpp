/*
 * Puts backgrounds that name the same saved picture, or one that doesn't exist, on the stage and
 * counts their COMPLETE events while a simulated clock runs. The listener is added after the
 * background is on the stage, so the event must not come earlier. The counter stops at 2 for three
 * backgrounds because the discarded one stays silent.
 */
#include "mobile/adaptativeui/AdaptativeBG.hpp"

#include <SDL_image.h>
#include <gtest/gtest.h>

#include "platform/display/DisplayEvent.hpp"
#include "support/Picture.hpp"
#include "support/Screen.hpp"

namespace mobile {
namespace {

using platform::DisplayEvent;

TEST(AdaptativeBG, CompletesOnceForEachListenerWithOrWithoutItsPicture) {
    test::TestRuntime runtime;
    test::Screen screen(runtime);
    const auto folder = runtime.StorageFolder() / "asset/misc/menubackground";
    std::filesystem::create_directories(folder);
    IMG_SavePNG(test::Paint({{test::RED}}, 100).get(), (folder / "red.png").c_str());

    int completed = 0;
    const auto show = [&](const std::string& name) {
        const auto background = runtime.stage->AddChild(platform::Make<AdaptativeBG>(name, test::BLUE));
        background->AddEventListener(DisplayEvent::COMPLETE, [&] { ++completed; });
        return background;
    };
    const auto first = show("red");
    const auto gone = show("red");
    const auto missing = show("missing");
    gone->Discard();  // the other background still gets its picture
    ASSERT_TRUE(runtime.RunUntil([&] { return completed == 2; }));
    missing->Discard();
    EXPECT_EQ(screen.ColorAt({512, 384}), test::RED);
    EXPECT_EQ(screen.ColorAt({5, 5}), test::BLUE);

    // Even for a picture that was shown before, COMPLETE comes later and not while the background
    // is made.
    const auto second = show("red");
    EXPECT_FALSE(second->IsLoaded());
    runtime.Advance(30);
    EXPECT_EQ(completed, 3);
}

}  // namespace
}  // namespace mobile
