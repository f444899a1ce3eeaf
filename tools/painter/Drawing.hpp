// Flat shapes with clean edges, for plates, frames and badges: written as SVG, which the picture library
// draws at any size. Units are points of the stage; x and y are left and top.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "picture/Canvas.hpp"

namespace painter {

struct Area {
    double x = 0, y = 0, width = 0, height = 0;

    Area Inside(double rim) const { return {x + rim, y + rim, width - 2 * rim, height - 2 * rim}; }
    double Short() const { return std::min(width, height); }
    Point Middle() const { return {static_cast<float>(x + width / 2), static_cast<float>(y + height / 2)}; }
};

// A colour within a blend. `place` is 0 where the blend begins, and 1 where it ends.
struct Stop {
    double place;
    Colour colour;
    double opacity = 1;
};

class Drawing {
public:
    // Give what shapes are painted with, as SVG writes it: `fill="…"`.
    static std::string Fill(Colour colour, double opacity = 1);
    static std::string Line(Colour colour, double width, double opacity = 1);
    std::string FillDown(const std::vector<Stop>& stops);
    std::string FillAcross(const std::vector<Stop>& stops);
    std::string FillRound(const std::vector<Stop>& stops);

    void Box(const Area& area, double corner, const std::string& paint);
    void Round(Point middle, double radius, const std::string& paint);
    // Draws a path of SVG, whose coordinates from 0 to 24 are fitted into the area.
    void Path(const std::string& path, const std::string& paint);
    void Sign(const std::string& path, const Area& area, const std::string& paint);

    bool IsEmpty() const { return mBody.empty(); }
    // Paints over the whole canvas, which has `scale` pixels to a point.
    void PaintOn(Canvas& canvas, double scale) const;

private:
    std::map<std::string, std::string> mFades;  // the ids of all blends, by their SVG text
    std::string mBody;
    std::string Fade(const std::string& kind, const std::vector<Stop>& stops);
};

}  // namespace painter
