/*
 * Describes the relation records and messages for one package, which RegisterRelationMessages
 * registers as a whole.
 */
#include "driftpeak/project/relation/GameRelations.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

static platform::RecordPackage RELATION("com.ziruvurizor.driftpeak.project.relation.amf");

// Names core::Relation as the base and lists just the two dates that this struct adds. The list
// request below adds no fields, so its list is empty.
DESCRIBE_RECORD(Relation, core::Relation, RELATION, lastDuelDate, lastHelpDate)
DESCRIBE_RECORD(GetRelationsProjectRequest, AbstractRequest, RELATION)
DESCRIBE_RECORD(GetRelationsProjectResponse, AbstractResponse, RELATION, relations)
DESCRIBE_RECORD(FriendHelpRequest, AbstractRequest, RELATION, friendPlayerId)
DESCRIBE_RECORD(FriendHelpResponse, AbstractResponse, RELATION, relationId, lastHelpDate)

void RegisterRelationMessages() { RELATION.Register(); }

}  // namespace driftpeak::project
