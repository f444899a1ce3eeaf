// What a computed round brought. The computer opponent rates its placements by it.
#pragma once

#include <cstdint>

#include "driftpeak/duel/DuelObject.hpp"

namespace driftpeak::duel {

struct RoundResult {
    // How much the life points of each side changed.
    std::int64_t aiHealthDifference = 0;
    std::int64_t playerHealthDifference = 0;
    std::int32_t aiCardsDead = 0;
    std::int32_t playerCardsDead = 0;
    std::int32_t nbrAIPlacedCards = 0;
    std::int32_t spellCardPlacementValue = 0;  // points for spells that are placed well
    // Only the first end of the duel that was found counts.
    bool aiWin = false;
    bool playerWin = false;

    void AddCardDied(Side owner) { ++(owner == Side::LOCAL ? playerCardsDead : aiCardsDead); }
    void AddPlayerHealthModified(Side side, std::int64_t change) {
        (side == Side::LOCAL ? playerHealthDifference : aiHealthDifference) += change;
    }

    // The result from the other side's view.
    RoundResult Swapped() const {
        return {.aiHealthDifference = playerHealthDifference,
                .playerHealthDifference = aiHealthDifference,
                .aiCardsDead = playerCardsDead,
                .playerCardsDead = aiCardsDead,
                .aiWin = playerWin,
                .playerWin = aiWin};
    }

    // Rates the result for the opponent's side: higher is better.
    std::int32_t CalculateResultValue() const;
};

}  // namespace driftpeak::duel
