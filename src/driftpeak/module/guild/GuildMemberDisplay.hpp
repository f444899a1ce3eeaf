// A row of the guild's list: one of its best players, and what they win.
#pragma once

#include "driftpeak/project/guild/GuildMessages.hpp"
#include "mobile/adaptativeui/scroller/Scrollable.hpp"

namespace driftpeak::screen::guild {

struct GuildMemberDisplayData : mobile::AbstractScrollerData {
    static constexpr double WIDTH = 639;
    static constexpr double HEIGHT = 80;

    enum class Reward { CURRENCY, ENERGY };

    GuildMemberDisplayData(const project::guild::PlayerGuildInfo& player, std::int32_t rewardAmount,
                           Reward rewardKind);

    const std::int32_t rank;
    const std::string userId;  // the member's id in the social network
    const std::int32_t score;
    const std::int32_t rewardQuantity;
    const Reward rewardType;
};

class GuildMemberDisplay : public mobile::Scrollable {
public:
    void RefreshRender() override;

private:
    void AddPicture();
    void AddNameAndScore();
    void AddReward();
};

}  // namespace driftpeak::screen::guild
