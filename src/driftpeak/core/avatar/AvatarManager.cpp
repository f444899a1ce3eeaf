#include "driftpeak/core/avatar/AvatarManager.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/reporting/ReportingManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using tovra::Log;
using Event = AvatarManagerEvent;

std::shared_ptr<AvatarManagerDal> AvatarManager::CreateDal() {
    return platform::Make<AvatarManagerDal>(*this);
}

void AvatarManager::Init() {
    mDal = CreateDal();
    InitComplete();
}

void AvatarManager::Dispose() {
    if (mDal) mDal->Dispose();
}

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
    if (avatar) event->avatarId = avatar->id;
    event->avatarAMF = std::move(avatar);
    event->avatarAMFList = std::move(avatars);
    DispatchEvent(*event);
}

// --- The avatar that plays ---

void AvatarManager::SetSelectedAvatarId(std::int32_t avatarId) {
    if (avatarId == mSelectedAvatarId) return ChooseAvatar(avatarId);
    ChooseAvatarRequest request;
    request.avatarId = avatarId;
    mDal->DoAmfRequest(request);
}

void AvatarManager::OnChooseAvatarResponse(ChooseAvatarResponse& response) {
    ChooseAvatar(response.avatarId);
}

void AvatarManager::ChooseAvatar(std::int32_t avatarId) {
    mSelectedAvatarId = avatarId;
    if (auto* const reporting = common::FindManager<ReportingManager>()) reporting->SetAvatarId(avatarId);
    const auto event = MakeEvent<Event>(Event::EVENT_ON_AVATAR_SELECTED, Event::CODE_SUCCESS);
    event->avatarId = avatarId;
    event->avatarAMF = mCacheLogic.GetAvatarById(avatarId);
    DispatchEvent(*event);
}

// --- The player's own avatars ---

void AvatarManager::RequestAvatarAMFList(bool cachesAndSelects) {
    mCachesNextList |= cachesAndSelects;
    mDal->DoAmfRequest(GetAvatarsRequest());
}

void AvatarManager::OnGetAvatarsResponse(GetAvatarsResponse& response) {
    if (!IsActive()) return;
    const bool caches = std::exchange(mCachesNextList, false);
    if (!ValidateResponse(response, Event::EVENT_ON_PLAYER_AVATAR_LIST)) return;
    const auto& player = response.avatarPlayer;
    if (caches) mCacheLogic.PutAvatarList(response.avatars);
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
    request.avatarId = byPlayerId ? avatar->avatarPlayerId : avatar->id;
    request.avatarName = name;
    mDal->DoAmfRequest(request);
}

void AvatarManager::OnUpdateAvatarNameResponse(UpdateAvatarNameResponse& response) {
    if (!IsActive() || !ValidateResponse(response, Event::EVENT_ON_UPDATE_AVATAR_NAME)) return;
    const auto avatar = GetAvatarAMF(response.avatarId);
    if (!avatar) return;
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
    if (ValidateResponse(response, Event::EVENT_ON_GET_AVATAR_BY_EXTERNAL_ID))
        DispatchAvatarEvent(Event::EVENT_ON_GET_AVATAR_BY_EXTERNAL_ID, response.avatarPlayer,
                            response.avatars);
}

std::int32_t SelectedAvatarId() {
    const auto* const avatars = common::ManagerA::GetManager<AvatarManager>();
    return avatars ? avatars->GetSelectedAvatarId() : AvatarManager::NO_AVATAR;
}

std::shared_ptr<Avatar> FindAvatar(std::int32_t avatarId) {
    const auto* const avatars = common::ManagerA::GetManager<AvatarManager>();
    return avatars ? avatars->GetAvatarAMF(avatarId) : nullptr;
}

}  // namespace driftpeak::core
