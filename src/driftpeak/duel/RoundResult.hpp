// What a computed round brought. The computer opponent rates its placements by it.
#pragma once

#include <cstdint>

#include "driftpeak/duel/DuelObject.hpp"

namespace driftpeak::duel {

struct RoundResult {
    // By how much life points changed.
    std::int64_t aiHealthDifference = 0;
    std::int64_t playerHealthDifference = 0;
    std::int32_t aiCardsDead = 0;
    std::int32_t playerCardsDead = 0;
    std::int32_t nbrAIPlacedCards = 0;
    std::int32_t spellCardPlacementValue = 0;  // for well placed spells
    // The first end of the duel that was found.
    bool aiWin = false;
    bool playerWin = false;

    void AddCardDied(Side owner) { ++(owner == Side::LOCAL ? playerCardsDead : aiCardsDead); }
    void AddPlayerHealthModified(Side side, std::int64_t change) {
        (side == Side::LOCAL ? playerHealthDifference : aiHealthDifference) += change;
    }

    // As the other side sees it.
    RoundResult Swapped() const {
        return {.aiHealthDifference = playerHealthDifference,
                .playerHealthDifference = aiHealthDifference,
                .aiCardsDead = playerCardsDead,
                .playerCardsDead = aiCardsDead,
                .aiWin = playerWin,
                .playerWin = aiWin};
    }

    // Higher is better for the opponent's side.
    std::int32_t CalculateResultValue() const;
};

}  // namespace driftpeak::duel
