/*
 * Finds the drawn screen nearest to a real one by adding up the differences of both sides.
 */
#include "mobile/device/EResolutionCategory.hpp"

#include <cmath>

namespace mobile {

namespace {

// Indexed by the enum's value, so the order must match.
constexpr platform::Point RESOLUTIONS[] = {{640, 960}, {640, 1136}, {768, 1024}};

}  // namespace

platform::Point ResolutionOf(EResolutionCategory category) { return RESOLUTIONS[static_cast<int>(category)]; }

EResolutionCategory GetBestCategory(platform::Point size) {
    const auto distance = [size](const platform::Point& resolution) {
        // 750 by 1334 gives 484, 308 and 328, thus IPHONE_5.
        return std::trunc(std::abs(resolution.x - size.x) + std::abs(resolution.y - size.y));
    };
    return static_cast<EResolutionCategory>(std::ranges::min_element(RESOLUTIONS, {}, distance) -
                                            RESOLUTIONS);
}

}  // namespace mobile
