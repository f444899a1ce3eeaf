// Points, rectangles and the transforms between the spaces of display objects.
#pragma once

#include <algorithm>
#include <cmath>

namespace platform {

struct Point {
    double x = 0;
    double y = 0;
    bool operator==(const Point&) const = default;
};

struct Rectangle {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;
    bool operator==(const Rectangle&) const = default;

    double Right() const { return x + width; }
    double Bottom() const { return y + height; }
    bool IsEmpty() const { return width <= 0 || height <= 0; }
    bool Contains(Point point) const {
        return point.x >= x && point.y >= y && point.x < Right() && point.y < Bottom();
    }
    // The part that both rectangles have in common; empty if there is none.
    Rectangle Intersect(const Rectangle& other) const {
        const double left = std::max(x, other.x);
        const double top = std::max(y, other.y);
        return {left, top, std::max(std::min(Right(), other.Right()) - left, 0.0),
                std::max(std::min(Bottom(), other.Bottom()) - top, 0.0)};
    }
    // The smallest rectangle around both. An empty one counts for nothing.
    Rectangle Unite(const Rectangle& other) const {
        if (IsEmpty()) return other;
        if (other.IsEmpty()) return *this;
        const double left = std::min(x, other.x);
        const double top = std::min(y, other.y);
        return {left, top, std::max(Right(), other.Right()) - left, std::max(Bottom(), other.Bottom()) - top};
    }
};

// Maps (x, y) to (a x + c y + tx, b x + d y + ty).
struct Transform {
    double a = 1;
    double b = 0;
    double c = 0;
    double d = 1;
    double tx = 0;
    double ty = 0;
    bool operator==(const Transform&) const = default;

    Point Apply(Point point) const {
        return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty};
    }
    // Applies this transform first, then the other.
    Transform Then(const Transform& next) const {
        return {next.a * a + next.c * b,
                next.b * a + next.d * b,
                next.a * c + next.c * d,
                next.b * c + next.d * d,
                next.a * tx + next.c * ty + next.tx,
                next.b * tx + next.d * ty + next.ty};
    }
    // A transform that squeezes everything into a line has no inverse: the result maps to the origin.
    Transform Inverse() const {
        const double determinant = a * d - b * c;
        if (determinant == 0) return {0, 0, 0, 0, 0, 0};
        return {d / determinant,
                -b / determinant,
                -c / determinant,
                a / determinant,
                (c * ty - d * tx) / determinant,
                (b * tx - a * ty) / determinant};
    }
    // The bounds of a rectangle after the transform.
    Rectangle Apply(const Rectangle& area) const {
        const Point corners[] = {Apply(Point{area.x, area.y}), Apply(Point{area.Right(), area.y}),
                                 Apply(Point{area.x, area.Bottom()}),
                                 Apply(Point{area.Right(), area.Bottom()})};
        const auto [left, right] = std::ranges::minmax(corners, {}, &Point::x);
        const auto [top, bottom] = std::ranges::minmax(corners, {}, &Point::y);
        return {left.x, top.y, right.x - left.x, bottom.y - top.y};
    }
};

}  // namespace platform
