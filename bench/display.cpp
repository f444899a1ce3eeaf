// Drawing: the display tree against SDL alone, and what a running scene allocates.
#include <SDL_render.h>

#include <cstdlib>
#include <new>

#include "Row.hpp"
#include "platform/DeviceRuntime.hpp"
#include "platform/display/Image.hpp"

namespace {

int allocationCount = 0;

constexpr int IMAGE_COUNT = 2000;
constexpr int DEPTH = 5;
constexpr int CELL = 32;

platform::TexturePointer MakeAtlas() {
    platform::Pixels pixels(SDL_CreateRGBSurfaceWithFormat(0, 512, 512, 32, SDL_PIXELFORMAT_RGBA32));
    SDL_FillRect(pixels.get(), nullptr, SDL_MapRGBA(pixels->format, 200, 120, 40, 180));
    return std::make_shared<platform::Texture>(std::make_shared<platform::TexturePage>(std::move(pixels)));
}

// Every tenth image opens a new branch, five levels below the stage.
void FillStage(platform::Stage& stage, const platform::Texture& atlas) {
    std::shared_ptr<platform::DisplayContainer> branch;
    for (int i = 0; i < IMAGE_COUNT; ++i) {
        if (i % 10 == 0) {
            branch = stage.AddChild(platform::Make<platform::DisplayContainer>());
            for (int level = 2; level < DEPTH; ++level)
                branch = branch->AddChild(platform::Make<platform::DisplayContainer>());
        }
        const platform::Rectangle part{static_cast<double>(i % 16 * CELL), static_cast<double>(i / 16 % 16 * CELL),
                                       CELL, CELL};
        const auto image = branch->AddChild(platform::Make<platform::Image>(atlas.Cut(part)));
        image->SetPosition(i * 37 % 990, i * 53 % 730);
    }
}

// The same quads, handed to SDL in one plain loop.
void DrawPlainly(SDL_Renderer* renderer, SDL_Texture* texture) {
    static std::vector<SDL_Vertex> vertices;
    static std::vector<int> indices;
    vertices.clear();
    indices.clear();
    for (int i = 0; i < IMAGE_COUNT; ++i) {
        const float x = static_cast<float>(i * 37 % 990);
        const float y = static_cast<float>(i * 53 % 730);
        const float u = static_cast<float>(i % 16) / 16;
        const float v = static_cast<float>(i / 16 % 16) / 16;
        const int first = static_cast<int>(vertices.size());
        for (const int corner : {0, 1, 2, 3}) {
            const float right = static_cast<float>(corner % 2);
            const float bottom = static_cast<float>(corner / 2);
            vertices.push_back({{x + right * CELL, y + bottom * CELL},
                                {255, 255, 255, 255},
                                {u + right / 16, v + bottom / 16}});
        }
        for (const int corner : {0, 1, 2, 1, 3, 2}) indices.push_back(first + corner);
    }
    SDL_RenderClear(renderer);
    SDL_RenderGeometry(renderer, texture, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                       static_cast<int>(indices.size()));
    SDL_RenderPresent(renderer);
}

}  // namespace

void* operator new(std::size_t size) {
    ++allocationCount;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

int main() {
    platform::DeviceRuntime runtime("Driftpeak", 1024, 768, platform::Window::Kind::HEADLESS);
    const auto atlas = MakeAtlas();
    FillStage(*runtime.stage, *atlas);
    SDL_Renderer* const device = runtime.window.GetRenderer().Device();
    runtime.window.Draw();

    const auto child = runtime.stage->GetChildAt(0);
    const double tree = bench::Time([&] {
        child->SetX(child->X() == 0 ? 1 : 0);
        return runtime.window.Draw(), 0;
    });
    const double idle = bench::Time([&] { return runtime.window.Draw(), 0; });
    const double plain = bench::Time([&] { return DrawPlainly(device, atlas->Page().Upload(device)), 0; });
    bench::Row("Display: 2,000 images in a tree, against a plain loop", tree / plain, 1.3, "x");

    bench::Row("Display: an idle screen, against one that changes", idle / tree, 0.01, "x");

    runtime.loop.RunFrame();
    platform::tween::To(child, 10, {{platform::tween::X, 100}});
    for (int i = 0; i < 5; ++i) runtime.loop.RunFrame();
    const int before = allocationCount;
    for (int i = 0; i < 100; ++i) runtime.loop.RunFrame();
    bench::Row("Display: allocations of 100 frames of a running scene", allocationCount - before, 0);
}
