/*
 * Checks a pixel canvas by painting small pictures and reading single pixels back. Colours are
 * held already multiplied by their opacity, which the expected values of the mixing test depend
 * on. The last test goes further and shows a canvas through a texture and an image on a screen,
 * where later painting must be seen too.
 */
#include "platform/display/Canvas.hpp"

#include <gtest/gtest.h>

#include "platform/display/Image.hpp"
#include "support/Picture.hpp"
#include "support/Screen.hpp"

namespace platform {
namespace {

using test::BLUE, test::GREEN, test::RED;

// The colours of the test pictures carry no opacity, so this is joined to them to get the pixel a
// canvas stores.
constexpr Canvas::Pixel OPAQUE = 0xFF000000;

TEST(CanvasTest, DrawsPicturesOverWhatIsThere) {
    const Canvas picture(test::Paint({{RED, GREEN}, {BLUE, WHITE}}));
    Canvas canvas(4, 4);
    EXPECT_EQ(canvas.PixelAt(0, 0), Canvas::CLEAR);
    canvas.Draw(picture, {1, 1});
    EXPECT_EQ(canvas.PixelAt(1, 1), OPAQUE | RED);
    EXPECT_EQ(canvas.PixelAt(2, 2), OPAQUE | WHITE);
    EXPECT_EQ(canvas.PixelAt(3, 3), Canvas::CLEAR);

    // A picture is mirrored within its own place, and cut off at the clip and at the canvas's edges.
    canvas.Fill(canvas.Area(), Canvas::CLEAR);
    // Mirrored, the rows read GREEN RED and WHITE BLUE. One column to the left of the edge, RED
    // and BLUE land in column 0, and the clip removes the row with RED.
    canvas.Draw(picture, {-1, 0}, {.clip = Rectangle{0, 1, 9, 9}, .isMirrored = true});
    EXPECT_EQ(canvas.PixelAt(0, 0), Canvas::CLEAR);
    EXPECT_EQ(canvas.PixelAt(0, 1), OPAQUE | BLUE);
    EXPECT_EQ(canvas.PixelAt(1, 1), Canvas::CLEAR);
    // The area may reach beyond the picture. Its own corner goes to the given point, so GREEN
    // lands on 3, 3.
    canvas.Draw(picture, {3, 3}, {.area = Rectangle{1, 0, 9, 9}});
    EXPECT_EQ(canvas.PixelAt(3, 3), OPAQUE | GREEN);
    // Reading outside the canvas gives CLEAR.
    EXPECT_EQ(canvas.PixelAt(4, 3), Canvas::CLEAR);
}

TEST(CanvasTest, MixesColorsByTheirOpacity) {
    Canvas picture(3, 1);
    picture.Fill({1, 0, 1, 1}, 0x80800000);  // red with half of the opacity
    picture.Fill({2, 0, 1, 1}, 0x00404040);  // colour without opacity adds light
    Canvas canvas(3, 1);
    canvas.Fill(canvas.Area(), OPAQUE | 0x8080FF);
    canvas.Draw(picture, {0, 0});
    EXPECT_EQ(canvas.PixelAt(0, 0), OPAQUE | 0x8080FF);
    // What is there keeps 127/255 of itself and the picture is added: red 128 + 64 = 0xC0, green
    // 64 = 0x40, blue 127 = 0x7F.
    EXPECT_EQ(canvas.PixelAt(1, 0), OPAQUE | 0xC0407F);
    // With no opacity nothing below is dimmed: 0x80 + 0x40 = 0xC0, and blue stops at 0xFF.
    EXPECT_EQ(canvas.PixelAt(2, 0), OPAQUE | 0xC0C0FF);

    // Transparent pixels stay transparent when a picture is drawn brighter.
    canvas.Fill(canvas.Area(), Canvas::CLEAR);
    canvas.Draw(picture, {0, 0}, {.brightness = 100});
    EXPECT_EQ(canvas.PixelAt(0, 0), Canvas::CLEAR);
    // Brightness is scaled by opacity, 100 * 128 / 255 = 50 = 0x32, and red may not rise above the
    // opacity of 0x80.
    EXPECT_EQ(canvas.PixelAt(1, 0), 0x80803232);
    EXPECT_EQ(canvas.PixelAt(2, 0), 0x00404040u);
}

TEST(CanvasTest, MovesItsPixels) {
    const Canvas picture(test::Paint({{RED, GREEN, BLUE}, {BLUE, RED, GREEN}, {WHITE, BLUE, RED}}));
    // Both signs matter: pixels move within one buffer, so the copying order must suit the
    // direction or pixels are overwritten before they are read.
    for (const int x : {-1, 0, 2})
        for (const int y : {-2, 0, 1}) {
            Canvas canvas(3, 3);
            canvas.Copy(picture, picture.Area(), {0, 0});
            canvas.Shift(x, y);
            for (int i = 0; i < 9; ++i) {
                const int toX = i % 3 + x, toY = i / 3 + y;
                // Half a pixel is added to test the pixel's centre, away from the edges. Pixels
                // pushed off the canvas are skipped.
                if (!canvas.Area().Contains({toX + 0.5, toY + 0.5})) continue;
                EXPECT_EQ(canvas.PixelAt(toX, toY), picture.PixelAt(i % 3, i / 3));
            }
        }
}

TEST(CanvasTest, IsSeenAsItIsPainted) {
    test::TestRuntime runtime;
    test::Screen screen(runtime);
    const auto canvas = std::make_shared<Canvas>(10, 10);
    canvas->Fill({0, 0, 10, 10}, OPAQUE | RED);
    const auto image = runtime.stage->AddChild(Make<Image>(std::make_shared<Texture>(canvas)));
    EXPECT_EQ(screen.ColorAt({5, 5}), RED);
    canvas->Fill({4, 4, 4, 4}, OPAQUE | GREEN);
    image->SetX(1);
    // The image stands one point to the right, so this is canvas point 5.5, 5.5, inside the green
    // square that was painted after the texture was made.
    EXPECT_EQ(screen.ColorAt({6.5, 5.5}), GREEN);
    EXPECT_EQ(screen.ColorAt({3.5, 5.5}), RED);
}

}  // namespace
}  // namespace platform
