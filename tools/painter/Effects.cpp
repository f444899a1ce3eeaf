/*
 * Paints moving effects, each as a picture of one moment. PaintEffect looks the layer's kind up in
 * two tables, turns the area from pixels into parts of the canvas' height, and hands both to a
 * painter in a Beam, through which it reads its settings and colours. Kinds of light are painted
 * on a canvas of their own, which is then added to the picture; smoke and shards are painted
 * straight onto it. Nothing is kept between two calls: painters that roll start a Die from the
 * layer's seed each time.
 */
#include "Effects.hpp"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "Plates.hpp"
#include "picture/Die.hpp"

namespace painter {

namespace {

// What the functions below paint with. Lengths are parts of the canvas' height.
struct Beam {
    // For light, this is a canvas of its own and not the picture itself.
    Canvas& canvas;
    const Layer& layer;
    Point middle;
    float reach;  // the distance from the middle to the nearest border
    // From 0 to 1, both included; PaintEffect calls no painter outside of that.
    float time;

    float Number(const char* name, float otherwise) const { return layer.Number(name, otherwise, time); }
    // An empty word leaves the choice to the painter. Any other word has to be a colour, or
    // ColourOf throws.
    Colour Paint(std::size_t index, Colour otherwise) const {
        return layer.Word(index).empty() ? otherwise : ColourOf(layer.Word(index));
    }
    // Gives the place at an angle and a distance from the middle; a `far` of 1 lies as far out as
    // the nearest border. Since y grows downwards, angles turn clockwise: with the middle at 0.5,
    // 0.5 and a reach of 0.5, a quarter of TURN and a `far` of 1 lead to 0.5, 1.
    Point At(float angle, float far) const {
        return {middle.x + far * reach * std::cos(angle), middle.y + far * reach * std::sin(angle)};
    }
};

// The colour of glows, rings, streaks, beams and edges whose layer names none. Flashes and sparks
// have a core of it, whatever colour is given.
constexpr Colour HOT = Hex(0xFFF3C8);

void AddGlow(const Beam& beam) {
    const float radius = beam.reach * beam.Number("size", 1);
    beam.canvas.Fill(Shape().Round(beam.middle, radius),
                     Glow(beam.middle, radius, beam.Paint(0, HOT), beam.Number("alpha", 1)));
}

void AddRing(const Beam& beam) {
    const float radius = beam.reach * beam.Number("size", 1),
                width = beam.reach * beam.Number("width", 0.08f);
    // The hole is a second circle within the same shape. Its points are reversed so that it runs
    // against the outer circle; both must stay in this order, as `back()` has to be the inner one.
    Shape ring;
    // A width of the whole radius or more would leave no inner circle, so a tiny one is kept.
    ring.Round(beam.middle, radius).Round(beam.middle, std::max(radius - width, 0.001f));
    std::ranges::reverse(ring.lines.back());
    beam.canvas.Fill(ring, beam.Paint(0, HOT), beam.Number("alpha", 1));
}

// Adds a jagged star that is brightest in its middle.
void AddFlash(const Beam& beam) {
    Die die(static_cast<std::uint64_t>(beam.Number("seed", 5)));
    const float size = beam.Number("size", 1), alpha = beam.Number("alpha", 1);
    std::vector<Point> star;
    // The 22 points make 11 spikes: even points reach out by a rolled length, odd ones stay at
    // 0.34 between them and roll nothing.
    for (int i = 0; i < 22; ++i)
        star.push_back(
            beam.At(static_cast<float>(i) * TURN / 22, (i % 2 ? 0.34f : die.Roll(0.62f, 1)) * size));
    beam.canvas.Fill(Shape(star), beam.Paint(0, Hex(0xFFC04A)), alpha);
    // Pulls each point towards the middle, so that the same star fits into itself as a core: a
    // spike of length 1 now ends at 0.66.
    for (Point& p : star) p = {std::lerp(beam.middle.x, p.x, 0.66f), std::lerp(beam.middle.y, p.y, 0.66f)};
    beam.canvas.Fill(Shape(star), HOT, alpha);
}

// Adds sparks that fly out: the faster they are, the longer. `rise` lifts them all.
void AddSparks(const Beam& beam) {
    Die die(static_cast<std::uint64_t>(beam.Number("seed", 9)));
    const Colour colour = beam.Paint(0, Hex(0xE8502A));
    // Sparks start fast and slow down: at a time of 0.5, `fade` is 0.5 and `grown` is 1 - 0.125 =
    // 0.875, so most of the way is done.
    const float fade = 1 - beam.time, grown = 1 - fade * fade * fade, spread = beam.Number("size", 1),
                rise = beam.Number("rise", 0) * grown, alpha = beam.Number("alpha", 1);
    const int count = static_cast<int>(beam.Number("count", 24));
    for (int i = 0; i < count; ++i) {
        const float angle = die.Roll(0, TURN), far = die.Roll(0.4f, 1) * spread,
                    size = die.Roll(0.012f, 0.034f) * beam.reach * (0.4f + fade);
        // The tail is at 0.62 of the tip's way in the beginning and at 0.96 in the end, so the
        // streak closes up as the spark slows down.
        Point tip = beam.At(angle, far * grown), tail = beam.At(angle, far * grown * (0.96f - 0.34f * fade));
        // The tail is lifted a little less than the tip, which tilts rising sparks upwards.
        tip.y -= rise * beam.reach, tail.y -= rise * beam.reach * 0.9f;
        // `c` and `s` are the direction from tail to tip, as long as `size`. At time 0 both ends
        // lie in the middle, and the lower bound prevents a division by zero.
        const float length = std::max(std::hypot(tip.x - tail.x, tip.y - tail.y), 1e-5f),
                    c = size * (tip.x - tail.x) / length, s = size * (tip.y - tail.y) / length;
        beam.canvas.Fill(Shape().Round(tip, size * 3), Glow(tip, size * 3, colour, 0.8f * fade * alpha));
        // A kite with its point two sizes ahead of the tip, its sides one size beside it, and its
        // end at the tail. It keeps its full strength until half of the time, while the glow fades
        // from the start.
        beam.canvas.Fill(
            Shape({{tip.x + 2 * c, tip.y + 2 * s}, {tip.x - s, tip.y + c}, tail, {tip.x + s, tip.y - c}}),
            HOT, std::min(fade * 2, 1.f) * alpha);
    }
}

// Adds lines that rise, or fall if `rise` is negative.
void AddStreaks(const Beam& beam) {
    Die die(static_cast<std::uint64_t>(beam.Number("seed", 3)));
    const Colour colour = beam.Paint(0, HOT);
    const float rise = beam.Number("rise", 1), wide = beam.Number("size", 0.8f);
    const int count = static_cast<int>(beam.Number("count", 16));
    for (int i = 0; i < count; ++i) {
        // Each streak lives for half of the effect, and `own` is its own time from 0 to 1. One
        // that starts at 0.2 is seen until 0.7, and is half way at 0.45.
        const float x = beam.middle.x + die.Roll(-wide, wide) * beam.reach, start = die.Roll(0, 0.5f),
                    pace = die.Roll(0.8f, 1.6f), own = (beam.time - start) / 0.5f;
        if (own <= 0 || own >= 1) continue;
        // Begins 0.7 of the reach below the middle and climbs from there. `rise` multiplies `tall`
        // too, so a negative one turns both the way and the shape around.
        const float y = beam.middle.y + (0.7f - own * pace * 1.1f) * beam.reach * rise,
                    tall = beam.reach * die.Roll(0.2f, 0.5f) * rise,
                    half = beam.reach * die.Roll(0.012f, 0.03f),
                    alpha = std::sin(own * TURN / 2) * beam.Number("alpha", 1);
        // The part behind is twice as long as the part ahead, like a trail.
        beam.canvas.Fill(Shape({{x, y - tall / 2}, {x + half, y}, {x, y + tall}, {x - half, y}}), colour,
                         alpha);
    }
}

// Adds beams that turn around the middle, and fade outwards.
void AddBeams(const Beam& beam) {
    const Colour colour = beam.Paint(0, HOT);
    const int count = static_cast<int>(beam.Number("count", 10));
    // Each beam fills 0.4 of its share of the circle: 10 beams stand 36 degrees apart, and each is
    // 14.4 wide. `turn` is given in degrees.
    const float far = beam.Number("size", 1), half = TURN / static_cast<float>(count) * 0.2f,
                turn = beam.Number("turn", 0) * TURN / 360;
    for (int i = 0; i < count; ++i) {
        // Long and short beams take turns; with an odd count, the last and the first are both
        // long.
        const float angle = turn + static_cast<float>(i) * TURN / static_cast<float>(count),
                    reach = far * (i % 2 ? 0.72f : 1);
        beam.canvas.Fill(
            Shape({beam.middle, beam.At(angle - half, reach), beam.At(angle + half, reach)}),
            Fade{beam.middle, beam.At(angle, reach), {colour, beam.Number("alpha", 1)}, {colour, 0}, true});
    }
}

// Adds light along the border of a card. At `size=.5` the card is half as wide as the area.
void AddEdge(const Beam& beam) {
    const Colour colour = beam.Paint(0, HOT);
    const float half = beam.reach * beam.Number("size", 0.8f), corner = half * 0.2f,
                width = beam.reach * beam.Number("width", 0.1f);
    // Gives the card's border, moved outwards by `grow`, or inwards if it is negative. Only the
    // corners' radius changes while their centres stay, so the sides remain parallel. With the
    // default size and width, the radius of 0.16 shrinks to 0.06 at the innermost line.
    const auto outline = [&](float grow) {
        std::vector<Point> points;
        for (int i = 0; i < 4; ++i)
            for (int k = 0; k <= 6; ++k) {
                // Seven points, 15 degrees apart, round each corner, beginning with the lower
                // right one and going on clockwise. The signs of x and y must match the quarter
                // that the angle runs through.
                const float angle = (static_cast<float>(i) + static_cast<float>(k) / 6) * TURN / 4,
                            x = (i == 0 || i == 3 ? 1.f : -1.f) * (half - corner),
                            y = (i < 2 ? 1.f : -1.f) * (half - corner);
                points.push_back({beam.middle.x + x + (corner + grow) * std::cos(angle),
                                  beam.middle.y + y + (corner + grow) * std::sin(angle)});
            }
        return points;
    };
    // Three bands lie over each other, from wide and faint to narrow and bright. Only the last, at
    // 0.25, is mixed with white.
    for (const auto& [spread, alpha] : {std::pair{1.f, 0.16f}, {0.6f, 0.3f}, {0.25f, 1.f}}) {
        std::vector<Point> inner = outline(-width * spread);
        std::ranges::reverse(inner);
        beam.canvas.Fill(Shape(outline(width * spread)).Add(inner),
                         spread < 0.5f ? Blend(colour, WHITE, 0.4f) : colour,
                         alpha * beam.Number("alpha", 1));
    }
}

// Paints puffs of smoke that grow, rise and fade.
void PaintSmoke(const Beam& beam) {
    Die die(static_cast<std::uint64_t>(beam.Number("seed", 7)));
    const Colour colour = beam.Paint(0, Hex(0xD8D0E8));
    const int count = static_cast<int>(beam.Number("count", 12));
    struct Puff {
        Point at;
        float radius;
    };
    std::vector<Puff> puffs;
    for (int i = 0; i < count; ++i) {
        // All four rolls come before the check below, so a puff that isn't seen uses up as many as
        // the others, and those after it keep their places from moment to moment.
        const float angle = die.Roll(0, TURN), far = die.Roll(0.1f, 0.75f), start = die.Roll(0, 0.25f),
                    own = std::clamp((beam.time - start) / (1 - start), 0.f, 1.f),
                    most = die.Roll(0.2f, 0.36f);
        if (own <= 0 || own >= 1) continue;
        Point at = beam.At(angle, far * (0.5f + 0.5f * std::sqrt(own)) * beam.Number("size", 1));
        at.y -= own * 0.3f * beam.reach;
        // A puff is largest at about a fifth of its own time and then shrinks to nothing. This
        // makes it vanish, as its opacity doesn't depend on the time.
        puffs.push_back({at, most * beam.reach * std::sin(std::pow(own, 0.45f) * TURN / 2)});
    }
    // Every puff gets one shade before any gets the next, so they merge into a single cloud with
    // one dark rim. The last shade is smaller and moved to the upper left, as if lit from there.
    for (const auto& [shade, grow, lift] :
         {std::tuple{0.55f, 1.1f, 0.f}, {0.22f, 1.f, 0.02f}, {0.f, 0.72f, 0.16f}})
        for (const Puff& puff : puffs)
            beam.canvas.Fill(Shape().Round({puff.at.x - lift * puff.radius, puff.at.y - lift * puff.radius},
                                           puff.radius * grow),
                             Blend(colour, INK, shade), beam.Number("alpha", 1));
}

// Paints splinters that fly apart and fall.
void PaintShards(const Beam& beam) {
    Die die(static_cast<std::uint64_t>(beam.Number("seed", 11)));
    const Colour colour = beam.Paint(0, Hex(0xBFEAFF));
    const int count = static_cast<int>(beam.Number("count", 18));
    // Splinters stay solid until a time of 0.6, and are gone at 1.
    const float fade = std::clamp((1 - beam.time) * 2.5f, 0.f, 1.f);
    for (int i = 0; i < count; ++i) {
        // The root makes them burst out quickly: at a time of 0.25 they have half of their way
        // behind them. They start 0.2 away from the middle.
        const float angle = die.Roll(0, TURN),
                    far = die.Roll(0.35f, 1) * beam.Number("size", 1) * std::sqrt(beam.time) + 0.2f,
                    size = die.Roll(0.06f, 0.15f) * beam.reach, turn = angle + beam.time * die.Roll(-5, 5);
        Point at = beam.At(angle, far);
        // The fall grows with the square of the time, up to 0.6 of the reach.
        at.y += beam.time * beam.time * 0.6f * beam.reach;
        const auto corner = [&](float more, float length) {
            return Point{at.x + size * length * std::cos(turn + more),
                         at.y + size * length * std::sin(turn + more)};
        };
        const Point a = corner(0, 1.5f), b = corner(2.2f, 1), c = corner(4, 0.9f);
        // A larger triangle in ink goes first, and remains visible as an outline.
        beam.canvas.Fill(Shape({corner(0, 1.9f), corner(2.2f, 1.35f), corner(4, 1.25f)}), INK, fade);
        beam.canvas.Fill(Shape({a, b, c}), colour, fade);
        // Brightens the part between two corners and the centre, like a facet.
        beam.canvas.Fill(Shape({a, b, at}), Blend(colour, WHITE, 0.7f), fade);
    }
}

}  // namespace

bool PaintEffect(Canvas& canvas, const Layer& layer, const Area& area, float time) {
    using Effect = void (*)(const Beam&);
    static const std::map<std::string, Effect> LIGHTS{
        {"lit", AddGlow},        {"ring", AddRing},   {"flash", AddFlash}, {"sparks", AddSparks},
        {"streaks", AddStreaks}, {"beams", AddBeams}, {"edge", AddEdge}};
    static const std::map<std::string, Effect> COVERS{{"smoke", PaintSmoke}, {"shards", PaintShards}};
    // Comes before the check of the time, so an unknown kind gives false at any moment, and a
    // known one true even when nothing is painted.
    if (!LIGHTS.contains(layer.kind) && !COVERS.contains(layer.kind)) return false;
    if (time < 0 || time > 1) return true;
    // Both x and y are divided by the height, which keeps circles round. On a canvas of 800 x 400,
    // an area of 400 x 400 at 0, 0 has its middle at 0.5, 0.5 and a reach of 0.5.
    const float tall = static_cast<float>(canvas.height);
    const Point middle{area.Middle().x / tall, area.Middle().y / tall};
    const float reach = static_cast<float>(area.Short()) / 2 / tall;
    if (const auto cover = COVERS.find(layer.kind); cover != COVERS.end()) {
        cover->second({canvas, layer, middle, reach, time});
        return true;
    }
    Canvas black(canvas.width, canvas.height);
    LIGHTS.at(layer.kind)({black, layer, middle, reach, time});
    // Both canvases have the same size, so an index means the same place in each.
    for (std::size_t i = 0; i < canvas.pixels.size(); ++i) {
        Colour added = black.pixels[i];
        // Light brings colour, but no opacity of its own.
        added.opacity = 0;
        canvas.pixels[i] = canvas.pixels[i] + added;
    }
    return true;
}

}  // namespace painter
