// Where everything stands on the duel's screen, for any size of the stage: the mat in the middle, the hand
// and the buttons at the edges.
#pragma once

#include "driftpeak/module/cardgame/layer/ECGLayerList.hpp"
#include "driftpeak/module/cardgame/layer/ECardGameContainer.hpp"
#include "platform/display/Geometry.hpp"

namespace driftpeak::screen::cardgame {

class CardGamePositioner {
public:
    static constexpr double CARD_CONTAINER_HEIGHT = 126;
    static constexpr platform::Point ZOOMED_CARD_SIZE{473, 340};
    // The cards of a graveyard lie this much inside its frame.
    static constexpr platform::Point GRAVEYARD_CARD_OFFSET{10, 12};
    static constexpr double PLAYMAT_HEIGHT = 633;
    // How far the corners of the right border may be covered.
    static constexpr double TOP_RIGHT_CORNER_OVERLAPPABLE = 23;
    static constexpr double BOTTOM_RIGHT_CORNER_OVERLAPPABLE = 43;

    explicit CardGamePositioner(platform::Point stageSize) : mStageSize(stageSize) {}

    static ECGLayerList LayerOf(ECardGameContainer container);
    platform::Point PositionOf(ECardGameContainer container) const;
    // Where a card or a power-up can be dropped on a slot of the mat.
    platform::Rectangle SlotHitZone(Side side, int slot) const;

    // The free room between the cards of the player's hand, and also above the first and below the last one.
    double PlayerHandGap() const;
    // Where a card of the player's hand stands, in the space of the hand's container.
    platform::Point HandCardPosition(std::size_t index) const {
        return {-1, static_cast<double>(index) * (CARD_CONTAINER_HEIGHT + PlayerHandGap())};
    }

private:
    platform::Point mStageSize;
};

}  // namespace driftpeak::screen::cardgame
