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
    // All texts that decide how it looks.
    std::string Source(const TextureOrder& order) const;

private:
    const Studio& mStudio;
    const PeakShapes mPeaks;
    std::map<std::string, Orders> mPictures;  // by the layers that show them

    // Nothing when the layer shows no picture.
    std::optional<Order> OrderOf(const Layer& layer) const;
    // A cutout, or any figure when there is none of this name. All scenery has an outline of one thickness.
    Order OrderScenery(const Layer& layer) const;
    // Into a wide view, with its foot at x and y, and some of the air before it.
    void PutThing(Canvas& canvas, const Layer& layer, double scale) const;
};

}  // namespace painter
