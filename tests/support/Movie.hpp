// Writes movies for tests, in which each frame is a square of one colour:
//
//     WriteMovie(runtime, "art/gate.qmv", {{"gate0", RED}, {"gate1", GREEN}}, "<Clip name='gate' …/>");
#pragma once

#include <SDL_image.h>

#include <string>
#include <vector>

#include "support/Picture.hpp"
#include "support/TestRuntime.hpp"

namespace test {

struct MovieFrame {
    std::string name;
    platform::Color color;
};

// `clips` is what the description says of the clips, beside their frames.
inline void WriteMovie(const TestRuntime& runtime, const std::string& path,
                       const std::vector<MovieFrame>& frames, const std::string& clips = {}, int side = 10) {
    std::vector<platform::Color> colors;
    std::string textures;
    for (const MovieFrame& frame : frames) {
        textures += "<SubTexture name='" + frame.name + "' x='" +
                    std::to_string(static_cast<int>(colors.size()) * side) + "' y='0' width='" +
                    std::to_string(side) + "' height='" + std::to_string(side) + "'/>";
        colors.push_back(frame.color);
    }
    const std::string stem = path.substr(0, path.rfind('.'));
    runtime.WriteApplicationFile(stem + ".xml", "<TextureAtlas>" + textures + clips + "</TextureAtlas>");
    IMG_SavePNG(Paint({colors}, side).get(), (runtime.ApplicationFolder() / (stem + ".png")).c_str());
}

}  // namespace test
