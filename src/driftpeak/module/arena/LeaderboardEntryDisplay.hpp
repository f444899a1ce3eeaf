// A row of an arena board.
#pragma once

#include "driftpeak/project/leaderboardvex/LeaderboardMessages.hpp"
#include "mobile/adaptativeui/scroller/Scrollable.hpp"

namespace driftpeak::screen::arena {

struct LeaderboardScrollerData : mobile::AbstractScrollerData {
    static constexpr double HEIGHT = 76;

    // The rank begins with 1.
    LeaderboardScrollerData(std::shared_ptr<project::HighScore> row, std::int32_t index);

    const std::shared_ptr<project::HighScore> score;
    const std::int32_t rank;
};

class LeaderboardEntryDisplay : public mobile::Scrollable {
public:
    void RefreshRender() override;
};

}  // namespace driftpeak::screen::arena
