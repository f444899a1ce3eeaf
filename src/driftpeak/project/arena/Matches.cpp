#include "driftpeak/project/arena/Matches.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.arena.amf." name

namespace driftpeak::project {

using platform::Record;

DESCRIBE_RECORD(DuelArena, Record, ALIAS("DuelArena"), externalId, cardTemplatesId, matchResultId,
                opponentScore, matchScore, firstName, lastName, picUrl)
DESCRIBE_RECORD(Matches, Record, ALIAS("Matches"), externalId, duels, lastDateGenerated, bonusTypeId)
DESCRIBE_RECORD(PlayerRegistry, Record, ALIAS("PlayerRegistry"), externalId, cardTemplatesId, score,
                victories, defeat, aiVictories, aiDefeat)

void RegisterArenaRecords() { platform::RecordRegistry::Add<DuelArena, Matches, PlayerRegistry>(); }

}  // namespace driftpeak::project
