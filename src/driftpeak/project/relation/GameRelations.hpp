// What this game keeps of a friend: when the player last fought them, and last had their help.
#pragma once

#include <optional>

#include "driftpeak/core/relation/Relations.hpp"

namespace driftpeak::project {

struct Relation : core::Relation {
    RECORD(Relation)
    std::optional<platform::Date> lastDuelDate;
    std::optional<platform::Date> lastHelpDate;
};

struct GetRelationsProjectRequest : common::AbstractRequest {
    RECORD(GetRelationsProjectRequest)
};
struct GetRelationsProjectResponse : common::AbstractResponse {
    RECORD(GetRelationsProjectResponse)
    std::vector<std::shared_ptr<Relation>> relations;
};

// Tells the server that a friend has helped in a duel.
struct FriendHelpRequest : common::AbstractRequest {
    RECORD(FriendHelpRequest)
    std::int32_t friendPlayerId = 0;
};
struct FriendHelpResponse : common::AbstractResponse {
    RECORD(FriendHelpResponse)
    std::int32_t relationId = 0;
    std::optional<platform::Date> lastHelpDate;
};

void RegisterRelationMessages();

}  // namespace driftpeak::project
