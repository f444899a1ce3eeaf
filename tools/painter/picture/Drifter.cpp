/*
 * Paints a floating island in flat layers from back to front. `PaintDrifter` first hangs blocks of
 * rock below the middle, then sets rocks or mountains on it, then homes and trees, and last a
 * strip of turf that hides where they all meet. The shapes take their variation from one shared
 * `Die`, so adding, removing or moving a roll changes what is painted after it. Lengths are scaled
 * by the island's width, with y going down on the canvas.
 */
#include "picture/Drifter.hpp"

namespace painter {

namespace {

// Paints a mountain with a bright and a dark face, and snow on its top.
void Peak(Canvas& canvas, Die& die, Point top, float width, float base, Colour lit, Colour dark,
          Colour snow) {
    const float height = base - top.y, left = top.x - width * die.Roll(0.45f, 0.6f),
                right = top.x + width * die.Roll(0.45f, 0.6f);
    // Gives the place at the part `t` of the way from the top down to `to` on the base, moved
    // sideways by `bend` widths.
    const auto side = [&](float to, float t, float bend) {
        return Point{std::lerp(top.x, to, t) + bend * width, top.y + height * t};
    };
    const float a = die.Roll(-0.03f, 0.05f), b = die.Roll(-0.05f, 0.03f), ridge = die.Roll(-0.05f, 0.12f);
    // The line where both faces meet. It never runs beyond the dark face.
    const auto edge = [&](float t, float bend) {
        // Follows the bends of the dark face's right side, from `b` at 0.3 to `-b` at 0.62, so at
        // 0.46 the shift is 0.
        const float border = t < 0.3f ? b * t / 0.3f : std::lerp(b, -b, std::min((t - 0.3f) / 0.32f, 1.f));
        return Point{std::min(side(top.x, t, ridge + bend).x, side(right, t, border).x), top.y + height * t};
    };
    // The dark face reaches far under the bright one, which is painted over it, so no gap can open
    // along the ridge.
    canvas.Fill(
        Shape({top, side(right, 0.3f, b), side(right, 0.62f, -b), {right, base}, side(left, 1, 0.15f)}),
        dark);
    canvas.Fill(Shape({top,
                       edge(0.18f, 0.05f),
                       edge(0.34f, -0.06f),
                       edge(0.55f, 0.09f),
                       edge(0.78f, -0.02f),
                       edge(1, 0.12f),
                       {left, base},
                       side(left, 0.66f, -a),
                       side(left, 0.3f, a)}),
                lit);
    // The snow ends in three tongues, each left of the one before.
    const Point notch = side(right, 0.16f, -0.05f);
    Point tongue = side(top.x, 0.27f, ridge + 0.06f), next = side(top.x, 0.16f, ridge - 0.02f);
    // The rolled ridge could put a tongue right of its neighbour and make the outline cross
    // itself; the limits keep the order.
    tongue.x = std::min(tongue.x, notch.x - 0.01f * width);
    next.x = std::min(next.x, tongue.x - 0.03f * width);
    canvas.Fill(Shape({top, side(right, 0.2f, b * 0.6f), notch, tongue, next, side(left, 0.29f, a + 0.09f),
                       side(left, 0.2f, a * 0.6f)}),
                snow);
}

// The height of a rock's outline at some place, and whether it is too steep for grass.
struct Upside {
    float height = 0;
    bool isSteep = false;
};
Upside UpsideAt(const std::vector<Point>& outline, float x) {
    Upside highest;
    for (std::size_t i = 1; i < outline.size(); ++i) {
        const Point a = outline[i - 1], b = outline[i];
        if (x < a.x || x > b.x || a.x == b.x) continue;
        const float height = std::lerp(a.y, b.y, (x - a.x) / (b.x - a.x));
        if (height > highest.height) highest = {height, std::abs(b.y - a.y) > 1.4f * (b.x - a.x)};
    }
    return highest;
}

// Paints a rock like a mountain: a bright and a dark face, which meet in a jagged fold, and grass or snow on
// top.
void PaintRock(Canvas& canvas, Die& die, Point foot, float size, const Rock& rock, Colour lit, Colour dark,
               Colour cover) {
    // The outline must not be empty. Its points are in units of `size` from the foot, with y going
    // up.
    const auto [left, right] = std::ranges::minmax(rock.outline, {}, &Point::x);
    const float wide = right.x - left.x, top = std::ranges::max(rock.outline, {}, &Point::y).y;
    // If the top is flat, the fold begins on its right part.
    float topLeft = right.x, topRight = left.x;
    // Finds the ends of all points within 4% of the top. If they lie at -0.2 and 0.3, the fold
    // begins at -0.2 + 0.5 * 0.72 = 0.16; a single peak gives its own place.
    for (const Point& p : rock.outline)
        if (p.y > 0.96f * top) topLeft = std::min(topLeft, p.x), topRight = std::max(topRight, p.x);
    const float begin = std::lerp(topLeft, topRight, 0.72f), slant = die.Roll(0, 0.1f);
    // Each point is a shift to the side and a depth, from 0 at the top to 1 at the foot. The last
    // one, at 2, lets the search end for places below the foot too.
    constexpr Point FOLD[]{{0, 0},          {0.05f, 0.18f}, {-0.06f, 0.34f}, {0.09f, 0.55f},
                           {-0.02f, 0.78f}, {0.12f, 1},     {0.12f, 2}};
    const auto foldAt = [&](float y) {
        const float down = 1 - y / top;
        int i = 0;
        while (down > FOLD[i + 1].y) ++i;
        const float part = (down - FOLD[i].y) / (FOLD[i + 1].y - FOLD[i].y);
        return begin + wide * (std::lerp(FOLD[i].x, FOLD[i + 1].x, part) * 0.8f + slant * down);
    };
    // The smallest tooth keeps `hem` from dividing by zero when the cover has no thickness.
    const float phase = die.Roll(), tooth = std::max(rock.cover * 0.9f, 0.02f);
    const auto hem = [&](float x) {  // the lower edge of the grass or snow is torn
        // Two zigzags of different lengths are added, so the teeth don't repeat evenly. The sum
        // runs from 0 to 1.
        const float at = x / tooth + phase, other = x / tooth * 0.37f + phase;
        return std::abs(at - std::floor(at) - 0.5f) + std::abs(other - std::floor(other) - 0.5f);
    };
    const Colour darkCover = Mix(cover, dark, 0.35f);
    // The size of a canvas pixel in units of the rock. `beyond` uses it to turn a distance into a
    // soft step one pixel wide: 0.5 right on the border, and 1 from half a pixel past it.
    const float pixel = 1 / (static_cast<float>(canvas.height) * size);
    const auto beyond = [&](float distance) { return std::clamp(distance / pixel + 0.5f, 0.f, 1.f); };
    std::vector<Point> outline;
    for (const Point& p : rock.outline) outline.push_back({foot.x + p.x * size, foot.y - p.y * size});
    // The outline is filled only once, and the colour of each pixel is chosen from its place.
    // Painting the faces separately would let their soft edges mix with what is behind.
    canvas.Fill(Shape(outline), [&](float canvasX, float canvasY) {
        const float x = (canvasX - foot.x) / size, y = (foot.y - canvasY) / size;
        const float shade = beyond(x - foldAt(y));
        Colour colour = Blend(lit, dark, shade);
        // Grass follows the outline above each place and leaves steep pieces bare. Snow is
        // measured from the top of the whole rock instead, so it ends at about the same height
        // everywhere.
        const Upside up = rock.isGreen ? UpsideAt(rock.outline, x) : Upside{top};
        if (!up.isSteep)
            colour = Blend(colour, Blend(cover, darkCover, shade),
                           beyond(rock.cover * (0.55f + 0.9f * hem(x)) - (up.height - y)));
        return Tint{colour};
    });
}

// Paints a home or a tree as it is seen from afar: a dark shape with a light in its window.
void PaintHome(Canvas& canvas, Home kind, Point foot, float s, Colour walls, Colour lamp) {
    // Takes places relative to the foot, with y going up, in units of `s`.
    const auto at = [&](float x, float y) { return Point{foot.x + x * s, foot.y - y * s}; };
    const auto window = [&](float x, float y, float w = 0.13f, float h = 0.16f) {
        canvas.Fill(Shape({at(x, y), at(x + w, y), at(x + w, y + h), at(x, y + h)}), lamp);
    };
    if (kind == Home::NONE) return;
    if (kind == Home::SPRUCE) {
        // Each of the three tiers is narrower and higher than the one below, and overlaps it: the
        // first ends at 0.6 and the second begins at 0.37.
        for (int i = 0; i < 3; ++i)
            canvas.Fill(Shape({at(-0.3f + 0.07f * i, 0.12f + 0.25f * i), at(0, 0.6f + 0.22f * i),
                               at(0.3f - 0.07f * i, 0.12f + 0.25f * i)}),
                        walls);
        canvas.Fill(Shape({at(-0.05f, 0), at(0.05f, 0), at(0.05f, 0.2f), at(-0.05f, 0.2f)}), walls);
    } else if (kind == Home::HOUSE) {  // a house with a chimney
        canvas.Fill(Shape({at(-0.36f, 0), at(0.36f, 0), at(0.36f, 0.4f), at(0.48f, 0.36f), at(0.24f, 0.64f),
                           at(0.24f, 0.82f), at(0.12f, 0.82f), at(0.12f, 0.74f), at(0, 0.8f),
                           at(-0.48f, 0.36f), at(-0.36f, 0.4f)}),
                    walls);
        window(-0.2f, 0.16f), window(0.08f, 0.16f);
    } else if (kind == Home::CHAPEL) {
        canvas.Fill(Shape({at(-0.42f, 0), at(0.3f, 0), at(0.3f, 0.36f), at(-0.06f, 0.56f), at(-0.06f, 0.78f),
                           at(-0.24f, 1.1f), at(-0.42f, 0.78f)}),
                    walls);
        window(-0.3f, 0.5f, 0.12f, 0.2f), window(0.02f, 0.12f, 0.12f, 0.2f);
    } else {
        canvas.Fill(Shape({at(-0.2f, 0), at(0.2f, 0), at(0.12f, 0.6f), at(0, 0.74f), at(-0.12f, 0.6f)}),
                    walls);
        // Four blades, a quarter turn apart, start from a hub at height 0.6. (c, d) points along a
        // blade and (-d, c) across it, which gives each a width of 0.12. The start at 0.5 radians
        // sets them askew.
        for (int i = 0; i < 4; ++i) {
            const float a = 0.5f + i * TURN / 4, c = std::cos(a), d = std::sin(a);
            canvas.Fill(Shape({at(0, 0.6f), at(0.44f * c, 0.6f + 0.44f * d),
                               at(0.44f * c - 0.12f * d, 0.6f + 0.44f * d + 0.12f * c),
                               at(0.1f * c - 0.12f * d, 0.6f + 0.1f * d + 0.12f * c)}),
                        walls);
        }
        window(-0.06f, 0.14f, 0.12f, 0.14f);
    }
}

}  // namespace

// `near` goes from 0, where things take the colour of the haze, to 1, where they have the full
// colour of the land. `land` may be null, and the island then gets its colours from the air, and
// mountains and homes by chance.
void PaintDrifter(Canvas& canvas, Die& die, Point middle, float width, const Air& air, float near,
                  const Land* land) {
    const Colour dark = Mix(air.haze, air.land, near), lit = Mix(dark, air.sun, 0.42f - 0.2f * near),
                 snow = Mix(lit, air.sun, 0.7f), root = land ? land->rock : Mix(dark, air.land, 0.4f);
    const float x = middle.x, y = middle.y;
    const auto fade = [&](Colour from, float part) {
        return Down(y, {from}, y + width * 0.5f, {Mix(root, air.haze, part)});
    };
    // Blunt blocks of rock hang from the peak. The largest ones are in the middle, and each has a bright and
    // a dark face.
    for (const int i : {0, 5, 1, 4, 3, 2}) {
        const float centre = x + width * ((i + 0.5f) / 6 - 0.5f) * 0.9f, half = width * die.Roll(0.1f, 0.14f);
        // The depth shrinks towards the sides. With a roll of 1, the blocks next to the middle
        // hang about 0.43 widths deep and the outermost ones about 0.21.
        const float deep =
            width * (0.05f + 0.4f * std::pow(1 - std::pow(std::abs(centre - x) / width * 2, 1.5f), 0.9f) *
                                 die.Roll(0.75f, 1.1f));
        // The foot is drawn a quarter of the way to the middle, so the island tapers downwards.
        const float foot = std::lerp(centre, x, 0.25f), low = y + deep,
                    fold = centre + half * die.Roll(-0.3f, 0.3f);
        canvas.Fill(Shape({{centre - half, y},
                           {centre + half, y},
                           {centre + half * 0.75f, y + deep * 0.55f},
                           {foot + half * 0.32f, low - deep * 0.06f},
                           {foot - half * 0.1f, low},
                           {centre - half * 0.8f, y + deep * 0.6f}}),
                    fade(root, 0.6f));
        canvas.Fill(Shape({{centre - half, y},
                           {fold, y},
                           {fold - half * 0.1f, y + deep * 0.5f},
                           {foot - half * 0.1f, low},
                           {centre - half * 0.8f, y + deep * 0.6f}}),
                    fade(Mix(root, lit, 0.5f), 0.72f));
    }
    const Colour turf = land ? Shade(land->turf, 0.08f) : Mix(lit, air.low, 0.45f);
    // A land without rocks of its own gets mountains by chance too.
    if (land && !land->rocks.empty()) {
        for (const Rock& rock : land->rocks)
            PaintRock(canvas, die, middle, width, rock, lit, dark, rock.isGreen ? turf : snow);
    } else {
        // The middle mountain comes last, and so stands in front of the other two; it is also made
        // taller.
        for (const float at : {-0.22f, 0.25f, 0.02f}) {
            const float tall = width * die.Roll(0.34f, 0.5f) * (at == 0.02f ? 1.3f : 0.8f);
            Peak(canvas, die, {x + at * width, y - tall}, width * 0.46f, y, lit, dark, snow);
        }
    }
    const Colour roofs = Mix(dark, air.land, 0.75f), trees = land ? Shade(land->turf, -0.2f) : roofs,
                 lamps = Mix(LAMP, air.haze, 0.5f - 0.5f * near);
    const auto build = [&](Home kind, float at) {
        PaintHome(canvas, kind, {x + at * width, y + 0.004f}, width * die.Roll(0.11f, 0.16f),
                  kind == Home::SPRUCE ? trees : roofs, lamps);
    };
    // Homes are spread evenly over 92% of the width: two of them stand at -0.23 and 0.23. Without
    // a land, the five fixed places get a kind by chance, where the value 0 comes up twice as
    // often as the others, since 4 % 4 is 0 too.
    if (land)
        for (std::size_t i = 0; i < land->homes.size(); ++i)
            build(land->homes[i], 0.92f * ((i + 0.5f) / land->homes.size() - 0.5f));
    else
        for (const float at : {-0.42f, -0.29f, 0.4f, 0.27f, -0.12f})
            build(static_cast<Home>(static_cast<int>(die.Roll() * 5) % 4), at);
    std::vector<Point> edge;  // the turf, which has an uneven edge
    // The upper edge runs to the right in a low arch, and the lower one runs back, alternating
    // between deep and shallow points like a fringe. Both reach slightly beyond the island's
    // width.
    for (int i = 0; i <= 14; ++i)
        edge.push_back({x + width * (i / 14.f - 0.5f) * 1.02f, y - width * 0.012f * std::sin(i * TURN / 28)});
    for (int i = 14; i >= 0; --i)
        edge.push_back({x + width * (i / 14.f - 0.5f) * 1.02f,
                        y + width * (i % 2 ? die.Roll(0.03f, 0.05f) : die.Roll(0.012f, 0.024f))});
    canvas.Fill(Shape(edge), Down(y - width * 0.01f, {turf}, y + width * 0.05f,
                                  {land ? Shade(land->turf, -0.1f) : Mix(lit, dark, 0.4f)}));
}

}  // namespace painter
