// Paints a figure of clay: three tones with soft borders, lines of ink, a rim of light towards the sun.
#pragma once

#include "picture/Air.hpp"
#include "picture/Canvas.hpp"
#include "picture/Figure.hpp"

namespace painter {

struct Pose {
    Point middle;  // where the figure's zero lies in the picture
    float scale;   // the part of the picture that one unit of clay takes
    Point sun;
    float line;  // the outline's part of the width
};
// The canvas is square.
void PaintFigure(Canvas& canvas, const Figure& figure, const Air& air, const Pose& pose);

}  // namespace painter
