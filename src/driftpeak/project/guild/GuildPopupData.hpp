// What the guild's popups are opened with.
#pragma once

#include "driftpeak/project/guild/GuildMessages.hpp"
#include "driftpeak/project/inventory/DeckMessages.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project::guild {

// For players without a guild.
struct JoinGuildPopupData : PopupData {};

struct GuildRewardPopupData : PopupData {
    std::shared_ptr<const GuildTeamTemplate> guildTemplate;  // null for one that the game doesn't know
    std::shared_ptr<const GuildReward> reward;
};

}  // namespace driftpeak::project::guild
