// Shows every kind of display object on one screen. Look at pictures/gallery.png in the build folder.
#include <gtest/gtest.h>

#include "platform/display/Button.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/display/Quad.hpp"
#include "platform/display/SlicedImage.hpp"
#include "platform/text/TextInput.hpp"
#include "support/Screen.hpp"

namespace platform {
namespace {

constexpr double PI = 3.14159265358979;

// A round plate with a rim and soft edges, drawn larger than it is shown.
TexturePointer MakePlate(int size, Color face, Color rim) {
    Pixels pixels(SDL_CreateRGBSurfaceWithFormat(0, size, size, 32, SDL_PIXELFORMAT_RGBA32));
    const double radius = size * 0.25;
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            const double half = size / 2.0 - 1;
            const double outX = std::max(std::abs(x + 0.5 - size / 2.0) - (half - radius), 0.0);
            const double outY = std::max(std::abs(y + 0.5 - size / 2.0) - (half - radius), 0.0);
            const double distance = std::hypot(outX, outY) - radius;
            const Color color = distance > -3 ? rim : face;
            const double opacity = std::clamp(0.5 - distance, 0.0, 1.0);
            auto* const row = static_cast<Uint8*>(pixels->pixels) + y * pixels->pitch;
            *reinterpret_cast<Uint32*>(row + x * 4) =
                SDL_MapRGBA(pixels->format, static_cast<Uint8>(color >> 16), static_cast<Uint8>(color >> 8),
                            static_cast<Uint8>(color), static_cast<Uint8>(opacity * 255));
        }
    return std::make_shared<Texture>(std::make_shared<TexturePage>(std::move(pixels)));
}

class Gallery {
public:
    explicit Gallery(test::TestRuntime& runtime) : mScreen(runtime), mStage(*runtime.stage) {
        mStage.SetBackground(0x1D2B3A);
        AddPictures();
        AddClips();
        AddTexts();
        AddControls();
    }

    void AddLabel(double x, double y, const std::string& text) {
        const auto label = mStage.AddChild(Make<TextField>(
            230, 18, text, TextFormat{.size = 13, .color = 0x9FB4C8, .horizontal = HorizontalAlign::LEFT}));
        label->SetPosition(x, y);
    }

    void AddPictures() {
        AddLabel(20, 10, "Images: plain, tinted, mirrored, turned, half seen, missing");
        for (int i = 0; i < 6; ++i) {
            const auto image = mStage.AddChild(Make<Image>(i == 5 ? nullptr : mPlate));
            image->SetPivot(16, 16);
            image->SetPosition(40 + i * 50, 55);
            if (i == 1) image->SetColor(0x80FF80);
            if (i == 2) image->SetScaleX(-1);
            if (i == 3) image->SetRotation(PI / 6);
            if (i == 4) image->SetAlpha(0.5);
        }
        AddLabel(20, 90, "Sliced: nine parts, across, upright");
        const auto nine = mStage.AddChild(SlicedImage::MakeNineSlice(mPlate, {10, 10, 12, 12}));
        nine->SetPosition(20, 115);
        nine->SetWidth(160);
        nine->SetHeight(70);
        const auto across = mStage.AddChild(SlicedImage::MakeHorizontal(mPlate, 10, 12));
        across->SetPosition(190, 115);
        across->SetWidth(120);
        const auto upright = mStage.AddChild(SlicedImage::MakeVertical(mPlate, 10, 12));
        upright->SetPosition(320, 115);
        upright->SetHeight(70);
    }

    void AddClips() {
        AddLabel(20, 200, "Clips within clips, and a branch at half alpha");
        const auto outer = mStage.AddChild(Make<DisplayContainer>());
        outer->SetClipRect(Rectangle{20, 225, 150, 80});
        outer->AddChild(Make<Quad>(400, 400, 0x34495E));
        const auto inner = outer->AddChild(Make<DisplayContainer>());
        inner->SetClipRect(Rectangle{60, 245, 200, 200});
        inner->AddChild(Make<Quad>(1000, 1000, 0xE67E22))->SetRotation(0.1);
        const auto faded = mStage.AddChild(Make<DisplayContainer>());
        faded->SetPosition(200, 225);
        faded->SetAlpha(0.5);
        faded->AddChild(Make<Quad>(60, 60, 0x2ECC71));
        faded->AddChild(Make<Quad>(60, 60, 0xE74C3C))->SetPosition(30, 20);
        const auto drawn = mStage.AddChild(Make<Image>(mScreen.GetWindow().DrawToTexture(*faded, 320, 310)));
        drawn->SetPosition(110, 0);
    }

    void AddTexts() {
        AddLabel(420, 10, "Texts: wrapped, aligned, shrunk, shadow, outline, ranges");
        const auto add = [&](double y, double height, const std::string& text, TextFormat format) {
            const auto back = mStage.AddChild(Make<Quad>(270, height, 0x26384B));
            back->SetPosition(420, y);
            const auto field = mStage.AddChild(Make<TextField>(270, height, text, std::move(format)));
            field->SetPosition(420, y);
            return field;
        };
        add(35, 66, "Over the ice fields the old airships drift, and whoever hears them sing stays awake.",
            {.size = 16, .color = WHITE, .horizontal = HorizontalAlign::LEFT, .vertical = VerticalAlign::TOP});
        add(107, 30, "Right below", {.size = 16, .color = 0xF1C40F, .horizontal = HorizontalAlign::RIGHT});
        add(143, 26, "A long line that has to become smaller until it fits into its field",
            {.size = 24, .color = WHITE, .hasWordWrap = false, .shrinksToFit = true});
        add(175, 40, "Shadow", {.size = 28, .color = 0xF39C12})->SetShadow(TextShadow{0, 0.7, 2, 2});
        add(221, 40, "Outline", {.size = 28, .color = WHITE})->SetOutline(TextOutline{0xC0392B, 2});
        const auto ranges = add(267, 30, "Żółw, Øresund, Ďábel: €5", {.size = 18, .color = WHITE});
        ranges->SetRangeColor(0, 4, 0x2ECC71);
        ranges->SetRangeUnderlined(6, 13);
        add(303, 30, "Bold and plain", {.size = 18, .color = WHITE, .isBold = true});
    }

    void AddControls() {
        AddLabel(20, 320, "Buttons: up, pressed, disabled; a text being typed");
        for (int i = 0; i < 3; ++i) {
            const auto button = mStage.AddChild(Make<Button>(mButton, "Play", i == 1 ? mPressed : nullptr));
            button->Label().SetFormat({.size = 20, .color = WHITE});
            button->SetPosition(20 + i * 90, 345);
            if (i == 1) mStage.OnTouchBegan(1, {120, 370});
            if (i == 2) button->SetEnabled(false);
        }
        const auto input = mStage.AddChild(Make<TextInput>(200, 30, "Drift", TextFormat{.size = 18, .color = WHITE}));
        input->SetPosition(320, 355);
        input->SetFocus();
        input->SelectAll();
    }

    test::Screen& GetScreen() { return mScreen; }

private:
    test::Screen mScreen;
    Stage& mStage;
    TexturePointer mPlate = MakePlate(32, 0x3498DB, 0xECF0F1);
    TexturePointer mButton = MakePlate(80, 0x16A085, 0xECF0F1);
    TexturePointer mPressed = MakePlate(80, 0x0E6655, 0xF1C40F);
};

TEST(Gallery, ShowsEveryKindOfObject) {
    test::TestRuntime runtime;
    Gallery gallery(runtime);
    gallery.GetScreen().Step(100);
    const auto picture = gallery.GetScreen().TakePicture("gallery");
    EXPECT_GT(std::filesystem::file_size(picture), 20'000u);
    // Quads that follow one another share their batches: far fewer than objects.
    EXPECT_LT(gallery.GetScreen().GetWindow().GetRenderer().BatchCount(), 90);
}

}  // namespace
}  // namespace platform
