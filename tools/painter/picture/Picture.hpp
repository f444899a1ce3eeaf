// A picture as its line of text orders it: a figure of clay, with lines of ink, in a scene of paper.
#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

#include "picture/Canvas.hpp"
#include "picture/Figure.hpp"
#include "picture/Place.hpp"

namespace painter {

struct Recipe {
    std::string name, element;
    Ground ground = Ground::LAND;
    std::uint64_t seed = 1;
    std::vector<std::string> figures;
    std::vector<std::string> choices;  // `KEY=VALUE`, see Figure::Choose
    float yaw = 18, pitch = 7, roll = 0, size = 1, shift = 0;
    float ink = 0.0145f;  // the outline's part of the width
    bool isGreat = false;
    float bust = 1;    // how much nearer than the whole figure; its top stays in the picture
    std::string line;  // as it was ordered
};
// `NAME ELEMENT GROUND SEED FIGURE… [yaw=20] [size=.9] [bust=2] [great=1] [CHOICE=VALUE]…`
// Throws when the line says something else.
Recipe ReadRecipe(const std::string& line);

class Picture {
public:
    Picture(Recipe recipe, const std::filesystem::path& figures);

    // All texts that decide how it looks.
    std::string Source() const;
    Canvas Paint(int side) const;

private:
    Recipe mRecipe;
    const Air& mAir;
    Figure mFigure;
};

}  // namespace painter
