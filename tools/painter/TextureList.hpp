// The textures of an atlas, as a list under `content/art/textures` orders them. `README.md` there tells
// how.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace painter {

// One thing that is drawn: `plate navy r=14`. What moves has several values: `alpha=0>1>0`.
struct Layer {
    std::string kind;
    std::vector<std::string> words;
    std::map<std::string, std::vector<float>, std::less<>> numbers;

    // `time` goes from 0 to 1 over all frames.
    float Number(std::string_view name, float otherwise, float time = 0) const;
    const std::string& Word(std::size_t index) const;  // empty when there is none
};

struct TextureFrame {
    std::vector<Layer> layers;
    bool isPressed = false;
    float time = 0;
};

struct TextureOrder {
    std::string name;
    double width = 0, height = 0;
    // Pixels to a point. The stage is 768 points high, and a common screen 1080 pixels; soft light needs
    // less.
    double scale = 1.5;
    double zoom = 1;  // how much larger it is than its frames were described
    std::vector<TextureFrame> frames;
    std::string source, place;  // its text, and where that stands
};
// Throws when a line is wrong, and says where. Lists beside this one may be named in it.
std::vector<TextureOrder> ReadTextures(const std::filesystem::path& file);

}  // namespace painter
