// Leads through every duel that is no lesson. The opponent taunts, and a player who is losing is reminded of
// their power-ups.
#pragma once

#include <vector>

#include "driftpeak/module/cardgame/flowhandling/FlowHandlerBO.hpp"
#include "platform/display/Geometry.hpp"

namespace driftpeak::screen::cardgame {

class DefaultFlow : public FlowHandlerBO {
public:
    using FlowHandlerBO::FlowHandlerBO;

    void Dispose() override;

protected:
    void OnGameStart() override;
    void OnPickPhaseStart() override;
    void OnPlaceCard() override;
    void OnRoundEnd() override;

private:
    void RemindOfPowerUps();
    void ShowTaunts();
    void ShowNextTaunt();
    void OnTauntRead();
    void FadeBubble();
    void Update();

    std::vector<std::string> mTaunts;
    std::size_t mNextTaunt = 0;
    // The opponent says something when the first cards are dealt, unless one is laid before.
    bool mIsAboutToTaunt = false;
    std::string mTauntSection;
    bool mIsBubbleShown = false;
    // The bubble fades by itself; false once the player has touched the opponent's tag.
    bool mIsBubbleLocked = false;
    int mCountdown = 0;
    bool mIsPowerUpOverTag = false;
};

}  // namespace driftpeak::screen::cardgame
