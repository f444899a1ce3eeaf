/*
 * Builds the marker once, on creation: a pin with the player's own picture, scaled as a whole and
 * wrapped in a world object. From then on, placing the marker only moves that object's visual and
 * remembers the node.
 */
#include "driftpeak/module/map/pointer/AbstractPointer.hpp"

#include "scrollingengine2d/resource/ScrollingAssetManager.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::map {

using platform::Make;

void AbstractPointer::OnCreated() {
    constexpr double PICTURE_PLACE = 12;
    const auto pin = Make<platform::DisplayContainer>();
    pin->AddChild(scrolling::ScrollingAssetManager::GetInstance().GetMovieClip("maplibrary_pointer"));
    using utils::FacebookPictureDisplay;
    pin->AddChild(FacebookPictureDisplay::GenerateOwnProfilePicture(FacebookPictureDisplay::MAP_PICTURE_SIZE))
        ->SetPosition(PICTURE_PLACE, PICTURE_PLACE);
    pin->SetScale(mScale);
    // Lets touches through to the node under the marker.
    pin->SetTouchable(false);
    mPointer = Make<scrolling::WorldObject>("pointer", std::make_shared<scrolling::VectorialSprite>(pin));
}

// Needs a node that isn't null. With the world map's offset of 7, -15, a node at 100, 200 puts the
// marker at 107, 185.
void AbstractPointer::UpdateCurrentPosition(const NodePointer& node) {
    mCurrentNode = node;
    mPointer->Visual()->SetPosition(node->X() + mOffset.x, node->Y() + mOffset.y);
}

}  // namespace driftpeak::screen::map
