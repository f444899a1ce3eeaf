/*
 * Paints one frame of a texture by going through its layers in order and putting each one onto the
 * same canvas. Plates are first gathered in a drawing, while views, effects, titles and pictures
 * change the canvas' pixels at once, so the drawing has to be flushed before each of them.
 * Pictures come from the studio: OrderOf turns a layer into an order, and Lay puts the painted
 * result in its place, turned, rounded or faded. Source goes through the same orders without
 * painting, so that its text covers the pictures that Paint would ask for.
 */
#include "TexturePainter.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>
#include <stdexcept>

#include "Effects.hpp"
#include "Landscape.hpp"
#include "Plates.hpp"
#include "Type.hpp"
#include "picture/Drifter.hpp"
#include "picture/PictureFile.hpp"
#include "picture/Sky.hpp"

namespace painter {

namespace {

constexpr double SINK = 4;  // how far a pressed key goes down, in points
// The part of a square's height that a figure without a background takes.
constexpr float SCENERY_ROOM = 0.78f;

// Without `w` and `h`, the area reaches to the right and lower border: in a whole that is 100
// wide, `x=10` leaves a width of 90. `in` is applied last, to the finished area.
Area AreaOf(const Layer& layer, const Area& whole, float time) {
    const auto number = [&](const char* name, double otherwise) {
        return static_cast<double>(layer.Number(name, static_cast<float>(otherwise), time));
    };
    const double x = number("x", 0), y = number("y", 0);
    return Area{x, y, number("w", whole.width - x), number("h", whole.height - y)}.Inside(number("in", 0));
}

// How far an effect has got: 0 at its beginning, 1 at its end. With `from=.3 to=.8`, it only takes this part
// of the frames.
float PhaseOf(const Layer& layer, float time) {
    // The result isn't clamped: with `from=.3 to=.8`, time 0 gives -0.6 and time 1 gives 1.4. The
    // lower limit of the divisor avoids a division by zero if both are the same.
    const float from = layer.Number("from", 0), to = layer.Number("to", 1);
    return (time - from) / std::max(to - from, 1e-3f);
}

// Gives the places of several things that lie in a heap, beginning with those behind. Each row has one thing
// less than the row below it.
std::vector<Area> Heap(const Area& area, int count) {
    // The lowest row is the shortest one whose full triangle has room for all: 3 things need a row
    // of 2, and 4 things a row of 3 with a single one above.
    int wide = 1;
    while (wide * (wide + 1) / 2 < count) ++wide;
    // The step lets the lowest row fill the width exactly. In an area of 100 by 100, 3 things get
    // a side of 60, a step of 40 and a rise of 33. A single thing has no neighbour, so the divisor
    // is kept at 1.
    const double side = area.Short() * (wide < 3 ? 0.6 : 0.5),
                 step = (area.width - side) / std::max(wide - 1, 1), rise = side * 0.55;
    std::vector<Area> places;
    for (int row = 0, left = count; left > 0; ++row) {
        const int here = std::min(wide - row, left);
        // Goes from right to left, so that the reversal at the end puts each row in order from
        // left to right.
        for (int i = here; i-- > 0;)
            places.push_back({area.x + (area.width - side - step * (here - 1)) / 2 + step * i,
                              area.y + area.height - side - rise * row, side, side});
        left -= here;
    }
    // The last place belongs to the highest row, so the distance above it is the height that the
    // heap leaves free. Half of it goes below: for 3 things in 100 by 100, the top lies at 7, and
    // everything moves up by 3.5.
    const double free = places.back().y - area.y;
    for (Area& place : places) place.y -= free / 2;
    std::ranges::reverse(places);
    return places;
}

struct Posture {
    Area area;
    double corner = 0;  // the radius of the picture's round corners
    double turn = 0;    // how far the picture is turned to the right, in degrees
    float alpha = 1;
};

// The colour at a place between pixels, mixed from the nearest four.
Colour ColourAt(const Canvas& picture, double x, double y) {
    // Rounds down also below zero, which a cast alone wouldn't do: -0.5 gives column -1 and a
    // share of 0.5. The clamping below then repeats the border's colour for places outside.
    const int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
    const auto at = [&](int column, int row) {
        return picture.pixels[std::clamp(row, 0, picture.height - 1) * picture.width +
                              std::clamp(column, 0, picture.width - 1)];
    };
    const float across = static_cast<float>(x - left), down = static_cast<float>(y - top);
    return Blend(Blend(at(left, top), at(left + 1, top), across),
                 Blend(at(left, top + 1), at(left + 1, top + 1), across), down);
}

// How much of the picture's height is empty below the thing that it shows.
double FreeBelow(const Canvas& picture) {
    // Counts rows from the bottom up to the first one with a pixel that is more than half opaque,
    // so a faint shadow counts as empty. 12 such rows of 100 give 0.12, and a wholly empty picture
    // gives 1.
    int rows = 0;
    for (auto row = picture.pixels.end(); rows < picture.height; ++rows) {
        const auto next = row - picture.width;
        if (std::any_of(next, row, [](const Colour& pixel) { return pixel.opacity > 0.5f; })) break;
        row = next;
    }
    return static_cast<double>(rows) / picture.height;
}

// Lays a picture into the canvas. All lengths are pixels of the canvas.
void Lay(Canvas& canvas, const Canvas& picture, const Posture& posture) {
    const Area& area = posture.area;
    // `far` is half the diagonal and a pixel more, so the loops reach all corners however the
    // picture is turned.
    const double angle = posture.turn * std::numbers::pi / 180, cosine = std::cos(angle),
                 sine = std::sin(angle), halfWidth = area.width / 2, halfHeight = area.height / 2,
                 far = std::hypot(halfWidth, halfHeight) + 1, middleX = area.x + halfWidth,
                 middleY = area.y + halfHeight;
    const auto from = [](double place) { return std::max(static_cast<int>(place), 0); };
    for (int y = from(middleY - far); y < std::min(canvas.height, static_cast<int>(middleY + far) + 1); ++y)
        for (int x = from(middleX - far); x < std::min(canvas.width, static_cast<int>(middleX + far) + 1);
             ++x) {
            // Turns the pixel's middle back into the picture's own axes, with the origin in its
            // centre. As y grows downwards, a positive angle turns the picture clockwise.
            const double dx = x + 0.5 - middleX, dy = y + 0.5 - middleY, u = dx * cosine + dy * sine,
                         v = dy * cosine - dx * sine;
            // how deep the pixel lies within the round corners' border
            const double across = std::abs(u) - halfWidth + posture.corner,
                         down = std::abs(v) - halfHeight + posture.corner;
            // The distance to the nearest border, positive inside and negative outside. Adding a
            // half below makes the edge fade over one pixel: a pixel whose middle lies right on
            // the border is half covered.
            const double inside = posture.corner - std::hypot(std::max(across, 0.0), std::max(down, 0.0)) -
                                  std::min(std::max(across, down), 0.0);
            const float cover = posture.alpha * static_cast<float>(std::clamp(inside + 0.5, 0.0, 1.0));
            if (cover <= 0) continue;
            // ColourAt takes whole numbers as the middles of pixels, hence the half that is
            // subtracted. At equal sizes, the first pixel's middle at 0.5 becomes 0 and is copied
            // unmixed.
            const Colour colour = ColourAt(picture, (u + halfWidth) / area.width * picture.width - 0.5,
                                           (v + halfHeight) / area.height * picture.height - 0.5);
            Colour& pixel = canvas.pixels[y * canvas.width + x];
            // Colours are already multiplied by their opacity, so the new one is only scaled by
            // the cover.
            pixel = pixel * (1 - colour.opacity * cover) + colour * cover;
        }
}

// The order for a figure without a background.
Order OrderFigure(const std::string& name) {
    return {ReadRecipe(name + " EARTH none 1 " + name + " line=.025"), "figures"};
}

const PeakShape& ShapeOf(const Layer& layer, const PeakShapes& peaks) {
    const auto shape = peaks.find(layer.Word(1));
    if (shape == peaks.end()) throw std::runtime_error("no peak has the shape " + layer.Word(1));
    return shape->second;
}

// Paints a layer that is a landscape of paper, in which the canvas' height is 1. False for all other layers.
bool PaintView(Canvas& canvas, const Layer& layer, double scale, const PeakShapes& peaks) {
    // Numbers are read at time 0, so a view looks the same in all frames of a texture.
    const auto number = [&](const char* name, float otherwise) { return layer.Number(name, otherwise); };
    // Turns points into parts of the canvas' height: at a scale of 1.5 and 1152 pixels, 384 points
    // become 0.5.
    const auto place = [&](const char* name) {
        return layer.Number(name, 0) * static_cast<float>(scale) / static_cast<float>(canvas.height);
    };
    const auto seed = static_cast<std::uint64_t>(number("seed", 1));
    if (layer.kind == "landscape") {
        const Air& air = AirOf(layer.Word(0));
        PaintLandscape(canvas, air, seed, number("calm", 0.08f));
        if (const float ledge = number("ledge", 0); ledge > 0) PaintLedge(canvas, air, seed, ledge);
    } else if (layer.kind == "sky") {
        PaintSky(canvas, AirOf(layer.Word(0)), {canvas.Wide() * number("sun", 0.85f), 0.12f},
                 number("calm", 0.2f));
    } else if (layer.kind == "clouds") {
        const Air& air = AirOf(layer.Word(0));
        Die die(seed);
        PaintClouds(canvas, die, place("y"), number("size", 0.14f), Mix(air.low, air.sun, 0.7f), air.haze,
                    number("alpha", 0.6f));
    } else if (layer.kind == "peak") {
        // The peak's ground lies at x and y.
        Air air = AirOf(layer.Word(0));
        // This air is a copy, as its land is changed for this peak only.
        air.land = Mix(air.land, air.haze, 0.25f);
        const Point ground{place("x"), place("y")};
        // A peak that stands lower in the view counts as nearer: a ground at 0.5 gives 0.64. Haze
        // only sets in below 0.5, so a `near` of 0.3 mixes 0.4 of it into both colours.
        const float near = number("near", 0.45f + 0.38f * ground.y), haze = std::max(0.f, 1 - 2 * near);
        Land land{Mix(ColourOf(layer.Word(2)), air.haze, haze), Mix(ColourOf(layer.Word(3)), air.haze, haze),
                  ShapeOf(layer, peaks).rocks};
        // Stretches the land's own copy of the rocks, so the shape in the list stays as it is for
        // other peaks.
        for (Rock& rock : land.rocks)
            for (Point& point : rock.outline) point.y *= number("tall", 1);
        // The first four words are the air, the shape and two colours. All further ones are homes.
        for (std::size_t i = 4; i < layer.words.size(); ++i) land.homes.push_back(HomeOf(layer.Word(i)));
        // Without a seed, the sum of x and y serves as one, so peaks in different places mostly
        // differ, but moving one may also change its look.
        Die die(static_cast<std::uint64_t>(number("seed", number("x", 0) + number("y", 0))));
        PaintDrifter(canvas, die, ground, place("wide"), air, near, &land);
    } else if (layer.kind == "rope") {
        // The time stands for the rope's two ends here, not for frames: `x=0>300` begins at 0 and
        // ends at 300.
        const auto end = [&](float time) {
            const float size = static_cast<float>(scale) / static_cast<float>(canvas.height);
            return Point{layer.Number("x", 0, time) * size, layer.Number("y", 0, time) * size};
        };
        PaintCable(canvas, end(0), end(1), place("sag"), place("width"), ColourOf(layer.Word(0)));
    } else {
        return false;
    }
    return true;
}

}  // namespace

// Reads all orders once, and the const methods only look them up. The studio is kept as a
// reference and must outlive the painter.
TexturePainter::TexturePainter(const Studio& studio)
    : mStudio(studio), mPeaks(ReadPeakShapes(studio.Sources() / "peaks.txt")) {
    mPictures["sign"] = studio.Read("signs");
    mPictures["heap"] = mPictures["sign"];
    mPictures["portrait"] = studio.Read("portraits");
    mPictures["cutout"] = studio.Read("cutouts");
    // The list's name becomes part of the key, as in `list/name`. OrderOf needs this form to find
    // a family's default.
    for (const std::string& list : studio.Lists("cards"))
        for (const auto& [name, order] : studio.Read("cards/" + list))
            mPictures["card"].emplace(list + '/' + name, order);
}

Order TexturePainter::OrderScenery(const Layer& layer) const {
    // The outline's thickness in points, and its limit as a part of the picture.
    constexpr float OUTLINE = 2.6f, THICKEST = 0.03f;
    const Orders& cutouts = mPictures.at("cutout");
    const auto cutout = cutouts.find(layer.Word(0));
    Order order = cutout == cutouts.end() ? OrderFigure(layer.Word(0)) : cutout->second;
    // The picture's side is the size divided by SCENERY_ROOM, so this part of it comes to 2.6
    // points. A size of 100 gives about 0.02, while a size of 50 would give 0.04 and is held at
    // 0.03.
    order.recipe.ink = std::min(OUTLINE * SCENERY_ROOM / layer.Number("size", 100), THICKEST);
    // The recipe's text has to change along with its number, so that both describe the same
    // picture.
    order.recipe.line += " line=" + std::to_string(order.recipe.ink);
    return order;
}

// A kind that shows no picture gives nothing, whereas a picture's kind with an unknown name
// throws. Paint relies on this difference for its own message about unknown kinds.
std::optional<Order> TexturePainter::OrderOf(const Layer& layer) const {
    if (layer.kind == "thing") return OrderFigure(layer.Word(0));
    if (layer.kind == "put") return OrderScenery(layer);
    const auto orders = mPictures.find(layer.kind);
    if (orders == mPictures.end()) return std::nullopt;
    const std::string& name = layer.Word(0);
    auto found = orders->second.find(name);
    // A card without a picture of its own shows the one that stands for its family.
    if (found == orders->second.end())
        found = orders->second.find(name.substr(0, name.find('/')) + "/default");
    if (found == orders->second.end()) throw std::runtime_error("there is no " + layer.kind + ' ' + name);
    // A copy, so that the bust of one layer doesn't change the order for others.
    Order order = found->second;
    // shows only the face of somebody whose whole figure is ordered
    if (const auto bust = layer.numbers.find("bust"); bust != layer.numbers.end()) {
        order.recipe.bust = bust->second.front();
        order.recipe.line += " bust=" + std::to_string(order.recipe.bust);
    }
    return order;
}

// Peaks show no picture from the studio, so the text of their shape is added separately. Without
// it, a changed outline would go unnoticed.
std::string TexturePainter::Source(const TextureOrder& order) const try {
    std::string source = order.source + '\n';
    for (const TextureFrame& frame : order.frames)
        for (const Layer& layer : frame.layers)
            if (const auto picture = OrderOf(layer))
                source += mStudio.Source(*picture);
            else if (layer.kind == "peak")
                source += ShapeOf(layer, mPeaks).source;
    return source;
} catch (const std::exception& error) {
    throw std::runtime_error(order.place + ": " + error.what());
}

void TexturePainter::PutThing(Canvas& canvas, const Layer& layer, double scale) const {
    // The size is that of the figure, which fills only a part of its square: a size of 78 at a
    // scale of 1.5 needs a picture of 150 pixels.
    const double side = layer.Number("size", 100) * scale / SCENERY_ROOM;
    Canvas painted = LoadPicture(mStudio.Paint(*OrderOf(layer), static_cast<int>(side + 0.5)));
    const Air& air = AirOf(layer.Word(1));
    const float far = layer.Number("far", 0.15f);
    // The haze is weighted with each pixel's opacity, as otherwise the empty part around the thing
    // would become a pale square.
    for (Colour& pixel : painted.pixels) pixel = Blend(pixel, air.haze * pixel.opacity, far);
    const double free = FreeBelow(painted);
    const int count = static_cast<int>(layer.Number("count", 1));
    for (int i = 0; i < count; ++i) {
        // The time runs through the copies instead of the frames: with `count=3 x=0>200`, they
        // stand at 0, 100 and 200.
        const float time = count > 1 ? static_cast<float>(i) / static_cast<float>(count - 1) : 0;
        Lay(canvas, painted,
            {{layer.Number("x", 0, time) * scale - side / 2,
              layer.Number("y", 0, time) * scale - side * (1 - free), side, side},
             0,
             layer.Number("turn", 0, time)});
    }
}

Canvas TexturePainter::Paint(const TextureOrder& order, const TextureFrame& frame) const try {
    Canvas canvas(static_cast<int>(std::ceil(order.width * order.scale)),
                  static_cast<int>(std::ceil(order.height * order.scale)));
    // Layers use the measures of the texture from which the frames are taken. If this one is 200
    // wide with a zoom of 2, they see a width of 100, and each of their points gets twice the
    // pixels.
    const double scale = order.scale * order.zoom;
    const Area whole{0, 0, order.width / order.zoom, order.height / order.zoom};
    Drawing drawing;
    // The drawing is emptied after painting, or its plates would be painted again with the next
    // ones.
    const auto finish = [&] {
        if (!drawing.IsEmpty()) drawing.PaintOn(canvas, scale);
        drawing = {};
    };
    for (const Layer& layer : frame.layers) {
        Area area = AreaOf(layer, whole, frame.time);
        if (DrawPlate(drawing, layer, area, {frame.isPressed, frame.time})) continue;
        // This layer isn't a plate and may paint at once, so the plates before it must be on the
        // canvas by now, or they would cover it.
        finish();
        if (PaintView(canvas, layer, scale, mPeaks)) continue;
        const Area pixels{area.x * scale, area.y * scale, area.width * scale, area.height * scale};
        if (PaintEffect(canvas, layer, pixels, PhaseOf(layer, frame.time))) continue;
        if (layer.kind == "title") {
            PaintTitle(canvas, layer.Word(0), pixels);
            continue;
        }
        if (layer.kind == "put") {
            PutThing(canvas, layer, scale);
            continue;
        }
        const std::optional<Order> picture = OrderOf(layer);
        if (!picture) throw std::runtime_error("what is a " + layer.kind + "?");
        // Only the pictures sink here. Plates are told about the press in DrawPlate.
        if (frame.isPressed) area.y += SINK;
        for (const Area& place : layer.kind == "heap" ? Heap(area, static_cast<int>(layer.Number("count", 3)))
                                                      : std::vector{area}) {
            // The square grows and shrinks around the middle of its place.
            const double side = place.Short() * layer.Number("size", 1, frame.time);
            Area square{(place.x + (place.width - side) / 2) * scale,
                        (place.y + (place.height - side) / 2) * scale, side * scale, side * scale};
            // A picture that grows or shrinks is painted once, in its largest size.
            const auto sizes = layer.numbers.find("size");
            // With `size=.5>1>.7`, all frames ask the studio for the same picture at size 1, and
            // Lay scales it down.
            const double most = sizes == layer.numbers.end() ? 1 : std::ranges::max(sizes->second);
            const Canvas painted = LoadPicture(
                mStudio.Paint(*picture, std::max(static_cast<int>(place.Short() * most * scale + 0.5), 1)));
            // Lowers the picture by its empty rows, so that the thing itself stands on the
            // square's lower edge.
            if (layer.Number("stand", 0) > 0) square.y += FreeBelow(painted) * square.height;
            Lay(canvas, painted,
                {square, layer.Number("r", 0) * scale, layer.Number("turn", 0, frame.time),
                 layer.Number("alpha", 1, frame.time)});
        }
    }
    // Plates after the last painted layer are still waiting in the drawing.
    finish();
    return canvas;
} catch (const std::exception& error) {
    throw std::runtime_error(order.place + ": " + error.what());
}

}  // namespace painter
