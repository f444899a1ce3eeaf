// Paints what hangs and drifts in the air: the sun, clouds, balloons, chains, and leaves or snow close by.
#pragma once

#include "picture/Air.hpp"
#include "picture/Canvas.hpp"
#include "picture/Die.hpp"

namespace painter {

void PaintSun(Canvas& canvas, const Air& air, Point at, float size, float strength);
// Paints heaps of cloud from one side to the other.
void PaintClouds(Canvas& canvas, Die& die, float y, float size, Colour top, Colour body, float alpha);
void PaintBalloon(Canvas& canvas, Point at, float s, Colour colour, Colour light);
// Paints a chain that hangs between two places.
void PaintCable(Canvas& canvas, Point a, Point b, float sag, float width, Colour colour);
void PaintMotes(Canvas& canvas, Die& die, const Air& air, int count);

}  // namespace painter
