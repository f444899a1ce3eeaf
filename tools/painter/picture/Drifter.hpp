// The peaks that drift above the sea of cloud, with their homes and trees.
#pragma once

#include <vector>

#include "picture/Air.hpp"
#include "picture/Canvas.hpp"
#include "picture/Die.hpp"

namespace painter {

// A rock that stands on a peak. Its outline goes from its left foot to its right one. Lengths are parts of
// the peak's width, and y goes up.
struct Rock {
    std::vector<Point> outline;
    float cover = 0;       // how deep grass or snow lies on the rock
    bool isGreen = false;  // grass lies on every ledge, and snow only at the top
};

enum class Home { SPRUCE, HOUSE, CHAPEL, MILL, NONE };

// The look of a peak that a list orders. All other peaks are drawn by chance.
struct Land {
    Colour turf, rock;
    std::vector<Rock> rocks;  // beginning with the farthest one
    std::vector<Home> homes;  // from left to right
};

// Paints one peak. `near` is 0 for the farthest peaks, and 1 for the nearest ones.
void PaintDrifter(Canvas& canvas, Die& die, Point middle, float width, const Air& air, float near,
                  const Land* land = nullptr);

}  // namespace painter
