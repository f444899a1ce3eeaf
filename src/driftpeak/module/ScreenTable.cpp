#include "driftpeak/module/ScreenTable.hpp"

#include "driftpeak/module/cardgame/CardBattleModule.hpp"
#include "driftpeak/module/cardgame/popup/TryAgainPopup.hpp"
#include "driftpeak/module/filter/FilterModule.hpp"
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
#include "driftpeak/popup/CommonPopups.hpp"
#include "driftpeak/project/save/SyncPopupData.hpp"

namespace driftpeak::screen {

using mobile::CreateModule;
using popup::MakePopupRow;
using project::EGlintModuleDefinition;

std::span<const mobile::ModuleRow> ModuleTable() {
    static constexpr mobile::ModuleRow TABLE[] = {
        {EGlintModuleDefinition::LOGIN, CreateModule<LoginModule>},
        {EGlintModuleDefinition::CARD_GAME, CreateModule<cardgame::CardBattleModule>},
        {EGlintModuleDefinition::MAP, CreateModule<map::MapModule>},
        {EGlintModuleDefinition::HUD, CreateModule<HudModule>},
        {EGlintModuleDefinition::MAIN_MENU, CreateModule<MainMenuModule>},
        {EGlintModuleDefinition::CHEAT, CreateModule<CheatModule>},
        {EGlintModuleDefinition::FILTER, CreateModule<FilterModule>},
    };
    return TABLE;
}

std::span<const popup::PopupRow> PopupTable() {
    static const popup::PopupRow TABLE[] = {
        // What all use.
        MakePopupRow<project::InfoPopupData, popup::InfoPopup>(),
        MakePopupRow<project::TwoChoicePopupData, popup::TwoChoicePopup>(),
        MakePopupRow<project::WarningPopupData, popup::WarningPopup>(),
        MakePopupRow<project::LoadingBlockerPopupData, popup::LoadingBlockerPopup>(),
        // Logging in.
        MakePopupRow<project::LoginWarningPopupData, popup::LoginWarningPopup>(),
        MakePopupRow<project::AdvantageLoginPopupData, AdvantageLoginPopup>(),
        MakePopupRow<project::SyncPopupData, SyncPopup>(),

        // The map.
        MakePopupRow<map::WorldNodeInfoPopupData, map::WorldNodeInfoPopup>(),
        MakePopupRow<map::DuelInfoPopupData, map::DuelInfoPopup>(),
        MakePopupRow<map::DuelStarPopupData, map::DuelStarPopup>(),
        MakePopupRow<map::DeckSelectorPopupData, map::DeckSelectorPopup>(),
        MakePopupRow<map::StoryPopupData, map::StoryPopup>(), MakePopupRow<QuestPopupData, QuestPopup>(),

        // Duels.
        MakePopupRow<cardgame::TryAgainPopupData, cardgame::TryAgainPopup>(),

        // Shop and currencies.

        // Decks and crafting.

        // Arena, friends and guild.
    };
    return TABLE;
}

}  // namespace driftpeak::screen
