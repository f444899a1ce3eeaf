// The peaks that drift above the sea of cloud, with their homes and trees.
#pragma once

#include "picture/Air.hpp"
#include "picture/Canvas.hpp"
#include "picture/Die.hpp"

namespace painter {

struct Soil {
    Colour turf, rock;
};
// One peak; `near` goes from 0 for far ones to 1.
void PaintDrifter(Canvas& canvas, Die& die, Point middle, float width, const Air& air, float near,
                  const Soil* soil = nullptr);

}  // namespace painter
