// Paints the textures of the lists: plates are drawn, signs and pictures come from the studio.
#pragma once

#include "Studio.hpp"
#include "TextureList.hpp"

namespace painter {

class TexturePainter {
public:
    TexturePainter(const Studio& studio, double scale);

    // Pixels to a point.
    double Scale() const { return mScale; }
    Canvas Paint(const TextureOrder& order, const TextureFrame& frame) const;
    // All texts that decide how it looks.
    std::string Source(const TextureOrder& order) const;

private:
    const Studio& mStudio;
    const double mScale;
    std::map<std::string, Orders> mPictures;  // by the layers that show them

    // Null when the layer shows no picture.
    const Order* OrderOf(const Layer& layer) const;
};

}  // namespace painter
