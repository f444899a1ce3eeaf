// The peaks that drift above the sea of cloud, with their homes and trees.
#pragma once

#include <vector>

#include "picture/Air.hpp"
#include "picture/Canvas.hpp"
#include "picture/Die.hpp"

namespace painter {

// A rock that stands on a peak. Its outline goes from its left foot to its right one, in parts of the peak's
// width; y goes up.
struct Rock {
    std::vector<Point> outline;
    float cover = 0;       // how deep grass or snow lies on it, in the same measure
    bool isGreen = false;  // grass lies on every ledge, snow only at the top
};

enum class Home { SPRUCE, HOUSE, CHAPEL, MILL, NONE };

// What a peak is like, where it isn't like any other.
struct Land {
    Colour turf, rock;
    std::vector<Rock> rocks;  // the farthest one first
    std::vector<Home> homes;  // from side to side
};

// One peak; `near` goes from 0 for far ones to 1.
void PaintDrifter(Canvas& canvas, Die& die, Point middle, float width, const Air& air, float near,
                  const Land* land = nullptr);

}  // namespace painter
