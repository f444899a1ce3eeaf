// What the game tells the server during a live duel, and what it hears. Both devices play the whole duel; the
// server brings two players together, starts each round when both are ready for it, and hands on what each of
// them has laid.
#pragma once

#include "common/core/amf/Message.hpp"

namespace driftpeak::project {

// What one player lays in a round. For each slot there is a list: the slot's index on their own mat, the
// template of the card laid there, and that of a second card, if it is to fuse with the first.
using LivePlacements = std::vector<std::vector<std::int32_t>>;

// The player has seen the last round, and waits for the next.
struct StartRoundRequest : common::AbstractRequest {
    RECORD(StartRoundRequest)
};
struct StartRoundResponse : common::AbstractResponse {
    RECORD(StartRoundResponse)
};
struct StartRoundNotification : common::ServerMessage {
    RECORD(StartRoundNotification)
};

// The player has chosen their cards, or gives up.
struct KlangReadyRequest : common::AbstractRequest {
    RECORD(KlangReadyRequest)
    LivePlacements slotCard;
    double checksumBefore = 0;  // the same on both devices, as long as neither cheats
    std::int32_t roundNumber = 0;
    bool forfeit = false;
};
struct KlangReadyResponse : common::AbstractResponse {
    RECORD(KlangReadyResponse)
};
// Comes when both players have chosen: what the other one lays.
struct KlangReadyNotification : common::ServerMessage {
    RECORD(KlangReadyNotification)
    LivePlacements slotCard;
};

// The duel has ended on this device.
struct KlangEndRequest : common::AbstractRequest {
    RECORD(KlangEndRequest)
    double checksum = 0;
    double externalIdWinner = platform::UNSET;
};
struct KlangEndResponse : common::AbstractResponse {
    RECORD(KlangEndResponse)
};
// The duel is closed. Before its end on this device, this means that the server has broken it off.
struct KlangEndNotification : common::ServerMessage {
    RECORD(KlangEndNotification)
    double winnerExternalId = platform::UNSET;
    double redeemCode = 0;
};

struct OpponentSurrenderedNotification : common::ServerMessage {
    RECORD(OpponentSurrenderedNotification)
    double winnerExternalId = platform::UNSET;
    double loserExternalId = platform::UNSET;
};

// Two players have been brought together. They are known by their numbers in the social network, their decks
// are lists of card templates. The first player has the starting advantage.
struct StartDuelNotification : common::ServerMessage {
    RECORD(StartDuelNotification)
    double player1Id = platform::UNSET;
    double player2Id = platform::UNSET;
    std::vector<std::int32_t> player1Deck;
    std::vector<std::int32_t> player2Deck;
    double player1NbrFriend = 0;
    double player2NbrFriend = 0;
};

void RegisterLivePvpMessages();

}  // namespace driftpeak::project
