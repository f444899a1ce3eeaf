/*
 * The console, the layer stack and the frame rate display are run on a TestRuntime or by
 * themselves. Time is moved by hand, so the moments at which old lines vanish and figures change
 * are fixed. The display is found through the order of its children and by single pixels of its
 * graph, so changes to its layout reach these tests.
 */
#include <gtest/gtest.h>
#include <sys/mman.h>

#include "support/Screen.hpp"
#include "tovraToolKit/display/Console.hpp"
#include "tovraToolKit/display/FpsDisplay.hpp"
#include "tovraToolKit/ui/LayerManager.hpp"

namespace tovra {
namespace {

TEST(Console, ScrollsOldLinesAway) {
    test::TestRuntime runtime;
    const auto console = platform::Make<Console>();
    for (int i = 0; i < 25; ++i) console->Trace("line " + std::to_string(i));
    // Lines counts one more than the traced lines that are left: 6 to 24 are 19 lines and give 20.
    // After Clear, one remains.
    EXPECT_EQ(console->Lines().size(), 20u);
    EXPECT_EQ(console->Lines().front(), "line 6");
    runtime.Advance(2900);
    EXPECT_EQ(console->Lines().size(), 20u);
    runtime.Advance(10000);
    EXPECT_EQ(console->Lines().size(), 10u);
    EXPECT_EQ(console->Lines().front(), "line 16");
    // With a limit of 0 all old lines go, so only "new" and the extra one are left.
    console->SetCropLimit(0);
    runtime.Advance(10000);
    console->Trace("new");
    EXPECT_EQ(console->Lines().size(), 2u);
    console->Clear();
    EXPECT_EQ(console->Lines().size(), 1u);
}

TEST(LayerManager, StacksByPriority) {
    const auto layers = platform::Make<LayerManager>();
    const auto place = [&](ELayer layer) { return layers->GetChildIndex(&layers->GetLayer(layer)); };
    EXPECT_EQ(place(ELayer::BACKGROUND), 0u);
    EXPECT_EQ(place(ELayer::CURSOR), 12u);
    layers->SetPriority(ELayer::HUD, 6);
    EXPECT_EQ(place(ELayer::HUD), place(ELayer::TRANSITION) + 1);
    // HUD now has the same priority as TRANSITION. Between equals, SetOlderLayersOnTop decides,
    // which is why the same priority gives the opposite order below.
    layers->SetPriority(ELayer::HUD, 5);
    EXPECT_LT(place(ELayer::HUD), place(ELayer::TRANSITION));
    layers->SetOlderLayersOnTop(true);
    EXPECT_GT(place(ELayer::HUD), place(ELayer::TRANSITION));

    layers->SetOlderLayersOnTop(false);
    const ELayer help = layers->AddLayer("Help", 5);
    EXPECT_TRUE(layers->LayerExists(help));
    // A new layer goes on top of those with its priority.
    EXPECT_EQ(place(help), place(ELayer::TRANSITION) + 1);
}

TEST(FpsDisplay, ShowsItsFigures) {
    test::TestRuntime runtime;
    test::Screen screen(runtime);
    const auto layers = runtime.stage->AddChild(platform::Make<LayerManager>());
    const auto fps = layers->GetLayer(ELayer::FPS_COUTER).AddChild(platform::Make<FpsDisplay>());
    const auto console = layers->GetLayer(ELayer::CONSOLE).AddChild(platform::Make<Console>());
    // This keeps the console below the pixels that are read at the end.
    console->SetY(40);
    console->Trace("Loading the map\nIt is loaded");
    fps->Update(30);
    fps->SetDisplaySpriteCount(true);
    const auto hand = platform::Make<platform::DisplayContainer>();
    for (int i = 0; i < 6; ++i) hand->AddChild(platform::Make<platform::Quad>(1, 1));
    // The hand is filled before it joins, so it and its six quads are counted together.
    runtime.stage->AddChild(hand);
    hand->RemoveChildAt(0);
    screen.Step(1050);
    // The sprite count is the last child of the display; a child added behind it would be taken
    // for it.
    const auto sprites =
        std::dynamic_pointer_cast<platform::TextField>(fps->GetChildAt(fps->NumChildren() - 1));
    EXPECT_TRUE(sprites->Text().starts_with("Sprite Count: ")) << sprites->Text();
    // Eight objects have joined the stage: seven with the hand, and the new bar of the graph.
    EXPECT_NE(sprites->Text().find(" (+8 / -1)"), std::string::npos) << sprites->Text();
    screen.TakePicture("developer_display");
    EXPECT_EQ(screen.ColorAt({39, 19}), 0x93D27Cu);
    EXPECT_EQ(screen.ColorAt({39, 1}), 0x93D27Cu);  // at 60 frames, the bar is full
    // Only the newest bar, at the right edge, is drawn so far; further left the background shows.
    EXPECT_EQ(screen.ColorAt({30, 19}), 0x666666u);
}

TEST(FpsDisplay, ShowsMemoryThatIsGivenBack) {
    test::TestRuntime runtime;
    test::Screen screen(runtime);
    const auto fps = runtime.stage->AddChild(platform::Make<FpsDisplay>());
    constexpr std::size_t SIZE = 64'000'000;
    // MAP_POPULATE brings the pages into memory at once; otherwise they would hardly count until
    // they are written to.
    void* const memory =
        mmap(nullptr, SIZE, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS | MAP_POPULATE, -1, 0);
    ASSERT_NE(memory, MAP_FAILED);
    screen.Step(1050);
    // The step before has measured the larger amount, and munmap gives the pages back to the
    // system directly, so the next figure falls and its change has a minus.
    munmap(memory, SIZE);
    screen.Step(1050);
    const auto text = std::dynamic_pointer_cast<platform::TextField>(fps->GetChildAt(fps->NumChildren() - 2));
    ASSERT_TRUE(text);
    EXPECT_NE(text->Text().find(" Ko(-"), std::string::npos) << text->Text();
}

}  // namespace
}  // namespace tovra
