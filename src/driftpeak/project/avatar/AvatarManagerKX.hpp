// The game's avatar manager: the player's one avatar is made on the device and lives in the save.
#pragma once

#include "driftpeak/core/avatar/AvatarManager.hpp"

namespace driftpeak::project {

class AvatarManagerKX : public core::AvatarManager {
public:
    // Null, with a log line, before an avatar is selected.
    std::shared_ptr<core::Avatar> GetSelectedAvatarAMF() const { return GetAvatarAMF(GetSelectedAvatarId()); }

protected:
    std::shared_ptr<core::AvatarManagerDal> CreateDal() override;
};

// Makes an avatar that is the player themselves: both have the same id. It belongs to the user of the social
// network, if there is one.
std::shared_ptr<core::Avatar> CreateAvatar(std::int32_t id, const std::string& name,
                                           core::AvatarTemplates avatarTemplate = {}, double externalId = 0);

}  // namespace driftpeak::project
