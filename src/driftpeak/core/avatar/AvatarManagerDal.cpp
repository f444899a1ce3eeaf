/*
 * Connects the server's answers to the avatar manager: the constructor hands Receive one manager
 * method for each kind of response. The manager's full header is needed here, as the class is only
 * declared ahead in this one's own header.
 */
#include "driftpeak/core/avatar/AvatarManagerDal.hpp"

#include "driftpeak/core/avatar/AvatarManager.hpp"

namespace driftpeak::core {

AvatarManagerDal::AvatarManagerDal(AvatarManager& manager) {
    // An answer is tied to its handler by this list, so a new response type needs both a method in
    // the manager and an entry here.
    Receive(manager, &AvatarManager::OnAddAvatarResponse, &AvatarManager::OnChooseAvatarResponse,
            &AvatarManager::OnGetAvatarListResponse, &AvatarManager::OnGetAvatarsByExternalIdResponse,
            &AvatarManager::OnGetAvatarsResponse, &AvatarManager::OnGetCurrentAvatarsResponse,
            &AvatarManager::OnUpdateAvatarNameResponse, &AvatarManager::OnGetAvatarsByNameResponse,
            &AvatarManager::OnGetAvatarResponse, &AvatarManager::OnUpdateProximityResponse,
            &AvatarManager::OnGetLookResponse, &AvatarManager::OnUpdateLookResponse,
            &AvatarManager::OnMoveAvatarResponse, &AvatarManager::OnDoAvatarActionResponse);
}

}  // namespace driftpeak::core
