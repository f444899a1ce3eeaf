/*
 * Keeps one list of interactive objects, filled by games through CreateInteractiveObject and by
 * the world through AddSceneObject, and turns the server's answers into moves of the player's
 * avatar. Requests go out through mDal, which Init makes, so Init must run before them. An answer
 * is first passed on as an event. A start answer then sends the avatar to the interact or the wait
 * spot, and an update answer calls a waiting avatar forward.
 */
#include "framework/world/interactiveobject/InteractiveObjectManager.hpp"

#include <algorithm>
#include <utility>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "framework/world/WorldManager.hpp"

namespace framework {

using common::ManagerA;
using namespace driftpeak::core;

namespace {

std::shared_ptr<AbstractAvatar> PlayersAvatar() {
    return ManagerA::Require<AvatarManager>().GetSelectedAvatar();
}

}  // namespace

void InteractiveObjectManager::Init() {
    ManagerA::Require<WorldManager>().GetWorld().AddSceneManager(*this);
    mDal = platform::Make<InteractiveobjectManagerDal>(*this);
    InitComplete();
}

void InteractiveObjectManager::Dispose() {
    if (mDal) mDal->Dispose();
    // Looked up rather than required, as the WorldManager may be gone by now; then there is
    // nothing to leave.
    if (auto* const worlds = common::FindManager<WorldManager>())
        worlds->GetWorld().RemoveSceneManager(*this);
}

InteractiveObjectManager::ObjectPointer InteractiveObjectManager::CreateInteractiveObject(
    std::shared_ptr<ObjectInfo> info) {
    const auto object = platform::Make<InteractiveObject>();
    object->SetDtbId(info->Template().itemId);
    object->SetPosition3D(info->Spots().world);
    // Comes after the other uses of info, since the move leaves it null.
    object->SetObjectInformation(std::move(info));
    // Listed before the caller puts it into the world; AddSceneObject then finds it here and
    // doesn't list it twice.
    mObjects.push_back(object);
    return object;
}

InteractiveObjectManager::ObjectPointer InteractiveObjectManager::FindInteractiveObjectByID(
    std::int32_t itemId) const {
    // Objects without information are skipped, so callers can dereference ObjectInformation() of
    // the result. If two share an itemId, the one listed first is given.
    const auto found = std::ranges::find_if(mObjects, [itemId](const ObjectPointer& object) {
        return object->ObjectInformation() && object->ObjectInformation()->Template().itemId == itemId;
    });
    return found == mObjects.end() ? nullptr : *found;
}

void InteractiveObjectManager::UnLoad() {
    if (const auto avatar = PlayersAvatar()) avatar->interactiveObjectInfo.reset();
    // The list is emptied before the first Dispose, so a call back into this manager can't change
    // the vector being walked.
    for (const ObjectPointer& object : std::exchange(mObjects, {})) object->Dispose();
}

std::int32_t InteractiveObjectManager::ManageableItemType() const {
    return static_cast<std::int32_t>(ItemTypes::INTERACTIVE_OBJECT);
}

void InteractiveObjectManager::AddSceneObject(const GeometryPointer& object) {
    const auto added = std::dynamic_pointer_cast<InteractiveObject>(object);
    // Items that came with the area also have objects, but no game has said what using them does: these are
    // left out.
    if (added && std::ranges::count(mObjects, added) == 0) mObjects.push_back(added);
}

void InteractiveObjectManager::RemoveSceneObject(const GeometryPointer& object) {
    // Another kind of geometry casts to null, which is never in the list, so nothing is erased.
    std::erase(mObjects, std::dynamic_pointer_cast<InteractiveObject>(object));
}

void InteractiveObjectManager::Update(std::uint32_t frames) {
    // Walks a copy, so that an update may add or remove objects.
    for (const ObjectPointer& object : std::vector(mObjects)) object->Update(frames);
}

void InteractiveObjectManager::StartInteract(std::int32_t itemId, std::int32_t slotId) {
    StartInteractRequest request;
    request.itemId = itemId;
    request.slotId = slotId;
    mDal->DoAmfRequest(request);
}

void InteractiveObjectManager::StopInteract(std::int32_t itemId) {
    StopInteractRequest request;
    request.itemId = itemId;
    mDal->DoAmfRequest(request);
}

template <class Response>
void InteractiveObjectManager::TellAnswer(platform::EventType type, const Response& response) {
    InteractiveObjectEvent event(type);
    event.success = !response.exception;
    event.interactiveObjectId = response.itemId;
    // An answer without a queuePosition leaves the event's slotId and queuePosition at 0.
    if constexpr (requires { response.queuePosition; }) {
        event.slotId = response.slotId;
        event.queuePosition = response.queuePosition;
    }
    DispatchEvent(event);
}

void InteractiveObjectManager::Use(const InteractiveObject& object, const tovra::Point3D& place) {
    ManagerA::Require<WorldManager>().MoveAvatar(place);
    if (const auto avatar = PlayersAvatar()) avatar->interactiveObjectInfo = object.ObjectInformation();
}

// The avatar goes to the object even if the server refuses, and stands there.
void InteractiveObjectManager::OnStartInteractResponse(StartInteractResponse& response) {
    TellAnswer(InteractiveObjectEvent::EVENT_ON_START_INTERACT, response);
    const auto avatar = PlayersAvatar();
    if (!avatar) return;
    // Cleared before the object is looked up, so an answer about an unknown object doesn't leave
    // this flag set.
    avatar->isWaitingResponse = false;
    const ObjectPointer object = FindInteractiveObjectByID(response.itemId);
    if (!object) return;
    const ObjectInfo& info = *object->ObjectInformation();
    // With slots, the queue is ignored. Without them, queuePosition 0 at a free object leads to
    // the interact spot; queuePosition 2, or an avatar already in the object's list, leads to the
    // wait spot.
    const bool hasQueue = info.Template().slotCount <= 0 && info.Template().hasQueue;
    const bool isWaiting = hasQueue && (info.GetAvatarIsInteracting() || response.queuePosition > 0);
    if (isWaiting) avatar->isWaitingInteraction = true;
    Use(*object, isWaiting ? info.Spots().wait : info.Spots().interact);
}

void InteractiveObjectManager::OnUpdateInteractResponse(UpdateInteractResponse& response) {
    TellAnswer(InteractiveObjectEvent::EVENT_ON_UPDATE_INTERACT, response);
    const auto avatar = PlayersAvatar();
    const ObjectPointer object = FindInteractiveObjectByID(response.itemId);
    if (!avatar || !object || !avatar->isWaitingInteraction) return;
    const ObjectInfo& info = *object->ObjectInformation();
    if (info.Template().slotCount != 0 || !info.Template().hasQueue) return;
    Use(*object, info.Spots().interact);
    // Cleared so that later updates don't send the avatar again.
    avatar->isWaitingInteraction = false;
}

void InteractiveObjectManager::OnStopInteractResponse(StopInteractResponse& response) {
    TellAnswer(InteractiveObjectEvent::EVENT_ON_STOP_INTERACT, response);
}

}  // namespace framework
