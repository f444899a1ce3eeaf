#include "driftpeak/core/area/AreaManager.hpp"

#include <algorithm>
#include <ranges>

#include "common/core/engine/Engine.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using common::ManagerA;
using tovra::Log;
using Error = EAreaActionError;

namespace {

constexpr std::int32_t NOBODY = 0;  // owns the areas that come with the game

InventoryManager& Inventory() { return ManagerA::Require<InventoryManager>(); }

// Says in a request, or in a move, where the item stands.
void Place(auto& message, const Item& item) {
    message.x = item.posX;
    message.y = item.posY;
    message.z = item.posZ;
}

std::shared_ptr<AreaAction> Refusal(std::int32_t errorCode) {
    const auto action = std::make_shared<AreaAction>();
    action->SetErrorCode(errorCode);
    return action;
}

}  // namespace

void AreaManager::Init() {
    mDal = platform::Make<AreaManagerDal>(*this);
    ListenToConnection(true);
    InitComplete();
}

void AreaManager::Deactivate() {
    if (!IsActive()) return;
    mAreaId = NO_AREA;
    mRoomId = NO_AREA;
    AbstractManager::Deactivate();
}

void AreaManager::Dispose() {
    Deactivate();
    ListenToConnection(false);
    mSave.reset();
    mSaveSequence.Dispose();
    if (mDal) mDal->Dispose();
}

void AreaManager::ListenToConnection(bool isListening) {
    if (!ManagerA::Engine) return;
    for (const auto type : {common::EngineEvent::CONNECTION_FAILED, common::EngineEvent::CONNECTION_LOST})
        if (isListening)
            ManagerA::Engine->AddEventListener(type, {this, &AreaManager::OnConnectionLost});
        else
            ManagerA::Engine->RemoveEventListener(type, {this, &AreaManager::OnConnectionLost});
}

void AreaManager::TellArea(platform::EventType operation, std::int32_t areaId, bool success) {
    const auto event = MakeEvent<Event>(operation, success ? Event::CODE_SUCCESS : Event::CODE_FAILURE);
    event->areaId = areaId;
    DispatchEvent(*event);
}

bool AreaManager::ValidateActivation(std::int32_t areaId, platform::EventType operation) {
    if (!IsActive()) Refuse(operation, areaId);
    return IsActive();
}

// --- Joining and leaving ---

void AreaManager::JoinArea(std::int32_t areaId, const tovra::Point3D& position) {
    if (!ValidateActivation(areaId, Event::ENTER_AREA)) return;
    JoinAreaRequest request;
    request.areaId = areaId;
    request.positionX = position._x;
    request.positionY = position._y;
    request.positionZ = position._z;
    mDal->DoAmfRequest(request);
}

void AreaManager::OnJoinAreaResponse(JoinAreaResponse& response) {
    if (!ValidateResponse(response, Event::ENTER_AREA)) return;
    EnterArea(response);
    TellArea(Event::ENTER_AREA, response.areaId);
}

void AreaManager::JoinAreaByAvatarId(std::int32_t avatarId) {
    if (!ValidateActivation(mAreaId, Event::ENTER_AVATAR_AREA)) return;
    JoinAreaByAvatarRequest request;
    request.avatarId = avatarId;
    mDal->DoAmfRequest(request);
}

void AreaManager::OnJoinAreaByAvatarResponse(JoinAreaByAvatarResponse& response) {
    if (!ValidateResponse(response, Event::ENTER_AVATAR_AREA)) return;
    EnterArea(response);
    const auto event = MakeEvent<Event>(Event::ENTER_AVATAR_AREA, Event::CODE_SUCCESS);
    event->areaId = response.areaId;
    event->spawnPosition = {response.positionX, response.positionY, response.positionZ};
    DispatchEvent(*event);
}

void AreaManager::EnterArea(const AreaJoinedResponse& response) {
    mAreaId = response.areaId;
    mRoomId = response.roomId;
}

void AreaManager::LeaveArea() {
    if (ValidateActivation(mAreaId, Event::LEAVE_AREA)) mDal->DoAmfRequest(LeaveAreaRequest());
}

void AreaManager::OnLeaveAreaResponse(LeaveAreaResponse& response) {
    if (!ValidateResponse(response, Event::LEAVE_AREA)) return;
    mAreaId = NO_AREA;
    mRoomId = NO_AREA;
    TellArea(Event::LEAVE_AREA, response.areaId);
}

// --- Areas and their items ---

void AreaManager::CreateArea(std::int32_t itemTemplateId, std::int32_t containerId) {
    if (!ValidateActivation(mAreaId, Event::ADD_AREA)) return;
    AddAreaRequest request;
    request.itemTemplateId = itemTemplateId;
    request.containerId = containerId;
    mDal->DoAmfRequest(request);
}

void AreaManager::OnAddAreaResponse(AddAreaResponse& response) {
    if (!ValidateResponse(response, Event::ADD_AREA)) return;
    if (!response.area) return Refuse(Event::ADD_AREA, mAreaId);
    Inventory().CacheLogic().PutItem(response.area);
    TellArea(Event::ADD_AREA, response.area->id);
}

bool AreaManager::ValidateItem(const ItemPointer& item, platform::EventType operation) {
    if (item && Inventory().CacheLogic().GetItemById(item->id)) return true;
    const auto event = MakeEvent<Event>(operation, Event::CODE_FAILURE);
    event->areaId = mAreaId;
    event->itemList = {item};
    DispatchEvent(*event);
    return false;
}

void AreaManager::DropItem(const ItemPointer& item) {
    if (!ValidateActivation(mAreaId, Event::DROP_ITEM) || !ValidateItem(item, Event::DROP_ITEM)) return;
    DropItemRequest request;
    request.itemId = item->id;
    Place(request, *item);
    mDal->DoAmfRequest(request);
}

void AreaManager::OnDropItemResponse(DropItemResponse& response) {
    if (!ValidateResponse(response, Event::DROP_ITEM)) return;
    Inventory().CacheLogic().PutItem(response.item);
    TellArea(Event::DROP_ITEM, mAreaId);
}

void AreaManager::PickupItem(const ItemPointer& item) {
    if (!ValidateActivation(mAreaId, Event::PICKUP_ITEM) || !ValidateItem(item, Event::PICKUP_ITEM)) return;
    if (!Inventory().CacheLogic().GetItemById(item->containerId)) {
        Log::Report("AreaManager :: PickupItem", "Invalid containerId:" + std::to_string(item->containerId),
                    Log::NORMAL);
        return Refuse(Event::PICKUP_ITEM, mAreaId);
    }
    PickupItemRequest request;
    request.itemId = item->id;
    request.containerId = item->containerId;
    Place(request, *item);
    mDal->DoAmfRequest(request);
}

void AreaManager::OnPickupItemResponse(PickupItemResponse& response) {
    if (!ValidateResponse(response, Event::PICKUP_ITEM)) return;
    Inventory().CacheLogic().PutItem(response.item);
    TellArea(Event::PICKUP_ITEM, mAreaId);
}

void AreaManager::GetPartialAreaById(std::int32_t areaId) {
    if (!ValidateActivation(areaId, Event::GET_PARTIAL_AREA)) return;
    GetPartialAreaRequest request;
    request.areaId = areaId;
    mDal->DoAmfRequest(request);
}

void AreaManager::OnGetPartialAreaResponse(GetPartialAreaResponse& response) {
    if (!ValidateResponse(response, Event::GET_PARTIAL_AREA)) return;
    if (response.area && response.area->avatarId == NOBODY) return KeepPartialArea(response.area);
    const auto owner = response.area ? FindAvatar(response.area->avatarId) : nullptr;
    if (!owner) return Refuse(Event::GET_PARTIAL_AREA, mAreaId);
    mTempPartialArea = response.area;
    // The listener is added first, as the event comes within the call if the owner's items are here.
    Inventory().AddEventListener(InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED,
                                 {this, &AreaManager::OnPartialAreaAvatarRegistered});
    Inventory().RegisterAvatar(owner);
}

void AreaManager::OnPartialAreaAvatarRegistered(InventoryManagerEvent& event) {
    if (!event.avatarAMF || event.avatarAMF->id != mTempPartialArea->avatarId) return;
    Inventory().RemoveEventListener(InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED,
                                    {this, &AreaManager::OnPartialAreaAvatarRegistered});
    KeepPartialArea(std::exchange(mTempPartialArea, nullptr));
}

void AreaManager::KeepPartialArea(const std::shared_ptr<Area>& area) {
    Inventory().CacheLogic().PutItem(area);
    TellArea(Event::GET_PARTIAL_AREA, mAreaId);
}

void AreaManager::GetCompleteAreaById(std::int32_t areaId) {
    if (!ValidateActivation(areaId, Event::GET_COMPLETE_AREA)) return;
    GetCompleteAreaRequest request;
    request.areaId = areaId;
    mDal->DoAmfRequest(request);
}

void AreaManager::OnGetCompleteAreaResponse(GetCompleteAreaResponse& response) {
    if (!ValidateResponse(response, Event::GET_COMPLETE_AREA)) return;
    if (!response.area) return Refuse(Event::GET_COMPLETE_AREA, mAreaId);
    Inventory().CacheLogic().PutItem(response.area);
    Inventory().CacheLogic().PutItemList(response.items);
    TellArea(Event::GET_COMPLETE_AREA, response.area->id);
}

void AreaManager::GetDynamicAreaItem(std::int32_t areaId) {
    if (!ValidateActivation(areaId, Event::GET_DYNAMIC_AREA_ITEM)) return;
    GetDynamicAreaItemsRequest request;
    request.areaId = areaId;
    mDal->DoAmfRequest(request);
}

void AreaManager::OnGetDynamicAreaItemsResponse(GetDynamicAreaItemsResponse& response) {
    if (!ValidateResponse(response, Event::GET_DYNAMIC_AREA_ITEM)) return;
    if (!response.area) return Refuse(Event::GET_DYNAMIC_AREA_ITEM, mAreaId);
    InventoryCacheLogic& cache = Inventory().CacheLogic();
    cache.PutItem(response.area);
    cache.PutItemList(response.items);
    cache.ContentCachedFlag(response.area->id, true);  // known, even if it is empty
    TellArea(Event::GET_DYNAMIC_AREA_ITEM, response.area->id);
}

// --- Editing ---

void AreaManager::StartEdition(std::int32_t areaId) {
    if (mIsEditing) return Refuse(Event::START_EDITION, areaId);
    if (!ValidateActivation(areaId, Event::START_EDITION)) return;
    StartEditRequest request;
    request.areaId = areaId;
    mDal->DoAmfRequest(request);
}

void AreaManager::OnStartEditResponse(StartEditResponse& response) {
    if (!ValidateResponse(response, Event::START_EDITION)) return;
    mAreaActionList = {};
    mIsEditing = true;
    TellArea(Event::START_EDITION, mAreaId);
}

void AreaManager::StopEdition(std::int32_t areaId) {
    if (!mIsEditing) return Refuse(Event::STOP_EDITION, areaId);
    if (!ValidateActivation(areaId, Event::STOP_EDITION)) return;
    StopEditRequest request;
    request.areaId = areaId;
    mDal->DoAmfRequest(request);
}

void AreaManager::OnStopEditResponse(StopEditResponse& response) {
    if (!ValidateResponse(response, Event::STOP_EDITION)) return;
    mAreaActionList = {};
    mIsEditing = false;
    TellArea(Event::STOP_EDITION, mAreaId);
}

std::int32_t AreaManager::ValidateEditing() const {
    return IsActive() && mIsEditing ? Error::ERROR_NONE : Error::ERROR_EDITOR_NOT_ACTIVATED;
}

std::int32_t AreaManager::ValidateAction(const ItemPointer& item) const {
    const std::int32_t code = ValidateEditing();
    return code == Error::ERROR_NONE && !item ? Error::ERROR_INSTANCE_UNDEFINED : code;
}

std::int32_t AreaManager::RegisterAction(const std::shared_ptr<AreaAction>& action) {
    return action ? mAreaActionList.RegisterAction(action) : Error::ERROR_ACTION_NOT_OVERRIDDEN;
}

std::int32_t AreaManager::AddAreaObject(const ItemPointer& item) {
    const std::int32_t code = ValidateAction(item);
    return code == Error::ERROR_NONE ? RegisterAction(CreateAddAction(item)) : code;
}

std::int32_t AreaManager::MoveAreaObject(const ItemPointer& item, const tovra::Point3D& position) {
    const std::int32_t code = ValidateAction(item);
    return code == Error::ERROR_NONE ? RegisterAction(CreateMoveAction(item, position)) : code;
}

std::int32_t AreaManager::RemoveAreaObject(const ItemPointer& item) {
    const std::int32_t code = ValidateAction(item);
    return code == Error::ERROR_NONE ? RegisterAction(CreateRemoveAction(item)) : code;
}

std::shared_ptr<AreaAction> AreaManager::Undo() {
    const std::int32_t code = ValidateEditing();
    if (code != Error::ERROR_NONE) return Refusal(code);
    const auto undone = mAreaActionList.UndoLastAction();
    return undone ? undone : Refusal(Error::ERROR_EDITOR_NO_ACTION);
}

AreaActionList::Actions AreaManager::RollBackAll() {
    if (!IsActive()) return {Refusal(Error::ERROR_EDITOR_ALREADY_EDITING)};
    const auto actions = mAreaActionList.TakeAll();
    if (actions.empty()) return {Refusal(Error::ERROR_EDITOR_NO_ACTION)};
    for (const auto& action : actions | std::views::reverse) action->RollBack();
    return actions;
}

// --- Saving ---

void AreaManager::SaveAll() {
    if (!ValidateActivation(mAreaId, Event::SAVE_ALL)) return;
    if (!mIsEditing) return RefuseSave(Error::ERROR_EDITOR_ALREADY_EDITING);
    if (mSave) {
        mSavesAgain = true;
        return;
    }
    auto actions = mAreaActionList.GetActionListToSave();
    if (actions.empty()) return RefuseSave(Error::ERROR_EDITOR_NO_ACTION);

    mSave = Save{mAreaId, mAreaActionList.TakeAll(), std::move(actions), {}};
    for (const auto& action : mSave->savedActions) {
        const auto* const edit = dynamic_cast<const AreaItemAction*>(action.get());
        if (!edit) continue;
        const auto move = std::make_shared<MoveItem>();
        move->itemId = edit->ItemId();
        move->containerIdTo = edit->ContainerIdTo();
        Place(*move, *edit->ItemData());
        mSave->moves.push_back(move);
    }
    AddSaveSteps(mSaveSequence);
    ProcessNextCommand();
}

void AreaManager::RefuseSave(std::int32_t errorCode) { TellSave(mAreaId, false, {Refusal(errorCode)}); }

void AreaManager::TellSave(std::int32_t areaId, bool success, AreaActionList::Actions actions) {
    const auto event = MakeEvent<Event>(Event::SAVE_ALL, success ? Event::CODE_SUCCESS : Event::CODE_FAILURE);
    event->areaId = areaId;
    event->actionList = std::move(actions);
    DispatchEvent(*event);
}

void AreaManager::AddSaveSteps(util::CommandQueue& steps) {
    steps.AddCommand([this] { SaveMoveItemList(); }, "Save all moved done so far");
}

void AreaManager::SendSaveRequest(const common::AbstractRequest& request) {
    if (!ManagerA::EngineCom || !ManagerA::EngineCom->IsConnected()) return DispatchSaveAll(false);
    mDal->DoAmfRequest(request);
}

void AreaManager::ProcessNextCommand() {
    if (mSaveSequence.IsEmpty())
        DispatchSaveAll(true);
    else
        mSaveSequence.ExecuteQueue();
}

void AreaManager::SaveMoveItemList() {
    if (mSave->moves.empty()) return ProcessNextCommand();
    MoveItemsRequest request;
    request.areaId = mSave->areaId;
    request.items = mSave->moves;
    SendSaveRequest(request);
}

void AreaManager::OnMoveItemsResponse(MoveItemsResponse& response) {
    if (!mSave) return;
    // The edits are back in the list when the refusal is told.
    if (response.exception) EndSave(false);
    if (!ValidateResponse(response, Event::MOVE_ITEM)) return;
    mSave->areMovesSaved = true;
    ProcessNextCommand();
}

void AreaManager::OnUpdateTilesetResponse(UpdateTilesetResponse& response) {
    if (ValidateResponse(response, Event::UPDATE_TILESET)) TellArea(Event::UPDATE_TILESET, mAreaId);
}

void AreaManager::OnConnectionLost() {
    if (mSave) DispatchSaveAll(false);
}

void AreaManager::DispatchSaveAll(bool success) {
    const bool savesAgain = mSavesAgain;
    const Save save = EndSave(success);
    TellSave(save.areaId, success, save.savedActions);
    // Another save may have been asked for meanwhile. It is only needed if there are new edits.
    if (success && savesAgain && !mSave && !mAreaActionList.GetList().empty()) SaveAll();
}

AreaManager::Save AreaManager::EndSave(bool success) {
    Save save = std::move(*mSave);
    mSave.reset();
    mSavesAgain = false;
    mSaveSequence.Dispose();
    if (save.areMovesSaved) ApplyMoves(save);
    if (success || !mIsEditing) return save;
    if (save.areMovesSaved)
        std::erase_if(save.edits,
                      [](const auto& edit) { return edit->ActionType() == EAreaAction::ACTION_TYPE_OBJECT; });
    mAreaActionList.PutBack(save.edits);
    return save;
}

void AreaManager::ApplyMoves(const Save& save) {
    for (const auto& action : save.savedActions) {
        const auto* const edit = dynamic_cast<const AreaItemAction*>(action.get());
        if (!edit) continue;
        // The item may have been moved again since the save began.
        const auto move = std::ranges::find(save.moves, edit->ItemId(), &MoveItem::itemId);
        Place(**move, *edit->ItemData());
    }
    Inventory().CacheLogic().ApplyMoveItem(save.moves);
}

}  // namespace driftpeak::core
