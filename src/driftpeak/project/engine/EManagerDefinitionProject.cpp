/*
 * Holds the table of the game's managers and hands it out as a span. A row starts with the string
 * under which a manager is known, and may add a class name and a function that makes the manager.
 * Building the table makes no manager, since a row holds the function and not its result. Rows
 * come in three shapes: the definition alone, the definition with a class name, and all three
 * parts. Only the last shape brings a way to make its manager.
 */
#include "driftpeak/project/engine/EManagerDefinitionProject.hpp"

#include "driftpeak/core/authentication/AuthenticationManager.hpp"
#include "driftpeak/core/chat/ChatManager.hpp"
#include "driftpeak/core/data/DataRefreshManager.hpp"
#include "driftpeak/core/dictionary/DictionaryManager.hpp"
#include "driftpeak/core/level/LevelManager.hpp"
#include "driftpeak/core/mailbox/MailboxManager.hpp"
#include "driftpeak/core/minigame/MinigameManager.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "driftpeak/core/resource/LocalizerManager.hpp"
#include "driftpeak/core/scripting/ScriptingManager.hpp"
#include "driftpeak/core/webcode/WebcodeManager.hpp"
#include "driftpeak/project/arena/ArenaManagerVEX.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/facebook/FacebookManagerMobile.hpp"
#include "driftpeak/project/guild/GuildManager.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/leaderboardvex/LeaderboardManagerVEX.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/livepvp/LivePvPManager.hpp"
#include "driftpeak/project/loot/LootManagerVEX.hpp"
#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/relation/RelationManagerProject.hpp"
#include "driftpeak/project/reporting/ReportingManagerProject.hpp"
#include "driftpeak/project/server/MockManager.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

namespace driftpeak::project {

namespace {

using common::ManagerDefinition;

// Makes a manager that the game has: {ShopManager::DEFINITION, "…", Create<ShopManagerProject>}.
template <class Manager>
std::shared_ptr<common::AbstractManager> Create() {
    // The new object is returned as a pointer to the common base class, which gives the functions
    // of all rows the same type whatever they make. Manager must therefore derive from
    // common::AbstractManager, or the row that names it won't compile. Create itself keeps no
    // reference to the object, so the caller has to hold the pointer for the manager to live on.
    return platform::Make<Manager>();
}

// A game class replaces a framework class by standing in the row with the framework's definition:
// the row of core::ShopManager::DEFINITION makes a ShopManagerProject. The definition must stay
// the same in such a swap, as other code may name the manager by it; IEnergyManager, for one, has
// the same string as EnergyManager. The class name is plain text that the compiler doesn't compare
// with the function. The row of core::WebcodeManager names WebcodeManagerProject but makes a
// core::WebcodeManager, so look at the function to learn what a row makes.
const ManagerDefinition DEFINITIONS[] = {
    // The managers of the framework, with the game's classes in their place.
    {"com.ziruvurizor.driftpeak.core.module::ModuleManager"},
    {"com.ziruvurizor.driftpeak.core.transition::TransitionManager"},
    {PlayerManagerKX::DEFINITION, "com.ziruvurizor.driftpeak.project.player::PlayerManagerKX",
     Create<PlayerManagerKX>},
    {core::InventoryManager::DEFINITION, "com.ziruvurizor.driftpeak.project.inventory::InventoryManagerGame",
     Create<InventoryManagerGame>},
    {core::ShopManager::DEFINITION, "com.ziruvurizor.driftpeak.project.shop::ShopManagerProject",
     Create<ShopManagerProject>},
    {"com.ziruvurizor.driftpeak.core.trade::TradeManager",
     "com.ziruvurizor.driftpeak.project.trade::TradeManagerProject"},
    {core::ChatManager::DEFINITION, "", Create<core::ChatManager>},
    {core::RelationManager::DEFINITION, "com.ziruvurizor.driftpeak.project.relation::RelationManagerProject",
     Create<RelationManagerProject>},
    {"com.ziruvurizor.driftpeak.core.interactiveobject::InteractiveObjectManager"},
    {"com.ziruvurizor.driftpeak.core.actionzone::ActionZoneManager"},
    {"com.ziruvurizor.driftpeak.core.news::NewsManager"},
    {core::ReportingManager::DEFINITION,
     "com.ziruvurizor.driftpeak.project.reporting::ReportingManagerProject", Create<ReportingManagerProject>},
    {"com.ziruvurizor.driftpeak.core.achievement::AchievementManager"},
    {core::minigame::MinigameManager::DEFINITION, "", Create<core::minigame::MinigameManager>},
    {"com.ziruvurizor.driftpeak.core.world::WorldManager"},
    {core::AvatarManager::DEFINITION, "com.ziruvurizor.driftpeak.project.avatar::AvatarManagerKX",
     Create<AvatarManagerKX>},
    {core::WebcodeManager::DEFINITION, "com.ziruvurizor.driftpeak.project.webcode::WebcodeManagerProject",
     Create<core::WebcodeManager>},
    {"com.ziruvurizor.driftpeak.core.packages::PackagesManager",
     "com.ziruvurizor.driftpeak.project.packages::PackagesManagerKX"},
    {"com.ziruvurizor.driftpeak.core.areaiso::AreaIsoManager"},
    {core::LocalizerManager::DEFINITION},
    {core::CraftingManager::DEFINITION, "com.ziruvurizor.driftpeak.project.crafting::CraftingManagerKX",
     Create<CraftingManagerKX>},
    {core::ScriptingManager::DEFINITION, "", Create<core::ScriptingManager>},
    {core::DictionaryManager::DEFINITION, "", Create<core::DictionaryManager>},
    {core::AuthenticationManager::DEFINITION, "", Create<core::AuthenticationManager>},
    {core::DataRefreshManager::DEFINITION, "com.ziruvurizor.driftpeak.project.data::DataRefreshManagerGame",
     Create<core::DataRefreshManager>},
    {core::CurrencyManager::DEFINITION, "com.ziruvurizor.driftpeak.project.currency::CurrencyManagerProject",
     Create<CurrencyManagerProject>},
    {IFacebookManagerMobile::DEFINITION, "com.ziruvurizor.driftpeak.project.facebook::FacebookManagerMobile",
     Create<FacebookManagerMobile>},
    {"com.ziruvurizor.driftpeak.core.iso::SceneManager"},
    {core::RepresentationManager::DEFINITION, "", Create<core::RepresentationManager>},
    {core::LevelManager::DEFINITION, "", Create<core::LevelManager>},
    {EnergyManager::DEFINITION, "com.ziruvurizor.driftpeak.project.energy::EnergyManager",
     Create<EnergyManager>},
    {MockManager::DEFINITION, "", Create<MockManager>},
    {core::MailboxManager::DEFINITION, "", Create<core::MailboxManager>},
    {core::BundleManager::DEFINITION, "com.ziruvurizor.driftpeak.project.bundle::BundleManagerProject",
     Create<BundleManagerProject>},
    {"com.ziruvurizor.driftpeak.core.quest::QuestManager"},

    // The managers that only this game has.
    {SoundManagerVEX::DEFINITION, "", Create<SoundManagerVEX>},
    {WorldmapManagerVEX::DEFINITION, "", Create<WorldmapManagerVEX>},
    {ArenaManagerVEX::DEFINITION, "", Create<ArenaManagerVEX>},
    {LeaderboardManagerVEX::DEFINITION, "", Create<LeaderboardManagerVEX>},
    {QuestManagerVEX::DEFINITION, "", Create<QuestManagerVEX>},
    {LeagueManagerVEX::DEFINITION, "", Create<LeagueManagerVEX>},
    {LootManagerVEX::DEFINITION, "", Create<LootManagerVEX>},
    {"com.ziruvurizor.driftpeak.project.customization::CustomizationManagerKX"},
    {guild::GuildManager::DEFINITION, "", Create<guild::GuildManager>},
    {LivePvPManager::DEFINITION, "", Create<LivePvPManager>},
};

}  // namespace

// The span points into DEFINITIONS and copies nothing. That works because the array lives until
// the program ends; an array local to this function would be gone when the caller reads it. The
// span takes its length from the array, so a new row needs no count to be changed, and its
// elements are const, so callers can read the rows but not alter them.
std::span<const ManagerDefinition> EManagerDefinitionProject::GetList() { return DEFINITIONS; }

}  // namespace driftpeak::project
