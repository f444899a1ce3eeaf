#include "driftpeak/core/avatar/AvatarMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.avatar.amf." name

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

DESCRIBE_RECORD(AddAvatarRequest, AbstractRequest, ALIAS("AddAvatarRequest"), avatarTemplateId, avatarName)
DESCRIBE_RECORD(AddAvatarResponse, AbstractResponse, ALIAS("AddAvatarResponse"), avatar)
DESCRIBE_RECORD(ChooseAvatarRequest, AbstractRequest, ALIAS("ChooseAvatarRequest"), avatarId)
DESCRIBE_RECORD(ChooseAvatarResponse, AbstractResponse, ALIAS("ChooseAvatarResponse"), avatarId)
DESCRIBE_RECORD(UpdateAvatarNameRequest, AbstractRequest, ALIAS("UpdateAvatarNameRequest"), avatarId,
                avatarName)
DESCRIBE_RECORD(UpdateAvatarNameResponse, AbstractResponse, ALIAS("UpdateAvatarNameResponse"), avatarId,
                newAvatarName)
DESCRIBE_RECORD(GetAvatarsRequest, AbstractRequest, ALIAS("GetAvatarsRequest"))
DESCRIBE_RECORD(GetAvatarsResponse, AbstractResponse, ALIAS("GetAvatarsResponse"), avatarPlayer, avatars)
DESCRIBE_RECORD(GetAvatarListRequest, AbstractRequest, ALIAS("GetAvatarListRequest"), avatarIds)
DESCRIBE_RECORD(GetAvatarListResponse, AbstractResponse, ALIAS("GetAvatarListResponse"), avatars)
DESCRIBE_RECORD(GetCurrentAvatarsRequest, AbstractRequest, ALIAS("GetCurrentAvatarsRequest"), avatarPlayerIds)
DESCRIBE_RECORD(GetCurrentAvatarsResponse, AbstractResponse, ALIAS("GetCurrentAvatarsResponse"),
                currentAvatars)
DESCRIBE_RECORD(GetAvatarsByExternalIdRequest, AbstractRequest, ALIAS("GetAvatarsByExternalIdRequest"),
                externalId, externalTypeId)
DESCRIBE_RECORD(GetAvatarsByExternalIdResponse, AbstractResponse, ALIAS("GetAvatarsByExternalIdResponse"),
                avatarPlayer, avatars)

void RegisterAvatarMessages() {
    platform::RecordRegistry::Add<AddAvatarRequest, AddAvatarResponse, ChooseAvatarRequest,
                                  ChooseAvatarResponse, UpdateAvatarNameRequest, UpdateAvatarNameResponse,
                                  GetAvatarsRequest, GetAvatarsResponse, GetAvatarListRequest,
                                  GetAvatarListResponse, GetCurrentAvatarsRequest, GetCurrentAvatarsResponse,
                                  GetAvatarsByExternalIdRequest, GetAvatarsByExternalIdResponse>();
}

}  // namespace driftpeak::core
