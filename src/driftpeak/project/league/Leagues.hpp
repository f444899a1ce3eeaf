// The records of the league, which is the player's level.
#pragma once

#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::project {

// The player's level. Each avatar has one.
struct League : platform::Record {
    RECORD(League)
    std::int32_t id = 0;
    std::int32_t avatarId = 0;
    std::int32_t totalExperience = 0;  // since the start: reaching a new level takes nothing off it
    std::int32_t leagueTemplateId = 0;
};

// The compact form of a league, for records that hold a whole player.
struct LeagueMobile : platform::Record {
    RECORD(LeagueMobile)
    std::int32_t avatarId = 0;
    std::int32_t totalExperience = 0;
    std::int32_t leagueTemplateId = 0;
};

struct LeagueTemplate : platform::Record {
    RECORD(LeagueTemplate)
    static constexpr std::int32_t FIRST_ID = 1;  // the league where everybody starts

    std::int32_t id = 0;
    std::int32_t leagueNumber = 0;  // the level that players see
    std::int32_t nextLeagueTemplateId = 0;
    std::int32_t experienceToReachLeague = 0;  // counted since the start
    double resourceNameId = platform::UNSET;
};

// Makes the first league, with the next id of the save.
std::shared_ptr<League> CreateLeague(std::int32_t avatarId);

void RegisterLeagueRecords();

}  // namespace driftpeak::project
