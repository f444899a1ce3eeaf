// Paints single tiles, as their words and the map's toggles say.
#pragma once

#include <cstdint>

#include "framework/iso/MapToggles.hpp"
#include "framework/iso/TilePictures.hpp"

namespace framework {

class TilePainter {
public:
    explicit TilePainter(TilePictures& pictures) : mPictures(pictures) {}

    const MapToggles& Toggles() const { return mToggles; }
    void SetToggles(const MapToggles& toggles) { mToggles = toggles; }

    // Paints a tile. The corner is that of the tile's picture. Nothing outside of the clip changes.
    void Paint(std::uint32_t word, int level, platform::Canvas& canvas, platform::Point corner,
               const platform::Rectangle& clip) const;
    // By how many pixels a tile is raised by its own offset.
    double Lift(std::uint32_t word) const;
    // Whether a tile covers a point, seen from the corner of its picture.
    bool Covers(std::uint32_t word, platform::Point point) const;

private:
    TilePictures::Picture PictureOf(std::uint32_t word) const;
    int BrightnessOf(std::uint32_t word, int level) const;

    TilePictures& mPictures;
    MapToggles mToggles;
};

}  // namespace framework
