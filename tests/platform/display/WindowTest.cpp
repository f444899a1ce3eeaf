/*
 * Checks Window from end to end: SDL events are pushed into the real queue, PollEvents hands them
 * to the stage, and the results are read from listeners or from pixels of the screen. It covers
 * the scaling between bars, textures that are drawn again after a resize, copies of display
 * objects, errors thrown by listeners and a missing display. Each test builds its runtime before
 * the screen that uses it.
 */
#include "platform/display/Window.hpp"

#include <SDL_events.h>
#include <SDL_render.h>
#include <gmock/gmock.h>

#include <cstdlib>

#include "platform/display/Canvas.hpp"
#include "platform/display/DrawnTexture.hpp"
#include "platform/display/Image.hpp"
#include "platform/display/Quad.hpp"
#include "platform/input/WheelEvent.hpp"
#include "support/Picture.hpp"
#include "support/Screen.hpp"
#include "support/TraceLines.hpp"

namespace platform {
namespace {

using test::GREEN, test::RED;

// A stage of 1024 x 768 in a window of 512 x 600 has bars of 108 pixels above and below.
TEST(Window, ScalesTheStageBetweenBars) {
    test::TestRuntime runtime;
    test::Screen screen(runtime);
    Stage& stage = *runtime.stage;
    stage.SetBackground(GREEN);
    // The square covers the right half of the stage and reaches far beyond it above, below and to
    // the right, so the bars stay black only if the window cuts off what leaves the stage.
    stage.AddChild(Make<Quad>(5000, 5000, RED))->SetPosition(512, -1000);
    int resizes = 0;
    stage.AddEventListener(DisplayEvent::RESIZE, [&] { ++resizes; });

    SDL_SetWindowSize(SDL_RenderGetWindow(screen.GetWindow().GetRenderer().GetDevice().get()), 512, 600);
    EXPECT_TRUE(screen.GetWindow().PollEvents());
    EXPECT_EQ(resizes, 1);
    // These points are pixels of the window, as it is smaller than the stage.
    EXPECT_EQ(screen.ColorAt({300, 107}), 0u);
    EXPECT_EQ(screen.ColorAt({300, 108}), RED);
    EXPECT_EQ(screen.ColorAt({255, 491}), GREEN);
    EXPECT_EQ(screen.ColorAt({300, 492}), 0u);

    Point touched;
    stage.AddEventListener(TouchEvent::TOUCH,
                           [&](TouchEvent& event) { touched = event.GetTouch().StagePoint(); });
    // The scale is 512 / 1024 = 0.5, so the point 256, 300 becomes 256 * 2 = 512 and (300 - 108) *
    // 2 = 384 on the stage.
    SDL_Event press{.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 256, .y = 300}};
    SDL_PushEvent(&press);
    double notches = 0;
    stage.AddEventListener(WheelEvent::WHEEL, [&](WheelEvent& event) { notches = event.Notches(); });
    SDL_Event turn{.wheel = {.type = SDL_MOUSEWHEEL, .preciseY = -1.5, .mouseX = 256, .mouseY = 300}};
    SDL_PushEvent(&turn);
    SDL_Event quit{.type = SDL_QUIT};
    SDL_PushEvent(&quit);
    // False because of the quit event. The press and the wheel turn queued before it have still
    // been delivered.
    EXPECT_FALSE(screen.GetWindow().PollEvents());
    EXPECT_EQ(touched, (Point{512, 384}));
    EXPECT_EQ(notches, -1.5);
}

TEST(Window, DrawsTexturesOfObjectsAgainWhenItGrows) {
    test::TestRuntime runtime;
    test::Screen screen(runtime);
    // Lines of one point each: at half size two of them share a pixel, and only at full size can
    // they be told apart.
    auto lines = Make<DisplayContainer>();
    for (int x = 0; x < 10; ++x) lines->AddChild(Make<Quad>(1, 10, x % 2 ? GREEN : RED))->SetX(x);
    runtime.stage->AddChild(Make<Image>(DrawIntoTexture(std::move(lines), 10, 10)));
    SDL_Window* const window = SDL_RenderGetWindow(screen.GetWindow().GetRenderer().GetDevice().get());
    SDL_SetWindowSize(window, 512, 384);
    EXPECT_NE(screen.ColorAt({2, 2}), RED);  // each pixel mixes two of the lines
    SDL_SetWindowSize(window, 1024, 768);
    // The window learns of its new size here. Without drawing the texture again, the mixed pixels
    // would merely be enlarged.
    screen.GetWindow().PollEvents();
    for (int x = 0; x < 10; ++x)
        EXPECT_EQ(screen.ColorAt({static_cast<double>(x), 5}), x % 2 ? GREEN : RED) << x;
}

TEST(Window, CopiesObjectsAsTheyLookNow) {
    test::TestRuntime runtime;
    test::Screen screen(runtime);
    const auto parent = runtime.stage->AddChild(Make<DisplayContainer>());
    parent->SetPosition(300, 200);
    const auto lines = parent->AddChild(Make<DisplayContainer>());
    // The clip is given in places on the stage, where the parent stands at 300, 200. It leaves the
    // upper 5 of the 10 rows, while the copy uses the object's own coordinates and keeps its full
    // area.
    lines->SetClipRect(Rectangle{300, 200, 20, 5});
    lines->AddChild(Make<Quad>(10, 10, RED));
    lines->AddChild(Make<Quad>(10, 10, GREEN))->SetX(10);
    const Renderer& renderer = screen.GetWindow().GetRenderer();
    const auto picture = CopyAsBitmapData(*lines, renderer);
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->Area(), (Rectangle{0, 0, 20, 10}));
    EXPECT_EQ(picture->PixelAt(5, 2), 0xFF000000 | RED);
    EXPECT_EQ(picture->PixelAt(15, 2), 0xFF000000 | GREEN);
    EXPECT_EQ(picture->PixelAt(5, 7), Canvas::CLEAR);
    // The part asked for starts at x = 10, so the point 5, 2 lies outside it and is clear.
    EXPECT_EQ(CopyAsBitmapData(*lines, renderer, Rectangle{10, 0, 10, 10})->PixelAt(5, 2), Canvas::CLEAR);
    // Without any width there is nothing to copy, and the result is null.
    lines->SetScaleX(0);
    EXPECT_FALSE(CopyAsBitmapData(*lines, renderer));
}

TEST(Window, KeepsWhatAKeyListenerThrowsFromWhatElseHappened) {
    const test::TraceLines trace;
    test::TestRuntime runtime;
    test::Screen screen(runtime);
    int keys = 0;
    runtime.stage->AddEventListener(KeyEvent::KEY_DOWN, [&] {
        ++keys;
        throw std::runtime_error("broken");
    });
    // Both presses wait in the queue at once, so an error from the first must not keep the second
    // from its listener.
    for (int i = 0; i < 2; ++i) {
        SDL_Event press{.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_a}}};
        SDL_PushEvent(&press);
    }
    EXPECT_TRUE(screen.GetWindow().PollEvents());
    EXPECT_EQ(keys, 2);
    EXPECT_THAT(trace.lines, testing::Each("ERROR - Window --> broken"));
}

TEST(Window, IsNotOpenedWhereNobodySeesIt) {
    test::TestRuntime runtime;
    test::Screen{runtime};  // lets the leak check ignore what the graphics drivers keep
    // Set only after the screen above has been opened. Both are needed, as SDL may use either X11
    // or Wayland.
    setenv("DISPLAY", ":404", 1);
    setenv("WAYLAND_DISPLAY", "nowhere", 1);
    EXPECT_THROW(Window("test", *runtime.stage, Window::Kind::SHOWN), NoDisplay);
}

}  // namespace
}  // namespace platform
