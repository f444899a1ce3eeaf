/*
 * Finds out when targets walk into zones or out of them, and tells the zones and the listeners.
 * The definitions are read during initialisation, which ends only when they have arrived. While
 * active, the manager is registered with the world as a scene manager, and each `Update` tests
 * every target against every zone. The player's avatar is a target between entering an area and
 * leaving it; others can be added by hand.
 */
#include "framework/world/actionzone/ActionZoneManager.hpp"

#include <algorithm>
#include <boost/algorithm/string/join.hpp>

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/area/AreaManager.hpp"
#include "driftpeak/core/scripting/ScriptingManager.hpp"
#include "framework/world/WorldManager.hpp"
#include "framework/world/actionzone/TeleportBehaviour.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace framework {

using common::ManagerA;
using driftpeak::core::AreaManager;
using driftpeak::core::AreaManagerEvent;
using tovra::Log;

namespace {

void Warn(const std::string& operation, const std::string& message) {
    Log::Report("ActionZoneManager :: " + operation, message, Log::WARNING);
}

// Takes out one entry only, so an object that was added twice has to be removed twice. If it isn't
// found, the list stays as it is and the log names what was in it.
void RemoveFirst(ISceneManager::ObjectList& list, const GeometryPointer& object, const std::string& operation,
                 const std::string& name, const std::string& listName) {
    if (!object) return Warn(operation, "Provided " + name + " is null");
    const auto found = std::ranges::find(list, object);
    if (found != list.end()) {
        list.erase(found);
        return;
    }
    std::vector<std::string> known;
    for (const GeometryPointer& each : list) known.push_back(each->toString());
    Warn(operation, "Provided " + name + " can't be found [aGeom = " + object->toString() + " in " +
                        listName + " = " + boost::join(known, ",") + "]");
}

}  // namespace

void ActionZoneManager::Init() {
    if (auto* const scripts = common::FindManager<driftpeak::core::ScriptingManager>())
        scripts->Behaviours().Add<driftpeak::core::TeleportAction, TeleportBehaviour>();
    // Only entering is listened to at first; the handlers then swap the two listeners in turn.
    ListenToArea(AreaManagerEvent::ENTER_AREA, &ActionZoneManager::OnEnterArea, true);
    const std::string path = ManagerA::Util->GetVar("actionzone", "actionzone_path").value_or("");
    // Without a path there is nothing to load, and the manager is ready with no definitions.
    if (path.empty()) return InitComplete();
    ManagerA::LoaderManager->LoadByte(path, {this, &ActionZoneManager::OnActionZoneDefinitionLoaded},
                                      {.isForeground = true});
}

// Ends the initialisation that `Init` has begun. Records that can't be read make it fail, and so
// does a file without any zones.
void ActionZoneManager::OnActionZoneDefinitionLoaded(const tovra::FileContent& content) {
    constexpr const char* OWNER = "ActionZoneManager :: OnActionZoneDefinitionLoaded";
    const auto zones = common::ReadRecords<driftpeak::core::ActionZone>(content);
    if (!zones) {
        Log::Report(OWNER, "Error while loading actionzone.ace", Log::CRITICAL);
        return InitFailed();
    }
    // If an id occurs twice, the later record wins.
    for (const auto& zone : *zones) mDefinitions[zone->id] = zone;
    if (!mDefinitions.empty()) return InitComplete();
    Log::Report(OWNER, "There are no zones in actionzone.ace", Log::WARNING);
    InitFailed();
}

void ActionZoneManager::Activate() {
    if (IsActive()) return;
    AbstractManager::Activate();
    // The world may have left an area while the manager rested.
    std::erase_if(mZoneList, [](const GeometryPointer& zone) { return zone->IsDisposed(); });
    ManagerA::Require<WorldManager>().GetWorld().AddSceneManager(*this);
}

// The world manager is looked up rather than required, so this also works when there is none, as
// may happen while everything is being taken down.
void ActionZoneManager::Deactivate() {
    if (!IsActive()) return;
    AbstractManager::Deactivate();
    if (auto* const worlds = common::FindManager<WorldManager>())
        worlds->GetWorld().RemoveSceneManager(*this);
}

void ActionZoneManager::Dispose() {
    // Comes first, so that the world no longer holds this manager when its lists are emptied.
    Deactivate();
    ListenToArea(AreaManagerEvent::ENTER_AREA, &ActionZoneManager::OnEnterArea, false);
    // Which of the two listeners is set depends on whether the player is in an area, so both are
    // taken away.
    ListenToArea(AreaManagerEvent::LEAVE_AREA, &ActionZoneManager::OnLeaveArea, false);
    mZoneList.clear();
    mTargetList.clear();
    mPlayer.reset();
    mDefinitions.clear();
}

ActionZoneManager::DefinitionPointer ActionZoneManager::GetActionZoneById(std::int32_t id) const {
    const auto found = mDefinitions.find(id);
    return found == mDefinitions.end() ? nullptr : found->second;
}

std::int32_t ActionZoneManager::ManageableItemType() const {
    return static_cast<std::int32_t>(driftpeak::core::ItemTypes::ACTION_ZONE);
}

// Duplicates aren't looked for: a zone added twice stands in the list twice.
void ActionZoneManager::AddSceneObject(const GeometryPointer& zone) {
    if (!zone) return Warn("AddSceneObject", "Provided ActionZone is null");
    mZoneList.push_back(zone);
}

void ActionZoneManager::RemoveSceneObject(const GeometryPointer& zone) {
    RemoveFirst(mZoneList, zone, "RemoveSceneObject", "ActionZone", "mSceneObjectList");
}

void ActionZoneManager::AddTargetSceneObject(const GeometryPointer& target) {
    if (!target) return Warn("AddTargetSceneObject", "Provided ActionTarget(Geometry) is null");
    mTargetList.push_back(target);
}

void ActionZoneManager::RemoveTargetSceneObject(const GeometryPointer& target) {
    RemoveFirst(mTargetList, target, "RemoveTargetSceneObject", "ActionTarget", "mTargetSceneObjectList");
}

void ActionZoneManager::AddTargetSceneObjectList(const ObjectList& targets) {
    for (const GeometryPointer& target : targets) AddTargetSceneObject(target);
}

void ActionZoneManager::RemoveTargetSceneObjectList(const ObjectList& targets) {
    // A copy, as the caller may give `TargetList` itself.
    for (const GeometryPointer& target : ObjectList(targets)) RemoveTargetSceneObject(target);
}

// --- The player ---

void ActionZoneManager::ListenToArea(platform::EventType type, void (ActionZoneManager::*handler)(),
                                     bool isListening) {
    auto* const areas = common::FindManager<AreaManager>();
    if (!areas) return;
    if (isListening)
        areas->AddEventListener(type, {this, handler});
    else
        areas->RemoveEventListener(type, {this, handler});
}

// Stops listening for entering until the area is left, so the player can't become a target twice.
void ActionZoneManager::OnEnterArea() {
    ListenToArea(AreaManagerEvent::ENTER_AREA, &ActionZoneManager::OnEnterArea, false);
    ListenToArea(AreaManagerEvent::LEAVE_AREA, &ActionZoneManager::OnLeaveArea, true);
    const auto avatar = ManagerA::Require<driftpeak::core::AvatarManager>().GetSelectedAvatar();
    if (!avatar) return;
    const auto shown = std::dynamic_pointer_cast<AvatarIso>(avatar);
    // If the selected avatar isn't one of the isometric world, this is null, and adding it only
    // leaves a warning in the log.
    mPlayer = shown ? shown->IsoGeometry() : nullptr;
    AddTargetSceneObject(mPlayer);
}

void ActionZoneManager::OnLeaveArea() {
    ListenToArea(AreaManagerEvent::LEAVE_AREA, &ActionZoneManager::OnLeaveArea, false);
    ListenToArea(AreaManagerEvent::ENTER_AREA, &ActionZoneManager::OnEnterArea, true);
    // `mPlayer` is emptied in the same step, so the manager doesn't hold on to the avatar's
    // geometry outside an area.
    if (mPlayer) RemoveTargetSceneObject(std::exchange(mPlayer, nullptr));
}

// --- Who is where ---

void ActionZoneManager::Update(std::uint32_t) {
    WorldIso& world = ManagerA::Require<WorldManager>().GetWorld();
    for (const GeometryPointer& zone : mZoneList)
        if (zone->NeedUpdate()) world.AddUpdatedSceneObject(zone);
    // These lists are copied, as scripts and listeners may take zones and targets away.
    const ObjectList targets = mTargetList;
    const ObjectList zones = mZoneList;
    for (const GeometryPointer& target : targets)
        for (const GeometryPointer& object : zones) {
            // An earlier pair of this same round may have started a script that removed the target
            // or the zone, so both are looked up in the current lists before each test.
            const bool areThere =
                std::ranges::count(mTargetList, target) > 0 && std::ranges::count(mZoneList, object) > 0;
            // The list takes any geometry, and what isn't an action zone is passed over here.
            const auto zone = std::dynamic_pointer_cast<ActionZoneBO>(object);
            if (areThere && zone) Test(zone, target);
        }
}

// Acts only on a change. A target that walks in is outside by the zone's notes but inside by its
// place, so it enters; in the next update both agree, and nothing happens until it has left.
void ActionZoneManager::Test(const std::shared_ptr<ActionZoneBO>& zone, const GeometryPointer& target) {
    const bool isInside = zone->Contains(target->Position3D());
    if (isInside == zone->IsObjectAlreadyIn(*target)) return;
    if (isInside)
        zone->EnterZone(*target);
    else
        zone->ExitZone(*target);
    // The zone's notes are already changed when the event goes out, so a listener to an exit no
    // longer finds the target inside.
    ActionZoneManagerEvent event(isInside ? ActionZoneManagerEvent::EVENT_ACTIONZONE_ENTER
                                          : ActionZoneManagerEvent::EVENT_ACTIONZONE_EXIT);
    event.actionZone = zone;
    event.actionTarget = target;
    event.actionZoneType = zone->ZoneType();
    DispatchEvent(event);
}

}  // namespace framework
