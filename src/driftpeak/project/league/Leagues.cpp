#include "driftpeak/project/league/Leagues.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using platform::Record;

static platform::RecordPackage LEAGUE("com.ziruvurizor.driftpeak.project.league.amf");

DESCRIBE_RECORD(League, Record, LEAGUE, id, avatarId, totalExperience, leagueTemplateId)
DESCRIBE_RECORD(LeagueTemplate, Record, LEAGUE, id, leagueNumber, nextLeagueTemplateId,
                experienceToReachLeague, resourceNameId)

void RegisterLeagueRecords() { LEAGUE.Register(); }

}  // namespace driftpeak::project
