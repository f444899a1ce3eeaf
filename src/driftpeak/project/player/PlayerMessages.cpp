#include "driftpeak/project/player/PlayerMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

static platform::RecordPackage PLAYER("com.ziruvurizor.driftpeak.project.player.amf");

DESCRIBE_RECORD(GetPlayerSaveRequest, AbstractRequest, PLAYER, externalId)
DESCRIBE_RECORD(GetPlayerSaveResponse, AbstractResponse, PLAYER, playerSave)
DESCRIBE_RECORD(GetPlayerInfoRequest, AbstractRequest, PLAYER, externalId)
DESCRIBE_RECORD(GetPlayerInfoResponse, AbstractResponse, PLAYER, playerInfo)
DESCRIBE_RECORD(SendPlayerSaveRequest, AbstractRequest, PLAYER, playerSave, externalId)
DESCRIBE_RECORD(SendPlayerSaveResponse, AbstractResponse, PLAYER)
DESCRIBE_RECORD(GetLastSavedDateRequest, AbstractRequest, PLAYER, externalId)
DESCRIBE_RECORD(GetLastSavedDateResponse, AbstractResponse, PLAYER, lastSavedDate)
DESCRIBE_RECORD(GetVersionRequest, AbstractRequest, PLAYER)
DESCRIBE_RECORD(GetVersionResponse, AbstractResponse, PLAYER, version, packageVersion, packageSize, cdn)

void RegisterPlayerMessages() { PLAYER.Register(); }

}  // namespace driftpeak::project
