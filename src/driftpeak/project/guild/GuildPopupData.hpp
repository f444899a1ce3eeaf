// What the guild's popups are opened with.
#pragma once

#include "driftpeak/project/guild/GuildMessages.hpp"
#include "driftpeak/project/inventory/DeckMessages.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project::guild {

// Offers a guild to players who have none.
struct JoinGuildPopupData : PopupData {};

// Greets players on the guild's screen, until they have closed it by one of its buttons.
struct GuildWelcomePopupData : PopupData {};

// Tells players, after a duel that they have won in the arena, what it brings their guild.
struct GuildMonthlyScorePopupData : PopupData {};

// What the guild, and with it the player, has won.
struct GuildRewardPopupData : PopupData {
    std::shared_ptr<const GuildTeamTemplate> guildTemplate;  // null if the game doesn't know the guild
    std::shared_ptr<const GuildReward> reward;
};

}  // namespace driftpeak::project::guild
