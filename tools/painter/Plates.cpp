/*
 * Draws the still parts of the game's surface as SVG shapes. DrawPlate finds the function for a
 * layer's kind in a table and gives it a Brush, which reads settings by name and colours by the
 * place of their word. Later shapes cover earlier ones, so the functions work from the bottom up:
 * often ink for the outline, then a rim of metal, then the face. DrawEnamel does this for plates,
 * keys, elements, cards and medals alike. An unknown kind is reported with false, but a wrong
 * colour or element throws.
 */
#include "Plates.hpp"

#include <cmath>
#include <numbers>
#include <stdexcept>
#include <tuple>

namespace painter {

namespace {

constexpr Colour BRASS = Hex(0xF0B448), PAPER = Hex(0xF8ECD2), SHADOW = Hex(0x2A0A50), NIGHT = Hex(0x1D2C57);

// Mixes towards SHADOW rather than INK, so darker parts keep a tint.
Colour Shadow(Colour colour, float part) { return Blend(colour, SHADOW, part); }
Colour Bright(Colour colour, float part) { return Blend(colour, WHITE, part); }

// The blend is registered with the drawing, so the paint belongs to this drawing only, unlike that
// of the static Fill and Line.
std::string Metal(Drawing& drawing, Colour metal) {
    return drawing.FillDown({{0, Bright(metal, 0.65f)}, {0.4, metal}, {1, Shadow(metal, 0.35f)}});
}

// What a function needs for drawing one layer. It only refers to things that the caller of
// DrawPlate owns, so it mustn't outlive that call.
struct Brush {
    Drawing& drawing;
    const Layer& layer;
    const Area& area;
    const Moment& moment;

    double Number(std::string_view name, double otherwise) const {
        return layer.Number(name, static_cast<float>(otherwise), moment.time);
    }
    // For colours that a layer must give: without the word, ColourOf throws. PaintOr is for those
    // it may leave out.
    Colour Paint(std::size_t index = 0) const { return ColourOf(layer.Word(index)); }
    Colour PaintOr(std::size_t index, Colour otherwise) const {
        return layer.Word(index).empty() ? otherwise : ColourOf(layer.Word(index));
    }
};

std::string Corner(double x, double y) { return std::to_string(x) + ' ' + std::to_string(y); }

// Draws enamel in a rim of metal. On its upper part, a window is reflected.
void DrawEnamel(Drawing& drawing, const Area& area, double corner, Colour enamel, double rim, Colour metal) {
    // The reflection takes 36% of the height, but no more than 20 points: 14.4 on a plate 40 high,
    // and 20 on one of 100.
    const double inner = rim * 1.5, gloss = std::min(area.height * 0.36, 20.0);
    drawing.Box(area, corner, Drawing::Fill(INK));
    // The metal is moved up a little, so the outline is thicker below: with a rim of 3, it shows
    // 1.5 points at the sides and 2.1 at the bottom. Here and below, the corner shrinks along with
    // the box, which keeps the curves parallel.
    drawing.Box({area.x + rim / 2, area.y + rim / 2, area.width - rim, area.height - rim * 1.2},
                corner - rim / 2, Metal(drawing, metal));
    const Area face{area.x + inner, area.y + inner, area.width - 2 * inner, area.height - 2.2 * inner};
    drawing.Box(face, corner - inner,
                drawing.FillDown({{0, Bright(enamel, 0.2f)}, {0.45, enamel}, {1, Shadow(enamel, 0.16f)}}));
    drawing.Box(face, corner - inner, Drawing::Line(INK, rim * 0.4, 0.85));
    const Area light{face.x + rim * 0.7, face.y + rim * 0.5, face.width - rim * 1.4, face.height - rim};
    // Turns the reflection's height into a place within the blend. On a plate 100 high with a rim
    // of 3, `light` is 87.1 high, and 20 points end at about 0.23.
    const double end = gloss / light.height;
    // The two stops 0.01 apart give the window its sharp lower edge; after them, the box is clear.
    drawing.Box(
        light, corner - inner - rim * 0.6,
        drawing.FillDown({{0, WHITE, 0.42}, {end, WHITE, 0.06}, {end + 0.01, WHITE, 0}, {1, WHITE, 0}}));
}

void DrawPlateLayer(const Brush& brush) {
    DrawEnamel(brush.drawing, brush.area, brush.Number("r", 14), brush.Paint(), brush.Number("rim", 3),
               brush.PaintOr(1, BRASS));
}

// Draws a thick key that stands on a darker foot, and sinks into it when it is pressed.
void DrawKey(const Brush& brush) {
    // A key is down while it is pressed, or for good if the layer says `down=1`.
    const bool isDown = brush.moment.isPressed || brush.Number("down", 0) != 0;
    const Area& a = brush.area;
    // The top sinks by 4 of the foot's 6 points, so 2 remain visible and the key never leaves its
    // area.
    const double corner = brush.Number("r", 11), foot = 6, sunk = isDown ? 4 : 0;
    const Colour colour = brush.Paint();
    // Starts as low as the foot is high, which is below the top even when that has sunk, so
    // nothing sticks out above it.
    brush.drawing.Box({a.x, a.y + foot, a.width, a.height - foot}, corner,
                      Drawing::Fill(Shadow(colour, 0.62f)));
    DrawEnamel(brush.drawing, {a.x, a.y + sunk, a.width, a.height - foot}, corner,
               isDown ? Shadow(colour, 0.2f) : colour, 2.6, BRASS);
}

void DrawPaper(const Brush& brush) {
    const Area& a = brush.area;
    const double corner = brush.Number("r", 24), rim = brush.Number("rim", 7);
    const Colour paper = brush.PaintOr(0, PAPER), metal = brush.PaintOr(1, BRASS);
    brush.drawing.Box(a, corner, Drawing::Fill(INK));
    brush.drawing.Box(a.Inside(rim * 0.35), corner - rim * 0.3, Metal(brush.drawing, metal));
    const Area face = a.Inside(rim);
    brush.drawing.Box(face, corner - rim * 0.85,
                      brush.drawing.FillDown({{0, paper}, {1, Blend(paper, Hex(0xD9BE8C), 0.4f)}}));
    brush.drawing.Box(face, corner - rim * 0.85, Drawing::Line(INK, rim * 0.28, 0.8));
    // Only `rivets=0` leaves them out; they are there by default.
    if (brush.Number("rivets", 1) == 0) return;
    // One rivet in each corner, with its centre 18 points from both sides: in a width of 200, at
    // 18 and 182.
    for (const double x : {a.x + 18, a.x + a.width - 18})
        for (const double y : {a.y + 18, a.y + a.height - 18}) {
            const Point at{static_cast<float>(x), static_cast<float>(y)};
            brush.drawing.Round(at, 4.2, Drawing::Fill(INK));
            brush.drawing.Round(at, 3.4, Metal(brush.drawing, metal));
        }
}

// Draws a place that looks deeper than what is around it.
void DrawSlot(const Brush& brush) {
    const Area& a = brush.area;
    const double corner = brush.Number("r", 10);
    const Colour colour = brush.PaintOr(0, NIGHT);
    // This pale box shows only as a lip of 1.5 points below the ink, like light on the lower edge
    // of a hollow.
    brush.drawing.Box({a.x, a.y + 1.5, a.width, a.height - 1.5}, corner, Drawing::Fill(WHITE, 0.28));
    brush.drawing.Box({a.x, a.y, a.width, a.height - 1.5}, corner, Drawing::Fill(INK));
    const Area inner{a.x + 1.5, a.y + 1.5, a.width - 3, a.height - 4.5};
    // Darkest at the top, as if the upper edge threw a shadow.
    brush.drawing.Box(
        inner, corner - 1.5,
        brush.drawing.FillDown({{0, Shadow(colour, 0.4f)}, {0.25, colour}, {1, Bright(colour, 0.08f)}}));
}

void DrawBox(const Brush& brush) {
    brush.drawing.Box(brush.area, brush.Number("r", 0),
                      Drawing::Fill(brush.Paint(), brush.Number("alpha", 1)));
}

void DrawLine(const Brush& brush) {
    const double width = brush.Number("width", 2), dash = brush.Number("dash", 0);
    std::string paint = Drawing::Line(brush.Paint(), width, brush.Number("alpha", 1));
    // Paint is a piece of SVG's attributes, so another one can simply be added. Dashes and gaps
    // are equally long.
    if (dash > 0) paint += " stroke-dasharray=\"" + Corner(dash, dash) + '"';
    // SVG lays a line half to each side of its path. Moving the box inwards by that half keeps the
    // line within the area, and the corner shrinks with it: a width of 2 turns 10 into 9.
    brush.drawing.Box(brush.area.Inside(width / 2), brush.Number("r", 0) - width / 2, paint);
}

// Draws a blend of all given colours, from the first one at the top to the last one at the bottom.
void DrawBlend(const Brush& brush) {
    std::vector<Stop> stops;
    // Spreads the colours evenly: three of them lie at 0, 0.5 and 1. With a single one, the lower
    // bound prevents a division by zero.
    const double last = std::max(static_cast<double>(brush.layer.words.size()) - 1, 1.0);
    for (std::size_t i = 0; i < brush.layer.words.size(); ++i)
        stops.push_back({static_cast<double>(i) / last, brush.Paint(i), brush.Number("alpha", 1)});
    brush.drawing.Box(brush.area, brush.Number("r", 0), brush.drawing.FillDown(stops));
}

// Draws a colour that fades towards `up`, `down`, `left` or `right`.
void DrawFade(const Brush& brush) {
    const std::string& way = brush.layer.Word(1);
    // Blends run down or to the right, so the other two ways swap the ends. A word that is none of
    // the four fades to the right.
    const bool isBack = way == "up" || way == "left";
    // `end` is the opacity that remains at the far side.
    const double alpha = brush.Number("alpha", 1), end = brush.Number("end", 0);
    const std::vector<Stop> stops{{0, brush.Paint(), isBack ? end : alpha},
                                  {1, brush.Paint(), isBack ? alpha : end}};
    brush.drawing.Box(
        brush.area, brush.Number("r", 0),
        way == "up" || way == "down" ? brush.drawing.FillDown(stops) : brush.drawing.FillAcross(stops));
}

// Draws the filling of a gauge.
void DrawGauge(const Brush& brush) {
    const Colour colour = brush.Paint();
    brush.drawing.Box(
        brush.area, brush.Number("r", 8),
        brush.drawing.FillDown({{0, Bright(colour, 0.6f)}, {0.5, colour}, {1, Shadow(colour, 0.3f)}}));
}

void DrawGlow(const Brush& brush) {
    const double alpha = brush.Number("alpha", 1);
    // At a `size` of 1, the glow reaches the nearer borders. The stop at 0.4 lies on the straight
    // line from full to clear, so moving it bends the fall.
    brush.drawing.Round(
        brush.area.Middle(), brush.area.Short() / 2 * brush.Number("size", 1),
        brush.drawing.FillRound(
            {{0, brush.Paint(), alpha}, {0.4, brush.Paint(), alpha * 0.6}, {1, brush.Paint(), 0}}));
}

void DrawRays(const Brush& brush) {
    const Point middle = brush.area.Middle();
    // Each ray fills half of its share of the circle: 12 rays stand 30 degrees apart and are 15
    // wide. `turn` is given in degrees.
    const double count = brush.Number("count", 12), far = brush.area.Short() / 2 * brush.Number("size", 1),
                 turn = brush.Number("turn", 0) * std::numbers::pi / 180,
                 half = std::numbers::pi / count * 0.5;
    // All rays go into one path, so a single blend paints them together.
    std::string path;
    for (int i = 0; i < static_cast<int>(count); ++i) {
        const double angle = turn + i * 2 * std::numbers::pi / count;
        path += 'M' + Corner(middle.x, middle.y);
        for (const double side : {angle - half, angle + half})
            path += 'L' + Corner(middle.x + far * std::cos(side), middle.y + far * std::sin(side));
        path += 'z';
    }
    const double alpha = brush.Number("alpha", 1);
    brush.drawing.Path(
        path, brush.drawing.FillRound(
                  {{0, brush.Paint(), alpha}, {0.5, brush.Paint(), alpha * 0.8}, {1, brush.Paint(), 0}}));
}

// Draws a star, or with the word `dark` one that the player hasn't earned yet.
void DrawStar(const Brush& brush) {
    const bool isDark = brush.layer.Word(0) == "dark";
    const Point middle = brush.area.Middle();
    // Leaves room for the outline, which adds 0.15 of the radius on each side.
    const double radius = brush.area.Short() / 2 * 0.84;
    // Gives one of ten corners, 36 degrees apart and clockwise from the top: even ones are tips,
    // odd ones lie between them at 0.48. The star stands a little below the middle. Corner 10 is
    // the first one again, which closes the last triangle below.
    const auto at = [&](int i) {
        const double far = i % 2 ? radius * 0.48 : radius, angle = i * std::numbers::pi / 5;
        return Corner(middle.x + far * std::sin(angle), middle.y + radius * 0.06 - far * std::cos(angle));
    };
    std::string outline;
    for (int i = 0; i < 10; ++i) outline += (i ? "L" : "M") + at(i);
    brush.drawing.Path(outline + 'z', Drawing::Fill(INK));
    brush.drawing.Path(outline + 'z', Drawing::Line(INK, radius * 0.3));
    // Ten triangles from the centre to neighbouring corners, light and dark in turn, look like cut
    // faces. Their centre must be moved down just as `at` does it.
    for (int i = 0; i < 10; ++i)
        brush.drawing.Path(
            'M' + Corner(middle.x, middle.y + radius * 0.06) + 'L' + at(i) + 'L' + at(i + 1) + 'z',
            Drawing::Fill(isDark ? Hex(i % 2 ? 0x3A4A74 : 0x4A5C8A) : Hex(i % 2 ? 0xF0A030 : 0xFFE08A)));
}

// Draws the sign of an element, or that of cards without one.
void DrawElement(const Brush& brush) {
    struct Element {
        Colour enamel;
        const char* sign;
        // The sign consists of open lines. SVG would close them for a filling, so it gets none.
        bool isOpen = false;
    };
    static const std::map<std::string, Element> ELEMENTS{
        {"WIND", {Hex(0x4FA8A8), "M3 9h11a3 3 0 1 0-3-3M3 13h15a3 3 0 1 1-3 3M3 17h7", true}},
        {"WATER", {Hex(0x4A86D8), "M12 3C9 8 6 11 6 15a6 6 0 0 0 12 0c0-4-3-7-6-12z"}},
        {"EARTH", {Hex(0x6FA86A), "M12 21C4 18 4 9 12 3c8 6 8 15 0 18zM12 21V10"}},
        {"FIRE", {Hex(0xC03A4A), "M12 3c1 5 6 6 6 12a6 6 0 0 1-12 0c0-3 2-4 2-7 2 1 3 2 3 4 1-2 2-5 1-9z"}},
        {"DARK", {Hex(0x4A3488), "M16 4a9 9 0 1 0 4 12A8 8 0 0 1 16 4z"}},
        {"LIGHT",
         {Hex(0xF0B850),
          "M12 7a5 5 0 1 0 .1 0zM12 2v2M12 20v2M2 12h2M20 12h2M5 5l1.5 1.5M17.5 17.5 19 19M5 19l1.5-1.5M17.5 "
          "6.5 19 5"}},
        {"DIVINE", {Hex(0x3A8A88), "M12 2l2.5 7.5L22 12l-7.5 2.5L12 22l-2.5-7.5L2 12l7.5-2.5z"}},
        {"NONE", {Hex(0x9C4DB4), "M9 4l2 6 6 2-6 2-2 6-2-6-6-2 6-2zM19 3l1 3 3 1-3 1-1 3-1-3-3-1 3-1z"}}};
    const auto found = ELEMENTS.find(brush.layer.Word(0));
    if (found == ELEMENTS.end()) throw std::runtime_error("there is no element " + brush.layer.Word(0));
    const Element& element = found->second;
    const double size = brush.area.Short();
    // A corner of half the size makes the plate a disc if the area is square.
    DrawEnamel(brush.drawing, brush.area, size / 2, element.enamel, size * 0.055, BRASS);
    const Area place = brush.area.Inside(size * 0.19);
    const Colour pale = Bright(element.enamel, 0.82f);
    // The wide line in ink has to come first: the pale one over it is 2.2 wide, so 1.65 of the ink
    // remains visible on each side.
    brush.drawing.Sign(element.sign, place, Drawing::Line(INK, 5.5));
    if (!element.isOpen) brush.drawing.Sign(element.sign, place, Drawing::Fill(pale));
    brush.drawing.Sign(element.sign, place, Drawing::Line(pale, 2.2));
}

// Draws a flat sign. The layer gives its path as SVG writes it, with coordinates from 0 to 24.
void DrawSign(const Brush& brush) {
    std::string path;
    // Word 0 is the colour; the rest is the path, which has spaces and therefore arrives in
    // several words.
    for (std::size_t i = 1; i < brush.layer.words.size(); ++i) path += brush.layer.words[i] + ' ';
    const double width = brush.Number("line", 3), edge = brush.Number("edge", 3);
    // The edge lies below the sign and shows with half its width on each side: a line of 3 with an
    // edge of 3 is 6 wide in ink, of which 1.5 stick out. `edge=0` leaves it out.
    if (edge > 0) brush.drawing.Sign(path, brush.area, Drawing::Line(INK, width + edge));
    if (brush.Number("fill", 0) != 0) brush.drawing.Sign(path, brush.area, Drawing::Fill(brush.Paint()));
    brush.drawing.Sign(path, brush.area, Drawing::Line(brush.Paint(), width, brush.Number("alpha", 1)));
}

// Draws a card that has notches at its sides, like a ticket, where its picture ends.
void DrawTicket(const Brush& brush) {
    const Area& a = brush.area;
    // How far the notches lie below the upper border, in points.
    const double tear = brush.Number("tear", 420);
    const Colour enamel = brush.Paint();
    // Gives the outline, moved inwards by `inset`, clockwise from the upper left corner. Each use
    // below fits into the one before.
    const auto ticket = [&](double inset) {
        // The notch's centre stays on the area's border, so its radius grows with the inset, and
        // `half` is where the moved side cuts that circle. An inset of 7 gives a notch of 20 and a
        // half of about 18.7; without an inset, both are 13.
        const double r = std::max(22 - inset * 0.6, 2.0), notch = 13 + inset,
                     half = std::sqrt(notch * notch - inset * inset), left = a.x + inset,
                     right = a.x + a.width - inset, top = a.y + inset, bottom = a.y + a.height - inset,
                     middle = a.y + tear;
        // The last flag of an SVG arc sets its direction. As the outline runs clockwise, 1 bulges
        // out for the corners and 0 cuts in for the notches.
        const auto arc = [](double radius, bool isOutwards, double x, double y) {
            return 'A' + Corner(radius, radius) + " 0 0 " + (isOutwards ? "1 " : "0 ") + Corner(x, y);
        };
        return 'M' + Corner(left + r, top) + 'L' + Corner(right - r, top) + arc(r, true, right, top + r) +
               'L' + Corner(right, middle - half) + arc(notch, false, right, middle + half) + 'L' +
               Corner(right, bottom - r) + arc(r, true, right - r, bottom) + 'L' + Corner(left + r, bottom) +
               arc(r, true, left, bottom - r) + 'L' + Corner(left, middle + half) +
               arc(notch, false, left, middle - half) + 'L' + Corner(left, top + r) +
               arc(r, true, left + r, top) + 'z';
    };
    // Where the enamel ends and the paper begins, as a part of the height: a tear of 420 in a
    // height of 600 gives 0.7. Two stops only 0.001 apart make a sharp edge there.
    const double part = tear / a.height;
    brush.drawing.Path(ticket(0), Drawing::Fill(INK));
    brush.drawing.Path(ticket(2.5), Metal(brush.drawing, BRASS));
    brush.drawing.Path(ticket(7), Drawing::Fill(INK));
    brush.drawing.Path(ticket(8.5), brush.drawing.FillDown({{0, Bright(enamel, 0.05f)},
                                                            {part - 0.05, Shadow(enamel, 0.3f)},
                                                            {part - 0.001, Shadow(enamel, 0.4f)},
                                                            {part, PAPER},
                                                            {1, Hex(0xEBD6AE)}}));
    std::string holes;
    // Strokes of hardly any length, 9 points apart and 3 wide, stand for the holes along the tear.
    for (double x = a.x + 26; x < a.x + a.width - 24; x += 9) holes += 'M' + Corner(x, a.y + tear) + "l.1 0";
    brush.drawing.Path(holes, Drawing::Line(INK, 3, 0.55));
}

// Draws peaks far away, for the background of panels.
void DrawPeaks(const Brush& brush) {
    const Area& a = brush.area;
    const double wide = brush.Number("wide", 64);
    std::string path;
    int i = 0;
    for (double x = a.x; x < a.x + a.width; x += wide, ++i) {
        // Each peak is wider than its step and overlaps its neighbours, but is cut off at the
        // area's sides. With a `wide` of 64, the one at 64 goes from 51.2 to 153.6, with its top
        // at 102.4. Three heights take turns.
        const double left = std::max(x - wide * 0.2, a.x), right = std::min(x + wide * 1.4, a.x + a.width),
                     top = a.y + a.height * (i % 3 == 0   ? 0
                                             : i % 3 == 1 ? 0.42
                                                          : 0.2),
                     middle = std::min(x + wide * 0.6, right);
        path += 'M' + Corner(left, a.y + a.height) + 'L' + Corner(middle, top) + 'L' +
                Corner(right, a.y + a.height) + 'z';
    }
    // One path for all peaks: drawn one by one, the overlaps would show darker because the paint
    // is nearly clear.
    brush.drawing.Path(path, Drawing::Fill(brush.Paint(), brush.Number("alpha", 0.1)));
}

// Draws a border of small peaks.
void DrawZigzag(const Brush& brush) {
    const Area& a = brush.area;
    std::string path = 'M' + Corner(a.x, a.y);
    // A tooth is about 1.4 times as wide as the area is high. The count is rounded down and the
    // teeth are stretched to fill the width: 300 x 20 gives 10 teeth of 30.
    const int count = static_cast<int>(a.width / a.height / 1.4);
    for (int i = 0; i < count; ++i)
        path += 'L' + Corner(a.x + (i + 0.5) * a.width / count, a.y + a.height * (i % 2 ? 0.95 : 0.6)) + 'L' +
                Corner(a.x + (i + 1) * a.width / count, a.y);
    brush.drawing.Path(path + 'z', Drawing::Fill(brush.Paint(), brush.Number("alpha", 1)));
}

// Draws water with waves along its upper edge. With `down=1`, it draws what hangs in bumps from above, such
// as a cloud that is seen from below.
void DrawWaves(const Brush& brush) {
    const Area& a = brush.area;
    const bool isDown = brush.Number("down", 0) > 0;
    // `edge` is the side with the waves, and `other` the straight one across from it.
    const double high = brush.Number("high", 20), edge = isDown ? a.y + a.height : a.y,
                 other = isDown ? a.y : a.y + a.height;
    // Rounds to whole waves, so the last one ends at the border: a width of 400 gives 6 waves of
    // about 66.7. There is always one at least.
    const int count =
        std::max(static_cast<int>(std::lround(a.width / brush.Number("wide", isDown ? 85 : 68))), 1);
    constexpr double DEPTHS[] = {1, 0.6, 1.4, 0.8};
    std::string path = 'M' + Corner(a.x, other) + 'L' + Corner(a.x, edge);
    for (int i = 0; i < count; ++i) {
        // A curve of this kind gets only half way to its control point, which is why `high` is
        // doubled. Waves swing above and below the edge in turn, while bumps all hang below it, up
        // to 1.4 times `high`, and so beyond the area.
        const double top = isDown ? edge + 2 * high * DEPTHS[i % 4] : edge + 2 * high * (i % 2 ? 1 : -1);
        path += 'Q' + Corner(a.x + (i + 0.5) * a.width / count, top) + ' ' +
                Corner(a.x + (i + 1) * a.width / count, edge);
    }
    brush.drawing.Path(path + 'L' + Corner(a.x + a.width, other) + 'z',
                       Drawing::Fill(brush.Paint(), brush.Number("alpha", 1)));
}

// Draws the place where a card is to lie.
void DrawPlace(const Brush& brush) {
    // Only the corner of the layer's area counts; the size is fixed.
    const Area area{brush.area.x, brush.area.y, 126, 126};
    brush.drawing.Box(area, 13, Drawing::Fill(INK, 0.34));
    brush.drawing.Box(area.Inside(1.25), 12, Drawing::Line(brush.Paint(), 2.5, 0.8));
}

// Draws a heap of cards that are seen from behind.
void DrawBacks(const Brush& brush) {
    const Area& a = brush.area;
    const int count = static_cast<int>(brush.Number("count", 1));
    for (int i = 0; i < count; ++i) {
        // Spreads the cards over the width if the area is wider than high; otherwise they lie just
        // 2.5 points apart. Three cards in 200 x 100 are 72 wide and 66.5 apart. The lower bound
        // prevents a division by zero for a single card.
        const double step =
            (a.width - a.height * 0.72) / std::max(count - 1, 1) * (a.width > a.height ? 1 : 0) + 2.5;
        // Each card lies 3 points higher than the one before and covers it. All are made lower by
        // what the heap needs: three cards in a height of 100 are 94 high, and begin at 6, 3 and
        // 0.
        const Area card{a.x + i * step, a.y + (count - 1 - i) * 3.0, a.height * 0.72,
                        a.height - (count - 1) * 3.0};
        DrawEnamel(brush.drawing, card, 7, Hex(0x8E3B4A), 2, BRASS);
        const Area middle = card.Inside(card.width * 0.16);
        // The sign stands above the place where the game writes how many cards are left.
        brush.drawing.Sign("M3 18l5-9 3 4 4-8 6 13z", {middle.x, card.y - 1, middle.width, middle.width},
                           Drawing::Fill(Hex(0xE8A05A)));
    }
}

// Draws a stop on the map: a thick medal.
void DrawNode(const Brush& brush) {
    const Area& a = brush.area;
    // The foot is a tenth of the size, and a medal that is down sinks by 0.6 of it: with a size of
    // 50, by 3 of 5 points.
    const double size = a.Short(), foot = size * 0.1, sunk = brush.Number("down", 0) != 0 ? foot * 0.6 : 0;
    const Colour colour = brush.Paint(), metal = brush.PaintOr(1, BRASS);
    brush.drawing.Box({a.x, a.y + foot, size, size - foot}, size, Drawing::Fill(INK));
    brush.drawing.Box({a.x + 2, a.y + foot + 2, size - 4, size - foot - 4}, size,
                      Drawing::Fill(Shadow(metal, 0.55f)));
    DrawEnamel(brush.drawing, {a.x, a.y + sunk, size, size - foot}, size,
               sunk > 0 ? Shadow(colour, 0.18f) : colour, size * 0.06, metal);
}

// Draws a pin that marks a place on the map with somebody's picture. The picture of 50 x 50 lies at 12, 12.
// The pin is small, so as to hide little of the place.
void DrawPin(const Brush& brush) {
    const Area picture{brush.area.x + 12, brush.area.y + 12, 50, 50};
    // The middle of the picture's lower side, from which the tip points 10 down.
    const double x = picture.x + 25, y = picture.y + 50;
    const std::string tip = 'M' + Corner(x - 9, y) + 'L' + Corner(x, y + 10) + 'L' + Corner(x + 9, y) + 'z';
    brush.drawing.Path(tip, Drawing::Line(INK, 3));
    brush.drawing.Path(tip, Drawing::Fill(brush.Paint()));
    // A negative rim makes the area larger: the ink is 59 wide and the metal 56, so 1.5 points of
    // ink show around it. Both cover the upper end of the tip.
    brush.drawing.Box(picture.Inside(-4.5), 9, Drawing::Fill(INK));
    brush.drawing.Box(picture.Inside(-3), 7, Metal(brush.drawing, brush.Paint()));
}

void DrawCloud(const Brush& brush) {
    const Area& a = brush.area;
    // The same four circles twice: the second time they are lower and smaller, so white remains
    // along the upper side. All of the first colour must come before the second, or white would
    // cover parts of it.
    for (const auto& [colour, sink] : {std::pair{WHITE, 0.0}, {Hex(0xD9F1FB), 0.08}})
        for (const auto& [x, y, r] :
             {std::tuple{0.2, 0.62, 0.17}, {0.42, 0.45, 0.21}, {0.64, 0.52, 0.19}, {0.82, 0.68, 0.14}})
            brush.drawing.Round(
                {static_cast<float>(a.x + x * a.width), static_cast<float>(a.y + (y + sink) * a.height)},
                r * a.width * (1 - sink), Drawing::Fill(colour, brush.Number("alpha", 1)));
}

// Draws the wrapping of a pack of cards: shining paper, closed above and below.
void DrawWrap(const Brush& brush) {
    const Area& a = brush.area;
    const Colour colour = brush.Paint();
    const double teeth = a.width / 19, high = 5;
    // Gives the outline, moved inwards: along the teeth above to the right, then back along those
    // below. The lower bounds of the two coordinates keep the last valley within the moved right
    // side.
    const auto outline = [&](double inset) {
        std::string path = 'M' + Corner(a.x + inset, a.y + high + inset);
        for (int i = 0; i < 19; ++i)
            path += 'L' + Corner(a.x + (i + 0.5) * teeth, a.y + inset) + 'L' +
                    Corner(std::min(a.x + (i + 1) * teeth, a.x + a.width - inset), a.y + high + inset);
        // Counts down, because the lower side is drawn from right to left.
        for (int i = 19; i > 0; --i)
            path += 'L' +
                    Corner(std::min(a.x + i * teeth, a.x + a.width - inset), a.y + a.height - high - inset) +
                    'L' + Corner(a.x + (i - 0.5) * teeth, a.y + a.height - inset);
        return path + 'L' + Corner(a.x + inset, a.y + a.height - high - inset) + 'z';
    };
    brush.drawing.Path(outline(0), Drawing::Fill(INK));
    brush.drawing.Path(outline(2.5), brush.drawing.FillAcross({{0, Shadow(colour, 0.3f)},
                                                               {0.12, Bright(colour, 0.45f)},
                                                               {0.3, colour},
                                                               {0.7, colour},
                                                               {0.9, Bright(colour, 0.25f)},
                                                               {1, Shadow(colour, 0.35f)}}));
    // Two faint lines, 17 points from each end, mark where the paper is closed.
    for (const double y : {a.y + 17, a.y + a.height - 17})
        brush.drawing.Box({a.x + 3, y - 1, a.width - 6, 2}, 0, Drawing::Fill(INK, 0.35));
    // The disc has a fixed size and a fixed distance from the top, so it doesn't follow the area's
    // size; the metal over it leaves 2 points of ink.
    brush.drawing.Round({static_cast<float>(a.x + a.width / 2), static_cast<float>(a.y + 108)}, 79,
                        Drawing::Fill(INK));
    brush.drawing.Round({static_cast<float>(a.x + a.width / 2), static_cast<float>(a.y + 108)}, 77,
                        Metal(brush.drawing, BRASS));
    // Measured from the bottom, with 20 points left free below.
    DrawEnamel(brush.drawing, {a.x + 5, a.y + a.height - 76, a.width - 10, 56}, 12, Shadow(colour, 0.45f),
               2.4, BRASS);
}

// Draws a card from behind, in a quarter of its size.
void DrawSmallBack(const Brush& brush) {
    // Takes only the area's corner, as the size is fixed. Enamel, metal and sign are those of
    // DrawBacks, so a change there belongs here too.
    const Area card{brush.area.x + 10, brush.area.y, 32, 32};
    DrawEnamel(brush.drawing, card, 6, Hex(0x8E3B4A), 1.8, BRASS);
    brush.drawing.Sign("M3 18l5-9 3 4 4-8 6 13z", card.Inside(7), Drawing::Fill(Hex(0xE8A05A)));
}

}  // namespace

// Looks for a name first, and then reads the word as a colour in hexadecimal digits.
Colour ColourOf(const std::string& name) {
    static const std::map<std::string, Colour> COLOURS{
        {"ink", INK},
        {"white", WHITE},
        {"paper", PAPER},
        {"brass", BRASS},
        {"silver", Hex(0xB9C8DC)},
        {"gold", Hex(0xFFC94A)},
        {"night", NIGHT},
        {"navy", Hex(0x2B4C8C)},
        {"plum", Hex(0x7A2F74)},
        {"orange", Hex(0xF2762E)},
        {"blue", Hex(0x3F9BDC)},
        {"green", Hex(0x58AE4A)},
        {"red", Hex(0xD8433F)},
        {"rose", Hex(0xF4627D)},
        {"teal", Hex(0x3A8A88)},
        {"sand", Hex(0xD9BE8C)},
        {"grey", Hex(0x5F739E)},
    };
    if (const auto found = COLOURS.find(name); found != COLOURS.end()) return found->second;
    // Wants six digits with capital letters: `F0B448` is a colour, `f0b448` is an error. After
    // this check, the conversion below can't fail.
    if (name.size() != 6 || name.find_first_not_of("0123456789ABCDEF") != std::string::npos)
        throw std::runtime_error("there is no colour \"" + name + "\"");
    return Hex(static_cast<std::uint32_t>(std::stoul(name, nullptr, 16)));
}

bool DrawPlate(Drawing& drawing, const Layer& layer, const Area& area, const Moment& moment) {
    // These are the words that layers use for their kind, so renaming one also concerns the layers
    // that name it.
    static const std::map<std::string, void (*)(const Brush&)> PLATES{{"plate", DrawPlateLayer},
                                                                      {"key", DrawKey},
                                                                      {"paper", DrawPaper},
                                                                      {"slot", DrawSlot},
                                                                      {"box", DrawBox},
                                                                      {"line", DrawLine},
                                                                      {"blend", DrawBlend},
                                                                      {"fade", DrawFade},
                                                                      {"gauge", DrawGauge},
                                                                      {"glow", DrawGlow},
                                                                      {"rays", DrawRays},
                                                                      {"star", DrawStar},
                                                                      {"path", DrawSign},
                                                                      {"element", DrawElement},
                                                                      {"ticket", DrawTicket},
                                                                      {"peaks", DrawPeaks},
                                                                      {"place", DrawPlace},
                                                                      {"node", DrawNode},
                                                                      {"pin", DrawPin},
                                                                      {"cloud", DrawCloud},
                                                                      {"wrap", DrawWrap},
                                                                      {"backs", DrawBacks},
                                                                      {"small-back", DrawSmallBack},
                                                                      {"waves", DrawWaves},
                                                                      {"zigzag", DrawZigzag}};
    const auto found = PLATES.find(layer.kind);
    // Nothing has been drawn at this point, so the caller may try the kind elsewhere.
    if (found == PLATES.end()) return false;
    found->second({drawing, layer, area, moment});
    return true;
}

}  // namespace painter
