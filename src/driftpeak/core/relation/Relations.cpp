/*
 * Describes the relation records for the platform's record system and gathers them in one package,
 * which `RegisterRelationMessages` registers. Each entry gives the record, its base, its package
 * and the fields that it adds itself. The four pair responses therefore list no fields: both
 * directions are described once, at their common base, which stays unnamed.
 */
#include "driftpeak/core/relation/Relations.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

static platform::RecordPackage RELATION("com.ziruvurizor.driftpeak.core.relation.amf");

// The names are those of the struct's members, so a member that is renamed or removed in the
// header has to change here too.
DESCRIBE_RECORD(Relation, Record, RELATION, id, avatarIdFrom, avatarIdTo, relationTypeId, relationStatusId,
                strength, mutual, avatarToOnline, externalTypeId, externalId, avatarName, serverId)
DESCRIBE_RECORD(AddRelationRequest, AbstractRequest, RELATION, avatarId, relationTypeId, strength)
DESCRIBE_RECORD(RemoveRelationRequest, AbstractRequest, RELATION, avatarId, relationTypeId)
DESCRIBE_RECORD(CancelRelationRequest, AbstractRequest, RELATION, avatarId, relationTypeId)
DESCRIBE_RECORD(AnswerRelationRequest, AbstractRequest, RELATION, avatarId, relationTypeId, relationStatusId)
DESCRIBE_RECORD(GetRelationsRequest, AbstractRequest, RELATION)
DESCRIBE_RECORD(RelationPairResponse, AbstractResponse, platform::UNNAMED, relationAB, relationBA)
DESCRIBE_RECORD(AddRelationResponse, RelationPairResponse, RELATION)
DESCRIBE_RECORD(RemoveRelationResponse, RelationPairResponse, RELATION)
DESCRIBE_RECORD(CancelRelationResponse, RelationPairResponse, RELATION)
DESCRIBE_RECORD(AnswerRelationResponse, RelationPairResponse, RELATION)
DESCRIBE_RECORD(GetRelationsResponse, AbstractResponse, RELATION, relations)
DESCRIBE_RECORD(UpdateRelationOnlineResponse, AbstractResponse, RELATION, relation)

void RegisterRelationMessages() { RELATION.Register(); }

}  // namespace driftpeak::core
