#include "TexturePainter.hpp"

#include <cmath>
#include <numbers>
#include <stdexcept>

#include "Landscape.hpp"
#include "Plates.hpp"
#include "Type.hpp"
#include "picture/PictureFile.hpp"

namespace painter {

namespace {

constexpr double SINK = 4;  // how far a pressed key goes down

Area AreaOf(const Layer& layer, const Area& whole, float time) {
    const auto number = [&](const char* name, double otherwise) {
        return static_cast<double>(layer.Number(name, static_cast<float>(otherwise), time));
    };
    const double x = number("x", 0), y = number("y", 0);
    return Area{x, y, number("w", whole.width - x), number("h", whole.height - y)}.Inside(number("in", 0));
}

struct Posture {
    Area area;
    double corner = 0;  // how far the picture is rounded off
    double turn = 0;    // to the right, in degrees
    float alpha = 1;
};

// Between the four pixels that are nearest.
Colour ColourAt(const Canvas& picture, double x, double y) {
    const int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
    const auto at = [&](int column, int row) {
        return picture.pixels[std::clamp(row, 0, picture.height - 1) * picture.width +
                              std::clamp(column, 0, picture.width - 1)];
    };
    const float across = static_cast<float>(x - left), down = static_cast<float>(y - top);
    return Blend(Blend(at(left, top), at(left + 1, top), across),
                 Blend(at(left, top + 1), at(left + 1, top + 1), across), down);
}

// Lays a picture into the canvas; all is measured in its pixels.
void Lay(Canvas& canvas, const Canvas& picture, const Posture& posture) {
    const Area& area = posture.area;
    const double angle = posture.turn * std::numbers::pi / 180, cosine = std::cos(angle),
                 sine = std::sin(angle), halfWidth = area.width / 2, halfHeight = area.height / 2,
                 far = std::hypot(halfWidth, halfHeight) + 1, middleX = area.x + halfWidth,
                 middleY = area.y + halfHeight;
    const auto from = [](double place) { return std::max(static_cast<int>(place), 0); };
    for (int y = from(middleY - far); y < std::min(canvas.height, static_cast<int>(middleY + far) + 1); ++y)
        for (int x = from(middleX - far); x < std::min(canvas.width, static_cast<int>(middleX + far) + 1);
             ++x) {
            const double dx = x + 0.5 - middleX, dy = y + 0.5 - middleY, u = dx * cosine + dy * sine,
                         v = dy * cosine - dx * sine;
            // How far it lies inside of the rounded border.
            const double across = std::abs(u) - halfWidth + posture.corner,
                         down = std::abs(v) - halfHeight + posture.corner;
            const double inside = posture.corner - std::hypot(std::max(across, 0.0), std::max(down, 0.0)) -
                                  std::min(std::max(across, down), 0.0);
            const float cover = posture.alpha * static_cast<float>(std::clamp(inside + 0.5, 0.0, 1.0));
            if (cover <= 0) continue;
            const Colour colour = ColourAt(picture, (u + halfWidth) / area.width * picture.width - 0.5,
                                           (v + halfHeight) / area.height * picture.height - 0.5);
            Colour& pixel = canvas.pixels[y * canvas.width + x];
            pixel = pixel * (1 - colour.opacity * cover) + colour * cover;
        }
}

}  // namespace

TexturePainter::TexturePainter(const Studio& studio, double scale) : mStudio(studio), mScale(scale) {
    mPictures["sign"] = studio.Read("signs");
    mPictures["portrait"] = studio.Read("portraits");
    mPictures["cutout"] = studio.Read("cutouts");
    for (const std::string& list : studio.Lists("cards"))
        for (const auto& [name, order] : studio.Read("cards/" + list))
            mPictures["card"].emplace(list + '/' + name, order);
}

const Order* TexturePainter::OrderOf(const Layer& layer) const {
    const auto orders = mPictures.find(layer.kind);
    if (orders == mPictures.end()) return nullptr;
    const std::string& name = layer.Word(0);
    auto found = orders->second.find(name);
    // A card without a picture shows what stands for its family.
    if (found == orders->second.end())
        found = orders->second.find(name.substr(0, name.find('/')) + "/default");
    if (found == orders->second.end()) throw std::runtime_error("there is no " + layer.kind + ' ' + name);
    return &found->second;
}

std::string TexturePainter::Source(const TextureOrder& order) const try {
    std::string source = order.source + '\n';
    for (const TextureFrame& frame : order.frames)
        for (const Layer& layer : frame.layers)
            if (const Order* const picture = OrderOf(layer)) source += mStudio.Source(*picture);
    return source;
} catch (const std::exception& error) {
    throw std::runtime_error(order.place + ": " + error.what());
}

Canvas TexturePainter::Paint(const TextureOrder& order, const TextureFrame& frame) const try {
    Canvas canvas(static_cast<int>(std::ceil(order.width * mScale)),
                  static_cast<int>(std::ceil(order.height * mScale)));
    const double scale = mScale * order.zoom;
    const Area whole{0, 0, order.width / order.zoom, order.height / order.zoom};
    Drawing drawing;
    const auto finish = [&] {
        if (!drawing.IsEmpty()) drawing.PaintOn(canvas, scale);
        drawing = {};
    };
    for (const Layer& layer : frame.layers) {
        Area area = AreaOf(layer, whole, frame.time);
        if (DrawPlate(drawing, layer, area, {frame.isPressed, frame.time})) continue;
        finish();
        if (layer.kind == "landscape") {
            PaintLandscape(canvas, AirOf(layer.Word(0)), static_cast<std::uint64_t>(layer.Number("seed", 1)),
                           layer.Number("calm", 0.08f));
            if (const float ledge = layer.Number("ledge", 0); ledge > 0)
                PaintLedge(canvas, AirOf(layer.Word(0)), static_cast<std::uint64_t>(layer.Number("seed", 1)),
                           ledge);
            continue;
        }
        if (layer.kind == "title") {
            PaintTitle(canvas, layer.Word(0),
                       {area.x * scale, area.y * scale, area.width * scale, area.height * scale});
            continue;
        }
        const Order* const picture = OrderOf(layer);
        if (!picture) throw std::runtime_error("what is a " + layer.kind + "?");
        if (frame.isPressed) area.y += SINK;
        const double side = area.Short() * layer.Number("size", 1, frame.time);
        const Area square{(area.x + (area.width - side) / 2) * scale,
                          (area.y + (area.height - side) / 2) * scale, side * scale, side * scale};
        const Canvas painted =
            LoadPicture(mStudio.Paint(*picture, std::max(static_cast<int>(square.width + 0.5), 1)));
        Lay(canvas, painted,
            {square, layer.Number("r", 0) * scale, layer.Number("turn", 0, frame.time),
             layer.Number("alpha", 1, frame.time)});
    }
    finish();
    return canvas;
} catch (const std::exception& error) {
    throw std::runtime_error(order.place + ": " + error.what());
}

}  // namespace painter
