// Codes that players enter to receive something: the server first says whether a code can still be used, and
// then uses it up.
#pragma once

#include "common/core/amf/Message.hpp"
#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

// How often a code can be used. Only the server tells them apart.
enum class WebcodeTypes : std::int32_t { ONE_TIME_AVATAR_PLAYER = -3, ONE_TIME_AVATAR = -2, UNIQUE = -1 };
inline constexpr common::EnumRow<WebcodeTypes> WEBCODE_TYPES[] = {
    ENUM_ROW(WebcodeTypes, ONE_TIME_AVATAR_PLAYER, 1289319880),
    ENUM_ROW(WebcodeTypes, ONE_TIME_AVATAR, 1289319879),
    ENUM_ROW(WebcodeTypes, UNIQUE, 1289319878),
};
constexpr auto EnumRows(WebcodeTypes) { return std::span(WEBCODE_TYPES); }

struct IsConsumableRequest : common::AbstractRequest {
    RECORD(IsConsumableRequest)
    std::string code;
};
struct IsConsumableResponse : common::AbstractResponse {
    RECORD(IsConsumableResponse)
    bool isConsumable = false;
    std::int32_t webcodeId = 0;
};
struct ConsumeWebcodeRequest : common::AbstractRequest {
    RECORD(ConsumeWebcodeRequest)
    std::string code;
};
struct ConsumeWebcodeResponse : common::AbstractResponse {
    RECORD(ConsumeWebcodeResponse)
    bool isConsumed = false;
    std::string code;
};

void RegisterWebcodeMessages();

}  // namespace driftpeak::core
