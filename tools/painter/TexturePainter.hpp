// Paints the textures of the lists: plates are drawn, signs and pictures come from the studio.
#pragma once

#include <optional>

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
    std::map<std::string, Orders> mPictures;  // by the layers that show them

    // Nothing when the layer shows no picture.
    std::optional<Order> OrderOf(const Layer& layer) const;
};

}  // namespace painter
