#include "driftpeak/project/player/PlayerMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.player.amf." name

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

DESCRIBE_RECORD(GetPlayerSaveRequest, AbstractRequest, ALIAS("GetPlayerSaveRequest"), externalId)
DESCRIBE_RECORD(GetPlayerSaveResponse, AbstractResponse, ALIAS("GetPlayerSaveResponse"), playerSave)
DESCRIBE_RECORD(GetPlayerInfoRequest, AbstractRequest, ALIAS("GetPlayerInfoRequest"), externalId)
DESCRIBE_RECORD(GetPlayerInfoResponse, AbstractResponse, ALIAS("GetPlayerInfoResponse"), playerInfo)
DESCRIBE_RECORD(SendPlayerSaveRequest, AbstractRequest, ALIAS("SendPlayerSaveRequest"), playerSave,
                externalId)
DESCRIBE_RECORD(SendPlayerSaveResponse, AbstractResponse, ALIAS("SendPlayerSaveResponse"))
DESCRIBE_RECORD(GetLastSavedDateRequest, AbstractRequest, ALIAS("GetLastSavedDateRequest"), externalId)
DESCRIBE_RECORD(GetLastSavedDateResponse, AbstractResponse, ALIAS("GetLastSavedDateResponse"), lastSavedDate)
DESCRIBE_RECORD(GetVersionRequest, AbstractRequest, ALIAS("GetVersionRequest"))
DESCRIBE_RECORD(GetVersionResponse, AbstractResponse, ALIAS("GetVersionResponse"), version, packageVersion,
                packageSize, cdn)

void RegisterPlayerMessages() {
    platform::RecordRegistry::Add<GetPlayerSaveRequest, GetPlayerSaveResponse, GetPlayerInfoRequest,
                                  GetPlayerInfoResponse, SendPlayerSaveRequest, SendPlayerSaveResponse,
                                  GetLastSavedDateRequest, GetLastSavedDateResponse,
                                  GetVersionRequest, GetVersionResponse>();
}

}  // namespace driftpeak::project
