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

// A colour on the way from one side to the other; `place` from 0 to 1.
struct Stop {
    double place;
    Colour colour;
    double opacity = 1;
};

class Drawing {
public:
    // Paints are texts like `fill="…"`.
    static std::string Fill(Colour colour, double opacity = 1);
    static std::string Line(Colour colour, double width, double opacity = 1);
    std::string FillDown(const std::vector<Stop>& stops);
    std::string FillAcross(const std::vector<Stop>& stops);
    std::string FillRound(const std::vector<Stop>& stops);

    void Box(const Area& area, double corner, const std::string& paint);
    void Round(Point middle, double radius, const std::string& paint);
    // `path` as SVG writes it, for a square from 0 to 24 that is fitted into the area.
    void Path(const std::string& path, const std::string& paint);
    void Sign(const std::string& path, const Area& area, const std::string& paint);

    bool IsEmpty() const { return mBody.empty(); }
    // As large as the canvas, whose pixels are `scale` to a point.
    void PaintOn(Canvas& canvas, double scale) const;

private:
    std::map<std::string, std::string> mFades;  // by what they hold
    std::string mBody;
    std::string Fade(const std::string& kind, const std::vector<Stop>& stops);
};

}  // namespace painter
