// What players see of a save when they have to choose between two.
#pragma once

#include "driftpeak/project/save/VEXMJSONSave.hpp"

namespace driftpeak::project {

struct VEXMProgressData {
    static VEXMProgressData FromJSONSave(const VEXMJSONSave& save);

    std::int32_t CoinsOwned = 0;
    std::int32_t CardPiecesOwned = 0;
    std::int32_t DuelPointsOwned = 0;
    std::int32_t CardsOwned = 0;
    std::int32_t DuelsCompleted = 0;
    std::int32_t TotalDuels = 0;
    std::int32_t StarsCompleted = 0;
    std::int32_t TotalStars = 0;
    std::int32_t LeagueNumber = 0;
    platform::Date SaveDate;  // the present time if the save never went to the server
};

}  // namespace driftpeak::project
