/*
 * Opens the campaign's screen in queued steps: the bars, then the map, then a level-up that is
 * still to be shown. The stored progression decides between the world map and a story map, and the
 * opening is held until the map reports that it is done or has failed. A missing manager or a
 * failed map ends in LeaveBrokenMap, which changes the progression where needed and leaves for
 * another screen.
 */
#include "driftpeak/module/map/MapModule.hpp"

#include "common/core/manager/FindManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/map/MapTexts.hpp"
#include "driftpeak/module/map/map/StoryMap.hpp"
#include "driftpeak/module/map/map/WorldMap.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/sound/SoundManagerVEX.hpp"

namespace driftpeak::screen::map {

using common::ManagerA;
using mobile::GlintModuleManager;
using platform::Make;
using project::EGlintModuleDefinition;
using project::IScreens;
using project::MapProgression;

namespace {

// Returns a reference into the manager's cache, so LeaveBrokenMap changes the stored progression
// itself. The manager must exist; both callers test for it first.
MapProgression& Progression() {
    return *ManagerA::Require<project::WorldmapManagerVEX>().CacheLogic().GetMapProgression();
}

}  // namespace

std::shared_ptr<AbstractMap> MapModule::CurrentMap() {
    const auto open =
        std::dynamic_pointer_cast<MapModule>(GlintModuleManager::GetInstance().CurrentMainModule());
    // The cast gives null when another module is the main one. The map is also null until
    // CreateMap has made it.
    return open ? open->mMap : nullptr;
}

mobile::GlintModule::AssetLists MapModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {MAP, MAP_POPUP};
}

void MapModule::InitQueue() {
    GlintModule::InitQueue();
    // The bars have to come before the map, because CreateMap looks for them to set the back
    // button.
    AddInitStep("Open hud module as sub-module",
                [this] { OpenPanel(EGlintModuleDefinition::HUD, EGlintModuleDefinition::MAP); });
    AddInitStep("Create the current map", [this] { CreateMap(); });
    AddInitStep("Show level up popup if trigger in duel", [] {
        if (auto* const leagues = ManagerA::GetManager<project::LeagueManagerVEX>())
            leagues->ShowPendingLevelUp();
    });
}

void MapModule::CreateMap() {
    if (!ManagerA::HasManager(project::WorldmapManagerVEX::DEFINITION)) return LeaveBrokenMap();
    const bool isStoryMap = Progression().storyNodeId != MapProgression::ON_WORLD_MAP;
    if (auto* const hud = IHudModule::Find()) hud->SetBackButtonVisibility(isStoryMap);
    if (auto* const sounds = common::FindManager<project::SoundManagerVEX>())
        sounds->SetSongCategory(isStoryMap ? project::SongsOfChapter(ChapterOf(Progression().storyMapId))
                                           : project::ESongCategory::WORLD_MAP);
    if (isStoryMap)
        mMap = Make<StoryMap>();
    else
        mMap = Make<WorldMap>();
    AddChild(mMap);
    // The handler is registered before LoadContent, so an early event isn't missed. It owns
    // `release`, which ends the hold on the opening, and calls it after a failure too; otherwise
    // the opening would never finish.
    mMap->AwaitEvent({MapEvent::MAP_INITIALISATION_DONE, MapEvent::MAP_FAILED},
                     {this, [this, release = HoldInit()](const platform::Event& event) {
                          if (event.Type() == MapEvent::MAP_FAILED) LeaveBrokenMap();
                          release();
                      }});
    mMap->LoadContent();
}

void MapModule::LeaveBrokenMap() {
    project::PopupManagerUtil::ShowWarning(Localize("map_hold_it"), Localize("map_missing"));
    // Without the manager there is no progression to read or reset, so only the login screen is
    // left.
    if (!ManagerA::GetManager<project::WorldmapManagerVEX>())
        return IScreens::Current().LeaveFor(EGlintModuleDefinition::LOGIN);
    // This must be read before the reset below, which makes every case look like the world map. A
    // broken story map leads to the world map, but a broken world map would only fail again, so
    // that one leads to the login screen.
    const bool isWorldMap = Progression().storyNodeId == MapProgression::ON_WORLD_MAP;
    Progression().storyMapId = 0;
    Progression().storyNodeId = MapProgression::ON_WORLD_MAP;
    IScreens::Current().LeaveFor(isWorldMap ? EGlintModuleDefinition::LOGIN : EGlintModuleDefinition::MAP);
}

void MapModule::InitComplete() {
    // Update uses mMap without a test, so updates may start only when there is a map.
    if (mMap) LaunchUpdate();
}

void MapModule::FlushContent() {
    // The member is emptied before the map is discarded, so CurrentMap can't hand out a map that
    // is being taken down.
    if (const auto map = std::exchange(mMap, nullptr)) map->Discard();
}

}  // namespace driftpeak::screen::map
