// What everybody in a team wins at the end of the month, by the team's place.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string_view>

namespace driftpeak::screen::guild {

struct TeamReward {
    std::int32_t lastPlace;   // the last place that this row is for; the first one follows the row before
    std::string_view places;  // the key of the text that names these places
    std::int32_t amount;
    bool isEnergy;  // the reward is energy, otherwise coins
};

inline constexpr TeamReward TEAM_REWARDS[] = {
    {1, "RWD_INFO_POPUP_RANK_1", 1000, false},     {2, "RWD_INFO_POPUP_RANK_2", 500, false},
    {3, "RWD_INFO_POPUP_RANK_3", 250, false},      {5, "RWD_INFO_POPUP_RANK_4_5", 125, false},
    {10, "RWD_INFO_POPUP_RANK_6_10", 10000, true}, {20, "RWD_INFO_POPUP_RANK_11_20", 2500, true},
};

// Null for a team that wins nothing.
inline const TeamReward* FindTeamReward(std::int32_t place) {
    const auto* const reward =
        std::ranges::find_if(TEAM_REWARDS, [place](const TeamReward& row) { return place <= row.lastPlace; });
    return place < 1 || reward == std::end(TEAM_REWARDS) ? nullptr : reward;
}

}  // namespace driftpeak::screen::guild
