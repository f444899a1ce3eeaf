// Drawing: the display tree against SDL alone, an idle screen, and what a running scene allocates.
#include <SDL_render.h>

#include "Allocations.hpp"
#include "Row.hpp"
#include "platform/DeviceRuntime.hpp"
#include "platform/display/Image.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/text/TextField.hpp"
#include "support/GameFont.hpp"

namespace {

// Fills a headless stage with small images and compares drawing that tree with one SDL call for
// the same quads. It then compares idle frames with changing ones, counts the allocations of a
// running scene, and times frames full of text. All parts share one runtime and stage, so their
// order matters: the tween, the clip and the turning text come after the comparisons, which they
// would disturb, and the last part clears the stage for itself.
constexpr int IMAGE_COUNT = 2000;
constexpr int DEPTH = 5;
constexpr int CELL = 32;
constexpr int FRAMES = 20;  // drawn in one run

// One page of 16 by 16 cells in a single translucent colour. As all images are cut from it, the
// plain loop can draw them with one texture in one call.
platform::TexturePointer MakeAtlas() {
    platform::Pixels pixels = platform::MakePixels(512, 512);
    SDL_FillRect(pixels.get(), nullptr, SDL_MapRGBA(pixels->format, 140, 85, 30, 180));
    return platform::MakeTexture(std::move(pixels));
}

platform::TexturePointer CutCell(const platform::Texture& atlas, int i) {
    // Cells count along rows of 16 and start over after 256. For i = 300, the column is 12 and the
    // row is 18 % 16 = 2, so the part begins at 384, 64.
    const platform::Rectangle part{static_cast<double>(i % 16 * CELL),
                                   static_cast<double>(i / 16 % 16 * CELL), CELL, CELL};
    return std::make_shared<const platform::Texture>(atlas.Cut(part));
}

// Every tenth image opens a new branch, five levels below the stage.
void FillStage(platform::Stage& stage, const platform::Texture& atlas) {
    std::shared_ptr<platform::DisplayContainer> branch;
    for (int i = 0; i < IMAGE_COUNT; ++i) {
        if (i % 10 == 0) {
            branch = stage.AddChild(platform::Make<platform::DisplayContainer>());
            // The container above is level 1 and this loop adds levels 2, 3 and 4, so the images
            // lie on level 5.
            for (int level = 2; level < DEPTH; ++level)
                branch = branch->AddChild(platform::Make<platform::DisplayContainer>());
        }
        // The factors scatter the images, and the remainders keep them inside the window of 1024 x
        // 768: at most 989 + 32 = 1021 across and 729 + 32 = 761 down. DrawPlainly repeats these
        // formulas, and both must change together.
        branch->AddChild(platform::Make<platform::Image>(CutCell(atlas, i)))
            ->SetPosition(i * 37 % 990, i * 53 % 730);
    }
}

// The same quads, handed to SDL in one plain loop.
void DrawPlainly(SDL_Renderer* renderer, SDL_Texture* texture) {
    // Kept between calls: clear() leaves the memory in place, so that only the first frame pays
    // for it.
    static std::vector<SDL_Vertex> vertices;
    static std::vector<int> indices;
    vertices.clear();
    indices.clear();
    for (int i = 0; i < IMAGE_COUNT; ++i) {
        const float x = static_cast<float>(i * 37 % 990);
        const float y = static_cast<float>(i * 53 % 730);
        // SDL wants texture coordinates from 0 to 1, so a cell is 1/16 of the page wide and high.
        const float u = static_cast<float>(i % 16) / 16;
        const float v = static_cast<float>(i / 16 % 16) / 16;
        const int first = static_cast<int>(vertices.size());
        // The low bit of the corner means right and the high bit means bottom: 0 is top left, 1
        // top right, 2 bottom left and 3 bottom right.
        for (const int corner : {0, 1, 2, 3}) {
            const float right = static_cast<float>(corner % 2);
            const float bottom = static_cast<float>(corner / 2);
            vertices.push_back({{x + right * CELL, y + bottom * CELL},
                                {255, 255, 255, 255},
                                {u + right / 16, v + bottom / 16}});
        }
        // Two triangles that share the edge between corners 1 and 2. For the second image, first
        // is 4, which gives 4, 5, 6 and 5, 7, 6.
        for (const int corner : {0, 1, 2, 1, 3, 2}) indices.push_back(first + corner);
    }
    SDL_RenderClear(renderer);
    SDL_RenderGeometry(renderer, texture, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                       static_cast<int>(indices.size()));
    SDL_RenderPresent(renderer);
}

// Draws frames, and waits until the device has finished them: it works behind the program's back.
template <class Function>
auto DrawFrames(SDL_Renderer* device, Function draw) {
    // Holds its own copy of `draw`, so a temporary may be passed in. What `draw` itself captures
    // by reference must outlive the result.
    return [device, draw] {
        for (int i = 0; i < FRAMES; ++i) draw();
        // The pixel cannot be read before the queued drawing is done. Without this, the time would
        // cover little more than the queueing.
        const SDL_Rect pixel{0, 0, 1, 1};
        Uint32 color = 0;
        SDL_RenderReadPixels(device, &pixel, SDL_PIXELFORMAT_RGBA32, &color, sizeof color);
        return color;
    };
}

}  // namespace

int main() {
    platform::DeviceRuntime runtime("Driftpeak", {1024, 768}, platform::Window::Kind::HEADLESS);
    const auto atlas = MakeAtlas();
    FillStage(*runtime.stage, *atlas);
    SDL_Renderer* const device = runtime.window.GetRenderer().GetDevice().get();
    // Uploaded ahead, so that the plain loop is not charged for it.
    SDL_Texture* const texture = atlas->Page()->Upload(runtime.window.GetRenderer());

    const auto child = runtime.stage->GetChildAt(0);
    // The first child is the branch with the first ten images. Moving it between 0 and 1 makes
    // each frame differ from the last, and after the 20 frames of a run it is back where it began.
    const auto drawChanged = DrawFrames(device, [&] {
        child->SetX(child->X() == 0 ? 1 : 0);
        runtime.window.Draw();
    });
    bench::Row("Display: 2,000 images in a tree, against a plain loop",
               bench::Ratio(drawChanged, DrawFrames(device, [&] { DrawPlainly(device, texture); })), 1.3,
               "x");
    // The two run by turns, and drawChanged has already drawn its last change, so the idle frames
    // find nothing new.
    bench::Row("Display: an idle screen, against one that changes",
               bench::Ratio(DrawFrames(device, [&] { runtime.window.Draw(); }), drawChanged), 0.01, "x");

    // A picture that moves, a clip, and a text that turns.
    platform::tween::To(child, 10, {{platform::tween::X, 100}});
    const auto clip = runtime.stage->AddChild(
        platform::Make<platform::MovieClip>(std::vector{CutCell(*atlas, 0), CutCell(*atlas, 1)}));
    clip->Play();
    runtime.fonts.Register("", test::ReadGameFont());
    const auto text =
        runtime.stage->AddChild(platform::Make<platform::TextField>(300, 40, "Over the ice fields"));
    const auto run = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            text->SetRotation(text->Rotation() + 0.01);
            runtime.loop.RunFrame();
        }
    };
    // A few frames go first, so that what is set up only once does not count among the 100. The
    // goal is 0, so a single call of `new` falls short; memory that C libraries take with malloc
    // is not counted.
    run(5);
    bench::Row("Display: allocations of 100 frames of a running scene",
               bench::CountAllocations([&] { run(100); }), 0);

    // Fades let every text be drawn again.
    const auto drawTexts = [&](int sizeCount) {
        runtime.stage->DiscardChildren();
        const auto page = runtime.stage->AddChild(platform::Make<platform::DisplayContainer>());
        for (int i = 0; i < 80; ++i) {
            // With 80 sizes, the 80 texts run from 12 to 91 and no two are alike. With 4 they
            // would repeat 12, 13, 14, 15.
            const platform::TextFormat format{.size = 12.0 + i % sizeCount};
            page->AddChild(
                    platform::Make<platform::TextField>(1000, 100, "Over the ice fields they drift", format))
                ->SetY(i * 8);
        }
        return DrawFrames(device, [&runtime, page] {
            page->SetAlpha(page->Alpha() == 1 ? 0.9 : 1);
            runtime.window.Draw();
        });
    };
    const double many = bench::Time(drawTexts(80));
    // A run draws FRAMES frames, so 0.2 s becomes 200 / 20 = 10 ms a frame.
    bench::Row("Display: a frame with texts in 80 sizes", many * 1000 / FRAMES, 16, "ms");
}
