// Says which side goes first. In a live duel the sides take turns, by the number of rounds left.
#pragma once

#include <cstdint>

namespace driftpeak::duel {

class PvpHandler {
public:
    explicit PvpHandler(bool isLiveDuel) : mIsPvpModeEnabled(isLiveDuel) {}

    bool PvpModeEnabled() const { return mIsPvpModeEnabled; }
    // Lets the opponent's side go first. Both devices of a live duel must agree on that, as one player's
    // opponent is the other one's player.
    void StartGameOpponentPriority() { mIsOpponentFirst = true; }

    // Whether the opponent's side goes first in the round in which so many are left.
    bool PlayingPvpOddRound(std::int32_t currentRound) const {
        const bool isOdd = currentRound % 2 != 0;
        return (mIsPvpModeEnabled && isOdd) != mIsOpponentFirst;
    }

private:
    bool mIsPvpModeEnabled;
    bool mIsOpponentFirst = false;
};

}  // namespace driftpeak::duel
