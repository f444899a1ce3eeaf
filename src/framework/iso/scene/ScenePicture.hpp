// A picture of an object in an isometric world. Its pixels stay in memory, as it may be painted into the
// ground, and is touched only where it covers something.
#pragma once

#include <cmath>
#include <memory>

#include "platform/display/Canvas.hpp"

namespace framework {

struct ScenePicture {
    std::shared_ptr<platform::Canvas> page;
    platform::Rectangle area;  // of the page
    platform::Point foot;      // what stands on the object's place, from the area's corner

    // Where the picture lies, seen from the object's place.
    platform::Rectangle Bounds() const { return {-foot.x, -foot.y, area.width, area.height}; }
    bool Covers(platform::Point point) const {
        if (!Bounds().Contains(point)) return false;
        const auto pixel = page->PixelAt(static_cast<int>(std::floor(area.x + foot.x + point.x)),
                                         static_cast<int>(std::floor(area.y + foot.y + point.y)));
        return pixel >> 24 != 0;
    }
};

}  // namespace framework
