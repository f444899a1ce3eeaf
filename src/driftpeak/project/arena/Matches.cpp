/*
 * Describes the fields of the arena's stored records by name and registers them as one package.
 */
#include "driftpeak/project/arena/Matches.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using platform::Record;

static platform::RecordPackage ARENA("com.ziruvurizor.driftpeak.project.arena.amf");

// Only the fields named here are described, so a field new to one of these structs needs its name
// added.
DESCRIBE_RECORD(DuelArena, Record, ARENA, externalId, cardTemplatesId, matchResultId, opponentScore,
                matchScore, firstName, lastName, picUrl)
DESCRIBE_RECORD(Matches, Record, ARENA, externalId, duels, lastDateGenerated, bonusTypeId)
DESCRIBE_RECORD(PlayerRegistry, Record, ARENA, externalId, cardTemplatesId, score, victories, defeat,
                aiVictories, aiDefeat)

void RegisterArenaRecords() { ARENA.Register(); }

}  // namespace driftpeak::project
