// Paints wide views, which lie behind menus, duels and maps.
#pragma once

#include <cstdint>

#include "picture/Air.hpp"
#include "picture/Canvas.hpp"

namespace painter {

// Paint what lies behind a table or a map: only the sky, or a whole landscape. The higher `calm`, the weaker
// the contrast.
void PaintSky(Canvas& canvas, const Air& air, Point sun, float calm);
void PaintLandscape(Canvas& canvas, const Air& air, std::uint64_t seed, float calm);
// Paints ground in front, from side to side, on which figures may stand.
void PaintLedge(Canvas& canvas, const Air& air, std::uint64_t seed, float top);

}  // namespace painter
