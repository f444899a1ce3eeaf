// Watches who enters and leaves the action zones of an isometric world, and lets these run their scripts.
//
// Whoever shows the world activates the manager first. Then the player is followed from when they enter an
// area until they leave it.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/area/AreaManagerEvent.hpp"
#include "driftpeak/core/inventory/WorldItems.hpp"
#include "framework/iso/ISceneManager.hpp"
#include "framework/world/actionzone/ActionZoneBO.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace framework {

class ActionZoneManagerEvent : public util::GenericEvent {
public:
    // Both events come after the zone has changed its list: somebody who enters is in it already, and
    // somebody who leaves no more.
    static constexpr platform::EventType EVENT_ACTIONZONE_ENTER = "ACTIONZONE_ENTER";
    static constexpr platform::EventType EVENT_ACTIONZONE_EXIT = "ACTIONZONE_EXIT";

    using GenericEvent::GenericEvent;

    std::shared_ptr<ActionZoneBO> actionZone;
    GeometryPointer actionTarget;
    std::string actionZoneType;
};

class ActionZoneManager : public common::AbstractManager, public ISceneManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.actionzone::ActionZoneManager";
    using DefinitionPointer = std::shared_ptr<driftpeak::core::ActionZone>;

    void Init() override;
    void Activate() override;
    void Deactivate() override;
    void Dispose() override;

    // What the file of zones says about a zone; null if it lacks that zone.
    DefinitionPointer GetActionZoneById(std::int32_t id) const;

    bool IsActive() const override { return AbstractManager::IsActive(); }
    std::int32_t ManageableItemType() const override;
    void AddSceneObject(const GeometryPointer& zone) override;
    void RemoveSceneObject(const GeometryPointer& zone) override;
    void ClearSceneObject() override { mZoneList.clear(); }
    void Update(std::uint32_t frames) override;
    const ObjectList& ZoneList() const { return mZoneList; }

    // These say who can enter zones. Nothing tells that somebody was removed, even if they are in a zone.
    void AddTargetSceneObject(const GeometryPointer& target);
    void RemoveTargetSceneObject(const GeometryPointer& target);
    void AddTargetSceneObjectList(const ObjectList& targets);
    void RemoveTargetSceneObjectList(const ObjectList& targets);
    const ObjectList& TargetList() const { return mTargetList; }

private:
    void OnActionZoneDefinitionLoaded(const tovra::FileContent& content);
    void OnEnterArea();
    void OnLeaveArea();
    void ListenToArea(platform::EventType type, void (ActionZoneManager::*handler)(), bool isListening);
    // Finds out whether the target has entered the zone or left it, and tells that.
    void Test(const std::shared_ptr<ActionZoneBO>& zone, const GeometryPointer& target);

    ObjectList mZoneList;
    ObjectList mTargetList;
    GeometryPointer mPlayer;  // null while the player is in no area
    std::map<std::int32_t, DefinitionPointer> mDefinitions;
};

}  // namespace framework
