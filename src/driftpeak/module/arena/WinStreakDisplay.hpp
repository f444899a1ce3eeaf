// The arena's meter: what a win brings, the more the longer the player hasn't lost.
#pragma once

#include <array>

#include "mobile/display/ClippedSprite.hpp"

namespace driftpeak::screen::arena {

class WinStreakDisplay : public platform::DisplayContainer {
public:
    static constexpr std::int32_t NO_STAGE = -1;

    // Moves from the stage before the last duel, or from nothing, to the new one.
    void SetToBonusType(std::int32_t stage, bool isLost, std::int32_t previousStage = NO_STAGE);

    // How high the gold reaches in the bar, from below.
    double GoldBarHeight() const { return mGoldBar->ClipHeight(); }
    void SetGoldBarHeight(double height);

protected:
    void OnCreated() override;

private:
    static constexpr std::size_t NODES = 5;

    void UpdateNodes(bool isLost);

    std::shared_ptr<mobile::ClippedSprite> mGoldBar;
    platform::DisplayPointer mGold;
    std::array<platform::DisplayPointer, NODES> mNodes;
};

}  // namespace driftpeak::screen::arena
