// The ways in which a challenge rule can change a duel. This base is the normal rule, which changes nothing.
#pragma once

#include <cstdint>
#include <vector>

#include "driftpeak/duel/CardDefinition.hpp"

namespace driftpeak::duel {

class Duel;

inline constexpr std::int32_t NBR_CARD_IN_HAND = 3;

class IDuelStarHandler {
public:
    virtual ~IDuelStarHandler() = default;

    // Takes the cards that the duel names for the opponent, and gives those with which the opponent plays.
    virtual std::vector<std::int32_t> ModifyDeck(std::vector<std::int32_t> cardIds) const { return cardIds; }
    // How many cards the player's hand holds at most.
    virtual std::int32_t NumberCardsInHand() const { return NBR_CARD_IN_HAND; }
    // Triggers that each of the player's cards gets in addition to its own.
    virtual std::vector<TriggerBO> CreatedEffectByRule() const { return {}; }
    // Called for every round, also for those that are only tried out.
    virtual void HandleRoundStart(Duel&) {}
};

}  // namespace driftpeak::duel
