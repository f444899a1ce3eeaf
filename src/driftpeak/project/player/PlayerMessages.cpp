/*
 * Describes the messages about saves, versions and server notices, and registers them as one
 * package. The base record shows the direction: AbstractRequest goes to the server,
 * AbstractResponse answers it, and ServerMessage is a notice that has no request.
 */
#include "driftpeak/project/player/PlayerMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;
using common::ServerMessage;

// Player.cpp has an object of the same name for the same package string. Both are static and so
// private to their files; RegisterPlayerMessages calls Register on this one only.
static platform::RecordPackage PLAYER("com.ziruvurizor.driftpeak.project.player.amf");

// A record with nothing after PLAYER adds no fields to its base. The reboot and text notices come
// in two forms, one with numeric resource ids and one with the text itself.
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
DESCRIBE_RECORD(SendPlayerInfoRequest, AbstractRequest, PLAYER, playerInfo)
DESCRIBE_RECORD(SendPlayerInfoResponse, AbstractResponse, PLAYER)
DESCRIBE_RECORD(AccidentalZeroRequest, AbstractRequest, PLAYER)
DESCRIBE_RECORD(AccidentalZeroResponse, AbstractResponse, PLAYER)
DESCRIBE_RECORD(SendMillisecondsPriorToRebootNotification, ServerMessage, PLAYER, milliseconds,
                resourceIdTitle, resourceIdMessage)
DESCRIBE_RECORD(SendMillisecondsPriorToRebootTextNotification, ServerMessage, PLAYER, milliseconds,
                resourceTitle, resourceMessage)
DESCRIBE_RECORD(SendRefreshBrowserNotification, ServerMessage, PLAYER)
DESCRIBE_RECORD(SendTextMessageNotification, ServerMessage, PLAYER, resourceId)
DESCRIBE_RECORD(SendTextMessageTextNotification, ServerMessage, PLAYER, resource)

void RegisterPlayerMessages() { PLAYER.Register(); }

}  // namespace driftpeak::project
