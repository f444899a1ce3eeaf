// Wide views: what lies behind menus, duels and maps.
#pragma once

#include <cstdint>

#include "picture/Air.hpp"
#include "picture/Canvas.hpp"

namespace painter {

// A wide view, behind a table or a map. Calm ones have less contrast.
void PaintSky(Canvas& canvas, const Air& air, Point sun, float calm);
void PaintLandscape(Canvas& canvas, const Air& air, std::uint64_t seed, float calm);
// Ground close by, from side to side, on which figures may stand.
void PaintLedge(Canvas& canvas, const Air& air, std::uint64_t seed, float top);

}  // namespace painter
