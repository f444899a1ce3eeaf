// What the game asks of the server about the arena, and what it hears. Players are known by their numbers in
// the social network. Decks are lists of card templates, with one entry for each copy.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/project/arena/Matches.hpp"

namespace driftpeak::project {

// The player's set of opponents: a new one when a day has passed.
struct GetDuelArenaRequest : common::AbstractRequest {
    RECORD(GetDuelArenaRequest)
    std::vector<std::int32_t> cardTemplatesId;  // their deck
    double externalId = platform::UNSET;
};
struct GetDuelArenaResponse : common::AbstractResponse {
    RECORD(GetDuelArenaResponse)
    std::shared_ptr<Matches> matches;
    std::shared_ptr<PlayerRegistry> playerRegistry;
};

// Buys a new set of opponents at once.
struct PayDuelArenaRequest : common::AbstractRequest {
    RECORD(PayDuelArenaRequest)
    double externalId = platform::UNSET;
};
struct PayDuelArenaResponse : common::AbstractResponse {
    RECORD(PayDuelArenaResponse)
    std::shared_ptr<Matches> matches;
};

// Tells with which deck other players duel when they meet this player.
struct SetDuelArenaDeckRequest : common::AbstractRequest {
    RECORD(SetDuelArenaDeckRequest)
    std::vector<std::int32_t> cardsTemplateId;
    double externalId = platform::UNSET;
};
struct SetDuelArenaDeckResponse : common::AbstractResponse {
    RECORD(SetDuelArenaDeckResponse)
};

// Tells that a duel has begun. The game tells no server: the device alone remembers it, until the duel has
// ended.
struct StartDuelArenaRequest : common::AbstractRequest {
    RECORD(StartDuelArenaRequest)
    double opponentExternalId = platform::UNSET;
    double externalId = platform::UNSET;
};
struct StartDuelArenaResponse : common::AbstractResponse {
    RECORD(StartDuelArenaResponse)
};

struct CompleteDuelArenaRequest : common::AbstractRequest {
    RECORD(CompleteDuelArenaRequest)
    double opponentExternalId = platform::UNSET;
    MatchResultTypes matchResultId{};
    double externalId = platform::UNSET;
};
struct CompleteDuelArenaResponse : common::AbstractResponse {
    RECORD(CompleteDuelArenaResponse)
    // The code of an exception: the opponent is gone, and the player's set and record with them.
    static constexpr std::int32_t OPPONENT_INEXISTANT = -1;

    std::shared_ptr<PlayerRegistry> playerRegistry;
    std::shared_ptr<Matches> matches;
};

// Asks for the deck of a friend.
struct GetDeckByExternalIdRequest : common::AbstractRequest {
    RECORD(GetDeckByExternalIdRequest)
    double externalId = platform::UNSET;
};
struct GetDeckByExternalIdResponse : common::AbstractResponse {
    RECORD(GetDeckByExternalIdResponse)
    std::string deck;  // with commas between the cards
};

void RegisterArenaMessages();

}  // namespace driftpeak::project
