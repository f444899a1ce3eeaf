// Paints a figure of clay: three tones with soft borders, lines of ink, a rim of light towards the sun.
#pragma once

#include "picture/Air.hpp"
#include "picture/Canvas.hpp"
#include "picture/Figure.hpp"

namespace painter {

struct Pose {
    Point middle;  // where the figure's zero lies in the picture
    float scale;   // the size of one unit of clay, as a part of the picture
    Point sun;
    float line;  // the width of the outline, as a part of the picture's width
};
// The canvas must be square.
void PaintFigure(Canvas& canvas, const Figure& figure, const Air& air, const Pose& pose);

}  // namespace painter
