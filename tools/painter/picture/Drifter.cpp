#include "picture/Drifter.hpp"

namespace painter {

namespace {

// A mountain of two faces, one in the light, with snow on its top.
void Peak(Canvas& canvas, Die& die, Point top, float width, float base, Colour lit, Colour dark,
          Colour snow) {
    const float height = base - top.y, left = top.x - width * die.Roll(0.45f, 0.6f),
                right = top.x + width * die.Roll(0.45f, 0.6f);
    const auto side = [&](float to, float t, float bend) {
        return Point{std::lerp(top.x, to, t) + bend * width, top.y + height * t};
    };
    const float a = die.Roll(-0.03f, 0.05f), b = die.Roll(-0.05f, 0.03f), ridge = die.Roll(-0.05f, 0.12f);
    // Where both faces meet: never beyond the dark one.
    const auto edge = [&](float t, float bend) {
        const float border = t < 0.3f ? b * t / 0.3f : std::lerp(b, -b, std::min((t - 0.3f) / 0.32f, 1.f));
        return Point{std::min(side(top.x, t, ridge + bend).x, side(right, t, border).x), top.y + height * t};
    };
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
    // Three tongues of snow, each left of the one before.
    const Point notch = side(right, 0.16f, -0.05f);
    Point tongue = side(top.x, 0.27f, ridge + 0.06f), next = side(top.x, 0.16f, ridge - 0.02f);
    tongue.x = std::min(tongue.x, notch.x - 0.01f * width);
    next.x = std::min(next.x, tongue.x - 0.03f * width);
    canvas.Fill(Shape({top, side(right, 0.2f, b * 0.6f), notch, tongue, next, side(left, 0.29f, a + 0.09f),
                       side(left, 0.2f, a * 0.6f)}),
                snow);
}

// Homes and trees, seen from afar: a dark shape, and a light left on.
void Home(Canvas& canvas, int kind, Point foot, float s, Colour walls, Colour lamp) {
    const auto at = [&](float x, float y) { return Point{foot.x + x * s, foot.y - y * s}; };
    const auto window = [&](float x, float y, float w = 0.13f, float h = 0.16f) {
        canvas.Fill(Shape({at(x, y), at(x + w, y), at(x + w, y + h), at(x, y + h)}), lamp);
    };
    if (kind == 0) {  // a spruce
        for (int i = 0; i < 3; ++i)
            canvas.Fill(Shape({at(-0.3f + 0.07f * i, 0.12f + 0.25f * i), at(0, 0.6f + 0.22f * i),
                               at(0.3f - 0.07f * i, 0.12f + 0.25f * i)}),
                        walls);
        canvas.Fill(Shape({at(-0.05f, 0), at(0.05f, 0), at(0.05f, 0.2f), at(-0.05f, 0.2f)}), walls);
    } else if (kind == 1) {  // a house with a chimney
        canvas.Fill(Shape({at(-0.36f, 0), at(0.36f, 0), at(0.36f, 0.4f), at(0.48f, 0.36f), at(0.24f, 0.64f),
                           at(0.24f, 0.82f), at(0.12f, 0.82f), at(0.12f, 0.74f), at(0, 0.8f),
                           at(-0.48f, 0.36f), at(-0.36f, 0.4f)}),
                    walls);
        window(-0.2f, 0.16f), window(0.08f, 0.16f);
    } else if (kind == 2) {  // a chapel
        canvas.Fill(Shape({at(-0.42f, 0), at(0.3f, 0), at(0.3f, 0.36f), at(-0.06f, 0.56f), at(-0.06f, 0.78f),
                           at(-0.24f, 1.1f), at(-0.42f, 0.78f)}),
                    walls);
        window(-0.3f, 0.5f, 0.12f, 0.2f), window(0.02f, 0.12f, 0.12f, 0.2f);
    } else {  // a mill
        canvas.Fill(Shape({at(-0.2f, 0), at(0.2f, 0), at(0.12f, 0.6f), at(0, 0.74f), at(-0.12f, 0.6f)}),
                    walls);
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

void PaintDrifter(Canvas& canvas, Die& die, Point middle, float width, const Air& air, float near,
                  const Soil* soil) {
    const Colour dark = Mix(air.haze, air.land, near), lit = Mix(dark, air.sun, 0.42f - 0.2f * near),
                 snow = Mix(lit, air.sun, 0.7f), root = soil ? soil->rock : Mix(dark, air.land, 0.4f);
    const float x = middle.x, y = middle.y;
    const auto fade = [&](Colour from, float part) {
        return Down(y, {from}, y + width * 0.5f, {Mix(root, air.haze, part)});
    };
    // Blunt blocks of rock hang from it, largest in the middle, each with a bright and a dark face.
    for (const int i : {0, 5, 1, 4, 3, 2}) {
        const float centre = x + width * ((i + 0.5f) / 6 - 0.5f) * 0.9f, half = width * die.Roll(0.1f, 0.14f);
        const float deep =
            width * (0.05f + 0.4f * std::pow(1 - std::pow(std::abs(centre - x) / width * 2, 1.5f), 0.9f) *
                                 die.Roll(0.75f, 1.1f));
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
    for (const float at : {-0.22f, 0.25f, 0.02f}) {
        const float tall = width * die.Roll(0.34f, 0.5f) * (at == 0.02f ? 1.3f : 0.8f);
        Peak(canvas, die, {x + at * width, y - tall}, width * 0.46f, y, lit, dark, snow);
    }
    const Colour roofs = Mix(dark, air.land, 0.75f), trees = soil ? Shade(soil->turf, -0.2f) : roofs,
                 lamps = Mix(LAMP, air.haze, 0.5f - 0.5f * near);
    for (const float at : {-0.42f, -0.29f, 0.4f, 0.27f, -0.12f}) {
        const int kind = static_cast<int>(die.Roll() * 5) % 4;
        Home(canvas, kind, {x + at * width, y + 0.004f}, width * die.Roll(0.11f, 0.16f), kind ? roofs : trees,
             lamps);
    }
    std::vector<Point> turf;  // with an uneven edge
    for (int i = 0; i <= 14; ++i)
        turf.push_back({x + width * (i / 14.f - 0.5f) * 1.02f, y - width * 0.012f * std::sin(i * TURN / 28)});
    for (int i = 14; i >= 0; --i)
        turf.push_back({x + width * (i / 14.f - 0.5f) * 1.02f,
                        y + width * (i % 2 ? die.Roll(0.03f, 0.05f) : die.Roll(0.012f, 0.024f))});
    canvas.Fill(Shape(turf),
                Down(y - width * 0.01f, {soil ? Shade(soil->turf, 0.08f) : Mix(lit, air.low, 0.45f)},
                     y + width * 0.05f, {soil ? Shade(soil->turf, -0.1f) : Mix(lit, dark, 0.4f)}));
}

}  // namespace painter
