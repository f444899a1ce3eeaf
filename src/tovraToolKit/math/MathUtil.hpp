// Angles, rounding to decimals, and the geometry that display and maps share.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>
#include <optional>

#include "platform/display/Geometry.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace tovra::MathUtil {

using platform::Point;
using platform::Rectangle;

inline constexpr double RADIAN = std::numbers::pi / 180;
inline constexpr double DEGREE = 180 / std::numbers::pi;

inline double GetRadian(double degrees) { return degrees * std::numbers::pi / 180; }
inline double GetDegree(double radians) { return radians * 180 / std::numbers::pi; }

// These two read a rectangle's width and height as the places of its right and bottom edges. Edges that touch
// intersect.
inline bool IsRectIntersecting(const Rectangle& a, const Rectangle& b) {
    return b.x <= a.width && b.width >= a.x && b.height >= a.y && b.y <= a.height;
}
inline std::optional<Rectangle> RectIntersection(const Rectangle& a, const Rectangle& b) {
    if (!IsRectIntersecting(a, b)) return std::nullopt;
    return Rectangle{std::max(a.x, b.x), std::max(a.y, b.y), std::min(a.width, b.width),
                     std::min(a.height, b.height)};
}

// All four edges belong to the rectangle.
inline bool IsPointInRect(Point point, const Rectangle& rect) {
    return point.x >= rect.x && point.x <= rect.Right() && point.y >= rect.y && point.y <= rect.Bottom();
}

// Rounds to so many decimals. Halves go up, also below zero.
inline double ToPrecision(double value, std::uint32_t decimals) {
    const double factor = std::pow(10, decimals);
    return std::floor(value * factor + 0.5) / factor;
}

// The distance from a point to the line through a and b: positive if the point is above the line on the
// screen. Not a number for a vertical line.
inline double DistPointLine(Point point, Point a, Point b) {
    const double slope = (a.y - b.y) / (a.x - b.x);
    const double intercept = a.y - slope * a.x;
    return (slope * point.x - point.y + intercept) / std::sqrt(slope * slope + 1);
}

// A whole number from `min` up to, but not including, `max`.
inline std::int32_t RandInt(std::int32_t min, std::int32_t max) { return Random().Integer(min, max); }

inline Rectangle PointToRectangle(Point a, Point b) {
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(a.x - b.x), std::abs(a.y - b.y)};
}

}  // namespace tovra::MathUtil
