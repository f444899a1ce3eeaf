/*
 * Describes the league, its compact form and its template as records, and makes the league with
 * which an avatar starts.
 */
#include "driftpeak/project/league/Leagues.hpp"

#include "driftpeak/project/save/VEXMData.hpp"
#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using platform::Record;

static platform::RecordPackage LEAGUE("com.ziruvurizor.driftpeak.project.league.amf");

// LeagueMobile has Record as its base, not League, and carries no id.
DESCRIBE_RECORD(League, Record, LEAGUE, id, avatarId, totalExperience, leagueTemplateId)
DESCRIBE_RECORD(LeagueMobile, Record, LEAGUE, avatarId, totalExperience, leagueTemplateId)
DESCRIBE_RECORD(LeagueTemplate, Record, LEAGUE, id, leagueNumber, nextLeagueTemplateId,
                experienceToReachLeague, resourceNameId)

std::shared_ptr<League> CreateLeague(std::int32_t avatarId) {
    const auto league = std::make_shared<League>();
    // Each call asks the save for another id, even if the league is then dropped. The experience
    // is left at 0.
    league->id = VEXMData::GetNextId();
    league->avatarId = avatarId;
    league->leagueTemplateId = LeagueTemplate::FIRST_ID;
    return league;
}

void RegisterLeagueRecords() { LEAGUE.Register(); }

}  // namespace driftpeak::project
