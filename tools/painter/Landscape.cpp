/*
 * Paints skies and grounds from the back to the front, so the order of the calls decides what
 * hides what. PaintLandscape weakens its colours by `calm`, lets PaintSky lay the base, and sets
 * small lights, drifters and banks of clouds over it. PaintLedge is called on its own, over
 * whatever is there. One Die runs through each picture, so a roll that is added or moved changes
 * all that follows it.
 */
#include "Landscape.hpp"

#include "picture/Drifter.hpp"
#include "picture/Sky.hpp"

namespace painter {

void PaintSky(Canvas& canvas, const Air& air, Point sun, float calm) {
    canvas.Cover(Down(0, {air.high}, 0.55f, {Mix(air.high, air.low, 0.6f)}));
    // Begins with the mix that the upper blend ends with at 0.55, so that no seam shows.
    canvas.Fill(Shape().Box(0, 0.55f, canvas.Wide(), 0.45f),
                Down(0.55f, {Mix(air.high, air.low, 0.6f)}, 0.9f, {air.low}));
    PaintSun(canvas, air, sun, 0.07f, 1 - calm);
}

void PaintLandscape(Canvas& canvas, const Air& clear, std::uint64_t seed, float calm) {
    Die die(seed);
    const float wide = canvas.Wide();
    Air air = clear;
    // At a `calm` of 1, land and sun are the haze itself.
    air.land = Mix(air.land, air.haze, calm);
    air.sun = Mix(air.sun, air.haze, calm);
    PaintSky(canvas, air, {wide * 0.78f, 0.17f}, calm);
    // The power crowds the lights near the top: a roll of 0.5 gives a height of 0.165 instead of
    // 0.25.
    for (int i = 0; i < 70; ++i)
        canvas.Fill(
            Shape().Round({die.Roll(0, wide), std::pow(die.Roll(), 1.6f) * 0.5f}, die.Roll(0.001f, 0.0026f)),
            air.sun, 0.7f);
    const Colour white = Mix(air.low, air.sun, 0.6f);
    PaintDrifter(canvas, die, {wide * 0.5f, 0.36f}, 0.28f, air, 0.15f);
    PaintDrifter(canvas, die, {wide * 0.9f, 0.5f}, 0.36f, air, 0.35f);
    PaintClouds(canvas, die, 0.62f, 0.12f, white, air.haze, 0.6f);
    PaintDrifter(canvas, die, {wide * 0.11f, 0.46f}, 0.42f, air, 0.62f);
    PaintClouds(canvas, die, 0.74f, 0.17f, white, Mix(air.haze, air.land, 0.12f), 0.85f);
    PaintClouds(canvas, die, 0.88f, 0.24f, Mix(white, air.haze, 0.4f), Mix(air.haze, air.land, 0.35f), 0.95f);
}

void PaintLedge(Canvas& canvas, const Air& air, std::uint64_t seed, float top) {
    Die die(seed + 7);
    const float wide = canvas.Wide();
    // The outline starts and ends at 1.1, below the canvas, so its lower edge is never seen.
    std::vector<Point> ledge{{-0.02f, 1.1f}};
    for (float x = -0.02f; x < wide + 0.1f; x += die.Roll(0.06f, 0.14f)) {
        // Runs from -1 at the left border to 1 at the right one; there the ground lies 0.1 lower
        // than in the middle.
        const float side = 2 * x / wide - 1;  // the ledge falls off to both sides
        ledge.push_back({x, top + die.Roll(-0.008f, 0.01f) + 0.1f * side * side});
    }
    ledge.push_back({wide + 0.1f, 1.1f});
    const Colour grass = Mix(air.land, Mix(air.low, air.haze, 0.5f), 0.45f);
    canvas.Fill(Shape(ledge), Mix(grass, air.sun, 0.6f));
    // The bright shape stays where it is, and the ground covers it 0.012 lower, which leaves a lit
    // rim along the top.
    for (Point& p : ledge) p.y += 0.012f;
    canvas.Fill(Shape(ledge), Down(top, {grass}, 1, {Mix(air.land, grass, 0.2f)}));
    for (int i = 0; i < 46; ++i) {  // tufts of grass
        // Tufts begin 0.1 below `top`, about where the ground lies at the borders. Lower ones are
        // taller, as if nearer.
        const float x = die.Roll(0, wide), y = die.Roll(top + 0.1f, 1.02f),
                    tall = die.Roll(0.012f, 0.03f) * (0.6f + y);
        for (const float lean : {-0.7f, 0.f, 0.7f})
            canvas.Fill(Shape({{x - 0.004f, y}, {x + lean * tall, y - tall}, {x + 0.004f, y}}),
                        Mix(grass, air.sun, die.Roll(0.1f, 0.3f)));
    }
}

}  // namespace painter
