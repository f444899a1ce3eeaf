// The duel's screen, as empty layers with places on them. Whoever shows something takes its place from here:
//
//     session.layers->GetContainer(ECardGameContainer::KLANG_BUTTON).AddChild(button);
#pragma once

#include <array>

#include "driftpeak/module/cardgame/layer/CardGamePositioner.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::cardgame {

// Holds the layers and containers in arrays indexed by their enums. The entries are null until
// OnCreated has run, so GetLayer and GetContainer must not be called before that.
class CGLayerManager : public platform::DisplayContainer {
public:
    explicit CGLayerManager(platform::Point stageSize) : positioner(stageSize) {}

    // The player's hand also asks it directly, for the slots' hit zones and the places of cards.
    const CardGamePositioner positioner;

    platform::DisplayContainer& GetLayer(ECGLayerList layer) const {
        return *mLayers[static_cast<std::size_t>(layer)];
    }
    platform::DisplayContainer& GetContainer(ECardGameContainer container) const {
        return *mContainers[static_cast<std::size_t>(container)];
    }

protected:
    void OnCreated() override;

private:
    // COUNT gives the size, so it must stay last in each enum.
    template <class Enum>
    using Sprites =
        std::array<std::shared_ptr<platform::DisplayContainer>, static_cast<std::size_t>(Enum::COUNT)>;
    Sprites<ECGLayerList> mLayers;
    Sprites<ECardGameContainer> mContainers;
};

}  // namespace driftpeak::screen::cardgame
