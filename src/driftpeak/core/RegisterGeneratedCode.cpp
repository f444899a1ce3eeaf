#include "driftpeak/core/RegisterGeneratedCode.hpp"

#include "driftpeak/core/achievement/AchievementMessages.hpp"
#include "driftpeak/core/analytic/Analytics.hpp"
#include "driftpeak/core/area/AreaMessages.hpp"
#include "driftpeak/core/avatar/AvatarMessages.hpp"
#include "driftpeak/core/behavior/BehaviorRecords.hpp"
#include "driftpeak/core/bundle/BundleMessages.hpp"
#include "driftpeak/core/chat/ChatMessages.hpp"
#include "driftpeak/core/cheat/CheatMessages.hpp"
#include "driftpeak/core/crafting/Recipes.hpp"
#include "driftpeak/core/currency/CurrencyMessages.hpp"
#include "driftpeak/core/dictionary/Dictionaries.hpp"
#include "driftpeak/core/energy/Energy.hpp"
#include "driftpeak/core/facebook/FacebookMessages.hpp"
#include "driftpeak/core/harvest/HarvestMessages.hpp"
#include "driftpeak/core/interactiveobject/InteractiveObjectMessages.hpp"
#include "driftpeak/core/inventory/InventoryMessages.hpp"
#include "driftpeak/core/inventory/WorldItems.hpp"
#include "driftpeak/core/level/Levels.hpp"
#include "driftpeak/core/mailbox/MailboxMessages.hpp"
#include "driftpeak/core/mailqueue/MailqueueMessages.hpp"
#include "driftpeak/core/minigame/MinigameMessages.hpp"
#include "driftpeak/core/news/NewsMessages.hpp"
#include "driftpeak/core/packages/Packages.hpp"
#include "driftpeak/core/player/PlayerMessages.hpp"
#include "driftpeak/core/relation/Relations.hpp"
#include "driftpeak/core/representation/Assets.hpp"
#include "driftpeak/core/resource/BasicResourceDetail.hpp"
#include "driftpeak/core/scheduledevent/ScheduledEvents.hpp"
#include "driftpeak/core/scripting/Scripts.hpp"
#include "driftpeak/core/shop/ShopMessages.hpp"
#include "driftpeak/core/shop/Shops.hpp"
#include "driftpeak/core/trade/TradeMessages.hpp"
#include "driftpeak/core/webcode/WebcodeMessages.hpp"
#include "driftpeak/core/world/WorldMessages.hpp"
#include "driftpeak/core/zone/ZoneMessages.hpp"

namespace driftpeak::core {

void RegisterGeneratedCode() {
    RegisterAchievementMessages();
    RegisterAnalyticMessages();
    RegisterAreaMessages();
    RegisterAssetRecords();
    RegisterAvatarMessages();
    RegisterAvatarRecords();
    RegisterBehaviorRecords();
    RegisterBundleMessages();
    RegisterBundleRecords();
    RegisterChatMessages();
    RegisterCheatMessages();
    RegisterCraftingRecords();
    RegisterCurrencyMessages();
    RegisterDictionaryRecords();
    RegisterEnergyRecords();
    RegisterFacebookMessages();
    RegisterHarvestMessages();
    RegisterInteractiveObjectMessages();
    RegisterInventoryMessages();
    RegisterInventoryRecords();
    RegisterLevelMessages();
    RegisterMailboxMessages();
    RegisterMailqueueMessages();
    RegisterNewsMessages();
    RegisterPackageMessages();
    RegisterPlayerMessages();
    RegisterRelationMessages();
    RegisterResourceRecords();
    RegisterScheduledEvents();
    RegisterScriptRecords();
    RegisterShopMessages();
    RegisterShopRecords();
    RegisterTradeMessages();
    RegisterWebcodeMessages();
    RegisterWorldItemRecords();
    RegisterWorldMessages();
    RegisterZoneMessages();
    minigame::RegisterMinigameMessages();
}

}  // namespace driftpeak::core
