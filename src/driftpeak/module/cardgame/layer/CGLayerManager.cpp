/*
 * Fills the screen with empty layers, then adds each container to its layer at the position the
 * positioner gives.
 */
#include "driftpeak/module/cardgame/layer/CGLayerManager.hpp"

namespace driftpeak::screen::cardgame {

void CGLayerManager::OnCreated() {
    DisplayContainer::OnCreated();
    // Layers are added in the order of their enum, so later ones cover earlier ones; the
    // containers below need them to exist.
    for (auto& layer : mLayers) layer = AddChild(platform::Make<DisplayContainer>());
    GetLayer(ECGLayerList::VISUAL_FEEDBACK_LAYER).SetTouchable(false);
    GetLayer(ECGLayerList::TUTO_VISUAL_FEEDBACK_LAYER).SetTouchable(false);

    for (std::size_t i = 0; i < mContainers.size(); ++i) {
        const auto id = static_cast<ECardGameContainer>(i);
        mContainers[i] =
            GetLayer(CardGamePositioner::LayerOf(id)).AddChild(platform::Make<DisplayContainer>());
        const platform::Point position = positioner.PositionOf(id);
        mContainers[i]->SetPosition(position.x, position.y);
    }
}

}  // namespace driftpeak::screen::cardgame
