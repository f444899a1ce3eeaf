/*
 * Builds the things of the sky from plain filled shapes, placed in fractions of the picture with y
 * growing downwards. Later shapes cover earlier ones, so halos come before the sun's disc and
 * bright cloud edges before the shade. Only motes and clouds roll dice; they draw on the caller's
 * Die, so the number of their rolls shifts what the caller paints next.
 */
#include "picture/Sky.hpp"

namespace painter {

// All parts are multiples of s, half the balloon's width: the hull reaches 1.1 s above the centre,
// and the basket ends 1.96 s below it.
void PaintBalloon(Canvas& canvas, Point at, float s, Colour colour, Colour light) {
    canvas.Fill(Shape().Round(at, s, s * 1.1f), colour);
    canvas.Fill(Shape().Round({at.x - s * 0.1f, at.y}, s * 0.42f, s * 1.1f), light);
    canvas.Fill(Shape({{at.x - s * 0.62f, at.y + s * 0.85f},
                       {at.x + s * 0.62f, at.y + s * 0.85f},
                       {at.x + s * 0.2f, at.y + s * 1.5f},
                       {at.x - s * 0.2f, at.y + s * 1.5f}}),
                colour);
    canvas.Fill(Shape().Box(at.x - s * 0.22f, at.y + s * 1.62f, s * 0.44f, s * 0.34f), colour);
}

void PaintCable(Canvas& canvas, Point a, Point b, float sag, float width, Colour colour) {
    std::vector<Point> line;
    // The line hangs below the straight one by sag * 4t(1 - t): nothing at both ends, 0.75 sag at
    // a quarter and the whole sag in the middle.
    const auto at = [&](float t, float off) {
        return Point{std::lerp(a.x, b.x, t), std::lerp(a.y, b.y, t) + sag * 4 * t * (1 - t) + off};
    };
    // The upper edge goes there and the lower edge comes back, so that the points enclose a band.
    for (int i = 0; i <= 16; ++i) line.push_back(at(i / 16.f, -width / 2));
    for (int i = 16; i >= 0; --i) line.push_back(at(i / 16.f, width / 2));
    canvas.Fill(Shape(line), colour);
}

void PaintSun(Canvas& canvas, const Air& air, Point at, float size, float strength) {
    canvas.Cover(Glow(at, 0.8f, air.sun, 0.7f * strength));
    for (const auto& [scale, alpha] : {std::pair{1.9f, 0.16f}, {1.4f, 0.26f}, {1.f, 0.95f}})
        canvas.Fill(Shape().Round(at, size * scale), Blend(air.sun, WHITE, 0.4f), alpha * strength);
}

void PaintMotes(Canvas& canvas, Die& die, const Air& air, int count) {
    const Colour bright = Blend(air.sun, WHITE, 0.4f);
    for (int i = 0; i < count; ++i) {  // leaves or snow, only near the edges: they must not cover a face
        // The square of the roll makes large motes rare: a roll of 0.5 gives s = 0.004 + 0.011 *
        // 0.25 = 0.00675. Leaves roll again for their colour, and the others don't.
        const float angle = die.Roll(0, TURN), far = die.Roll(0.4f, 0.64f), turn = die.Roll(-0.9f, 0.9f),
                    s = 0.004f + 0.011f * std::pow(die.Roll(), 2.f);
        const Point at{0.5f + far * std::cos(angle), 0.47f + far * std::sin(angle)};
        const auto spot = [&](float x, float y) {
            return Point{at.x + s * (x * std::cos(turn) - y * std::sin(turn)),
                         at.y + s * (x * std::sin(turn) + y * std::cos(turn))};
        };
        if (air.mote == Mote::LEAF) {
            canvas.Fill(Shape({spot(-2.2f, 0), spot(-1, -1.1f), spot(0.6f, -1.1f), spot(2.2f, 0),
                               spot(0.6f, 0.8f), spot(-1, 0.8f)}),
                        die.Chance(0.4f) ? air.spark : Mix(air.land, air.sun, die.Roll(0.3f, 0.8f)));
            continue;
        }
        const Colour glow = air.mote == Mote::EMBER     ? Hex(0xFFB03A)
                            : air.mote == Mote::FIREFLY ? air.spark
                                                        : air.sun;
        // Leaves are done by now, and of the rest only snow has no glow.
        if (air.mote != Mote::SNOW) canvas.Fill(Shape().Round(at, s * 4), Glow(at, s * 4, glow, 0.5f));
        if (air.mote == Mote::SPARK)
            canvas.Fill(Shape({spot(0, -2.6f), spot(0.5f, -0.5f), spot(2.6f, 0), spot(0.5f, 0.5f),
                               spot(0, 2.6f), spot(-0.5f, 0.5f), spot(-2.6f, 0), spot(-0.5f, -0.5f)}),
                        bright);
        else if (air.mote == Mote::EMBER)
            canvas.Fill(Shape({spot(0, -2), spot(0.7f, 0), spot(0, 1.6f), spot(-0.7f, 0)}), Hex(0xFFE9A0));
        else
            canvas.Fill(Shape().Round(at, s), bright);
    }
}

// Each cloud is painted as a bright edge, and before it the same shape in shade.
void PaintClouds(Canvas& canvas, Die& die, float y, float size, Colour top, Colour body, float alpha) {
    const float wide = canvas.Wide();
    // The heaps are rolled once and used for all three sheets, so that their edges follow each
    // other. They begin at the left border or before it and reach beyond the right one.
    std::vector<std::pair<Point, float>> heaps;
    for (float x = die.Roll(-size, 0); x < wide + size; x += size * die.Roll(0.45f, 0.8f)) {
        const float r = size * die.Roll(0.4f, 0.85f);
        heaps.push_back({{x, y + r * 0.5f}, r});
    }
    for (int sheet = 0; sheet < 3; ++sheet) {
        // At a size of 0.1 the sheets lie 0, 0.012 and 0.055 lower; the strip of the first that
        // stays uncovered is the bright edge. The lower ones also slip to the left.
        const float sink = size * (sheet == 0   ? 0
                                   : sheet == 1 ? 0.12f
                                                : 0.55f),
                    slip = sheet == 2 ? 0.9f : 0.4f;
        Shape shape;
        for (const auto& [at, r] : heaps)
            shape.Round({at.x - sink * slip, at.y + sink}, r * (sheet == 2 ? 0.9f : 1));
        for (std::size_t i = 1; i < heaps.size(); ++i) {  // closes the gap between two small heaps of cloud
            const Point a = heaps[i - 1].first, b = heaps[i].first;
            shape.Add({{a.x - sink * slip, a.y + sink},
                       {b.x - sink * slip, b.y + sink},
                       {b.x - sink * slip, y + size + sink},
                       {a.x - sink * slip, y + size + sink}});
        }
        // Carries the cloud on downwards, so that it shows no underside.
        shape.Box(0, y + size * 0.5f + sink, wide, 1);
        if (sheet == 0)
            canvas.Fill(shape, top, alpha);
        else if (sheet == 1)
            canvas.Fill(shape, Down(y - size * 0.3f, {Mix(top, body, 0.35f), alpha}, y + size * 1.2f,
                                    {Mix(top, body, 0.8f), alpha}));
        else
            canvas.Fill(shape, Down(y + size * 0.2f, {Mix(top, body, 0.75f), alpha * 0.8f}, y + size * 1.6f,
                                    {body, alpha}));
    }
}

}  // namespace painter
