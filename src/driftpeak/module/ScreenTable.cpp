/*
 * Ties the game's screens and popups to the classes that show them. One table pairs a module id
 * with a function that makes the module, the other pairs a type of popup data with a popup class.
 * Both are handed out as read-only spans over static arrays, so callers share the same rows and
 * own nothing. The concrete screen headers are included here, which lets users of the two
 * functions get by with the module and popup manager headers.
 */
#include "driftpeak/module/ScreenTable.hpp"

#include "driftpeak/module/arena/ArenaModule.hpp"
#include "driftpeak/module/arena/ArenaRewardPopup.hpp"
#include "driftpeak/module/arena/LeaderboardPopup.hpp"
#include "driftpeak/module/arena/StatisticsPopup.hpp"
#include "driftpeak/module/cardgame/CardBattleModule.hpp"
#include "driftpeak/module/cardgame/popup/BuyPowerUpPopup.hpp"
#include "driftpeak/module/cardgame/popup/PowerUpInContextPopup.hpp"
#include "driftpeak/module/cardgame/popup/TryAgainPopup.hpp"
#include "driftpeak/module/contextual/ContextualPopups.hpp"
#include "driftpeak/module/crafting/CraftingModule.hpp"
#include "driftpeak/module/deckbuilder/DeckBuilderModule.hpp"
#include "driftpeak/module/duelground/DuelGroundModule.hpp"
#include "driftpeak/module/duelground/InviteFriendsPopup.hpp"
#include "driftpeak/module/filter/FilterModule.hpp"
#include "driftpeak/module/guild/GuildFeedback.hpp"
#include "driftpeak/module/guild/GuildInformationPopups.hpp"
#include "driftpeak/module/guild/GuildModule.hpp"
#include "driftpeak/module/guild/JoinGuild.hpp"
#include "driftpeak/module/hud/HudModule.hpp"
#include "driftpeak/module/login/AdvantageLoginPopup.hpp"
#include "driftpeak/module/login/CheatModule.hpp"
#include "driftpeak/module/login/LoginModule.hpp"
#include "driftpeak/module/login/SyncPopup.hpp"
#include "driftpeak/module/mainmenu/MainMenuModule.hpp"
#include "driftpeak/module/map/MapModule.hpp"
#include "driftpeak/module/map/popup/DeckSelectorPopup.hpp"
#include "driftpeak/module/map/popup/DuelPopups.hpp"
#include "driftpeak/module/map/popup/StoryPopup.hpp"
#include "driftpeak/module/map/popup/WorldNodeInfoPopup.hpp"
#include "driftpeak/module/objectives/QuestPopup.hpp"
#include "driftpeak/module/shop/ShopModule.hpp"
#include "driftpeak/module/shop/popup/PackageBoughtPopup.hpp"
#include "driftpeak/popup/CardTransactionPopups.hpp"
#include "driftpeak/popup/CommonPopups.hpp"
#include "driftpeak/popup/CurrencyPopup.hpp"
#include "driftpeak/popup/DeckPopups.hpp"
#include "driftpeak/popup/EndGamePopup.hpp"
#include "driftpeak/popup/EnergyPopup.hpp"
#include "driftpeak/popup/FullCardPopup.hpp"
#include "driftpeak/popup/GraveyardPopup.hpp"
#include "driftpeak/popup/LevelUpPopup.hpp"
#include "driftpeak/popup/OptionPopup.hpp"
#include "driftpeak/popup/Release2NewsPopup.hpp"
#include "driftpeak/popup/RewardPopup.hpp"
#include "driftpeak/popup/Series2Popups.hpp"
#include "driftpeak/popup/StarterDeckBoughtPopup.hpp"
#include "driftpeak/popup/VersionUpdatePopup.hpp"
#include "driftpeak/project/guild/GuildPopupData.hpp"
#include "driftpeak/project/league/LevelUpPopupData.hpp"
#include "driftpeak/project/news/NewsController.hpp"
#include "driftpeak/project/popup/CardTransactionPopupData.hpp"
#include "driftpeak/project/popup/CurrencyPopupData.hpp"
#include "driftpeak/project/popup/DeckPopupData.hpp"
#include "driftpeak/project/popup/EndGamePopupData.hpp"
#include "driftpeak/project/popup/EnergyPopupData.hpp"
#include "driftpeak/project/popup/FullCardPopupData.hpp"
#include "driftpeak/project/popup/GraveyardPopupData.hpp"
#include "driftpeak/project/popup/Series2PopupData.hpp"
#include "driftpeak/project/save/SyncPopupData.hpp"

namespace driftpeak::screen {

using mobile::CreateModule;
using popup::MakePopupRow;
using project::EGlintModuleDefinition;

// Each row names CreateModule for one class without calling it, so building or reading the table
// makes no module; that happens when someone calls the row's function. For example, the CARD_GAME
// row holds the function for cardgame::CardBattleModule. An id should stay in one row, as it does
// now, or the module it stands for would depend on how the table is searched. An id without a row
// still compiles, so adding an enumerator calls for a look here.
std::span<const mobile::ModuleRow> ModuleTable() {
    // The constexpr makes the compiler build the rows, so they are ready before any code runs,
    // whatever the order in which other static objects start. In return, each entry has to be a
    // constant expression: a plain function fits, but a value that must be worked out at run time
    // would not compile.
    static constexpr mobile::ModuleRow TABLE[] = {
        {EGlintModuleDefinition::LOGIN, CreateModule<LoginModule>},
        {EGlintModuleDefinition::CARD_GAME, CreateModule<cardgame::CardBattleModule>},
        {EGlintModuleDefinition::MAP, CreateModule<map::MapModule>},
        {EGlintModuleDefinition::DECK_BUILDER, CreateModule<deckbuilder::DeckBuilderModule>},
        {EGlintModuleDefinition::CRAFTING, CreateModule<crafting::CraftingModule>},
        {EGlintModuleDefinition::HUD, CreateModule<HudModule>},
        {EGlintModuleDefinition::MAIN_MENU, CreateModule<MainMenuModule>},
        {EGlintModuleDefinition::CHEAT, CreateModule<CheatModule>},
        {EGlintModuleDefinition::ARENA, CreateModule<arena::ArenaModule>},
        {EGlintModuleDefinition::DUEL_GROUND, CreateModule<duelground::DuelGroundModule>},
        {EGlintModuleDefinition::GUILD, CreateModule<guild::GuildModule>},
        {EGlintModuleDefinition::FILTER, CreateModule<FilterModule>},
        {EGlintModuleDefinition::SHOP, CreateModule<shop::ShopModule>},
    };
    // The span takes its length from the array, so a new row needs no count to be changed. It
    // holds just a pointer and that length, which is why the table has to be static: a plain local
    // array would be gone once the function returns, and the caller would read dead memory.
    return TABLE;
}

// Each row is made from two types, first the data and then the popup that shows it. Code that
// wants a popup builds the data and doesn't name the popup class: the arena passes a
// LeaderboardPopupData, whose row here leads to arena::LeaderboardPopup. Each data type stands in
// one row, so it points to a single popup; two popups that need the same fields still need two
// data types. Data such as LevelUpPopupData has its own header in the project folder, so it can be
// used without including the popup.
std::span<const popup::PopupRow> PopupTable() {
    // These rows come from function calls, so the table is const but not constexpr. It is filled
    // at the latest when this function is first called, and C++ makes sure that this happens once,
    // even if two threads arrive together. Later calls skip the work and find the same rows.
    static const popup::PopupRow TABLE[] = {
        // Popups that all screens use.
        MakePopupRow<project::InfoPopupData, popup::InfoPopup>(),
        MakePopupRow<project::TwoChoicePopupData, popup::TwoChoicePopup>(),
        MakePopupRow<project::ContactUsPopupData, popup::ContactUsPopup>(),
        MakePopupRow<project::WarningPopupData, popup::WarningPopup>(),
        MakePopupRow<project::LoadingBlockerPopupData, popup::LoadingBlockerPopup>(),
        MakePopupRow<project::FullCardPopupData, popup::FullCardPopup>(),
        MakePopupRow<project::VersionUpdateData, popup::VersionUpdatePopup>(),
        MakePopupRow<project::OptionPopupData, popup::OptionPopup>(),
        // Popups that tell what the player has got or reached.
        MakePopupRow<project::RewardPopupData, popup::RewardPopup>(),
        MakePopupRow<project::LevelUpPopupData, popup::LevelUpPopup>(),
        MakePopupRow<project::EndGamePopupData, popup::EndGamePopup>(),
        MakePopupRow<project::Series2UnlockedPopupData, popup::Series2UnlockedPopup>(),
        MakePopupRow<project::Series2StarterDeckPopupData, popup::Series2StarterDeckPopup>(),
        // Popups of the first screen.
        MakePopupRow<project::NewsPopupData, popup::Release2NewsPopup>(),
        // Popups about logging in.
        MakePopupRow<project::LoginWarningPopupData, popup::LoginWarningPopup>(),
        MakePopupRow<project::AdvantageLoginPopupData, AdvantageLoginPopup>(),
        MakePopupRow<project::SyncPopupData, SyncPopup>(),

        // Popups of the map.
        MakePopupRow<map::WorldNodeInfoPopupData, map::WorldNodeInfoPopup>(),
        MakePopupRow<map::DuelInfoPopupData, map::DuelInfoPopup>(),
        MakePopupRow<map::DuelStarPopupData, map::DuelStarPopup>(),
        MakePopupRow<map::DeckSelectorPopupData, map::DeckSelectorPopup>(),
        MakePopupRow<map::StoryPopupData, map::StoryPopup>(),
        MakePopupRow<QuestPopupData, QuestPopup>(),

        // Popups of duels.
        MakePopupRow<cardgame::TryAgainPopupData, cardgame::TryAgainPopup>(),
        MakePopupRow<cardgame::BuyPowerUpPopupData, cardgame::BuyPowerUpPopup>(),
        MakePopupRow<cardgame::PowerUpInContextPopupData, cardgame::PowerUpInContextPopup>(),
        MakePopupRow<project::GraveyardPopupData, popup::GraveyardPopup>(),

        // Popups that sell something.
        MakePopupRow<project::EnergyPopupData, popup::EnergyPopup>(),
        MakePopupRow<project::CurrencyPopupData, popup::CurrencyPopup>(),
        MakePopupRow<project::BuyCardPopupData, popup::BuyCardPopup>(),
        MakePopupRow<project::SellCardPopupData, popup::SellCardPopup>(),
        MakePopupRow<shop::PackageBoughtPopupData, shop::PackageBoughtPopup>(),
        MakePopupRow<popup::StarterDeckBoughtPopupData, popup::StarterDeckBoughtPopup>(),
        MakePopupRow<ContextualCardPopupData, ContextualCardPopup>(),
        MakePopupRow<ContextualDeckPopupData, ContextualDeckPopup>(),

        // Popups about decks and crafting.
        MakePopupRow<project::DeckValidationPopupData, popup::DeckValidationPopup>(),
        MakePopupRow<project::DeckForbiddenPopupData, popup::DeckForbiddenPopup>(),

        // Popups of the arena, the friends and the guild.
        MakePopupRow<arena::LeaderboardPopupData, arena::LeaderboardPopup>(),
        MakePopupRow<arena::ArenaRewardPopupData, arena::ArenaRewardPopup>(),
        MakePopupRow<arena::StatisticsPopupData, arena::StatisticsPopup>(),
        MakePopupRow<project::InviteFriendsPopupData, duelground::InviteFriendsPopup>(),
        MakePopupRow<project::guild::JoinGuildPopupData, guild::JoinGuild>(),
        MakePopupRow<project::guild::GuildWelcomePopupData, guild::GuildFeedbackWelcome>(),
        MakePopupRow<project::guild::GuildMonthlyScorePopupData, guild::GuildFeedbackMonthlyScore>(),
        MakePopupRow<project::guild::GuildRewardPopupData, guild::GuildFeedbackReward>(),
        MakePopupRow<guild::GuildInformationPopupData, guild::GuildInformation>(),
        MakePopupRow<guild::GuildRewardInformationPopupData, guild::GuildRewardInformation>(),
    };
    // The rows keep their addresses between calls, so a caller may hold on to the span or to a
    // single row instead of asking again.
    return TABLE;
}

}  // namespace driftpeak::screen
