// What the game and its server tell each other of the social network.
#pragma once

#include "common/core/amf/Message.hpp"

namespace driftpeak::core {

// Has the server make the player's friends in the network their friends in the game.
struct SynchronizeFriendListRequest : common::AbstractRequest {
    RECORD(SynchronizeFriendListRequest)
};
struct SynchronizeFriendListResponse : common::AbstractResponse {
    RECORD(SynchronizeFriendListResponse)
};
// Sent without a request, when that has changed the player's relations.
struct SynchronizeFacebookRelationsNotification : common::ServerMessage {
    RECORD(SynchronizeFacebookRelationsNotification)
};

// The network's own money.
struct GetFacebookCreditsRequest : common::AbstractRequest {
    RECORD(GetFacebookCreditsRequest)
};
struct GetFacebookCreditsResponse : common::AbstractResponse {
    RECORD(GetFacebookCreditsResponse)
    double externalId = platform::UNSET;  // the player's number in the network
    std::int32_t facebookCredits = 0;
};
// Sent without a request, when the player has paid.
struct GetFacebookCreditsTransactionNotification : common::ServerMessage {
    RECORD(GetFacebookCreditsTransactionNotification)
    std::int32_t currencyValue = 0;
    std::int32_t currencyTemplate = 0;
};

void RegisterFacebookMessages();

}  // namespace driftpeak::core
