/*
 * Paints the ground textures, the sky and the pictures of things on painter canvases, and hands
 * them on as platform canvases and textures. In PaintThing, lengths are in tiles until the bounds
 * of the figure and its shadow are joined; only then are they scaled to a square picture. The
 * point where the thing stands goes along as the foot, and MakeVisual makes it the pivot, so that
 * whoever places the image gives the spot on the ground and not a corner of the picture.
 */
#include "IslePictures.hpp"

#include "IsleWorld.hpp"
#include "IsoTile.hpp"
#include "Landscape.hpp"
#include "picture/Clay.hpp"
#include "picture/PictureFile.hpp"
#include "support/Folders.hpp"

namespace isle {

namespace {

constexpr float NOD = 30;          // degrees by which the view looks down
constexpr float HALF_RIGHT = -45;  // degrees by which the tiles are turned, as they are seen from a corner
// With STEP in ShadowOf, one tile along x leads 67.88 * 0.7071 = 48 pixels to the right and 24
// down.
constexpr float UNIT = 67.88f;     // pixels of a tile's edge
constexpr float OUTLINE = 1.8f;    // in pixels

std::shared_ptr<platform::Canvas> ToCanvas(const painter::Canvas& picture) {
    return std::make_shared<platform::Canvas>(platform::Pixels(painter::ToSurface(picture).release()));
}

painter::TileGround GroundOf(GroundKind kind, std::uint64_t seed) {
    using painter::TileGround, painter::Hex;
    switch (kind) {
        case GroundKind::GRASS:
            return {Hex(0x84BE58), Hex(0x8A5F3C), TileGround::TUFTS, {}, seed};
        case GroundKind::MEADOW:
            return {Hex(0x84BE58), Hex(0x8A5F3C), TileGround::FLOWERS, Hex(0xF59AB8), seed};
        case GroundKind::SAND:
            return {Hex(0xE6CB96), Hex(0x9A6F45), TileGround::PEBBLES, Hex(0xF6E6C2), seed};
        case GroundKind::STONE:
            return {Hex(0xC9C2C0), Hex(0x7E7688), TileGround::SLABS, {}, seed};
        case GroundKind::WATER:
            return {Hex(0x58B4DC), Hex(0x2E7F9C), TileGround::RIPPLES, Hex(0xEAF9FF), seed};
        case GroundKind::FIELD:
            return {Hex(0x8E623F), Hex(0x6A452C), TileGround::FURROWS, Hex(0x7DBB52), seed};
    }
    // Reached only by a value outside the enum, as each named ground returns above.
    return {};
}

// The shadow of a thing on the ground. It falls to the right, as the light comes from the left.
painter::Shape ShadowOf(platform::Point size) {
    using painter::Point, painter::Shape;
    // How far each tile along x lies to the right; it lies half as much further down.
    constexpr float STEP = 0.7071f;
    const float x = static_cast<float>(size.x) / 2, y = static_cast<float>(size.y) / 2;
    if (x + y == 0) return {};
    // A small thing gets an ellipse: 0.5 by 0.5 tiles gives x + y = 0.5, so the radii are 0.35 and
    // 0.18, and the middle lies 0.15 to the right.
    if (x + y <= 1) return Shape().Round({(x + y) * 0.3f, 0}, (x + y) * STEP, (x + y) * STEP / 2);
    const auto corner = [](float right, float left) {
        return Point{(right - left) * STEP, (right + left) * STEP / 2};
    };
    constexpr float LENGTH = 0.45f;
    // LENGTH is added along x and against y. Both lead to the right, while their heights cancel
    // out: for 2 by 2 tiles, the rightmost corner moves from 1.41 to 2.05.
    return Shape({corner(-x, -y - LENGTH), corner(x + LENGTH, -y - LENGTH),
                  corner(x + LENGTH, y - LENGTH / 2), corner(x, y), corner(-x, y)});
}

}  // namespace

IsleTiles::IsleTiles() {
    for (std::uint32_t kind = 0; kind < KIND_COUNT; ++kind)
        for (std::uint32_t variant = 0; variant < VARIANT_COUNT; ++variant)
            for (std::uint32_t type = 0; type < TYPE_COUNT; ++type) {
                const GroundKind ground{static_cast<int>(kind)};
                // The seed differs for each kind and variant, from 1 to 18, but all types of one
                // variant share it. Stone in variant 1 has seed 11, and its flat tile is texture 3
                // + 10 * 16 = 163.
                textures[TextureOf(ground, type, variant)] = ToCanvas(painter::PaintTile(
                    static_cast<int>(type), GroundOf(ground, kind * VARIANT_COUNT + variant + 1)));
            }
    for (std::uint32_t type = 0; type < TYPE_COUNT; ++type)
        surfaces[type] = ToCanvas(painter::PaintTileSurface(static_cast<int>(type)));
}

std::shared_ptr<platform::Canvas> PaintSky(platform::Point size) {
    painter::Canvas sky(static_cast<int>(size.x), static_cast<int>(size.y));
    painter::PaintLandscape(sky, painter::AirOf("WIND"), 5, 0.5f);
    return ToCanvas(sky);
}

std::shared_ptr<platform::Image> ThingPicture::MakeVisual() const {
    auto visual = platform::Make<platform::Image>(texture);
    visual->SetPivot(foot.x, foot.y);
    return visual;
}

ThingPicture PaintThing(const ThingOrder& order) {
    using namespace painter;
    // The thing's own turn is added to that of the view, so a turn of 45 cancels HALF_RIGHT.
    const Frame view = Join(Turn({NOD, 0, 0}), Turn({0, HALF_RIGHT + static_cast<float>(order.turn), 0}));
    Figure figure(test::SourceFolder() / "content/art/figures", view);
    for (const std::string& choice : order.choices) figure.Choose(choice);
    for (const std::string& name : order.figures) figure.Read(name);

    const Shape shadow = ShadowOf(order.shadow);
    const Bounds size = figure.Size();
    const float rim = 4 / UNIT;
    float left = size.left, right = size.right, bottom = size.bottom;
    // An empty shadow has no first line to read, so an empty list stands in for it.
    for (const Point& point : shadow.lines.empty() ? std::vector<Point>{} : shadow.lines[0]) {
        left = std::min(left, point.x);
        right = std::max(right, point.x);
        // Shapes count y downwards, but the figure's bounds count it upwards, hence the minus.
        bottom = std::min(bottom, -point.y);
    }
    left -= rim, right += rim, bottom -= rim;
    const float top = size.top + rim;
    // The picture is square, so the longer side decides. Bounds of 3 by 3 tiles grow by the rim to
    // 3.118, which makes 211.6 pixels, rounded up to 212.
    const int side = static_cast<int>(std::ceil(std::max(right - left, top - bottom) * UNIT));
    const float unit = UNIT / static_cast<float>(side);  // a tile's edge as a part of the picture's width
    const Point foot{-left * unit, top * unit};

    painter::Canvas picture(side, side), thing(side, side);
    Shape placed = shadow;
    // From here on, points are parts of the picture's width, from 0 to 1, counted from its upper
    // left corner.
    for (std::vector<Point>& line : placed.lines)
        for (Point& point : line) point = {foot.x + point.x * unit, foot.y + point.y * unit};
    if (!placed.lines.empty()) picture.Fill(placed, INK, 0.22f);
    PaintFigure(thing, figure, AirOf("EARTH"),
                {foot, unit, {0.15f, 0.05f}, OUTLINE / static_cast<float>(side)});
    // Lays the thing over its shadow: where its opacity is 1 the shadow vanishes, where it is 0
    // the shadow stays. The thing's colour is added as it is, so it must already be multiplied by
    // its opacity.
    for (std::size_t i = 0; i < thing.pixels.size(); ++i)
        picture.pixels[i] = picture.pixels[i] * (1 - thing.pixels[i].opacity) + thing.pixels[i];
    return {std::make_shared<platform::Texture>(ToCanvas(picture)),
            {std::round(foot.x * static_cast<float>(side)), std::round(foot.y * static_cast<float>(side))}};
}

}  // namespace isle
