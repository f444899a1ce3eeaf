/*
 * Describes the challenge records field by field and ties them to one package, which
 * RegisterCombatRecords then registers as a whole.
 */
#include "driftpeak/project/readyforcombat/Combats.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using platform::Record;

// Must stand above the descriptions, since they name it.
static platform::RecordPackage COMBATS("com.ziruvurizor.driftpeak.project.readyforcombat.amf");

// A field added to the struct has to be added to its list here too.
DESCRIBE_RECORD(CombatTemplate, Record, COMBATS, id, combatTypeId, combatTargetId, resourceNameId,
                resourceDescriptionId, rewardLootTemplateId)
DESCRIBE_RECORD(Combat, Record, COMBATS, id, senderExternalId, receiverExternalId, dateSent,
                combatStatusTypeId, combatRequestId, combatTemplateId)
DESCRIBE_RECORD(Friend, Record, COMBATS, externalId, friendStatusId)

void RegisterCombatRecords() { COMBATS.Register(); }

}  // namespace driftpeak::project
