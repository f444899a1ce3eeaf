#include "driftpeak/module/map/pointer/AbstractPointer.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "scrollingengine2d/resource/ScrollingAssetManager.hpp"

namespace driftpeak::screen::map {

using platform::Make;

void AbstractPointer::OnCreated() {
    constexpr double PICTURE_PLACE = 12;
    constexpr double PICTURE_SIZE = 50;
    const auto pin = Make<platform::DisplayContainer>();
    pin->AddChild(scrolling::ScrollingAssetManager::GetInstance().GetMovieClip("maplibrary_pointer"));
    const auto picture = pin->AddChild(mobile::Assets().GetImage("common_default_character_picture"));
    picture->SetWidth(PICTURE_SIZE);
    picture->SetHeight(PICTURE_SIZE);
    picture->SetPosition(PICTURE_PLACE, PICTURE_PLACE);
    pin->SetScale(mScale);
    pin->SetTouchable(false);
    mPointer = Make<scrolling::WorldObject>("pointer", std::make_shared<scrolling::VectorialSprite>(pin));
}

void AbstractPointer::UpdateCurrentPosition(const NodePointer& node) {
    mCurrentNode = node;
    mPointer->Visual()->SetPosition(node->X() + mOffset.x, node->Y() + mOffset.y);
}

}  // namespace driftpeak::screen::map
