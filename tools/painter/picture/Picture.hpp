// Paints a picture that is ordered by a line of text: a figure of clay with lines of ink, in a scene of
// paper.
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
    std::vector<std::string> choices;  // texts `KEY=VALUE`, for Figure::Choose
    float yaw = 18, pitch = 7, roll = 0, size = 1, shift = 0;
    float ink = 0.0145f;  // the width of the outline, as a part of the picture's width
    bool isGreat = false;
    float bust = 1;    // how many times the figure is enlarged; its top stays in the picture
    std::string line;  // the line that orders the picture
};
// Reads a line `NAME ELEMENT GROUND SEED FIGURE… [yaw=20] [size=.9] [bust=2] [great=1] [CHOICE=VALUE]…`.
// Throws if it has another form.
Recipe ReadRecipe(const std::string& line);

class Picture {
public:
    Picture(Recipe recipe, const std::filesystem::path& figures);

    // All texts that decide how the picture looks. If they haven't changed, it needn't be painted again.
    std::string Source() const;
    Canvas Paint(int side) const;

private:
    Recipe mRecipe;
    const Air& mAir;
    Figure mFigure;
};

}  // namespace painter
