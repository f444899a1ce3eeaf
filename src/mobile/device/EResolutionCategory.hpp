// The three screens for which the game is drawn. Every device counts as the one nearest to it.
#pragma once

#include "platform/display/Geometry.hpp"

namespace mobile {

enum class EResolutionCategory { IPHONE, IPHONE_5, IPAD };

// In pixels: x is the short side, y the long one. So is every size below.
platform::Point ResolutionOf(EResolutionCategory category);

// The first of those that are equally near.
EResolutionCategory GetBestCategory(platform::Point size);

}  // namespace mobile
