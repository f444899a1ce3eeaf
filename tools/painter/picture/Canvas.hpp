// Shapes cut from paper: fills polygons with smooth edges, in one colour or one that changes with the place.
// The picture's height is 1; x goes right, y down.
#pragma once

#include <vector>

#include "picture/Colour.hpp"

namespace painter {

constexpr float TURN = 6.2831853f;  // a full turn, in radians

struct Point {
    float x, y;
};

struct Tint {
    Colour colour;
    float alpha = 1;
};

// A blend of two colours from one place to another, or if it is round, from a centre outwards.
struct Fade {
    // `from` and `to` must differ, since their squared distance is the divisor. The straight kind
    // projects the place onto the line between them: from y 0.2 to 0.6, a place at 0.3 gives 0.1 *
    // 0.4 / 0.16 = 0.25. The round kind divides the distance from the centre by the radius.
    Point from, to;
    Tint start, end;
    bool isRound = false;

    Tint operator()(float x, float y) const {
        const float dx = to.x - from.x, dy = to.y - from.y, l2 = dx * dx + dy * dy;
        const float along = isRound
                                ? std::sqrt(((x - from.x) * (x - from.x) + (y - from.y) * (y - from.y)) / l2)
                                : ((x - from.x) * dx + (y - from.y) * dy) / l2;
        const float t = std::clamp(along, 0.f, 1.f);
        return {Blend(start.colour, end.colour, t), std::lerp(start.alpha, end.alpha, t)};
    }
};
inline Fade Down(float y0, Tint a, float y1, Tint b) { return {{0, y0}, {0, y1}, a, b}; }
// Both ends have the same colour and only the alpha falls to 0, so nothing shows beyond the
// radius.
inline Fade Glow(Point middle, float radius, Colour c, float alpha) {
    return {middle, {middle.x + radius, middle.y}, {c, alpha}, {c, 0}, true};
}

class Shape {
public:
    // Closed outlines: `Fill` joins the last point to the first. Outlines that run the same way
    // add up to one area, while one that runs the other way inside another cuts a hole. `Round`
    // and `Box`, with positive sizes, both run clockwise on the screen.
    std::vector<std::vector<Point>> lines;

    Shape() = default;
    Shape(std::vector<Point> points) { lines.push_back(std::move(points)); }
    Shape& Add(std::vector<Point> points) {
        lines.push_back(std::move(points));
        return *this;
    }
    Shape& Round(Point middle, float rx, float ry = 0) {
        std::vector<Point> points;
        // 40 steps of 0.15708 make a full turn.
        for (int i = 0; i < 40; ++i)
            points.push_back({middle.x + rx * std::cos(i * 0.15708f),
                              middle.y + (ry > 0 ? ry : rx) * std::sin(i * 0.15708f)});
        return Add(std::move(points));
    }
    Shape& Box(float x, float y, float width, float height) {
        return Add({{x, y}, {x + width, y}, {x + width, y + height}, {x, y + height}});
    }
};

class Canvas {
public:
    const int width, height;
    std::vector<Colour> pixels;  // all clear at first

    // Each row of `mCover` has three more places than the picture has columns. An edge clamped to
    // the right border still writes up to index width + 1, which must not fall into the next row.
    Canvas(int columns, int rows)
        : width(columns), height(rows), pixels(columns * rows), mCover((columns + 3) * rows) {}

    float Wide() const { return static_cast<float>(width) / static_cast<float>(height); }

    void Fill(const Shape& shape, Colour colour, float alpha = 1) {
        Fill(shape, [=](float, float) { return Tint{colour, alpha}; });
    }
    template <class Paint>
    void Fill(const Shape& shape, const Paint& paint) {
        float top = 1e9f, bottom = -1e9f, left = 1e9f, right = -1e9f;
        for (const auto& line : shape.lines)
            for (const Point& p : line) {
                top = std::min(top, p.y), bottom = std::max(bottom, p.y);
                left = std::min(left, p.x), right = std::max(right, p.x);
            }
        const float scale = static_cast<float>(height);
        const int y0 = std::max(0, static_cast<int>(top * scale)),
                  y1 = std::min(height, static_cast<int>(bottom * scale) + 1),
                  x0 = std::clamp(static_cast<int>(left * scale), 0, width),
                  x1 = std::clamp(static_cast<int>(right * scale) + 2, 0, width);
        for (const auto& line : shape.lines)
            for (std::size_t i = 0; i < line.size(); ++i) {
                const Point &a = line[i], &b = line[(i + 1) % line.size()];
                Edge({a.x * scale, a.y * scale}, {b.x * scale, b.y * scale});
            }
        // Adding up a row's differences gives each pixel its signed cover. The absolute value
        // makes the direction of a single outline irrelevant, and the limit of 1 keeps overlapping
        // outlines from counting twice.
        for (int y = y0; y < y1; ++y) {
            float* const cover = &mCover[y * (width + 3)];
            float sum = 0;
            for (int x = x0; x < x1; ++x) {
                sum += cover[x];
                const float part = std::min(std::abs(sum), 1.f);
                if (part < 0.002f) continue;
                const Tint tint = paint((x + 0.5f) / scale, (y + 0.5f) / scale);
                Colour& pixel = pixels[y * width + x];
                pixel = Blend(pixel, tint.colour, part * tint.alpha);
            }
            // The next shape needs a buffer of zeros, also in the extra places at the end of the
            // row.
            std::fill(cover, cover + width + 3, 0.f);
        }
    }
    template <class Paint>
    void Cover(const Paint& paint) {
        Fill(Shape().Box(0, 0, Wide(), 1), paint);
    }

private:
    std::vector<float> mCover;  // how much each pixel is covered, as the difference to the pixel left of it

    // Adds one edge, in pixels. Edges that go down count as positive and those that go up as
    // negative, so a row's sum returns to 0 behind the shape.
    void Edge(Point a, Point b) {
        if (a.y == b.y) return;
        const float sign = a.y < b.y ? 1.f : -1.f;
        if (a.y > b.y) std::swap(a, b);
        const float slope = (b.x - a.x) / (b.y - a.y), limit = static_cast<float>(width);
        const int last = std::min(height - 1, static_cast<int>(b.y));
        for (int y = std::max(0, static_cast<int>(a.y)); y <= last; ++y) {
            const float from = std::max<float>(y, a.y), to = std::min<float>(y + 1, b.y);
            if (to <= from) continue;
            // What lies left of the picture moves to column 0, so that it still covers the pixels
            // to its right.
            float x0 = std::clamp(a.x + (from - a.y) * slope, 0.f, limit),
                  x1 = std::clamp(a.x + (to - a.y) * slope, 0.f, limit);
            if (x0 > x1) std::swap(x0, x1);
            const float all = (to - from) * sign;
            float* const cover = &mCover[y * (width + 3)];
            const int i0 = static_cast<int>(x0), i1 = static_cast<int>(x1);
            // An upright edge at 3.25 through a whole row adds 0.75 to pixel 3 and 0.25 to pixel
            // 4, so the running sum is 0.75 and then 1.
            if (i0 == i1) {
                const float middle = (x0 + x1) / 2 - i0;
                cover[i0] += all * (1 - middle);
                cover[i0 + 1] += all * middle;
                continue;
            }
            // The area right of the edge within this row, from the row's beginning to x.
            const auto sum = [&](float x) {
                return x <= x0 ? 0 : x < x1 ? (x - x0) * (x - x0) / (2 * (x1 - x0)) : x - (x0 + x1) / 2;
            };
            float before = 0;
            // A slanted edge from 2 to 4 covers 0.25, 0.75 and 1 of the pixels 2, 3 and 4, so
            // 0.25, 0.5 and 0.25 are stored.
            for (int i = i0; i <= i1 + 1; ++i) {
                const float area = sum(i + 1.f) - sum(static_cast<float>(i));
                cover[i] += all * (area - before);
                before = area;
            }
        }
    }
};

}  // namespace painter
