/*
 * Keeps the avatar records in mCacheLogic, and the instances that are present in the world in two
 * lists, one by id and one by priority. Requests leave through mDal; the answers are checked,
 * stored and passed on as AvatarManagerEvents. Most work on instances that an answer causes is
 * queued as a task, and Update runs the tasks within a time budget. Init must come before any
 * request, because it creates mDal, and instances can be created only while the manager is active.
 */
#include "driftpeak/core/avatar/AvatarManager.hpp"

#include <algorithm>

#include "common/core/client/UpdateManager.hpp"
#include "common/core/client/Util.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "driftpeak/core/relation/RelationManager.hpp"
#include "driftpeak/core/reporting/ReportingManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using tovra::Log;
using Event = AvatarManagerEvent;

namespace {

constexpr double DEFAULT_TASK_BUDGET = 15;
constexpr std::int32_t UPDATE_PRIORITY = 2;

// RegisterAvatarZero makes the records of these two, so OnGetAvatarResponse ignores answers about
// them.
bool IsSystemAvatar(std::int32_t id) {
    return id == AvatarManager::AVATAR_ZERO || id == AvatarManager::AVATAR_GAIA;
}

// The avatar becomes its own player, with the same id and name for both, so
// GetCurrentAvatarByAvatarPlayerId passes over it.
template <class Kind>
std::shared_ptr<Avatar> MakeSystemAvatar(std::int32_t id, const std::string& name) {
    const auto avatar = std::make_shared<Kind>();
    avatar->id = avatar->avatarPlayerId = id;
    avatar->name = avatar->avatarPlayerName = name;
    return avatar;
}

}  // namespace

std::shared_ptr<AvatarManagerDal> AvatarManager::CreateDal() {
    return platform::Make<AvatarManagerDal>(*this);
}

void AvatarManager::Init() {
    const std::string budget =
        common::ManagerA::Util->GetVar("avatar", "avatar_maxComputeTimeByUpdate").value_or("");
    // An unset or empty variable gives the default of 15. A value that doesn't convert to a set
    // number gives 0, and then Update runs a single task each time.
    const double milliseconds = budget.empty() ? DEFAULT_TASK_BUDGET : platform::TextToNumber(budget);
    mTaskBudget = platform::IsSet(milliseconds) ? milliseconds : 0;
    // Relations are optional. If there is no RelationManager at this point, later changes of
    // friendship don't move avatars between priorities.
    if (auto* const relations = common::FindManager<RelationManager>())
        for (const auto type : {RelationEvent::ADD_RELATION, RelationEvent::REMOVE_RELATION})
            relations->AddEventListener(type, {this, &AvatarManager::OnRelation});
    // Created before InitComplete, so that requests can be sent as soon as the manager counts as
    // ready.
    mDal = CreateDal();
    InitComplete();
}

void AvatarManager::Activate() {
    // A second call must not register Update twice.
    if (IsActive()) return;
    AbstractManager::Activate();
    common::UpdateManager::GetInstance().RegisterForUpdate({this, &AvatarManager::Update}, UPDATE_PRIORITY);
}

void AvatarManager::Deactivate() {
    if (!IsActive()) return;
    common::UpdateManager::GetInstance().UnregisterForUpdate({this, &AvatarManager::Update});
    // Waiting tasks go before the instances do, so that none of them can bring an avatar back.
    // ClearAvatar runs while the manager is still active and sends a removal event for each
    // instance; the records in the cache stay.
    mTaskQueue.Clear();
    mWaitingAvatars.clear();
    ClearAvatar();
    AbstractManager::Deactivate();
}

void AvatarManager::Dispose() {
    Deactivate();
    // There is no mDal if Init has not run.
    if (mDal) mDal->Dispose();
}

// A miss is logged as an error, so code that expects one asks mCacheLogic directly.
std::shared_ptr<Avatar> AvatarManager::GetAvatarAMF(std::int32_t avatarId) const {
    const auto avatar = mCacheLogic.GetAvatarById(avatarId);
    if (!avatar)
        Log::Report("AvatarManager::GetAvatarAMF",
                    "Counld not find avatar amf in cache for aAvatarId:" + std::to_string(avatarId),
                    Log::ERROR);
    return avatar;
}

void AvatarManager::DispatchAvatarEvent(platform::EventType type, std::shared_ptr<Avatar> avatar,
                                        AvatarList avatars) {
    const auto event = MakeEvent<Event>(type, Event::CODE_SUCCESS);
    // The id is read before the pointer is moved into the event. Without a single avatar, as for
    // lists, the event keeps its default id.
    if (avatar) event->avatarId = avatar->id;
    event->avatarAMF = std::move(avatar);
    event->avatarAMFList = std::move(avatars);
    DispatchEvent(*event);
}

// --- The avatar that plays ---

void AvatarManager::SetSelectedAvatarId(std::int32_t avatarId) {
    // Choosing the avatar in use again only repeats the event. Another one counts from the
    // server's answer on, so mSelectedAvatarId keeps the old id until then.
    if (avatarId == mSelectedAvatarId) return ChooseAvatar(avatarId);
    ChooseAvatarRequest request;
    request.avatarId = avatarId;
    mDal->DoAmfRequest(request);
}

void AvatarManager::OnChooseAvatarResponse(ChooseAvatarResponse& response) {
    ChooseAvatar(response.avatarId);
}

void AvatarManager::ChooseAvatar(std::int32_t avatarId) {
    // The id is set before the event goes out, so that listeners who ask get the new one. The
    // event's record is null if the cache has none. The instance in mSelectedAvatar is not touched
    // here: CreateAvatar sets it.
    mSelectedAvatarId = avatarId;
    if (auto* const reporting = common::FindManager<ReportingManager>()) reporting->SetAvatarId(avatarId);
    const auto event = MakeEvent<Event>(Event::EVENT_ON_AVATAR_SELECTED, Event::CODE_SUCCESS);
    event->avatarId = avatarId;
    event->avatarAMF = mCacheLogic.GetAvatarById(avatarId);
    DispatchEvent(*event);
}

// --- The player's own avatars ---

void AvatarManager::RequestAvatarAMFList(bool cachesAndSelects) {
    // The flag is only ever added, so a plain request doesn't cancel the caching that an earlier
    // one still waits for. It holds for the next answer alone: after a caching and a plain
    // request, the first answer is cached and the second is not.
    mCachesNextList |= cachesAndSelects;
    mDal->DoAmfRequest(GetAvatarsRequest());
}

void AvatarManager::OnGetAvatarsResponse(GetAvatarsResponse& response) {
    if (!IsActive()) return;
    // Taken before the answer is checked, so that a failed answer uses up the flag as well.
    const bool caches = std::exchange(mCachesNextList, false);
    if (!ValidateResponse(response, Event::EVENT_ON_PLAYER_AVATAR_LIST)) return;
    const auto& player = response.avatarPlayer;
    // The player's record names itself as its player, so that a lookup by avatarPlayerId finds it
    // together with the avatars. This is set before the record enters the store, which looks
    // records up by that field.
    if (caches && std::dynamic_pointer_cast<AvatarPlayer>(player)) player->avatarPlayerId = player->id;
    if (caches) mCacheLogic.PutAvatarList(response.avatars);
    // The player's record is stored even for a plain request; the flag decides about the other
    // avatars and the choice.
    if (player) mCacheLogic.PutAvatar(player);
    // Chosen before the event, so that whoever hears of the list finds it in use.
    if (caches && player) ChooseAvatar(player->id);
    DispatchAvatarEvent(Event::EVENT_ON_PLAYER_AVATAR_LIST, player, response.avatars);
}

void AvatarManager::AddAvatar(const std::string& name, AvatarTemplates avatarTemplate) {
    if (name.empty()) return;
    AddAvatarRequest request;
    request.avatarName = name;
    request.avatarTemplateId = avatarTemplate;
    mDal->DoAmfRequest(request);
}

void AvatarManager::OnAddAvatarResponse(AddAvatarResponse& response) {
    // The list is asked for again whether or not the avatar was added. Its answer renews the cache
    // and, if it brings the player's record, chooses that one.
    RequestAvatarAMFList(true);
    if (ValidateResponse(response, Event::EVENT_ON_AVATAR_ADDED))
        DispatchAvatarEvent(Event::EVENT_ON_AVATAR_ADDED, response.avatar);
}

void AvatarManager::UpdateAvatarName(const std::string& name, bool byPlayerId) {
    const auto avatar = GetAvatarAMF(mSelectedAvatarId);
    if (!avatar)
        return Log::Report("AvatarManager::UpdateAvatarName", "Selected avatar amf is not in cache",
                           Log::WARNING);
    UpdateAvatarNameRequest request;
    // For avatar 12 of player 7 this sends 7 to rename the player, or 12 to rename the avatar.
    request.avatarId = byPlayerId ? avatar->avatarPlayerId : avatar->id;
    request.avatarName = name;
    mDal->DoAmfRequest(request);
}

void AvatarManager::OnUpdateAvatarNameResponse(UpdateAvatarNameResponse& response) {
    if (!IsActive() || !ValidateResponse(response, Event::EVENT_ON_UPDATE_AVATAR_NAME)) return;
    const auto avatar = GetAvatarAMF(response.avatarId);
    if (!avatar) return;
    // The name changes only after the server has agreed, and in the shared record, so whoever
    // holds it sees the change.
    avatar->name = response.newAvatarName;
    DispatchAvatarEvent(Event::EVENT_ON_UPDATE_AVATAR_NAME, avatar);
}

// --- Other players' avatars ---

void AvatarManager::RequestMultipleAvatarInfo(std::vector<std::int32_t> avatarIds) {
    GetAvatarListRequest request;
    request.avatarIds = std::move(avatarIds);
    mDal->DoAmfRequest(request);
}

void AvatarManager::OnGetAvatarListResponse(GetAvatarListResponse& response) {
    if (!IsActive() || !ValidateResponse(response, Event::EVENT_ON_MULTIPLE_AVATAR_PROPERTIES)) return;
    mCacheLogic.PutAvatarList(response.avatars);
    DispatchAvatarEvent(Event::EVENT_ON_MULTIPLE_AVATAR_PROPERTIES, nullptr, response.avatars);
}

void AvatarManager::RequestCurrentAvatarByAvatarPlayerId(std::vector<std::int32_t> avatarPlayerIds) {
    GetCurrentAvatarsRequest request;
    request.avatarPlayerIds = std::move(avatarPlayerIds);
    mDal->DoAmfRequest(request);
}

void AvatarManager::OnGetCurrentAvatarsResponse(GetCurrentAvatarsResponse& response) {
    if (!IsActive() || !ValidateResponse(response, Event::EVENT_ON_CURRENT_AVATARS_PROPERTIES)) return;
    mCacheLogic.PutAvatarList(response.currentAvatars);
    DispatchAvatarEvent(Event::EVENT_ON_CURRENT_AVATARS_PROPERTIES, nullptr, response.currentAvatars);
}

void AvatarManager::RequestAvatarByExternalId(double externalId, ExternalTypes externalType) {
    GetAvatarsByExternalIdRequest request;
    request.externalId = externalId;
    request.externalTypeId = externalType;
    mDal->DoAmfRequest(request);
}

void AvatarManager::OnGetAvatarsByExternalIdResponse(GetAvatarsByExternalIdResponse& response) {
    // These avatars are only passed on with the event and don't enter the cache.
    if (ValidateResponse(response, Event::EVENT_ON_GET_AVATAR_BY_EXTERNAL_ID))
        DispatchAvatarEvent(Event::EVENT_ON_GET_AVATAR_BY_EXTERNAL_ID, response.avatarPlayer,
                            response.avatars);
}

// --- Who is present in the world ---

AvatarManager::InstanceList::const_iterator AvatarManager::FindPlace(std::int32_t avatarId) const {
    // The list is sorted by id, and this gives the first place whose id is not lower. With 3, 5
    // and 9 in the list, both 4 and 5 lead to the 5, so a caller must still compare the id.
    return std::ranges::lower_bound(mAvatarList, avatarId, {}, &AbstractAvatar::Id);
}

AvatarManager::Instance AvatarManager::GetAvatarById(std::int32_t avatarId) const {
    const auto place = FindPlace(avatarId);
    return place != mAvatarList.end() && (*place)->Id() == avatarId ? *place : nullptr;
}

AvatarManager::Instance AvatarManager::CreateAvatar(const Avatar& avatar, bool isSelected) {
    if (!IsActive()) return nullptr;
    // An older instance with this id goes first, and its removal is told, so that the list never
    // holds an id twice.
    RemoveAvatar(avatar.id);
    const Instance instance = mCreateInstance();
    // The instance needs its id before it enters the list, because FindPlace searches by it.
    instance->SetAvatarInfo(avatar);
    if (isSelected) {
        mSelectedAvatar = instance;
        if (auto* const reporting = common::FindManager<ReportingManager>())
            reporting->SetAvatarId(avatar.id);
    }
    mAvatarList.insert(FindPlace(avatar.id), instance);
    InsertIntoPriorityList(instance,
                           isSelected ? AVATAR_PRIORITY_SELECTED_AVATAR : GetRelationPriority(avatar.id));
    instance->Show();
    // Told after both lists have the instance, so that listeners can find it. Its look isn't there
    // yet: it is requested next and arrives through OnTaskLook.
    TellInstance(Event::EVENT_ON_AVATAR_CREATED, instance);
    RequestAvatarLook(avatar.id);
    // The inventory is given the shared record from the cache, not the argument. Without a record
    // the instance still exists and is returned, but the inventory isn't told of it.
    const auto record = GetAvatarAMF(avatar.id);
    if (!record)
        Log::Report("AvatarManager::CreateAvatar",
                    "Could not retreive avatar amf for avatar.Id:" + std::to_string(avatar.id), Log::ERROR);
    auto* const inventory = common::FindManager<InventoryManager>();
    if (record && inventory) inventory->RegisterAvatar(record);
    return instance;
}

AvatarManager::Instance AvatarManager::CreateAvatarFromCache(std::int32_t avatarId, bool isSelected) {
    // Activity is checked first, so that an inactive manager doesn't log a missing record.
    const auto avatar = IsActive() ? GetAvatarAMF(avatarId) : nullptr;
    return avatar ? CreateAvatar(*avatar, isSelected) : nullptr;
}

bool AvatarManager::RemoveAvatar(std::int32_t avatarId) {
    // This pointer keeps the instance alive until Dispose, after both lists have let go of it.
    const Instance instance = GetAvatarById(avatarId);
    if (!instance) return false;
    // Listeners are told while the instance is still in the lists, so they can still look it up.
    // Its record stays in the cache afterwards.
    TellInstance(Event::EVENT_ON_REMOVE_AVATAR, instance);
    RemoveFromPriorityList(instance);
    std::erase(mAvatarList, instance);
    if (mSelectedAvatar == instance) mSelectedAvatar = nullptr;
    instance->Dispose();
    return true;
}

// Takes the first one again each time, because RemoveAvatar erases from the very list that a loop
// would walk through.
void AvatarManager::ClearAvatar() {
    while (!mAvatarList.empty()) RemoveAvatar(mAvatarList.front()->Id());
}

void AvatarManager::TellInstance(platform::EventType type, const Instance& instance) {
    const auto event = MakeEvent<Event>(type, Event::CODE_SUCCESS);
    event->avatarId = instance->Id();
    // The instance must not be null, but the record in the event is null when the cache has none.
    event->avatarAMF = mCacheLogic.GetAvatarById(instance->Id());
    event->avatarInstance = instance;
    DispatchEvent(*event);
}

// --- Who comes first ---

EAvatarPriority AvatarManager::GetRelationPriority(std::int32_t avatarId) const {
    const auto* const relations = common::FindManager<RelationManager>();
    if (!relations) return AVATAR_PRIORITY_OTHERS;
    const auto status = relations->CacheLogic().GetStatus(avatarId, RelationTypes::FRIEND);
    // A friendship that is still waiting for an answer already counts.
    return status == RelationStatuses::ACCEPTED || status == RelationStatuses::PENDING
               ? AVATAR_PRIORITY_FRIENDS
               : AVATAR_PRIORITY_OTHERS;
}

AvatarManager::InstanceList AvatarManager::GetAvatarByPriority(EAvatarPriority priority) const {
    // The caller gets a copy, and so may remove avatars while going through it.
    InstanceList instances;
    for (std::size_t i = 0; i < mAvatarPriorityList.Size(priority); ++i)
        instances.push_back(*mAvatarPriorityList.Peek(i, priority));
    return instances;
}

void AvatarManager::InsertIntoPriorityList(const Instance& instance, EAvatarPriority priority) {
    // The level noted here must match the one in the list, since RemoveFromPriorityList searches
    // no other.
    instance->priority = priority;
    mAvatarPriorityList.Push(instance, priority);
}

void AvatarManager::RemoveFromPriorityList(const Instance& instance) {
    for (std::size_t i = 0; i < mAvatarPriorityList.Size(instance->priority); ++i)
        if (*mAvatarPriorityList.Peek(i, instance->priority) == instance)
            return mAvatarPriorityList.Remove(i, instance->priority);
}

void AvatarManager::OnRelation(RelationEvent& event) {
    if (!IsActive() || !event.Success()) return;
    // Looks for the other side of the relation, whichever way it points: with 7 selected, both 7
    // to 12 and 12 to 7 give 12.
    const Instance instance =
        GetAvatarById(event.avatarFromId == mSelectedAvatarId ? event.avatarToId : event.avatarFromId);
    // The selected avatar keeps its own level, whatever its relations are.
    if (!instance || instance == mSelectedAvatar) return;
    const EAvatarPriority priority = GetRelationPriority(instance->Id());
    // Without a change the avatar is left where it is, as pushing it again could alter its place
    // within the level.
    if (instance->priority == priority) return;
    RemoveFromPriorityList(instance);
    InsertIntoPriorityList(instance, priority);
}

// --- What the server tells of them ---

void AvatarManager::SetTask(ETaskPriority priority, Task task) {
    // An inactive manager drops the task, so nothing old waits for the next activation.
    if (IsActive()) mTaskQueue.Push(std::move(task), priority);
}

void AvatarManager::Update() {
    if (mTaskQueue.IsEmpty()) return;
    const platform::Clock& clock = platform::Runtime::Current().clock;
    // The time is checked only after a task, so at least one runs and a long one may exceed the
    // budget. With a budget of 15 and tasks that take 10 each, two run: the first ends at 10, the
    // second at 20.
    const double end = clock.Now() + mTaskBudget;
    do {
        // The task leaves the queue before it runs, because it may change the queue itself, as
        // OnTaskProximity does when it adds removals.
        const auto task = mTaskQueue.Pop();
        (*task)();
    } while (!mTaskQueue.IsEmpty() && clock.Now() < end);
}

void AvatarManager::RequestAvatarInfo(std::int32_t avatarId) {
    GetAvatarRequest request;
    request.avatarId = avatarId;
    mDal->DoAmfRequest(request);
}

void AvatarManager::OnGetAvatarResponse(GetAvatarResponse& response) {
    if (!IsActive() || !ValidateResponse(response, Event::EVENT_ON_AVATAR_PROPERTIES)) return;
    auto avatar = response.avatar;
    if (!avatar || IsSystemAvatar(avatar->id)) return;
    mCacheLogic.PutAvatar(avatar);
    const std::int32_t playerId = avatar->avatarPlayerId;
    // A player's own record passes this test, having just been stored. Suppose avatar 12 of player
    // 7 comes first: 12 waits under 7, and 7 is requested. When record 7 arrives, naming 7 as its
    // player, the entry is found and the task is set for 12.
    if (!mCacheLogic.GetAvatarById(playerId)) {
        mWaitingAvatars[playerId] = avatar;
        return RequestAvatarInfo(playerId);
    }
    // An avatar waits here until the record of its player has come; then the avatar is told, not the player.
    // The record may come several times, so the avatar stays in the list.
    if (const auto waiting = mWaitingAvatars.find(playerId); waiting != mWaitingAvatars.end()) {
        if (avatar->id == playerId)
            avatar = waiting->second;
        else
            waiting->second = avatar;
    }
    SetTask(PRIORITY_MEDIUM, [this, avatar] { OnTaskProperties(avatar); });
}

void AvatarManager::OnTaskProperties(const std::shared_ptr<Avatar>& avatar) {
    // The record must be in the cache before CreateAvatar, which looks it up there for the
    // inventory.
    mCacheLogic.PutAvatar(avatar);
    Instance instance = GetAvatarById(avatar->id);
    if (instance)
        instance->SetAvatarInfo(*avatar);
    else
        instance = CreateAvatar(*avatar, false);
    TellInstance(Event::EVENT_ON_AVATAR_PROPERTIES, instance);
}

void AvatarManager::OnUpdateProximityResponse(UpdateProximityResponse& response) {
    if (!IsActive() || !ValidateResponse(response, Event::EVENT_ON_AVATAR_ENTER_PROXIMITY)) return;
    // The task runs in a later Update, so it gets a copy of its own and doesn't depend on how long
    // the response lives.
    SetTask(PRIORITY_MEDIUM, [this, copy = platform::CloneRecord(response)] { OnTaskProximity(*copy); });
}

void AvatarManager::OnTaskProximity(const UpdateProximityResponse& response) {
    for (const std::int32_t id : response.newlySeenAvatarIds) {
        // An id that is in both lists counts as gone: with 4 and 5 seen and 5 left, only 4 is
        // requested. Avatars already present aren't requested again.
        const bool hasLeft = std::ranges::count(response.newlyLeftAvatarIds, id) > 0;
        if (hasLeft || GetAvatarById(id)) continue;
        RequestAvatarInfo(id);
        RequestAvatarLook(id);
    }
    // Each removal is a task of its own, so that Update can stop between two of them when its time
    // is up.
    for (const std::int32_t id : response.newlyLeftAvatarIds)
        SetTask(PRIORITY_HIGH, [this, id] { RemoveAvatar(id); });
    // Sent while the removals are still in the queue, so listeners may still find avatars that are
    // about to go.
    TellSuccess(Event::EVENT_ON_AVATAR_ENTER_PROXIMITY);
}

void AvatarManager::RequestAvatarLook(std::int32_t avatarId) {
    GetLookRequest request;
    request.avatarId = avatarId;
    mDal->DoAmfRequest(request);
}

void AvatarManager::OnGetLookResponse(GetLookResponse& response) {
    if (!IsActive() || !ValidateResponse(response, Event::EVENT_ON_AVATAR_LOOK)) return;
    SetTask(PRIORITY_MEDIUM, [this, look = platform::CloneRecord(response)] { OnTaskLook(look); });
}

void AvatarManager::OnTaskLook(const std::shared_ptr<const GetLookResponse>& look) {
    const Instance instance = GetAvatarById(look->avatarId);
    // A look that arrives before its instance is dropped. Nothing is lost, because CreateAvatar
    // requests the look again.
    if (!instance) return;
    instance->look = look;
    const auto event = MakeEvent<Event>(Event::EVENT_ON_AVATAR_LOOK, Event::CODE_SUCCESS);
    event->avatarId = look->avatarId;
    event->avatarAMF = mCacheLogic.GetAvatarById(look->avatarId);
    event->look = look;
    DispatchEvent(*event);
}

void AvatarManager::UpdateLook(const UpdateLookRequest& request) {
    // No instance changes here. The new look arrives by the usual way, after OnUpdateLookResponse
    // has requested it.
    if (IsActive()) mDal->DoAmfRequest(request);
}

// The server only says whose look has changed, so the look itself must be asked for.
void AvatarManager::OnUpdateLookResponse(UpdateLookResponse& response) {
    if (!IsActive() || !ValidateResponse(response, Event::EVENT_ON_AVATAR_LOOK)) return;
    // The avatar may leave while the task waits, so its presence is checked when the task runs.
    SetTask(PRIORITY_LOW, [this, id = response.avatarId] {
        if (GetAvatarById(id)) RequestAvatarLook(id);
    });
}

void AvatarManager::OnMoveAvatarResponse(MoveAvatarResponse& response) {
    if (!IsActive() || !ValidateResponse(response, Event::EVENT_ON_AVATAR_MOVE)) return;
    const auto event = MakeEvent<Event>(Event::EVENT_ON_AVATAR_MOVE, Event::CODE_SUCCESS);
    // A movement is passed on at once, not queued, and no instance is moved here: that is left to
    // the listeners, who share this copy of the path.
    event->path = platform::CloneRecord(response);
    DispatchEvent(*event);
}

void AvatarManager::OnDoAvatarActionResponse(DoAvatarActionResponse& response) {
    if (!IsActive() || !ValidateResponse(response) || response.emoteIds.empty()) return;
    // Only the first emote is shown. The check above for an empty list is what makes front()
    // valid.
    SetTask(PRIORITY_LOW, [this, id = response.avatarId, emote = response.emoteIds.front()] {
        if (const Instance instance = GetAvatarById(id)) instance->Emote(emote);
    });
}

// --- The avatars that no player has ---

void AvatarManager::RegisterAvatarZero() {
    // The final event needs three things: both avatars registered, and the items of the area
    // container. Clearing the flags lets the whole sequence run again.
    mIsAvatarZeroRegistered = mIsAvatarGaiaRegistered = mIsAreaContainerHere = false;
    const auto zero = MakeSystemAvatar<AvatarAvatar>(AVATAR_ZERO, "avatar_zero");
    const auto gaia = MakeSystemAvatar<AvatarGaia>(AVATAR_GAIA, "avatar_gaia");
    mCacheLogic.PutAvatarList({zero, gaia});
    auto& inventory = common::ManagerA::Require<InventoryManager>();
    // Listening starts before the avatars are registered, so that an answer during RegisterAvatar
    // isn't missed.
    inventory.AddEventListener(InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED,
                               {this, &AvatarManager::OnSystemAvatarRegistered});
    inventory.RegisterAvatar(zero);
    inventory.RegisterAvatar(gaia);
}

void AvatarManager::OnSystemAvatarRegistered(InventoryManagerEvent& event) {
    if (!event.avatarAMF) return;
    if (event.avatarAMF->id == AVATAR_GAIA) mIsAvatarGaiaRegistered = true;
    // The inventory tells of other avatars too, and may tell of this one again, but the items are
    // requested only the first time.
    if (event.avatarAMF->id == AVATAR_ZERO && !mIsAvatarZeroRegistered) {
        mIsAvatarZeroRegistered = true;
        auto& inventory = common::ManagerA::Require<InventoryManager>();
        const auto container = inventory.CacheLogic().GetFloatingContainer(AVATAR_ZERO, ContainerTypes::AREA);
        if (!container) return;
        // OnAreaItems compares with this id, so it is set, and the listener added, before the
        // items are requested.
        mAreaContainerId = container->id;
        inventory.AddEventListener(InventoryManagerEvent::EVENT_ON_GET_ITEMS,
                                   {this, &AvatarManager::OnAreaItems});
        inventory.GetItemListByContainerId(container->id);
    }
    // Both handlers end with this call, so the avatars and the items may arrive in any order.
    FinishSystemAvatars();
}

void AvatarManager::OnAreaItems(InventoryManagerEvent& event) {
    // Items of other containers come with the same event. They are passed over, and the listener
    // stays until the right ones arrive.
    if (!event.eventItem || event.eventItem->id != mAreaContainerId) return;
    common::ManagerA::Require<InventoryManager>().RemoveEventListener(
        InventoryManagerEvent::EVENT_ON_GET_ITEMS, {this, &AvatarManager::OnAreaItems});
    mIsAreaContainerHere = true;
    FinishSystemAvatars();
}

void AvatarManager::FinishSystemAvatars() {
    if (!mIsAvatarZeroRegistered || !mIsAvatarGaiaRegistered || !mIsAreaContainerHere) return;
    common::ManagerA::Require<InventoryManager>().RemoveEventListener(
        InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED, {this, &AvatarManager::OnSystemAvatarRegistered});
    mIsAvatarZeroRegistered = false;  // so that the event is told only once
    DispatchAvatarEvent(Event::EVENT_ON_AVATAR_ZERO_REGISTERED, mCacheLogic.GetAvatarById(AVATAR_ZERO));
}

std::int32_t SelectedAvatarId() {
    const auto* const avatars = common::ManagerA::GetManager<AvatarManager>();
    return avatars ? avatars->GetSelectedAvatarId() : AvatarManager::NO_AVATAR;
}

// Null without a manager as well as without a record; GetAvatarAMF logs the second case as an
// error.
std::shared_ptr<Avatar> FindAvatar(std::int32_t avatarId) {
    const auto* const avatars = common::ManagerA::GetManager<AvatarManager>();
    return avatars ? avatars->GetAvatarAMF(avatarId) : nullptr;
}

// Compares the players, not the avatars: with 12 selected, avatar 15 is also the player's own if
// both belong to player 7. If either record isn't in the cache, the answer is false.
bool IsOwnAvatar(std::int32_t avatarId) {
    const auto selected = FindAvatar(SelectedAvatarId());
    const auto avatar = FindAvatar(avatarId);
    return selected && avatar && selected->avatarPlayerId == avatar->avatarPlayerId;
}

}  // namespace driftpeak::core
