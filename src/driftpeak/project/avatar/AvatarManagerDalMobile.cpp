/*
 * Serves avatar requests by building the response locally and passing it straight to the matching
 * handler of the manager. The constructor registers the handlers. Adding an avatar creates a
 * record with a fresh id, while choosing, renaming, moving and acting mostly echo the request. The
 * avatar list is put together from the save and from related friends, with the manager's cache
 * consulted so that known friends are reused. Narrower lookups get a log warning and no response.
 */
#include "driftpeak/project/avatar/AvatarManagerDalMobile.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/relation/RelationManager.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

namespace {

// The tail of the record's alias names the log source: "a.b.GetLookRequest" is reported as
// "AvatarManagerDalMobile/DoGetLookRequest". An alias without a dot is used whole, because rfind
// then yields npos and adding 1 wraps to 0.
void AdviseCache(std::string_view request) {
    tovra::Log::Report("AvatarManagerDalMobile/Do" + std::string(request.substr(request.rfind('.') + 1)),
                       "You should access the cache instead.", tovra::Log::WARNING);
}

}  // namespace

AvatarManagerDalMobile::AvatarManagerDalMobile(core::AvatarManager& manager)
    : AvatarManagerDal(manager), mManager(manager) {
    // Each handler's parameter type tells which request it takes, so the template has to be named
    // once for every lookup that is refused.
    Answer(&AvatarManagerDalMobile::DoAddAvatarRequest, &AvatarManagerDalMobile::DoChooseAvatarRequest,
           &AvatarManagerDalMobile::DoUpdateAvatarNameRequest, &AvatarManagerDalMobile::DoGetAvatarsRequest,
           &AvatarManagerDalMobile::RefuseOthersAvatars<core::GetAvatarListRequest>,
           &AvatarManagerDalMobile::RefuseOthersAvatars<core::GetAvatarsByExternalIdRequest>,
           &AvatarManagerDalMobile::RefuseOthersAvatars<core::GetCurrentAvatarsRequest>,
           &AvatarManagerDalMobile::RefuseOthersAvatars<core::GetAvatarsByNameRequest>,
           &AvatarManagerDalMobile::RefuseOthersAvatars<core::GetAvatarRequest>,
           &AvatarManagerDalMobile::RefuseOthersAvatars<core::GetLookRequest>,
           &AvatarManagerDalMobile::DoMoveAvatarRequest, &AvatarManagerDalMobile::DoUpdateLookRequest,
           &AvatarManagerDalMobile::DoDoAvatarActionRequest);
}

void AvatarManagerDalMobile::DoAddAvatarRequest(const core::AddAvatarRequest& request) {
    core::AddAvatarResponse response;
    // The new id serves as both avatar id and player id. No external id is passed, so it stays at
    // 0.
    response.avatar = CreateAvatar(VEXMData::GetNextId(), request.avatarName, request.avatarTemplateId);
    mManager.OnAddAvatarResponse(response);
}

void AvatarManagerDalMobile::DoChooseAvatarRequest(const core::ChooseAvatarRequest& request) {
    core::ChooseAvatarResponse response;
    response.avatarId = request.avatarId;
    mManager.OnChooseAvatarResponse(response);
}

void AvatarManagerDalMobile::DoUpdateAvatarNameRequest(const core::UpdateAvatarNameRequest& request) {
    core::UpdateAvatarNameResponse response;
    response.avatarId = request.avatarId;
    response.newAvatarName = request.avatarName;
    mManager.OnUpdateAvatarNameResponse(response);
}

// The player's record is the avatar that plays: on the device, every avatar is its own player. Friends with
// whom the player has a relation follow. They stay out of the save.
void AvatarManagerDalMobile::DoGetAvatarsRequest(const core::GetAvatarsRequest& request) {
    // Unlike the refused lookups, this request gets the warning and is still answered.
    AdviseCache(request.GetRecordType().Alias());
    core::GetAvatarsResponse response;
    response.avatars = VEXMData::CurrentSave().avatars;
    for (const auto& player : IFacebookManagerMobile::FindFriendsWhoPlay())
        if (HasRelation(player->ExternalId)) response.avatars.push_back(FindOrCreateAvatar(*player));
    // Looked up before the response is handed over, so this is the record that the cache held
    // before the new list arrived.
    response.avatarPlayer = mManager.CacheLogic().GetAvatarById(mManager.GetSelectedAvatarId());
    mManager.OnGetAvatarsResponse(response);
}

// Without a relation manager nobody counts as related, and the list then holds the saved avatars
// alone.
bool AvatarManagerDalMobile::HasRelation(const std::string& externalId) const {
    const auto* const relations = common::FindManager<core::RelationManager>();
    if (!relations) return false;
    const auto own = relations->CacheLogic().GetRelationListByAvatarId(mManager.GetSelectedAvatarId());
    // Friends carry their external id as text and relations carry it as a number, so the text is
    // converted before comparing. One match is enough.
    return std::ranges::count(own, platform::TextToNumber(externalId), &core::Relation::externalId) > 0;
}

// Friends keep the avatar that they got when the list was first asked for.
std::shared_ptr<core::Avatar> AvatarManagerDalMobile::FindOrCreateAvatar(const FriendData& player) const {
    const double externalId = platform::TextToNumber(player.ExternalId);
    const auto& known = mManager.CacheLogic().GetAvatarList();
    const auto found = std::ranges::find(known, externalId, &core::Avatar::externalId);
    // A cached friend keeps the existing record and id. Otherwise an id is drawn from the save's
    // sequence, and the first name becomes the avatar's name.
    return found != known.end() ? *found
                                : CreateAvatar(VEXMData::GetNextId(), player.FirstName, {}, externalId);
}

void AvatarManagerDalMobile::DoMoveAvatarRequest(const core::MoveAvatarRequest& request) {
    // The id comes from the current selection, not from the request. With no avatar selected, the
    // request ends without a response.
    const auto avatar = mManager.GetSelectedAvatar();
    if (!avatar) return;
    core::MoveAvatarResponse response;
    response.avatarId = avatar->Id();
    response.speed = request.speed;
    response.distance = request.distance;
    response.nodePathArray = request.nodePathArray;
    mManager.OnMoveAvatarResponse(response);
}

// The answer carries the avatar id alone; nothing else from the request is passed on.
void AvatarManagerDalMobile::DoUpdateLookRequest(const core::UpdateLookRequest& request) {
    core::UpdateLookResponse response;
    response.avatarId = request.avatarId;
    mManager.OnUpdateLookResponse(response);
}

void AvatarManagerDalMobile::DoDoAvatarActionRequest(const core::DoAvatarActionRequest& request) {
    core::DoAvatarActionResponse response;
    response.avatarId = request.avatarId;
    response.emoteIds = request.emoteIds;
    response.frame = request.frame;
    response.rotX = request.rotX;
    response.rotY = request.rotY;
    response.rotZ = request.rotZ;
    mManager.OnDoAvatarActionResponse(response);
}

// Nothing is sent to the manager, so code that waits for a response to one of these requests will
// not get one from here.
template <class Request>
void AvatarManagerDalMobile::RefuseOthersAvatars(const Request& request) {
    AdviseCache(request.GetRecordType().Alias());
}

}  // namespace driftpeak::project
