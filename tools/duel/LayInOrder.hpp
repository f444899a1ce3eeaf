// The move of a player who lays without a thought: each card of the hand, from left to right, where the first
// slot is free for it.
#pragma once

#include <algorithm>

#include "driftpeak/duel/PlayerBO.hpp"

inline driftpeak::duel::CardPlacements LayInOrder(driftpeak::duel::PlayerBO& player) {
    using namespace driftpeak::duel;
    CardPlacements move;
    for (const CardBO card : player.PlayerHand().CardsInHand()) {
        const auto& slots = player.GameMat().CardSlotList();
        const auto slot = std::ranges::find_if(slots, [&](const CardSlot& each) {
            return !each.ContainedCard() && each.CardFitsInSlot(card) &&
                   std::ranges::find(move, each.CardSlotIndex(), &CardPlacement::slot) == move.end();
        });
        if (slot != slots.end()) move.push_back({card.Index(), slot->CardSlotIndex()});
    }
    return move;
}
