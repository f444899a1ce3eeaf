// Shows every kind of display object on one screen. Look at pictures/gallery.png in the build folder.
#include <SDL_ttf.h>
#include <gtest/gtest.h>

#include "platform/base/Bytes.hpp"
#include "platform/display/Button.hpp"
#include "platform/display/DrawnTexture.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/display/Quad.hpp"
#include "platform/display/SlicedImage.hpp"
#include "platform/text/BitmapFont.hpp"
#include "platform/text/Fonts.hpp"
#include "platform/text/TextInput.hpp"
#include "support/Folders.hpp"
#include "support/Screen.hpp"

namespace platform {
namespace {

constexpr double PI = 3.14159265358979;

// Colours are written as 0xRRGGBB; MakePlate and MakeSpark shift by 16 and 8 to reach red and
// green.
constexpr Color NIGHT = 0x1D2B3A;
constexpr Color SLATE = 0x26384B;
constexpr Color MIST = 0x9FB4C8;
constexpr Color BLUE = 0x3498DB;
constexpr Color PALE = 0xECF0F1;
constexpr Color GREEN = 0x2ECC71;
constexpr Color RED = 0xE74C3C;
constexpr Color ORANGE = 0xE67E22;
constexpr Color GOLD = 0xF1C40F;

// A round plate with a rim and soft edges; a notch in its upper left corner tells left from right.
TexturePointer MakePlate(int size, Color face, Color rim) {
    // A plate of 32 has a corner radius of 8. Its straight sides are cut hard, as the outermost
    // ring of pixels is clear and the next one is full; only the round corners get pixels that are
    // partly clear.
    Pixels pixels = MakePixels(size, size);
    const double radius = size * 0.25;
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            // The shape ends one pixel inside the picture, so its edge is never cut off by the
            // picture's own border.
            const double half = size / 2.0 - 1;
            // This measures how far the pixel lies beyond the inner box in which no corner is
            // round. For size 32 that box reaches 15 - 8 = 7 from the middle, so x = 2 gives 13.5
            // - 7 = 6.5, and x = 16 gives 0.
            const double outX = std::max(std::abs(x + 0.5 - size / 2.0) - (half - radius), 0.0);
            const double outY = std::max(std::abs(y + 0.5 - size / 2.0) - (half - radius), 0.0);
            // Negative inside the plate, 0 on its edge, positive outside. The middle of a plate of
            // 32 has -8.
            const double distance = std::hypot(outX, outY) - radius;
            const bool isNotch = x + y < size * 0.45;
            // Above -3 lies the rim, three pixels wide on straight sides: x = 1, 2 and 3 give
            // -0.5, -1.5 and -2.5, while x = 4 gives -3.5 and takes the face. The notch takes the
            // rim's colour, too.
            const Color color = distance > -3 || isNotch ? rim : face;
            // Opacity falls from 1 to 0 over one pixel across the edge, from distance -0.5 to 0.5.
            // The notch changes colour only, so the rounded corner beneath it stays clear outside.
            const double opacity = std::clamp(0.5 - distance, 0.0, 1.0);
            const SDL_Rect pixel{x, y, 1, 1};
            // Filling a rectangle of one pixel writes colour and opacity as they are, without
            // blending. The casts to Uint8 keep the lowest byte of each shifted colour.
            SDL_FillRect(
                pixels.get(), &pixel,
                SDL_MapRGBA(pixels->format, static_cast<Uint8>(color >> 16), static_cast<Uint8>(color >> 8),
                            static_cast<Uint8>(color), static_cast<Uint8>(opacity * 255)));
        }
    // This comes after the last pixel is written, as the loop stores colours that are not
    // multiplied yet.
    MultiplyByOpacity(*pixels);
    return MakeTexture(std::move(pixels));
}

// A spark with rays. It covers nothing, and only adds its light.
TexturePointer MakeSpark(int size, Color color) {
    // Opacity is 0 in the whole picture. The step MultiplyByOpacity that MakePlate takes is left
    // out here, since colours multiplied by 0 would leave no light to add.
    Pixels pixels = MakePixels(size, size);
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            // Runs from 1 at the left border over nearly 0 in the middle to 1 at the right border;
            // acrossY does the same from top to bottom.
            const double acrossX = std::abs(2.0 * x / (size - 1) - 1);
            const double acrossY = std::abs(2.0 * y / (size - 1) - 1);
            // 1 in the middle, falling to 0 on the circle that touches the borders. The corners
            // beyond it are held at 0, as squaring a negative value would light them up again.
            const double edge = std::max(1 - std::hypot(acrossX, acrossY), 0.0);
            // The product of both distances is small near the two axes, which makes the rays. Half
            // way out, light is about 0.25 * 3.5 = 0.875 on an axis, but about 0.18 on a diagonal.
            // The 0.01 avoids a division by zero, and the cap at 1 keeps the middle, where the sum
            // reaches about 3.5, within a byte.
            const double light = std::min(edge * edge * (0.5 + 0.03 / (acrossX * acrossY + 0.01)), 1.0);
            const auto part = [=](Color value) { return static_cast<Uint8>((value & 0xFF) * light); };
            const SDL_Rect pixel{x, y, 1, 1};
            SDL_FillRect(pixels.get(), &pixel,
                         SDL_MapRGBA(pixels->format, part(color >> 16), part(color >> 8), part(color), 0));
        }
    return MakeTexture(std::move(pixels));
}

// The digits of the game's font, drawn beforehand in one size, as a content tool would do it.
std::shared_ptr<Font> MakeBitmapFont() {
    // Serves as the point size and as the width of a digit's cell on the page. The size written in
    // the description below must be changed together with it.
    constexpr int SIZE = 30;
    // SDL_ttf must be started before a font can be opened.
    TTF_Init();
    const Handle<TTF_Font, TTF_CloseFont> face(
        TTF_OpenFont((test::FontFolder() / "YanoneKaffeesatz-Bold.otf").c_str(), SIZE));
    const int lineHeight = TTF_FontHeight(face.get());
    // One row of ten cells, 300 pixels wide. The digit 3 has its cell at x = 90.
    Pixels page = MakePixels(10 * SIZE, lineHeight);
    std::string letters;
    for (int i = 0; i < 10; ++i) {
        const Uint16 letter = static_cast<Uint16>('0' + i);
        const Pixels picture(TTF_RenderGlyph_Blended(face.get(), letter, {255, 255, 255, 255}));
        // The digit's pixels are copied with their opacity instead of being blended. Blending onto
        // an empty page would already multiply the colours by their opacity, and MultiplyByOpacity
        // below would then darken the soft edges a second time.
        SDL_SetSurfaceBlendMode(picture.get(), SDL_BLENDMODE_NONE);
        // Only x and y count here, as SDL ignores the width and height of the place it copies to.
        SDL_Rect place{i * SIZE, 0, 0, 0};
        SDL_BlitSurface(picture.get(), nullptr, page.get(), &place);
        // The id is the character's code, so '0' is written as 48. The picture's width also serves
        // as the advance, and the height is the full line for all digits, which therefore need no
        // offsets.
        letters += "<char id='" + std::to_string(letter) + "' x='" + std::to_string(i * SIZE) +
                   "' y='0' width='" + std::to_string(picture->w) + "' height='" +
                   std::to_string(lineHeight) + "' xadvance='" + std::to_string(picture->w) + "'/>";
    }
    MultiplyByOpacity(*page);
    const std::string description = "<font><info size='30'/><common lineHeight='" +
                                    std::to_string(lineHeight) + "'/><chars>" + letters + "</chars></font>";
    return BitmapFont::Read(ToBytes(description), MakeTexture(std::move(page)));
}

// SetUp fills the stage, one method for each section of the picture, and the test then needs only
// to draw it. Positions are points on a stage of 1365 x 768. Where something needs a ground, its
// Quad is added first, since later children are drawn over earlier ones.
class Gallery : public testing::Test {
protected:
    void SetUp() override {
        runtime.fonts.Register("BitmapDigits", MakeBitmapFont());
        stage.SetBackground(NIGHT);
        AddPictures();
        AddSlices();
        AddClips();
        AddControls();
        AddTexts();
        AddLights();
        AddFadingTexts();
        AddSizes();
    }

    // Hands back the object in its own type, so that callers can go on with setters which only an
    // Image or a TextField has.
    template <class Object>
    std::shared_ptr<Object> Add(std::shared_ptr<Object> object, double x, double y) {
        object->SetPosition(x, y);
        return stage.AddChild(object);
    }

    void AddTitle(double x, double y, const std::string& text) {
        Add(Make<TextField>(460, 20, text,
                            TextFormat{.size = 14, .color = MIST, .horizontal = HorizontalAlign::LEFT}),
            x, y);
    }

    void AddPictures() {
        AddTitle(30, 20, "Images: plain, tinted, mirrored, turned, half seen, missing; a clip");
        // The pivot is the middle of the plate of 32, so scaling, mirroring and turning leave each
        // image centred on its place. Enlarged by 1.5 it covers 48 points: the first one reaches
        // from 36 to 84.
        for (int i = 0; i < 6; ++i) {
            const auto image = Add(Make<Image>(i == 5 ? nullptr : plate), 60 + i * 65, 75);
            image->SetPivot(16, 16);
            image->SetScale(1.5);
            if (i == 1) image->SetColor(0x80FF80);
            // Only the horizontal scale turns negative; the vertical one stays at 1.5. The notch
            // then shows in the upper right corner.
            if (i == 2) image->SetScaleX(-1.5);
            if (i == 3) image->SetRotation(PI / 6);
            if (i == 4) image->SetAlpha(0.5);
        }
        // The gold plate alone differs from the other frames, so the picture tells which one is
        // shown. Its 48 points match the enlarged images, and 426 continues their row: 60 + 6 * 65
        // - 24.
        const auto clip = Add(Make<MovieClip>(std::vector{plate, plate, MakePlate(48, GOLD, PALE)}), 426, 51);
        clip->SetCurrentFrame(2);
    }

    void AddSlices() {
        AddTitle(30, 125, "Sliced: nine parts, across, upright, mirrored, too small for its borders");
        // The notch of a plate of 32 ends at pixel 14 of the top row and of the left column, just
        // before the 15 given here.
        const auto nine = Add(SlicedImage::MakeNineSlice(plate, {15, 15, 7, 7}), 30, 155);
        nine->SetWidth(170);
        nine->SetHeight(90);
        Add(SlicedImage::MakeHorizontal(plate, 15, 7), 215, 155)->SetWidth(120);
        Add(SlicedImage::MakeVertical(plate, 15, 7), 350, 155)->SetHeight(90);
        // A mirrored image runs to the left of its position: 335 - 120 = 215, which puts it right
        // below the horizontal one.
        const auto mirrored = Add(SlicedImage::MakeNineSlice(plate, {15, 15, 7, 7}), 335, 200);
        mirrored->SetScaleX(-1);
        mirrored->SetWidth(120);
        mirrored->SetHeight(45);
        const auto small = Add(SlicedImage::MakeNineSlice(plate, {15, 15, 7, 7}), 400, 155);
        small->SetWidth(16);
        small->SetHeight(16);
    }

    // Builds new objects for each call, as a display object can hang in only one place. The red
    // square covers part of the green one, and together they take 90 x 80 points, the size that
    // AddClips gives to the texture.
    std::shared_ptr<DisplayContainer> MakePair() {
        const auto pair = Make<DisplayContainer>();
        pair->AddChild(Make<Quad>(60, 60, GREEN));
        pair->AddChild(Make<Quad>(60, 60, RED))->SetPosition(30, 20);
        return pair;
    }

    void AddClips() {
        AddTitle(30, 265, "Clips within clips; a branch at half alpha; the same, drawn into a texture");
        const auto outer = Add(Make<DisplayContainer>(), 0, 0);
        // The container stays at 0, 0, so the numbers of the clip are places on the stage.
        outer->SetClipRect(Rectangle{30, 295, 170, 90});
        outer->AddChild(Make<Quad>(1000, 1000, 0x34495E));
        const auto inner = outer->AddChild(Make<DisplayContainer>());
        // Reaches far beyond the outer clip on purpose. Only what both allow may be seen: x from
        // 70 to 200 and y from 315 to 365.
        inner->SetClipRect(Rectangle{70, 315, 1000, 50});
        // The turned square still covers the whole visible part. The clip belongs to its parent,
        // so the orange area must keep upright edges.
        inner->AddChild(Make<Quad>(1000, 1000, ORANGE))->SetRotation(0.1);
        // The overlap of the two squares shows how alpha works on a branch. Beside it the pair is
        // first drawn at full opacity into one texture and then faded, so no green can shine
        // through the red there.
        Add(MakePair(), 225, 300)->SetAlpha(0.5);
        Add(Make<Image>(DrawIntoTexture(MakePair(), 90, 80)), 340, 300)->SetAlpha(0.5);
    }

    void AddControls() {
        AddTitle(30, 405, "Buttons: released, pressed, pressed without a look of its own, disabled");
        const TexturePointer down = MakePlate(32, 0x0E6655, GOLD);
        for (int i = 0; i < 4; ++i) {
            // Each button gets a look of its own, because one object cannot be the child of
            // several buttons.
            const auto makeLook = [](const TexturePointer& texture) {
                const auto look = SlicedImage::MakeNineSlice(texture, {15, 15, 7, 7});
                look->SetWidth(100);
                look->SetHeight(60);
                return look;
            };
            const auto button = Add(Make<Button>(makeLook(plate), "Play", i == 1 ? makeLook(down) : nullptr),
                                    30 + i * 112, 435);
            button->Label().SetFormat({.size = 22, .color = WHITE});
            // Two different touches begin and never end, so both buttons are still held down when
            // the picture is taken. For i = 1 the point is 172, 460, within the button from 142 to
            // 242.
            if (i == 1 || i == 2) stage.OnTouchBegan(i, {60.0 + i * 112, 460});
            if (i == 3) button->SetEnabled(false);
        }
        AddTitle(30, 515, "A text of several lines being typed, some of it selected");
        Add(Make<Quad>(440, 60, SLATE), 30, 540);
        const auto input =
            Add(Make<TextInput>(440, 60, "Northwind\nover the ice", TextFormat{.size = 22, .color = WHITE}),
                30, 540);
        input->SetMultiline(true);
        input->SetBorder(TextBorder{.thickness = 2, .color = GOLD, .cornerSize = 12});
        input->SetFocus();
        // Selects "wind", the line break and "over": Northwind ends at 9, and the second word of
        // the range ends at 14. The selection thus spans two lines.
        input->SelectRange(5, 14);
    }

    // The ground has the size of the field, which makes it visible whether a text keeps to its
    // bounds.
    std::shared_ptr<TextField> AddText(double y, double height, const std::string& text, TextFormat format) {
        Add(Make<Quad>(460, height, SLATE), 530, y);
        return Add(Make<TextField>(460, height, text, std::move(format)), 530, y);
    }

    void AddTexts() {
        AddTitle(530, 20, "Texts: wrapped, aligned, shrunk, with effects, ranges, bitmaps, turned");
        AddText(50, 72,
                "Over the ice fields the old airships drift, and whoever hears them sing stays awake.",
                {.size = 18,
                 .color = WHITE,
                 .horizontal = HorizontalAlign::LEFT,
                 .vertical = VerticalAlign::TOP});
        AddText(132, 40, "Right below",
                {.size = 18,
                 .color = GOLD,
                 .horizontal = HorizontalAlign::RIGHT,
                 .vertical = VerticalAlign::BOTTOM});
        // Without word wrap the text cannot go on in a second line, so shrinking is the only way
        // left to fit it in.
        AddText(182, 30, "A long line that has to become smaller until it fits into its field",
                {.size = 24, .color = WHITE, .hasWordWrap = false, .shrinksToFit = true});
        AddText(222, 50, "Shadow", {.size = 34, .color = ORANGE})->SetShadow(TextShadow{0, 0.7, 2, 2});
        AddText(282, 50, "Outline", {.size = 34, .color = WHITE})->SetOutline(TextOutline{0xC0392B, 2});
        const auto ranges = AddText(342, 36, "Żółw, Øresund, Ďábel: €5", {.size = 20, .color = WHITE});
        // Ranges count letters, not bytes, and end before their second number. The first word has
        // 4 letters but 7 bytes in UTF-8; letters 6 to 12 are the second word.
        ranges->SetRangeColor(0, 4, GREEN);
        ranges->SetRangeUnderlined(6, 13);
        AddText(388, 44, "0123456789", {.font = "BitmapDigits", .size = 30, .color = GOLD});
        const auto turned = AddText(442, 40, "Turned", {.size = 24, .color = WHITE, .isBold = true});
        turned->SetRotation(0.08);
        // Six lines, 26 points apart, as (size - 10) * 13 grows by 26 with each step of 2. They
        // start on half points, so the letters must be sharp even where their field does not begin
        // on a whole pixel.
        for (int size = 10; size <= 20; size += 2)
            Add(Make<TextField>(460, 26, "Small letters stay sharp, " + std::to_string(size) + " points",
                                TextFormat{.size = static_cast<double>(size),
                                           .color = WHITE,
                                           .horizontal = HorizontalAlign::LEFT}),
                530.5, 520.5 + (size - 10) * 13);
    }

    void AddLights() {
        AddTitle(1020, 20, "Sparks that add light, on dark and bright ground");
        const TexturePointer spark = MakeSpark(96, 0xFFB050);
        // The first pair fixes the type of the list's entries, which lets the second be written in
        // plain braces. The same sparks are then laid on a dark and on a bright ground.
        for (const auto& [x, ground] : {std::pair(1020.0, 0x10141Cu), {1182.0, 0x8FB8D8u}}) {
            Add(Make<Quad>(152, 190, ground), x, 50);
            for (int i = 0; i < 5; ++i) {
                // The sparks zigzag between two columns, 40 and 100 points from the left of the
                // ground, and overlap, so that their light adds up.
                const auto image = Add(Make<Image>(spark), x + 40 + i % 2 * 60, 90 + i * 28);
                image->SetPivot(48, 48);
                image->SetScale(0.5 + i * 0.15);
                image->SetRotation(i * 0.3);
                if (i == 0) image->SetAlpha(0.4);
                if (i == 1) image->SetColor(0x60C0FF);
            }
        }
    }

    void AddFadingTexts() {
        AddTitle(1020, 260, "An outlined text, whole and fading");
        for (int i = 0; i < 3; ++i) {
            Add(Make<Quad>(314, 56, i == 1 ? PALE : SLATE), 1020, 290 + i * 64);
            const auto text =
                Add(Make<TextField>(314, 56, "Northwind", TextFormat{.size = 40, .color = WHITE}), 1020,
                    290 + i * 64);
            text->SetOutline(TextOutline{0xC0392B, 3});
            text->SetShadow(TextShadow{0, 0.8, 4, 4});
            // Gives 1, 0.65 and 0.3. Where letter, outline and shadow lie over one another, a text
            // faded part by part would show the lower ones through.
            text->SetAlpha(1 - i * 0.35);
        }
    }

    void AddSizes() {
        AddTitle(30, 600, "80 sizes");
        double x = 30;
        // The widths of sizes 6 to 85 add up to 3640 * 0.42 * 0.85, about 1299 points, so the row
        // ends near 1330 and still fits the stage. More sizes or wider fields would run off it.
        for (int size = 6; size < 86; ++size) {
            const double width = size * 0.42;
            Add(Make<TextField>(width, 100, size % 2 ? "l" : "i",
                                TextFormat{.size = static_cast<double>(size),
                                           .color = size % 10 ? PALE : GOLD,
                                           .vertical = VerticalAlign::BOTTOM,
                                           .hasWordWrap = false}),
                x, 665);
            // Moves on by less than a field's width, so neighbouring fields overlap a little.
            x += width * 0.85;
        }
    }

    // Members are built from top to bottom: the screen and the stage reference need the runtime,
    // so it must stay first.
    test::TestRuntime runtime{nullptr, {1365, 768}};
    test::Screen screen{runtime};
    Stage& stage = *runtime.stage;
    TexturePointer plate = MakePlate(32, BLUE, PALE);
};

// The look is judged by eye; these checks only notice a picture that is nearly empty or a renderer
// that stops sharing batches. The row of sizes alone has 80 text fields, so the limit of 90 cannot
// hold if each object takes a batch of its own.
TEST_F(Gallery, ShowsEveryKindOfObject) {
    screen.Step(100);
    EXPECT_GT(std::filesystem::file_size(screen.TakePicture("gallery")), 20'000u);
    // Quads that follow one another share their batches: far fewer than objects.
    EXPECT_LT(screen.GetWindow().GetRenderer().BatchCount(), 90);
}

}  // namespace
}  // namespace platform
