/*
 * Gathers the registration of the game's records and messages in one function, which calls the
 * register function of one module after another. It passes nothing between them and checks no
 * result, so it is merely the list of what gets registered.
 */
#include "driftpeak/project/RegisterGeneratedCode.hpp"

#include "driftpeak/project/arena/ArenaMessages.hpp"
#include "driftpeak/project/avatar/AvatarParameter.hpp"
#include "driftpeak/project/bundle/GameBundles.hpp"
#include "driftpeak/project/crafting/CraftingMessages.hpp"
#include "driftpeak/project/energy/EnergyMessages.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "driftpeak/project/guild/GuildMessages.hpp"
#include "driftpeak/project/inventory/Cards.hpp"
#include "driftpeak/project/inventory/DeckMessages.hpp"
#include "driftpeak/project/inventory/WorldItems.hpp"
#include "driftpeak/project/leaderboardvex/LeaderboardMessages.hpp"
#include "driftpeak/project/league/LeagueMessages.hpp"
#include "driftpeak/project/level/GameLevels.hpp"
#include "driftpeak/project/livepvp/LivePvpMessages.hpp"
#include "driftpeak/project/loot/Loots.hpp"
#include "driftpeak/project/minigame/MinigameParameter.hpp"
#include "driftpeak/project/player/Player.hpp"
#include "driftpeak/project/player/PlayerMessages.hpp"
#include "driftpeak/project/questvex/QuestMessages.hpp"
#include "driftpeak/project/readyforcombat/Combats.hpp"
#include "driftpeak/project/relation/GameRelations.hpp"
#include "driftpeak/project/reporting/SocialAnalytics.hpp"
#include "driftpeak/project/save/CompactPlayer.hpp"
#include "driftpeak/project/server/ServerState.hpp"
#include "driftpeak/project/shop/ShopItems.hpp"
#include "driftpeak/project/worldmap/WorldmapMessages.hpp"

namespace driftpeak::project {

// A new module needs both its header above and its call in this list. Leaving out the call still
// compiles, so the lack would show only at run time, when one of its types is needed.
void RegisterGeneratedCode() {
    RegisterBundleRecords();
    RegisterCraftingRecords();
    RegisterInventoryRecords();
    RegisterWorldItemRecords();
    RegisterDeckMessages();
    RegisterLootRecords();
    RegisterShopRecords();
    RegisterMapRecords();
    RegisterWorldmapMessages();
    RegisterEnergyMessages();
    // Quests, leagues, players and the arena take two calls each, one for records and one for
    // messages, so a change to such a module may concern both.
    RegisterQuestRecords();
    RegisterQuestMessages();
    RegisterLeagueRecords();
    RegisterLeagueMessages();
    RegisterAvatarRecords();
    RegisterPlayerRecords();
    RegisterPlayerMessages();
    RegisterCompactPlayer();
    RegisterFriendData();
    RegisterArenaRecords();
    RegisterArenaMessages();
    RegisterServerRecords();
    RegisterLeaderboardMessages();
    RegisterLivePvpMessages();
    RegisterCombatRecords();
    RegisterAnalyticRecords();
    RegisterLevelRecords();
    // This function sits in a namespace of its own, hence the prefix that the other calls do
    // without.
    guild::RegisterGuildMessages();
    RegisterMinigameRecords();
    RegisterRelationMessages();
}

}  // namespace driftpeak::project
