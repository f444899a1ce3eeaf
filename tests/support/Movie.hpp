// Writes movies for tests, with frames of one colour or painted ones:
//
//     WriteMovie(runtime, "art/gate.qmv", {{"gate0", RED}, {"gate1", GREEN}}, "<Clip name='gate' …/>");
#pragma once

#include <SDL_image.h>

#include <string>
#include <vector>

#include "support/Picture.hpp"
#include "support/TestRuntime.hpp"

namespace test {

struct PaintedFrame {
    std::string name;
    platform::Pixels picture;  // must be as large as those of the movie's other frames
};

// `clips` is what the movie's description says of its clips. `scale` is the number of pixels to a point of
// the stage.
inline void WriteMovie(const TestRuntime& runtime, const std::string& path,
                       const std::vector<PaintedFrame>& frames, const std::string& clips = {},
                       double scale = 1) {
    const int width = frames[0].picture->w, height = frames[0].picture->h;
    const platform::Pixels page = platform::MakePixels(width * static_cast<int>(frames.size()), height);
    std::string textures;
    SDL_Rect place{0, 0, width, height};
    for (const PaintedFrame& frame : frames) {
        SDL_SetSurfaceBlendMode(frame.picture.get(), SDL_BLENDMODE_NONE);
        SDL_BlitSurface(frame.picture.get(), nullptr, page.get(), &place);
        textures += "<SubTexture name='" + frame.name + "' x='" + std::to_string(place.x) +
                    "' y='0' width='" + std::to_string(width) + "' height='" + std::to_string(height) + "'/>";
        place.x += width;
    }
    const std::string stem = path.substr(0, path.rfind('.'));
    runtime.WriteApplicationFile(stem + ".xml", "<TextureAtlas scale='" + std::to_string(scale) + "'>" +
                                                    textures + clips + "</TextureAtlas>");
    IMG_SavePNG(page.get(), (runtime.ApplicationFolder() / (stem + ".png")).c_str());
}

struct ColoredFrame {
    std::string name;
    platform::Color color;
};

inline void WriteMovie(const TestRuntime& runtime, const std::string& path,
                       const std::vector<ColoredFrame>& frames, const std::string& clips = {},
                       int side = 10) {
    std::vector<PaintedFrame> painted;
    for (const ColoredFrame& frame : frames) painted.push_back({frame.name, Paint({{frame.color}}, side)});
    WriteMovie(runtime, path, painted, clips);
}

}  // namespace test
