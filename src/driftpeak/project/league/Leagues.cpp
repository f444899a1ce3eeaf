#include "driftpeak/project/league/Leagues.hpp"

#include "driftpeak/project/save/VEXMData.hpp"
#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.league.amf." name

namespace driftpeak::project {

using platform::Record;

DESCRIBE_RECORD(League, Record, ALIAS("League"), id, avatarId, totalExperience, leagueTemplateId)
DESCRIBE_RECORD(LeagueTemplate, Record, ALIAS("LeagueTemplate"), id, leagueNumber, nextLeagueTemplateId,
                experienceToReachLeague, resourceNameId)

std::shared_ptr<League> CreateLeague(std::int32_t avatarId) {
    const auto league = std::make_shared<League>();
    league->id = VEXMData::GetNextId();
    league->avatarId = avatarId;
    league->leagueTemplateId = LeagueTemplate::FIRST_ID;
    return league;
}

void RegisterLeagueRecords() { platform::RecordRegistry::Add<League, LeagueTemplate>(); }

}  // namespace driftpeak::project
