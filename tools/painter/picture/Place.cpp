/*
 * Paints the surroundings of a figure in two passes, one before the figure is painted and one
 * after. PaintBehind lays a backdrop, a pale glow, the ground, motes and a shadow over each other,
 * so the order of its calls decides what hides what; charms take a shorter way with rays and
 * clouds. Random choices come from a Die made from the seed, so adding, dropping or moving a roll
 * can change what is painted after it. SunOf has a die of its own, which lets the scene and the
 * light on the figure share one sun.
 */
#include "picture/Place.hpp"

#include "picture/Drifter.hpp"
#include "picture/Sky.hpp"

namespace painter {

namespace {

void PaintPeaks(Canvas& canvas, Die& die, const Air& air, Point sun, bool isFar) {
    // This is 1 if the sun is on the left, otherwise -1, so adding it moves away from the sun. The
    // balloon and the near drifter go to that half, the far drifter to the sun's.
    const float side = sun.x < 0.5f ? 1.f : -1.f;
    const Colour white = Mix(air.low, air.sun, 0.7f);
    canvas.Cover(Down(0, {air.high}, 0.5f, {Mix(air.high, air.low, 0.6f)}));
    // Begins with the colour that the sky above has at 0.5, so no seam shows where the two meet.
    canvas.Fill(Shape().Box(0, 0.5f, 1, 0.5f), Down(0.5f, {Mix(air.high, air.low, 0.6f)}, 0.85f, {air.low}));
    PaintSun(canvas, air, sun, die.Roll(0.07f, 0.1f), 1);
    for (int i = 0; i < 3; ++i) {  // thin clouds, high up
        const float y = die.Roll(0.06f, 0.4f), x = die.Roll(-0.1f, 0.9f), w = die.Roll(0.2f, 0.45f);
        for (int k = 0; k < 3; ++k)
            canvas.Fill(Shape().Box(x + k * w * 0.22f, y + k * 0.016f, w * (1 - k * 0.2f), 0.014f),
                        Mix(air.low, air.sun, 0.6f), 0.3f);
    }
    PaintBalloon(canvas, {0.5f + side * die.Roll(0.3f, 0.4f), die.Roll(0.1f, 0.18f)}, die.Roll(0.026f, 0.04f),
                 Mix(air.haze, air.land, 0.5f), Mix(air.haze, air.spark, 0.5f));
    const Point far{0.5f - side * die.Roll(0.28f, 0.38f), die.Roll(0.44f, 0.52f)},
        near{0.5f + side * die.Roll(0.3f, 0.38f), die.Roll(0.42f, 0.52f)};
    PaintDrifter(canvas, die, far, die.Roll(0.28f, 0.38f), air, 0.18f);
    PaintCable(canvas, far, {near.x, near.y - 0.06f}, 0.05f, 0.005f, Mix(air.haze, air.land, 0.6f));
    if (!isFar) PaintDrifter(canvas, die, near, die.Roll(0.46f, 0.58f), air, 0.45f);
    PaintClouds(canvas, die, 0.67f, 0.13f, white, Mix(air.haze, air.low, 0.4f), 0.85f);
    PaintClouds(canvas, die, 0.76f, 0.18f, white, Mix(air.haze, air.land, 0.12f), 0.95f);
}

// Paints a room under a roof, with a round window on one side and shelves on the other.
void Room(Canvas& canvas, Die& die, const Air& air, Point sun, float floor) {
    const Colour wall = Mix(air.haze, air.land, 0.35f), dark = Mix(air.haze, air.land, 0.68f);
    canvas.Cover(Down(0, {dark}, floor, {wall}));
    for (float x = 0.06f; x < 1; x += 0.125f) canvas.Fill(Shape().Box(x, 0, 0.006f, floor), dark, 0.6f);
    const float side = sun.x < 0.5f ? 1.f : -1.f;
    // The window is on the sun's side, at 0.23 for a sun on the left and at 0.77 for one on the
    // right; the shelves below take the other side.
    const Point window{0.5f - side * 0.27f, 0.3f};
    canvas.Fill(Shape().Round(window, 0.215f), Mix(air.land, INK, 0.3f));
    canvas.Fill(Shape().Round(window, 0.18f),
                Down(0.1f, {Mix(air.high, air.low, 0.45f)}, 0.46f, {Mix(air.low, air.sun, 0.6f)}));
    canvas.Fill(Shape().Round({window.x - side * 0.06f, 0.24f}, 0.05f), air.sun);
    PaintDrifter(canvas, die, {window.x + side * 0.03f, 0.36f}, 0.17f, air, 0.2f);
    const Colour bar = Mix(air.land, INK, 0.3f);
    canvas.Fill(Shape().Box(window.x - 0.008f, window.y - 0.19f, 0.016f, 0.38f), bar);
    canvas.Fill(Shape().Box(window.x - 0.19f, window.y - 0.008f, 0.38f, 0.016f), bar);
    canvas.Fill(Shape({{window.x - 0.12f, window.y - 0.1f},
                       {window.x + 0.12f, window.y - 0.1f},
                       {window.x + side * 0.4f + 0.22f, 1},
                       {window.x + side * 0.4f - 0.22f, 1}}),
                Down(0.25f, {air.sun, 0.4f}, 1, {air.sun, 0}));
    for (const float y : {0.24f, 0.44f}) {
        const float left = side > 0 ? 0.64f : 0.02f;
        // The body also moves x on by w, so 0.01 is the gap between two things. They rise from y,
        // the top of the board, as y counts downwards.
        for (float x = left + 0.015f; x < left + 0.31f; x += 0.01f) {
            const float w = die.Roll(0.022f, 0.05f), h = die.Roll(0.06f, 0.12f);
            const Colour c = die.Chance(0.3f) ? Mix(air.haze, air.spark, 0.55f)
                                              : Mix(air.haze, air.sun, die.Roll(0.1f, 0.5f));
            if (w > 0.034f) {  // a jar
                canvas.Fill(Shape().Box(x, y - h * 0.8f, w, h * 0.8f), c);
                canvas.Fill(Shape().Box(x + 0.004f, y - h * 0.95f, w - 0.008f, h * 0.16f), dark);
            } else
                canvas.Fill(Shape().Box(x, y - h, w, h), c);
            canvas.Fill(Shape().Box(x + w * 0.65f, y - h * 0.8f, w * 0.35f, h * 0.8f), dark, 0.35f);
            x += w;
        }
        canvas.Fill(Shape().Box(left, y, 0.34f, 0.018f), bar);
    }
    const Colour boards = Mix(wall, air.sun, 0.25f);
    canvas.Fill(Shape().Box(0, floor, 1, 1 - floor), Down(floor, {boards}, 1, {dark}));
    canvas.Fill(Shape().Box(0, floor - 0.012f, 1, 0.016f), bar);
    for (const float x : {-0.6f, -0.15f, 0.2f, 0.5f, 0.8f, 1.15f, 1.6f})
        canvas.Fill(Shape({{0.5f + (x - 0.5f) * 0.7f, floor},
                           {0.5f + (x - 0.5f) * 0.7f + 0.005f, floor},
                           {x + 0.009f, 1},
                           {x, 1}}),
                    dark, 0.6f);
}

// Paints a street with houses close by, and a lamp.
void Street(Canvas& canvas, Die& die, const Air& air, float floor) {
    for (const float depth : {0.3f, 0.62f})
        for (float x = -0.06f; x < 1.05f; x += die.Roll(0.17f, 0.23f)) {
            // The nearer row leaves the middle free for the figure: a house at x = 0.3 is 0.12
            // from the middle and dropped, one at x = 0.1 is 0.32 away and stays. The step to the
            // next house is rolled all the same.
            if (depth > 0.5f && std::abs(x + 0.08f - 0.5f) < 0.27f) continue;
            const float w = die.Roll(0.16f, 0.22f), tall = floor - die.Roll(0.3f, 0.46f) - depth * 0.12f,
                        roof = die.Roll(0.09f, 0.14f);
            const Colour wall = Mix(air.haze, air.land, depth), top = Mix(wall, air.land, 0.5f);
            canvas.Fill(Shape().Box(x, tall, w, floor - tall), wall);
            canvas.Fill(Shape().Box(x + w * 0.62f, tall, w * 0.38f, floor - tall), top, 0.35f);
            canvas.Fill(Shape({{x - 0.02f, tall}, {x + w / 2, tall - roof}, {x + w + 0.02f, tall}}), top);
            canvas.Fill(Shape().Box(x + w * 0.7f, tall - roof * 0.9f, 0.025f, roof * 0.7f), top);
            for (float y = tall + 0.035f; y < floor - 0.08f; y += 0.1f)
                for (const float u : {0.18f, 0.6f})
                    canvas.Fill(Shape().Box(x + w * u, y, w * 0.22f, 0.052f),
                                die.Chance(0.6f) ? Mix(air.haze, LAMP, 0.35f + 0.6f * depth) : top);
        }
}

// Paints the country below the clouds: sheets of rock around an old street, and one shaft of daylight.
void Cave(Canvas& canvas, Die& die, const Air& air, Point sun, float floor) {
    const Colour dark = Mix(air.land, Hex(0x08060F), 0.35f);
    canvas.Cover(Down(0, {Mix(air.land, air.haze, 0.4f)}, 1, {Mix(air.haze, air.low, 0.45f)}));
    canvas.Cover(Glow({sun.x, 0.3f}, 0.7f, air.low, 0.9f));
    Street(canvas, die, air, floor);
    canvas.Fill(Shape({{sun.x - 0.05f, 0}, {sun.x + 0.05f, 0}, {sun.x + 0.3f, 1}, {sun.x - 0.3f, 1}}),
                Down(0, {air.sun, 0.6f}, 0.95f, {air.sun, 0}));
    // Each sheet is darker and has a wider hole than the one before, so a rim of the farther
    // sheets stays in sight.
    for (const auto& [wide, depth] : {std::pair{0.46f, 0.25f}, {0.55f, 0.6f}, {0.64f, 0.95f}}) {
        Shape rock;
        rock.Box(-0.1f, -0.1f, 1.2f, 1.2f);
        std::vector<Point> hole;
        // Counts down so that the hole runs round against rising angles. Its direction is what
        // cuts it out of the rock, as with the reversed circles further below.
        for (int i = 47; i >= 0; --i) {
            // This is 1 at the top of the hole and 0 in its lower half. Every third point is
            // pulled inwards by up to 0.17 times this, which makes spikes of rock hang from the
            // roof.
            const float angle = i * TURN / 48, up = std::max(0.f, -std::sin(angle));
            const float r = wide * die.Roll(0.97f, 1.05f) - (i % 3 == 1 ? up * die.Roll(0.03f, 0.17f) : 0);
            hole.push_back({0.5f + r * 1.02f * std::cos(angle), 0.5f + r * 1.05f * std::sin(angle)});
        }
        canvas.Fill(rock.Add(hole), Mix(air.haze, dark, depth));
    }
}

}  // namespace

// Makes its own die, so it gives the same place however often it's called and takes no roll from
// the scene: Paint and PaintBehind depend on that. The sun of a scene keeps away from the middle,
// at 0.14 to 0.28 or 0.72 to 0.86, so the tests against 0.5 find its side.
Point SunOf(std::uint64_t seed, Ground ground) {
    Die die(seed * 7 + 3);
    if (ground == Ground::CHARM || ground == Ground::NONE) return {0.28f, 0.05f};
    return {die.Chance(0.5f) ? die.Roll(0.14f, 0.28f) : die.Roll(0.72f, 0.86f), die.Roll(0.12f, 0.22f)};
}

void PaintBehind(Canvas& canvas, const Air& air, Ground ground, std::uint64_t seed, Point feet) {
    Die die(seed);
    const Point sun = SunOf(seed, ground);
    if (ground == Ground::CHARM) {  // only rays, a ring and clouds
        const Point middle{0.5f, 0.46f};
        canvas.Cover(Fade{middle, {1.25f, 0.46f}, {air.low}, {air.high}, true});
        for (int i = 0; i < 18; ++i) {
            // The 18 rays are 20 degrees apart and by turns 8 or 12 degrees wide. Their length of
            // 1.2 reaches beyond the corners.
            const float a = i * TURN / 18 + 0.1f, half = TURN / 18 * (i % 2 ? 0.3f : 0.2f);
            canvas.Fill(Shape({middle,
                               {middle.x + 1.2f * std::cos(a - half), middle.y + 1.2f * std::sin(a - half)},
                               {middle.x + 1.2f * std::cos(a + half), middle.y + 1.2f * std::sin(a + half)}}),
                        Fade{middle, {1.2f, 0.46f}, {air.sun, 0.5f}, {air.sun, 0.08f}, true});
        }
        canvas.Cover(Glow(middle, 0.5f, air.sun, 0.75f));
        Shape ring;
        ring.Round(middle, 0.425f);
        ring.Round(middle, 0.412f);
        // The inner circle must run the other way to be a hole. This has to happen before the dots
        // are added, as it turns the last line only.
        std::ranges::reverse(ring.lines.back());
        for (int i = 0; i < 24; ++i)
            ring.Round(
                {middle.x + 0.455f * std::cos(i * TURN / 24), middle.y + 0.455f * std::sin(i * TURN / 24)},
                i % 3 ? 0.005f : 0.011f);
        canvas.Fill(ring, Blend(air.sun, WHITE, 0.4f), 0.75f);
        PaintClouds(canvas, die, 0.8f, 0.15f, Mix(air.low, air.sun, 0.55f), Mix(air.high, air.low, 0.45f),
                    0.95f);
        PaintMotes(canvas, die, air, 24);
        return;
    }
    const float side = sun.x < 0.5f ? 1.f : -1.f, floor = feet.y - 0.07f;
    if (ground == Ground::ROOM)
        Room(canvas, die, air, sun, floor);
    else if (ground == Ground::CAVE)
        Cave(canvas, die, air, sun, floor);
    else
        PaintPeaks(canvas, die, air, sun, ground == Ground::STREET);
    if (ground == Ground::STREET) Street(canvas, die, air, floor);
    // The air behind the figure is pale, so that the figure stands out.
    canvas.Cover(Glow({0.5f, 0.5f}, 0.62f, Mix(air.low, air.sun, 0.55f), 0.74f));
    if (ground == Ground::LAND || ground == Ground::STREET ||
        ground == Ground::CAVE) {  // a ledge, lit along its edge
        // The outline begins and ends below the picture. Its edge is highest in the middle, about
        // 0.05 above the feet, and falls by 0.06 towards both sides, so the figure stands on the
        // ledge and not on its rim.
        std::vector<Point> ledge{{-0.02f, 1.02f}};
        for (float x = -0.02f; x < 1.05f; x += die.Roll(0.05f, 0.12f))
            ledge.push_back(
                {x, feet.y - 0.05f + die.Roll(-0.012f, 0.014f) + 0.06f * (2 * x - 1) * (2 * x - 1)});
        ledge.push_back({1.04f, 1.02f});
        const Colour grass = Mix(air.land, Mix(air.low, air.haze, 0.5f), 0.55f);
        canvas.Fill(Shape(ledge), Mix(grass, air.sun, 0.55f));
        // Moved down by 0.014, the same shape leaves a strip of the brighter one in sight.
        for (Point& p : ledge) p.y += 0.014f;
        canvas.Fill(Shape(ledge), Down(feet.y - 0.05f, {grass}, 1, {Mix(air.land, grass, 0.25f)}));
    } else if (ground == Ground::WATER) {
        canvas.Fill(Shape().Box(0, feet.y - 0.1f, 1, 0.4f),
                    Down(feet.y - 0.1f, {Mix(air.low, air.haze, 0.4f)}, 1, {Mix(air.haze, air.land, 0.8f)}));
        for (int i = 0; i < 16; ++i) {
            // The power crowds the stripes towards the far edge of the water, as distance does: a
            // roll of 0.25 counts as 0.125.
            const float y = feet.y - 0.09f + 0.2f * std::pow(die.Roll(), 1.5f), w = die.Roll(0.06f, 0.2f);
            canvas.Fill(Shape().Box(die.Roll(-0.1f, 1), y, w, 0.006f), Mix(air.low, air.sun, 0.5f), 0.6f);
        }
    }
    PaintMotes(canvas, die, air, 26);
    // A shadow, moved by 0.05 away from the sun. A figure in the sky touches no ground and gets
    // none.
    if (ground != Ground::SKY)
        canvas.Fill(Shape().Round({feet.x - side * -0.05f, feet.y}, 0.34f, 0.045f), air.land, 0.5f);
}

void PaintNimbus(Canvas& canvas, const Air& air) {
    const Colour light = Blend(air.sun, WHITE, 0.3f);
    const auto at = [](float angle, float far) {
        return Point{0.5f + far * std::cos(angle), 0.47f + far * std::sin(angle)};
    };
    Shape ring;
    ring.Round({0.5f, 0.47f}, 0.4f).Round({0.5f, 0.47f}, 0.388f);
    std::ranges::reverse(ring.lines.back());
    for (int i = 0; i < 36; ++i) {
        const float angle = i * TURN / 36;
        ring.Add({at(angle - 0.035f, 0.412f), at(angle, i % 3 ? 0.46f : 0.56f), at(angle + 0.035f, 0.412f)});
    }
    canvas.Fill(Shape().Round({0.5f, 0.47f}, 0.388f), light, 0.2f);
    canvas.Fill(ring, light, 0.85f);
}

void PaintBefore(Canvas& canvas, const Air& air, Ground ground, std::uint64_t seed) {
    // Another seed, so that this neither repeats the rolls of PaintBehind nor depends on how many
    // it made.
    Die die(seed + 99);
    if (ground == Ground::LAND) {
        const Colour near = Mix(air.land, Hex(0x0A0714), 0.3f);
        for (const float middle : {0.f, 1.f})  // grass in both corners
            for (int i = 0; i < 11; ++i) {
                const float x = middle + die.Roll(-0.15f, 0.15f), lean = die.Roll(-0.05f, 0.05f),
                            tall = die.Roll(0.06f, 0.13f) * (1.2f - 4 * std::abs(x - middle));
                canvas.Fill(Shape({{x - 0.012f, 1.01f}, {x + lean, 1 - tall}, {x + 0.012f, 1.01f}}), near);
            }
    } else if (ground == Ground::SKY) {
        PaintClouds(canvas, die, 0.92f, 0.13f, Mix(air.low, air.sun, 0.6f), air.haze, 0.95f);
    }
    const Colour dark = Mix(air.land, Hex(0x0A0714), 0.5f);
    // Darkens the border, over the figure too. Up to 0.45 from the centre nothing changes; a lower
    // corner is 0.736 away and gets (0.736 - 0.45) * 1.5 = 0.43 of the dark colour.
    canvas.Cover([&](float x, float y) {
        return Tint{dark, std::clamp((std::hypot(x - 0.5f, y - 0.46f) - 0.45f) * 1.5f, 0.f, 0.5f)};
    });
}

}  // namespace painter
