#include "driftpeak/project/RegisterGeneratedCode.hpp"

#include "driftpeak/project/arena/Matches.hpp"
#include "driftpeak/project/avatar/AvatarParameter.hpp"
#include "driftpeak/project/bundle/GameBundles.hpp"
#include "driftpeak/project/crafting/CraftingMessages.hpp"
#include "driftpeak/project/energy/EnergyMessages.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "driftpeak/project/inventory/Cards.hpp"
#include "driftpeak/project/inventory/DeckMessages.hpp"
#include "driftpeak/project/league/LeagueMessages.hpp"
#include "driftpeak/project/league/Leagues.hpp"
#include "driftpeak/project/loot/Loots.hpp"
#include "driftpeak/project/player/Player.hpp"
#include "driftpeak/project/questvex/QuestMessages.hpp"
#include "driftpeak/project/questvex/Quests.hpp"
#include "driftpeak/project/shop/ShopItems.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"
#include "driftpeak/project/worldmap/WorldmapMessages.hpp"

namespace driftpeak::project {

void RegisterGeneratedCode() {
    RegisterArenaRecords();
    RegisterAvatarRecords();
    RegisterBundleRecords();
    RegisterCraftingRecords();
    RegisterDeckMessages();
    RegisterEnergyMessages();
    RegisterFriendData();
    RegisterInventoryRecords();
    RegisterLeagueMessages();
    RegisterLeagueRecords();
    RegisterLootRecords();
    RegisterMapRecords();
    RegisterPlayerRecords();
    RegisterQuestMessages();
    RegisterQuestRecords();
    RegisterShopRecords();
    RegisterWorldmapMessages();
}

}  // namespace driftpeak::project
