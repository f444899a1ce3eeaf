/*
 * Turns a tile's packed word into drawing calls. `Paint` derives the place, picture, mirroring and
 * brightness from the word, the level and the toggles, then lays the collision picture on top.
 * `Covers` answers hits from the surface picture of the tile's type instead, shifted by the same
 * `Lift` as in `Paint`.
 */
#include "framework/iso/TilePainter.hpp"

#include <cmath>

#include "framework/iso/CoordinateTransform.hpp"

namespace framework {

namespace {

constexpr int DARKER = -50;  // how much is taken off each colour, of 255
constexpr int NEUTRAL_BRIGHTNESS = 8;
constexpr int BRIGHTNESS_STEP = 3;
constexpr platform::Canvas::Pixel COLORS = 0xFFFFFF;
// Tiles with a texture id up to this one are painted with the default picture of their type, unless they have
// a texture after all.
constexpr std::uint32_t LAST_DEFAULT_TEXTURE = 2;

}  // namespace

void TilePainter::Paint(std::uint32_t word, int level, platform::Canvas& canvas, platform::Point corner,
                        const platform::Rectangle& clip) const {
    if (!mToggles.tileVisual) return;
    // Levels above the current one are left out; `BrightnessOf` darkens those below it.
    if (mToggles.shadowLayer && level > static_cast<int>(mToggles.currentLayer)) return;
    const platform::Point place{corner.x, corner.y - Lift(word)};
    const bool isMirrored = mToggles.flip && Tile::HFLIP.Get(word);
    if (const auto picture = PictureOf(word))
        canvas.Draw(*picture, place,
                    {.clip = clip, .isMirrored = isMirrored, .brightness = BrightnessOf(word, level)});
    if (mToggles.collision && Tile::COLLISION.Get(word) && mPictures.collision)
        canvas.Draw(*mPictures.collision, place, {.clip = clip, .isMirrored = isMirrored});
}

double TilePainter::Lift(std::uint32_t word) const {
    const bool isLifted =
        mToggles.zOffset && CoordinateTransform::CurrentProjection() == CoordinateTransform::ISO_PROJECTION;
    if (!isLifted) return 0;
    // Height makes y smaller, so the sign is turned. If a level is 16 pixels high, an offset of 8
    // gives 8 / 16 * 16 = 8 pixels.
    return -CoordinateTransform::WorldToScreen({0, 0, Tile::ZOFFSET.Get(word) / 16.0}).y;
}

bool TilePainter::Covers(std::uint32_t word, platform::Point point) const {
    const TilePictures::Picture& surface = mPictures.surfaces[Tile::TYPE.Get(word)];
    if (Tile::TEXTURE_ID.Get(word) == 0 || !surface) return false;
    // `floor` turns -0.5 into -1, where a cast alone would give 0, a column or row inside the
    // picture.
    const platform::Canvas::Pixel pixel = surface->PixelAt(
        static_cast<int>(std::floor(point.x)), static_cast<int>(std::floor(point.y + Lift(word))));
    return (pixel & COLORS) != 0;
}

TilePictures::Picture TilePainter::PictureOf(std::uint32_t word) const {
    const std::uint32_t id = Tile::TEXTURE_ID.Get(word);
    if (id == 0) return nullptr;
    const TilePictures::Picture& byType = mPictures.defaults[Tile::TYPE.Get(word)];
    if (mToggles.templates) return byType;
    // A reference into the array: if the load below fills the slot at once, the new picture is
    // already returned.
    const TilePictures::Picture& own = mPictures.textures[id];
    if (own && id > LAST_DEFAULT_TEXTURE) return own;
    // Nothing is painted until the texture is there.
    return mPictures.LoadTextureByRelativeId(id) ? own : byType;
}

int TilePainter::BrightnessOf(std::uint32_t word, int level) const {
    // The order matters: a flat tile is darkened even when templates are shown or brightness is
    // off.
    if (Tile::FLAT.Get(word)) return DARKER;
    if (mToggles.templates) return 0;
    if (mToggles.shadowLayer && level != static_cast<int>(mToggles.currentLayer)) return DARKER;
    if (!mToggles.brightness) return 0;
    // 8 gives 0, 15 gives 21 and 0 gives -24.
    return (static_cast<int>(Tile::BRIGHTNESS.Get(word)) - NEUTRAL_BRIGHTNESS) * BRIGHTNESS_STEP;
}

}  // namespace framework
