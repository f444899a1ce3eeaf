/*
 * Ties the avatar manager to its on-device data layer and builds the avatar records that this
 * layer hands out, for the player as well as for friends.
 */
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"

#include "driftpeak/project/avatar/AvatarManagerDalMobile.hpp"
#include "driftpeak/project/avatar/AvatarParameter.hpp"

namespace driftpeak::project {

std::shared_ptr<core::AvatarManagerDal> AvatarManagerKX::CreateDal() {
    return platform::Make<AvatarManagerDalMobile>(*this);
}

std::shared_ptr<core::Avatar> CreateAvatar(std::int32_t id, const std::string& name,
                                           core::AvatarTemplates avatarTemplate, double externalId) {
    const auto avatar = std::make_shared<core::Avatar>();
    // Avatar and player share id and name, so a lookup by either id leads to the same record.
    avatar->id = avatar->avatarPlayerId = id;
    avatar->name = avatar->avatarPlayerName = name;
    avatar->avatarTemplateId = avatarTemplate;
    avatar->avatarTypeId = core::AvatarTypes::AVATAR_PLAYER;
    for (double* const field : {&avatar->x, &avatar->y, &avatar->z, &avatar->orientationX,
                                &avatar->orientationY, &avatar->orientationZ})
        *field = 0;
    // 0 stands for no known user, the default when a caller passes no external id.
    avatar->externalId = externalId;
    // Set even if no user is known, as the start looks for an avatar of this type.
    avatar->externalTypeId = core::ExternalTypes::FACEBOOK;
    // Every avatar made here gets a parameter object of its own.
    avatar->avatarParameter = std::make_shared<AvatarParameter>();
    return avatar;
}

}  // namespace driftpeak::project
