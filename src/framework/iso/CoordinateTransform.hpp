// The projection in force, for everything that is placed on the screen or looked for there.
#pragma once

#include <memory>

#include "framework/iso/WorldProjections.hpp"

namespace framework {

class CoordinateTransform {
public:
    enum Projection { ISO_PROJECTION, AXIS_X_PROJECTION };

    // The size is that of a tile's picture. Until somebody sets it, tiles are diamonds of 96 x 96 pixels.
    static void Set(Projection projection, int tileWidth, int tileHeight) {
        sProjection = projection;
        if (projection == ISO_PROJECTION)
            sCurrent = std::make_unique<IsoProjection>(tileWidth, tileHeight);
        else
            sCurrent = std::make_unique<AxisXProjection>(tileWidth, tileHeight);
    }
    static Projection CurrentProjection() { return sProjection; }

    static platform::Point WorldToScreen(const tovra::Point3D& place) {
        return sCurrent->WorldToScreen(place);
    }
    static tovra::Point3D ScreenToWorld(platform::Point point) { return sCurrent->ScreenToWorld(point); }

private:
    inline static Projection sProjection = ISO_PROJECTION;
    inline static std::unique_ptr<IWorldProjection> sCurrent = std::make_unique<IsoProjection>(96, 96);
};

}  // namespace framework
