// What avatars say to one another, or to a room: a text, or phrases of a dictionary.
#pragma once

#include "common/core/amf/Message.hpp"

namespace driftpeak::core {

// A roomId that nobody fills in stays platform::UNSET, while an avatarId that nobody fills in is 0
// and looks like an ordinary number. Set the target before sending.
struct SendTextMessageToRoomRequest : common::AbstractRequest {
    RECORD(SendTextMessageToRoomRequest)
    double roomId = platform::UNSET;
    std::int32_t dictionaryId = 0;
    std::string message;
};
struct SendTextMessageToAvatarRequest : common::AbstractRequest {
    RECORD(SendTextMessageToAvatarRequest)
    std::int32_t avatarId = 0;
    std::int32_t dictionaryId = 0;
    std::string message;
};
// Carries numbers instead of a text. The vector keeps their order and any repeats, so {4, 9, 4}
// stays three entries.
struct SendIdsMessageToRoomRequest : common::AbstractRequest {
    RECORD(SendIdsMessageToRoomRequest)
    double roomId = platform::UNSET;
    std::int32_t dictionaryId = 0;
    std::vector<std::int32_t> messageIds;
};
struct SendIdsMessageToAvatarRequest : common::AbstractRequest {
    RECORD(SendIdsMessageToAvatarRequest)
    std::int32_t avatarId = 0;
    std::int32_t dictionaryId = 0;
    std::vector<std::int32_t> messageIds;
};

// Says whether the message has been passed on.
struct ChatResponse : common::AbstractResponse {
    // The flag starts as false, so a response in which it was never filled in reads as not passed
    // on.
    RECORD(ChatResponse)
    bool valid = false;
};
// Adds nothing to ChatResponse, but as a type of its own it can be told apart from the answers to
// the other three requests.
struct SendTextMessageToRoomResponse : ChatResponse {
    RECORD(SendTextMessageToRoomResponse)
};
struct SendTextMessageToAvatarResponse : ChatResponse {
    RECORD(SendTextMessageToAvatarResponse)
};
struct SendIdsMessageToRoomResponse : ChatResponse {
    RECORD(SendIdsMessageToRoomResponse)
};
struct SendIdsMessageToAvatarResponse : ChatResponse {
    RECORD(SendIdsMessageToAvatarResponse)
};

// Derives from ServerMessage and not from AbstractResponse, so it has no valid flag. It names both
// the room and the avatar that spoke.
struct RoomTextMessageNotification : common::ServerMessage {
    RECORD(RoomTextMessageNotification)
    std::string message;
    std::int32_t dictionaryId = 0;
    double roomId = platform::UNSET;
    std::int32_t senderAvatarId = 0;
};
struct RoomIdsMessageNotification : common::ServerMessage {
    RECORD(RoomIdsMessageNotification)
    std::vector<std::int32_t> messageIds;
    std::int32_t dictionaryId = 0;
    double roomId = platform::UNSET;
    std::int32_t senderAvatarId = 0;
};
// Holds two avatar ids of the same type, which the compiler won't notice being swapped.
struct AvatarTextMessageNotification : common::ServerMessage {
    RECORD(AvatarTextMessageNotification)
    std::string message;
    std::int32_t dictionaryId = 0;
    std::int32_t avatarId = 0;  // who is spoken to
    std::int32_t senderAvatarId = 0;
};
struct AvatarIdsMessageNotification : common::ServerMessage {
    RECORD(AvatarIdsMessageNotification)
    std::vector<std::int32_t> messageIds;
    std::int32_t dictionaryId = 0;
    std::int32_t avatarId = 0;
    std::int32_t senderAvatarId = 0;
};

// Registers the package that holds the descriptions of the messages above.
void RegisterChatMessages();

}  // namespace driftpeak::core
