// Paints the places in which figures stand: what is behind them, and what is before them.
#pragma once

#include <cstdint>

#include "picture/Air.hpp"
#include "picture/Canvas.hpp"

namespace painter {

enum class Ground { LAND, STREET, ROOM, CAVE, WATER, SKY, CHARM, NONE };

Point SunOf(std::uint64_t seed, Ground ground);
void PaintBehind(Canvas& canvas, const Air& air, Ground ground, std::uint64_t seed, Point feet);
// Paints a ring of rays, which marks great cards.
void PaintNimbus(Canvas& canvas, const Air& air);
void PaintBefore(Canvas& canvas, const Air& air, Ground ground, std::uint64_t seed);

}  // namespace painter
