/*
 * Frames a list with one picture drawn twice, upright along the top edge and flipped along the
 * bottom.
 */
#include "mobile/adaptativeui/scroller/ListShades.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"

namespace mobile {

void AddListShades(platform::DisplayContainer& parent, const driftpeak::project::Scale9& picture,
                   const platform::Rectangle& list) {
    constexpr double HEIGHT = 8;
    for (const bool isMirrored : {false, true}) {
        const auto shade = parent.AddChild(Assets().GetScale9Image(picture, list.width, HEIGHT));
        shade->SetScaleY(isMirrored ? -1 : 1);
        // Flipped, the picture reaches upwards from its position, so both shades cover 8 points
        // inside the list.
        shade->SetPosition(list.x, isMirrored ? list.Bottom() : list.y);
        shade->SetTouchable(false);
    }
}

}  // namespace mobile
