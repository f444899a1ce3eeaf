// What the game asks of the server about the player's saved state and about itself, and what it hears.
//
// Players are known there by their number in the social network.
#pragma once

#include <optional>
#include <string>

#include "driftpeak/core/player/PlayerMessages.hpp"

namespace driftpeak::project {

struct GetPlayerSaveRequest : common::AbstractRequest {
    RECORD(GetPlayerSaveRequest)
    double externalId = platform::UNSET;
};
struct GetPlayerSaveResponse : common::AbstractResponse {
    RECORD(GetPlayerSaveResponse)
    platform::ByteArray playerSave;  // a packed save document; empty when the server holds none
};

// Asks for a save in its older form, which isn't packed.
struct GetPlayerInfoRequest : common::AbstractRequest {
    RECORD(GetPlayerInfoRequest)
    double externalId = platform::UNSET;
};
struct GetPlayerInfoResponse : common::AbstractResponse {
    RECORD(GetPlayerInfoResponse)
    platform::Value playerInfo;
};

// Sends a save in that older form. This version only sends packed ones.
struct SendPlayerInfoRequest : common::AbstractRequest {
    RECORD(SendPlayerInfoRequest)
    std::shared_ptr<core::PlayerInfo> playerInfo;
};
struct SendPlayerInfoResponse : common::AbstractResponse {
    RECORD(SendPlayerInfoResponse)
};

struct SendPlayerSaveRequest : common::AbstractRequest {
    RECORD(SendPlayerSaveRequest)
    platform::ByteArray playerSave;
    double externalId = platform::UNSET;
};
struct SendPlayerSaveResponse : common::AbstractResponse {
    RECORD(SendPlayerSaveResponse)
};

// Tells the server of a save that could not be sent, as nobody knows whose it is.
struct AccidentalZeroRequest : common::AbstractRequest {
    RECORD(AccidentalZeroRequest)
};
struct AccidentalZeroResponse : common::AbstractResponse {
    RECORD(AccidentalZeroResponse)
};

// Asks when the server's copy was saved.
struct GetLastSavedDateRequest : common::AbstractRequest {
    RECORD(GetLastSavedDateRequest)
    double externalId = platform::UNSET;
};
struct GetLastSavedDateResponse : common::AbstractResponse {
    RECORD(GetLastSavedDateResponse)
    std::optional<platform::Date> lastSavedDate;
};

struct GetVersionRequest : common::AbstractRequest {
    RECORD(GetVersionRequest)
};
struct GetVersionResponse : common::AbstractResponse {
    RECORD(GetVersionResponse)
    std::string
        version;  // the newest version of the game, or one for each platform: "android=1.4.0~ios=1.3.2"
    std::string packageVersion;
    std::string packageSize;
    std::optional<std::string> cdn;  // the host of the asset packages
};

// What a server can tell players who sit before a browser. Here nobody shows it.
struct SendMillisecondsPriorToRebootNotification : common::ServerMessage {
    RECORD(SendMillisecondsPriorToRebootNotification)
    double milliseconds = platform::UNSET;
    double resourceIdTitle = platform::UNSET;
    double resourceIdMessage = platform::UNSET;
};
struct SendMillisecondsPriorToRebootTextNotification : common::ServerMessage {
    RECORD(SendMillisecondsPriorToRebootTextNotification)
    double milliseconds = platform::UNSET;
    std::string resourceTitle;
    std::string resourceMessage;
};
struct SendRefreshBrowserNotification : common::ServerMessage {
    RECORD(SendRefreshBrowserNotification)
};
struct SendTextMessageNotification : common::ServerMessage {
    RECORD(SendTextMessageNotification)
    double resourceId = platform::UNSET;
};
struct SendTextMessageTextNotification : common::ServerMessage {
    RECORD(SendTextMessageTextNotification)
    std::string resource;
};

void RegisterPlayerMessages();

}  // namespace driftpeak::project
