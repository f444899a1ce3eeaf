// The numbers of the places that take power-ups: both sides, and all slots for cards.
#pragma once

#include "driftpeak/duel/DuelObject.hpp"

namespace driftpeak::duel {

// The numbers run on without gaps from 0, and the six slots of a side must stay together and in
// order, because GetIdByChannelForCardSlot counts up from the first.
enum class EPowerUpSocketId : std::int32_t {
    NONE = -1,
    LOCAL_PLAYER_SOCKET_ID,
    OPPONENT_PLAYER_SOCKET_ID,
    LOCAL_PLAYER_CARDSLOT_1_ID,
    LOCAL_PLAYER_CARDSLOT_2_ID,
    LOCAL_PLAYER_CARDSLOT_3_ID,
    LOCAL_PLAYER_CARDSLOT_4_ID,
    LOCAL_PLAYER_CARDSLOT_5_ID,
    LOCAL_PLAYER_CARDSLOT_6_ID,
    OPPONENT_PLAYER_CARDSLOT_1_ID,
    OPPONENT_PLAYER_CARDSLOT_2_ID,
    OPPONENT_PLAYER_CARDSLOT_3_ID,
    OPPONENT_PLAYER_CARDSLOT_4_ID,
    OPPONENT_PLAYER_CARDSLOT_5_ID,
    OPPONENT_PLAYER_CARDSLOT_6_ID,
};

constexpr EPowerUpSocketId GetIdByChannelForCardSlot(int slot, Side side) {
    using enum EPowerUpSocketId;
    if (slot < 0 || slot >= NBR_CARD_SLOTS) return NONE;
    const auto first = side == Side::LOCAL ? LOCAL_PLAYER_CARDSLOT_1_ID : OPPONENT_PLAYER_CARDSLOT_1_ID;
    // Slots count from 0: slot 2 of the opponent is 8 + 2 = 10, OPPONENT_PLAYER_CARDSLOT_3_ID.
    return static_cast<EPowerUpSocketId>(static_cast<int>(first) + slot);
}

}  // namespace driftpeak::duel
