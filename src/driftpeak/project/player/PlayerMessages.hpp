// What the game asks of the server about the player's saved state and about itself, and what it hears.
//
// Players are known there by their number in the social network.
#pragma once

#include <optional>
#include <string>

#include "common/core/amf/Message.hpp"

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

struct SendPlayerSaveRequest : common::AbstractRequest {
    RECORD(SendPlayerSaveRequest)
    platform::ByteArray playerSave;
    double externalId = platform::UNSET;
};
struct SendPlayerSaveResponse : common::AbstractResponse {
    RECORD(SendPlayerSaveResponse)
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

void RegisterPlayerMessages();

}  // namespace driftpeak::project
