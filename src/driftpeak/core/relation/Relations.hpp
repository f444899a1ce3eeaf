// How avatars stand to one another: a relation goes from one to another. Two who know each other have a pair,
// one in each direction.
#pragma once

#include "common/core/amf/Message.hpp"
#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

enum class RelationTypes : std::int32_t { IGNORE = -2, FRIEND = -1 };
inline constexpr common::EnumRow<RelationTypes> RELATION_TYPES[] = {
    ENUM_ROW(RelationTypes, IGNORE, 1286471562),
    ENUM_ROW(RelationTypes, FRIEND, 1286471561),
};
constexpr auto EnumRows(RelationTypes) { return std::span(RELATION_TYPES); }

// How far one direction of a relation is. While a request is open, the direction of who asked is WAITING, and
// that of the other avatar PENDING.
enum class RelationStatuses : std::int32_t { WAITING = -4, REFUSED = -3, ACCEPTED = -2, PENDING = -1 };
inline constexpr common::EnumRow<RelationStatuses> RELATION_STATUSES[] = {
    ENUM_ROW(RelationStatuses, WAITING, -6),
    ENUM_ROW(RelationStatuses, REFUSED, 1286471559),
    ENUM_ROW(RelationStatuses, ACCEPTED, 1286471558),
    ENUM_ROW(RelationStatuses, PENDING, 1286471557),
};
constexpr auto EnumRows(RelationStatuses) { return std::span(RELATION_STATUSES); }

struct Relation : platform::Record {
    RECORD(Relation)
    std::int32_t id = 0;
    std::int32_t avatarIdFrom = 0;
    std::int32_t avatarIdTo = 0;  // the other avatar; all that follows is about this one
    RelationTypes relationTypeId{};
    RelationStatuses relationStatusId{};
    std::int32_t strength = 0;
    bool mutual = false;
    bool avatarToOnline = false;
    std::int32_t externalTypeId = 0;
    double externalId = platform::UNSET;  // the player's number in the account service
    std::string avatarName;
    std::int32_t serverId = 0;
};

// Requests name the other avatar only, as the server knows the player's own.
struct AddRelationRequest : common::AbstractRequest {
    RECORD(AddRelationRequest)
    std::int32_t avatarId = 0;
    RelationTypes relationTypeId{};
    std::int32_t strength = 0;
};
struct RemoveRelationRequest : common::AbstractRequest {
    RECORD(RemoveRelationRequest)
    std::int32_t avatarId = 0;
    RelationTypes relationTypeId{};
};
struct CancelRelationRequest : common::AbstractRequest {
    RECORD(CancelRelationRequest)
    std::int32_t avatarId = 0;
    RelationTypes relationTypeId{};
};
struct AnswerRelationRequest : common::AbstractRequest {
    RECORD(AnswerRelationRequest)
    std::int32_t avatarId = 0;
    RelationTypes relationTypeId{};
    RelationStatuses relationStatusId{};
};
struct GetRelationsRequest : common::AbstractRequest {
    RECORD(GetRelationsRequest)
};

// Both directions of a relation. Either of them may be the player's own.
struct RelationPairResponse : common::AbstractResponse {
    RECORD(RelationPairResponse)
    std::shared_ptr<Relation> relationAB;
    std::shared_ptr<Relation> relationBA;
};
struct AddRelationResponse : RelationPairResponse {
    RECORD(AddRelationResponse)
};
struct RemoveRelationResponse : RelationPairResponse {
    RECORD(RemoveRelationResponse)
};
struct CancelRelationResponse : RelationPairResponse {
    RECORD(CancelRelationResponse)
};
struct AnswerRelationResponse : RelationPairResponse {
    RECORD(AnswerRelationResponse)
};
struct GetRelationsResponse : common::AbstractResponse {
    RECORD(GetRelationsResponse)
    std::vector<std::shared_ptr<Relation>> relations;
};
// Sent without a request, when the other avatar of a relation enters or leaves the game.
struct UpdateRelationOnlineResponse : common::AbstractResponse {
    RECORD(UpdateRelationOnlineResponse)
    std::shared_ptr<Relation> relation;
};

void RegisterRelationMessages();

}  // namespace driftpeak::core
