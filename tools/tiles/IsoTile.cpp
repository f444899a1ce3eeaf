/*
 * Draws the picture of one block of ground from a type number, and a white shape that covers the
 * whole block. A Surface turns the type into four corner heights and maps ground coordinates to
 * the picture, whose x and y also go from 0 to 1, with y growing downwards. PaintTile fills one
 * canvas in layers: two walls, then the two triangles of the top, then the details, so that a
 * later step covers the borders of an earlier one. Scattered details take their places from a Die
 * made from the seed of the ground.
 */
#include "IsoTile.hpp"

#include <array>

#include "picture/Die.hpp"

namespace painter {

namespace {

constexpr float PIXEL = 1.f / TILE_SIDE;
constexpr float LEVEL = 0.25f;

// The surface of a type of tile. Its coordinates go from 0 to 1: u from the upper corner to the right one,
// and v from the upper corner to the left one.
class Surface {
public:
    explicit Surface(int type) {
        // The highest of the four bits belongs to corner 0. Type 5 is 0101 in binary, so corners 1
        // and 3, right and left, are raised by 0.25 and the other two stay at 0.
        for (std::size_t i = 0; i < 4; ++i) mHeights[i] = type >> (3 - i) & 1 ? LEVEL : 0;
    }

    // Blends the corner heights along u, then along v. At a corner, only that corner's height has
    // any weight; in the middle of type 8, the result is 0.25 / 4 = 0.0625.
    float Height(float u, float v) const {
        return (1 - v) * ((1 - u) * mHeights[0] + u * mHeights[1]) +
               v * ((1 - u) * mHeights[3] + u * mHeights[2]);
    }
    // On flat ground the upper corner lands at (0.5, 0.25), the right one at (1, 0.5), the lower
    // one at (0.5, 0.75) and the left one at (0, 0.5). A raised upper corner comes to y = 0, the
    // very top of the picture.
    Point At(float u, float v, float above = 0) const {
        return {0.5f + (u - v) / 2, LEVEL + (u + v) / 4 - Height(u, v) - above};
    }
    // The corners are counted clockwise, beginning with the upper one.
    Point Corner(std::size_t index) const { return At(U[index], V[index]); }
    float CornerHeight(std::size_t index) const { return mHeights[index]; }

private:
    static constexpr std::array<float, 4> U{0, 1, 1, 0}, V{0, 0, 1, 1};
    std::array<float, 4> mHeights;
};

// How much brighter or darker a slope is than flat ground. The light comes from the upper left.
float LightOn(float risesRight, float risesLeft) { return 0.3f * risesRight - 0.22f * risesLeft; }

// A shape that is a little larger than the points say, so that no gap is left between tiles.
Shape Grown(std::vector<Point> points, float by) {
    Point middle{};
    for (const Point& p : points) middle = {middle.x + p.x / points.size(), middle.y + p.y / points.size()};
    for (Point& p : points) {
        // Each point moves away from the mean of all points. The lower limit for the length
        // prevents a division by zero for a point that lies on the mean; such a point stays where
        // it is.
        const float x = p.x - middle.x, y = p.y - middle.y, length = std::max(std::hypot(x, y), 1e-6f);
        p = {p.x + x / length * by, p.y + y / length * by};
    }
    return Shape(std::move(points));
}

void PaintSide(Canvas& canvas, const Surface& surface, std::size_t from, std::size_t to,
               const TileGround& ground, float light) {
    const Point a = surface.Corner(from), b = surface.Corner(to);
    // Adding the corner's height cancels its raising, so the foot of the wall is the same for
    // every type: y = 0.75 below the left and right corners and y = 1 below the lower one. A
    // raised corner only makes the wall taller.
    const Point bottomA{a.x, a.y + surface.CornerHeight(from) + LEVEL},
        bottomB{b.x, b.y + surface.CornerHeight(to) + LEVEL};
    const Colour side = Shade(ground.side, light);
    canvas.Fill(Grown({a, b, bottomB, bottomA}, PIXEL / 2),
                Down(std::min(a.y, b.y), {side}, std::max(bottomA.y, bottomB.y), {Shade(side, -0.12f)}));
    const auto at = [&](float along, float down) {
        const Point top{std::lerp(a.x, b.x, along), std::lerp(a.y, b.y, along)},
            bottom{std::lerp(bottomA.x, bottomB.x, along), std::lerp(bottomA.y, bottomB.y, along)};
        return Point{top.x, std::lerp(top.y, bottom.y, down)};
    };
    // The corner is part of the seed, so the two walls of a tile start differently: with seed 1,
    // from 10 and 9.
    Die die(ground.seed * 7 + from);
    for (int i = 0; i < 5; ++i) {  // stones in the earth
        const Point stone = at(die.Roll(0.1f, 0.9f), die.Roll(0.45f, 0.85f));
        canvas.Fill(Shape().Round(stone, die.Roll(1, 2.4f) * PIXEL, die.Roll(0.8f, 1.4f) * PIXEL),
                    Shade(side, i % 2 ? 0.07f : -0.07f));
    }
    // Grass on the top hangs over the edge.
    std::vector<Point> fringe{a, b};
    const int blades = 12;
    // The points run back from b to a, so that the outline that began with a and b closes without
    // crossing itself. Odd points hang down 4 to 6.5 pixels and even ones 1.5 to 3, which makes
    // the edge jagged.
    for (int i = blades; i >= 0; --i) {
        const Point point = at(static_cast<float>(i) / blades, 0);
        fringe.push_back({point.x, point.y + (i % 2 ? die.Roll(4, 6.5f) : die.Roll(1.5f, 3)) * PIXEL});
    }
    canvas.Fill(Shape(std::move(fringe)), Shade(ground.top, light - 0.05f));
}

void PaintTop(Canvas& canvas, const Surface& surface, const TileGround& ground) {
    std::vector<Point> whole;
    for (std::size_t i = 0; i < 4; ++i) whole.push_back(surface.Corner(i));
    // This is grown further than the triangles painted over it, so a thin gap at the fold or the
    // rim shows the ground's colour.
    canvas.Fill(Grown(whole, PIXEL), ground.top);
    // The surface consists of two flat triangles. If a single corner is higher or lower than the others, the
    // fold runs between its neighbours.
    const auto isBent = [&](std::size_t corner) {
        // The sums of opposite corners are equal if the surface is a plane. Comparing the floats
        // exactly works because the heights are only 0 or 0.25.
        return surface.CornerHeight(corner) + surface.CornerHeight((corner + 2) % 4) !=
                   surface.CornerHeight((corner + 1) % 4) + surface.CornerHeight((corner + 3) % 4) &&
               surface.CornerHeight((corner + 1) % 4) == surface.CornerHeight((corner + 3) % 4);
    };
    // Type 8 raises corner 0 alone: the sums are 0.25 and 0 and its neighbours are equal, so the
    // triangles belong to corners 0 and 2. Type 4 raises corner 1 alone, so isBent(0) is false and
    // they belong to 1 and 3. On a plane, both faces get the same light either way.
    const std::size_t first = isBent(0) ? 0 : 1;
    for (const std::size_t corner : {first, first + 2}) {
        const std::size_t a = corner % 4, before = (corner + 3) % 4, after = (corner + 1) % 4;
        // How much the face rises from this corner to its neighbours.
        const float toAfter = surface.CornerHeight(after) - surface.CornerHeight(a),
                    toBefore = surface.CornerHeight(before) - surface.CornerHeight(a);
        // The rises along u and v are looked up by corner, because the neighbours lie in other
        // directions at each one. For type 4 at corner 1, both differences are -0.25, so the face
        // rises 0.25 to the right and -0.25 to the left, and LightOn gives 0.075 + 0.055 = 0.13.
        const std::array<float, 4> right{toAfter, -toBefore, -toAfter, toBefore},
            left{toBefore, toAfter, -toBefore, -toAfter};
        const Colour face = Shade(ground.top, LightOn(right[a], left[a]));
        canvas.Fill(Grown({surface.Corner(before), surface.Corner(a), surface.Corner(after)}, PIXEL * 0.8f),
                    face);
    }
}

void PaintDetails(Canvas& canvas, const Surface& surface, const TileGround& ground) {
    Die die(ground.seed);
    const auto spot = [&] { return surface.At(die.Roll(0.1f, 0.9f), die.Roll(0.1f, 0.9f)); };
    const auto line = [&](Point a, Point b, float width, Colour colour, float alpha = 1) {
        // The width is measured upright, not across the line. This suits lines along u or v, which
        // are never vertical in the picture; a vertical one would have no area.
        const float half = width * PIXEL / 2;
        canvas.Fill(Shape({{a.x, a.y - half}, {b.x, b.y - half}, {b.x, b.y + half}, {a.x, a.y + half}}),
                    colour, alpha);
    };
    const Colour dark = Shade(ground.top, -0.06f), light = Shade(ground.top, 0.05f);
    switch (ground.detail) {
        case TileGround::NONE:
            break;
        case TileGround::FLOWERS:
        case TileGround::TUFTS:
            for (int i = 0; i < 16; ++i) {
                const Point p = spot();
                const float height = die.Roll(2.5f, 4.5f) * PIXEL, wide = 1.1f * PIXEL;
                const Colour blade = i % 3 ? dark : light;
                for (const float lean : {-1.6f, 0.f, 1.6f})
                    canvas.Fill(Shape({{p.x - wide / 2, p.y},
                                       {p.x + lean * wide, p.y - height},
                                       {p.x + wide / 2, p.y}}),
                                blade);
            }
            // Both kinds share the grass above; the condition on the detail keeps the blossoms to
            // FLOWERS.
            for (int i = 0; ground.detail == TileGround::FLOWERS && i < 7; ++i) {
                const Point p = spot();
                canvas.Fill(Shape().Round({p.x, p.y - 2 * PIXEL}, 1.9f * PIXEL, 1.5f * PIXEL),
                            i % 3 ? ground.spark : Hex(0xFFFBF0));
                canvas.Fill(Shape().Round({p.x, p.y - 2 * PIXEL}, 0.7f * PIXEL), Hex(0xF0B448));
            }
            break;
        case TileGround::PEBBLES:
            for (int i = 0; i < 14; ++i) {
                const Point p = spot();
                const float r = die.Roll(0.9f, 2.4f) * PIXEL;
                // The darker ellipse must come first, as the pebble then covers all of it but the
                // lower rim.
                canvas.Fill(Shape().Round({p.x, p.y + 0.5f * PIXEL}, r, r * 0.6f), dark);
                canvas.Fill(Shape().Round(p, r, r * 0.6f), i % 3 ? light : ground.spark);
            }
            break;
        case TileGround::SLABS:
            // Two rows of slabs, of which the second one is shifted. They go on in the next tile.
            for (const float v : {0.f, 0.5f}) {
                line(surface.At(0, v), surface.At(1, v), 1.6f, dark);
                for (const float u : {0.25f, 0.75f}) {
                    // The first row has its joints at u = 0 and 0.5, the second one at 0.25 and
                    // 0.75.
                    const float x = v > 0 ? u : u - 0.25f;
                    const Point a = surface.At(x, v), b = surface.At(x, v + 0.5f);
                    line(a, b, 1.6f, dark);
                }
            }
            for (int i = 0; i < 5; ++i) canvas.Fill(Shape().Round(spot(), PIXEL, 0.6f * PIXEL), light);
            break;
        case TileGround::RIPPLES:
            for (int i = 0; i < 5; ++i) {
                const Point p = spot();
                const float half = die.Roll(4, 9) * PIXEL;
                canvas.Fill(Shape().Round(p, half, 0.9f * PIXEL), ground.spark, 0.55f);
                canvas.Fill(Shape().Round({p.x + 0.3f * half, p.y + 2.6f * PIXEL}, half * 0.6f, 0.7f * PIXEL),
                            dark, 0.6f);
            }
            break;
        case TileGround::FURROWS:
            for (int i = 0; i < 4; ++i) {
                // The rows lie at 0.125, 0.375, 0.625 and 0.875. Half a step is left at both
                // borders, so the distance of 0.25 continues into the next tile.
                const float v = (i + 0.5f) / 4;
                line(surface.At(0, v), surface.At(1, v), 4, dark);
                for (int k = 0; k < 4; ++k) {
                    const Point p = surface.At((k + 0.5f) / 4, v);
                    canvas.Fill(Shape().Round({p.x, p.y - 2.5f * PIXEL}, 2.8f * PIXEL, 2.4f * PIXEL),
                                ground.spark);
                    canvas.Fill(Shape().Round({p.x - 0.6f * PIXEL, p.y - 3.4f * PIXEL}, 1.3f * PIXEL),
                                Shade(ground.spark, 0.1f));
                }
            }
            break;
    }
    if (!ground.hasEdges) return;
    for (std::size_t i = 0; i < 4; ++i) line(surface.Corner(i), surface.Corner((i + 1) % 4), 1.2f, dark);
}

}  // namespace

Canvas PaintTile(int type, const TileGround& ground) {
    Canvas canvas(TILE_SIDE, TILE_SIDE);
    const Surface surface(type);
    PaintSide(canvas, surface, 3, 2, ground, 0);
    PaintSide(canvas, surface, 2, 1, ground, -0.1f);
    PaintTop(canvas, surface, ground);
    PaintDetails(canvas, surface, ground);
    return canvas;
}

Canvas PaintTileSurface(int type) {
    Canvas canvas(TILE_SIDE, TILE_SIDE);
    const Surface surface(type);
    std::vector<Point> outline;
    for (const std::size_t corner : {0, 1, 2, 3}) outline.push_back(surface.Corner(corner));
    canvas.Fill(Shape(outline), WHITE);
    // Covers both walls: along the lower edges of the top from left to right, then back along the
    // foot that PaintSide calculates. Nothing is grown here, so the shape ends at the block's
    // exact outline.
    canvas.Fill(Shape({outline[3], outline[2], outline[1], {1, 0.75f}, {0.5f, 1}, {0, 0.75f}}), WHITE);
    return canvas;
}

}  // namespace painter
