// The three screens for which the game is drawn. Every device counts as the one nearest to it.
#pragma once

#include "platform/display/Geometry.hpp"

namespace mobile {

enum class EResolutionCategory { IPHONE, IPHONE_5, IPAD };

// The size in pixels. Here and below, x is the short side and y the long one.
platform::Point ResolutionOf(EResolutionCategory category);

// The category whose size is the nearest. If several are equally near, this is the first of them.
EResolutionCategory GetBestCategory(platform::Point size);

}  // namespace mobile
