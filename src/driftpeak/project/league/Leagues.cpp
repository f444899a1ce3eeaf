#include "driftpeak/project/league/Leagues.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.league.amf." name

namespace driftpeak::project {

using platform::Record;

DESCRIBE_RECORD(League, Record, ALIAS("League"), id, avatarId, totalExperience, leagueTemplateId)
DESCRIBE_RECORD(LeagueTemplate, Record, ALIAS("LeagueTemplate"), id, leagueNumber, nextLeagueTemplateId,
                experienceToReachLeague, resourceNameId)

void RegisterLeagueRecords() { platform::RecordRegistry::Add<League, LeagueTemplate>(); }

}  // namespace driftpeak::project
