#include "Landscape.hpp"

#include "picture/Drifter.hpp"
#include "picture/Sky.hpp"

namespace painter {

void PaintSky(Canvas& canvas, const Air& air, Point sun, float calm) {
    canvas.Cover(Down(0, {air.high}, 0.55f, {Mix(air.high, air.low, 0.6f)}));
    canvas.Fill(Shape().Box(0, 0.55f, canvas.Wide(), 0.45f),
                Down(0.55f, {Mix(air.high, air.low, 0.6f)}, 0.9f, {air.low}));
    PaintSun(canvas, air, sun, 0.07f, 1 - calm);
}

void PaintLandscape(Canvas& canvas, const Air& clear, std::uint64_t seed, float calm) {
    Die die(seed);
    const float wide = canvas.Wide();
    Air air = clear;
    air.land = Mix(air.land, air.haze, calm);
    air.sun = Mix(air.sun, air.haze, calm);
    PaintSky(canvas, air, {wide * 0.78f, 0.17f}, calm);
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
    std::vector<Point> ledge{{-0.02f, 1.1f}};
    for (float x = -0.02f; x < wide + 0.1f; x += die.Roll(0.06f, 0.14f)) {
        const float side = 2 * x / wide - 1;  // it falls off to both sides
        ledge.push_back({x, top + die.Roll(-0.008f, 0.01f) + 0.1f * side * side});
    }
    ledge.push_back({wide + 0.1f, 1.1f});
    const Colour grass = Mix(air.land, Mix(air.low, air.haze, 0.5f), 0.45f);
    canvas.Fill(Shape(ledge), Mix(grass, air.sun, 0.6f));
    for (Point& p : ledge) p.y += 0.012f;
    canvas.Fill(Shape(ledge), Down(top, {grass}, 1, {Mix(air.land, grass, 0.2f)}));
    for (int i = 0; i < 46; ++i) {  // tufts of grass
        const float x = die.Roll(0, wide), y = die.Roll(top + 0.1f, 1.02f),
                    tall = die.Roll(0.012f, 0.03f) * (0.6f + y);
        for (const float lean : {-0.7f, 0.f, 0.7f})
            canvas.Fill(Shape({{x - 0.004f, y}, {x + lean * tall, y - tall}, {x + 0.004f, y}}),
                        Mix(grass, air.sun, die.Roll(0.1f, 0.3f)));
    }
}

void PaintMap(Canvas& canvas) {
    const Air& noon = AirOf("NOON");
    PaintSky(canvas, noon, {0.9f, 0.12f}, 0.2f);
    Die die(77);
    const Colour white = Mix(noon.low, noon.sun, 0.7f);
    struct Place {
        Point at;
        float width, near;
        const char* air;
        Soil soil;
    };
    const Place places[]{{{0.36f, 0.28f}, 0.34f, 0.4f, "WATER", {Hex(0xEAF6FF), Hex(0x7F9CC8)}},
                         {{1.42f, 0.27f}, 0.42f, 0.55f, "DARK", {Hex(0xA98BE0), Hex(0x5A4A86)}},
                         {{0.89f, 0.44f}, 0.5f, 0.6f, "WATER", {Hex(0x86C95A), Hex(0xA8794E)}},
                         {{0.3f, 0.68f}, 0.5f, 0.75f, "WIND", {Hex(0xA6CF4E), Hex(0xB58A58)}},
                         {{1.46f, 0.7f}, 0.52f, 0.75f, "FIRE", {Hex(0xF0A040), Hex(0x8A4A44)}}};
    PaintClouds(canvas, die, 0.3f, 0.13f, white, noon.haze, 0.5f);
    for (int i = 0; i < 5; ++i) {
        if (i == 2) PaintClouds(canvas, die, 0.5f, 0.16f, white, noon.haze, 0.6f);
        if (i == 3) PaintClouds(canvas, die, 0.7f, 0.2f, white, noon.haze, 0.7f);
        Air air = AirOf(places[i].air);
        air.sun = noon.sun;
        air.land = Mix(air.land, air.haze, 0.25f);
        PaintDrifter(canvas, die, places[i].at, places[i].width, air, places[i].near, &places[i].soil);
    }
    PaintClouds(canvas, die, 0.88f, 0.22f, white, Mix(noon.haze, noon.land, 0.1f), 0.95f);
}

}  // namespace painter
