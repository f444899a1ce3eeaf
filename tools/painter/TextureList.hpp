// The textures of an atlas, as a list under `content/art/textures` orders them. `README.md` there tells
// how.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace painter {

// One thing that is drawn, such as `plate navy r=14`. A number that changes from frame to frame has several
// values: `alpha=0>1>0`.
struct Layer {
    std::string kind;
    std::vector<std::string> words;
    std::map<std::string, std::vector<float>, std::less<>> numbers;

    // The number with this name at some time: 0 is the first frame, and 1 the last one.
    float Number(std::string_view name, float otherwise, float time = 0) const;
    const std::string& Word(std::size_t index) const;  // empty if the layer has fewer words
};

struct TextureFrame {
    std::vector<Layer> layers;
    bool isPressed = false;
    float time = 0;
};

struct TextureOrder {
    std::string name;
    double width = 0, height = 0;
    // How many pixels a point has. The stage is 768 points high, and a common screen 1080 pixels. Soft light
    // needs fewer pixels.
    double scale = 1.5;
    double zoom = 1;  // how many times larger it is than the texture from which it takes its frames
    std::vector<TextureFrame> frames;
    std::string source, place;  // the text of the order, and its file and line
};
// If a line is wrong, it throws with the line's place. Textures of other lists in the same folder may be
// named.
std::vector<TextureOrder> ReadTextures(const std::filesystem::path& file);

}  // namespace painter
