// Answers the avatar manager on the device, as the server would, within the request. The player's avatar
// never leaves the save.
#pragma once

#include "driftpeak/core/avatar/AvatarManagerDal.hpp"
#include "driftpeak/core/avatar/AvatarMessages.hpp"

namespace driftpeak::project {

struct FriendData;

class AvatarManagerDalMobile : public core::AvatarManagerDal {
public:
    explicit AvatarManagerDalMobile(core::AvatarManager& manager);

private:
    void DoAddAvatarRequest(const core::AddAvatarRequest& request);
    void DoChooseAvatarRequest(const core::ChooseAvatarRequest& request);
    void DoUpdateAvatarNameRequest(const core::UpdateAvatarNameRequest& request);
    void DoGetAvatarsRequest(const core::GetAvatarsRequest& request);
    void DoMoveAvatarRequest(const core::MoveAvatarRequest& request);
    void DoUpdateLookRequest(const core::UpdateLookRequest& request);
    void DoDoAvatarActionRequest(const core::DoAvatarActionRequest& request);
    template <class Request>
    void RefuseOthersAvatars(const Request& request);

    bool HasRelation(const std::string& externalId) const;
    std::shared_ptr<core::Avatar> FindOrCreateAvatar(const FriendData& player) const;

    core::AvatarManager& mManager;
};

}  // namespace driftpeak::project
