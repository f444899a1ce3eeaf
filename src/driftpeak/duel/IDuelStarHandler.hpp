// A challenge rule's hold on a duel. This base is the normal rule, which changes nothing.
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

    // What the opponent plays with, of the cards that the duel names.
    virtual std::vector<std::int32_t> ModifyDeck(std::vector<std::int32_t> cardIds) const { return cardIds; }
    // To how many cards the player's hand is filled.
    virtual std::int32_t NumberCardsInHand() const { return NBR_CARD_IN_HAND; }
    // Triggers that each of the player's cards gets on top of its own.
    virtual std::vector<TriggerBO> CreatedEffectByRule() const { return {}; }
    // Every round, those that are only tried included.
    virtual void HandleRoundStart(Duel&) {}
};

}  // namespace driftpeak::duel
