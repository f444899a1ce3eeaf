// Paints the textures of the lists: plates are drawn, signs and pictures come from the studio.
#pragma once

#include <optional>

#include "PeakList.hpp"
#include "Studio.hpp"
#include "TextureList.hpp"

namespace painter {

class TexturePainter {
public:
    explicit TexturePainter(const Studio& studio);

    Canvas Paint(const TextureOrder& order, const TextureFrame& frame) const;
    // All texts that decide how a texture looks. If they haven't changed, it needn't be painted again.
    std::string Source(const TextureOrder& order) const;

private:
    const Studio& mStudio;
    const PeakShapes mPeaks;
    // The orders for pictures, by the kind of the layers that show them.
    std::map<std::string, Orders> mPictures;

    // The order for the picture that a layer shows. Nothing if it shows none.
    std::optional<Order> OrderOf(const Layer& layer) const;
    // The order for a cutout, or if none has this name, for a figure. All scenery gets an outline of the same
    // thickness.
    Order OrderScenery(const Layer& layer) const;
    // Paints a thing into a wide view. Its foot stands at x and y, and the air before it makes it paler.
    void PutThing(Canvas& canvas, const Layer& layer, double scale) const;
};

}  // namespace painter
