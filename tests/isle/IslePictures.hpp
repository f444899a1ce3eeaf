// Paints the island's tiles, and the figures that stand on it as they are seen from above.
#pragma once

#include <string>
#include <vector>

#include "framework/iso/TilePictures.hpp"
#include "platform/display/Image.hpp"

namespace isle {

class IsleTiles : public framework::TilePictures {
public:
    IsleTiles();
};

// Paints what is seen behind the island.
std::shared_ptr<platform::Canvas> PaintSky(platform::Point size);

// Figures as they are written under `content/art/figures`, put together: "house@0,0,0,2" is twice as large. A
// unit is as long as a tile. By themselves the figures look along y; `turn` turns them to the left, in
// degrees. The shadow is as large as what the thing covers of the ground.
struct ThingOrder {
    std::vector<std::string> figures;
    std::vector<std::string> choices;  // of the figures' colours, such as "roof=slate"
    double turn = 0;
    platform::Point shadow;
};
struct ThingPicture {
    platform::TexturePointer texture;
    platform::Point foot;

    std::shared_ptr<platform::Image> MakeVisual() const;
};
ThingPicture PaintThing(const ThingOrder& order);

}  // namespace isle
