// Joins and leaves areas, fetches what is in them, and edits them. An area is an item, whose container holds
// what stands in it: all of that goes into the inventory's cache.
//
// What needs the server ends with an `AreaManagerEvent`. It comes at once if the manager refuses, and never
// if there is no connection. Only a save tells that, too.
//
// An edit changes the world at once, and waits in a list for `Undo`, `RollBackAll` and `SaveAll`. This class
// alone knows no world, so it has no edits: see the class of the isometric world that derives from it.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/area/AreaManagerDal.hpp"
#include "driftpeak/core/area/AreaManagerEvent.hpp"
#include "driftpeak/core/area/AreaMessages.hpp"
#include "driftpeak/core/inventory/InventoryManagerEvent.hpp"
#include "util/command/CommandQueue.hpp"

namespace driftpeak::core {

class AreaManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.areaiso::AreaIsoManager";
    static constexpr std::int32_t NO_AREA = -1;

    // Nothing activates the manager: whoever shows the world does.
    void Init() override;
    void Deactivate() override;
    void Dispose() override;

    std::int32_t AreaId() const { return mAreaId; }
    double RoomId() const { return mRoomId; }

    void JoinArea(std::int32_t areaId, const tovra::Point3D& position = {});
    void JoinAreaByAvatarId(std::int32_t avatarId);
    void LeaveArea();
    void CreateArea(std::int32_t itemTemplateId, std::int32_t containerId);
    // The item says where it goes: into the area, or into a container.
    void DropItem(const std::shared_ptr<Item>& item);
    void PickupItem(const std::shared_ptr<Item>& item);

    // Fetches the area alone. If somebody owns it, its event comes once their items are known.
    void GetPartialAreaById(std::int32_t areaId);
    void GetCompleteAreaById(std::int32_t areaId);
    // Fetches the area, and of its items those that may change.
    void GetDynamicAreaItem(std::int32_t areaId);

    bool IsEditing() const { return mIsEditing; }
    void StartEdition(std::int32_t areaId);
    void StopEdition(std::int32_t areaId);
    // Tells the server of all edits. Those that are made while a save waits for the server belong to the next
    // one, which starts after it if it has been asked for.
    void SaveAll();
    // These give what was undone, or an action that does nothing and holds the reason in its error code.
    AreaActionList::Actions RollBackAll();
    std::shared_ptr<AreaAction> Undo();
    // These give one of `EAreaActionError`.
    std::int32_t AddAreaObject(const std::shared_ptr<Item>& item);
    std::int32_t MoveAreaObject(const std::shared_ptr<Item>& item, const tovra::Point3D& position);
    std::int32_t RemoveAreaObject(const std::shared_ptr<Item>& item);

    // Called by the data access when the server answers.
    void OnAddAreaResponse(AddAreaResponse& response);
    void OnDropItemResponse(DropItemResponse& response);
    void OnGetCompleteAreaResponse(GetCompleteAreaResponse& response);
    void OnGetDynamicAreaItemsResponse(GetDynamicAreaItemsResponse& response);
    void OnGetPartialAreaResponse(GetPartialAreaResponse& response);
    void OnJoinAreaByAvatarResponse(JoinAreaByAvatarResponse& response);
    void OnJoinAreaResponse(JoinAreaResponse& response);
    void OnLeaveAreaResponse(LeaveAreaResponse& response);
    void OnMoveItemsResponse(MoveItemsResponse& response);
    void OnPickupItemResponse(PickupItemResponse& response);
    void OnStartEditResponse(StartEditResponse& response);
    void OnStopEditResponse(StopEditResponse& response);
    virtual void OnUpdateTilesetResponse(UpdateTilesetResponse& response);

protected:
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<AreaManagerEvent>(type);
    }

    // Make the edits of an area's world. Only a subclass knows such a world.
    virtual std::shared_ptr<AreaItemAction> CreateAddAction(const std::shared_ptr<Item>&) { return nullptr; }
    virtual std::shared_ptr<AreaItemAction> CreateMoveAction(const std::shared_ptr<Item>&,
                                                             const tovra::Point3D& /*position*/) {
        return nullptr;
    }
    virtual std::shared_ptr<AreaItemAction> CreateRemoveAction(const std::shared_ptr<Item>&) {
        return nullptr;
    }
    std::int32_t ValidateEditing() const;
    std::int32_t ValidateAction(const std::shared_ptr<Item>& item) const;
    std::int32_t RegisterAction(const std::shared_ptr<AreaAction>& action);

    // The requests that make up a save, each sent when the one before has been answered. A subclass adds its
    // own; their answers continue by `ProcessNextCommand`, or end the save by `DispatchSaveAll`.
    virtual void AddSaveSteps(util::CommandQueue& steps);
    void SendSaveRequest(const common::AbstractRequest& request);
    void ProcessNextCommand();
    void DispatchSaveAll(bool success);
    bool IsSaving() const { return mSave.has_value(); }
    std::int32_t SavedAreaId() const { return mSave->areaId; }

private:
    using Event = AreaManagerEvent;

    // A save on its way. Its edits are out of the list until then, so nobody undoes what the server learns.
    struct Save {
        std::int32_t areaId;
        AreaActionList::Actions edits;
        AreaActionList::Actions savedActions;  // the edits of which the server is told
        std::vector<std::shared_ptr<MoveItem>> moves;
        bool areMovesSaved = false;
    };

    bool ValidateActivation(std::int32_t areaId, platform::EventType operation);
    bool ValidateItem(const std::shared_ptr<Item>& item, platform::EventType operation);
    void Refuse(platform::EventType operation, std::int32_t areaId) { TellArea(operation, areaId, false); }
    void TellArea(platform::EventType operation, std::int32_t areaId, bool success = true);
    void TellSave(std::int32_t areaId, bool success, AreaActionList::Actions actions);
    void RefuseSave(std::int32_t errorCode);

    void OnPartialAreaAvatarRegistered(InventoryManagerEvent& event);
    void KeepPartialArea(const std::shared_ptr<Area>& area);
    void EnterArea(const AreaJoinedResponse& response);
    void ListenToConnection(bool isListening);
    void OnConnectionLost();

    void SaveMoveItemList();
    Save EndSave(bool success);
    void ApplyMoves(const Save& save);

    std::shared_ptr<AreaManagerDal> mDal;
    std::int32_t mAreaId = NO_AREA;
    double mRoomId = NO_AREA;
    std::shared_ptr<Area> mTempPartialArea;  // an area that waits until the items of its owner are known

    bool mIsEditing = false;
    AreaActionList mAreaActionList;
    util::CommandQueue mSaveSequence{"AreaManager::SaveSequence"};
    std::optional<Save> mSave;
    bool mSavesAgain = false;
};

}  // namespace driftpeak::core
