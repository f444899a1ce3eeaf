/*
 * Lists, for each chat struct, the base, package and fields that make up its record description,
 * and gathers the named ones in one package. RegisterChatMessages then registers that package in a
 * single call, so a new message needs a line here but no further registration code.
 */
#include "driftpeak/core/chat/ChatMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::ServerMessage;

// Static, so other source files can't add to it by this name; RegisterChatMessages is their way to
// it.
static platform::RecordPackage CHAT("com.ziruvurizor.driftpeak.core.chat.amf");

// The field names must match members of the struct. ChatResponse alone takes platform::UNNAMED
// instead of CHAT, and the four responses derived from it list no fields because they add none.
DESCRIBE_RECORD(SendTextMessageToRoomRequest, AbstractRequest, CHAT, roomId, dictionaryId, message)
DESCRIBE_RECORD(SendTextMessageToAvatarRequest, AbstractRequest, CHAT, avatarId, dictionaryId, message)
DESCRIBE_RECORD(SendIdsMessageToRoomRequest, AbstractRequest, CHAT, roomId, dictionaryId, messageIds)
DESCRIBE_RECORD(SendIdsMessageToAvatarRequest, AbstractRequest, CHAT, avatarId, dictionaryId, messageIds)
DESCRIBE_RECORD(ChatResponse, common::AbstractResponse, platform::UNNAMED, valid)
DESCRIBE_RECORD(SendTextMessageToRoomResponse, ChatResponse, CHAT)
DESCRIBE_RECORD(SendTextMessageToAvatarResponse, ChatResponse, CHAT)
DESCRIBE_RECORD(SendIdsMessageToRoomResponse, ChatResponse, CHAT)
DESCRIBE_RECORD(SendIdsMessageToAvatarResponse, ChatResponse, CHAT)
DESCRIBE_RECORD(RoomTextMessageNotification, ServerMessage, CHAT, message, dictionaryId, roomId,
                senderAvatarId)
DESCRIBE_RECORD(RoomIdsMessageNotification, ServerMessage, CHAT, messageIds, dictionaryId, roomId,
                senderAvatarId)
DESCRIBE_RECORD(AvatarTextMessageNotification, ServerMessage, CHAT, message, dictionaryId, avatarId,
                senderAvatarId)
DESCRIBE_RECORD(AvatarIdsMessageNotification, ServerMessage, CHAT, messageIds, dictionaryId, avatarId,
                senderAvatarId)

void RegisterChatMessages() { CHAT.Register(); }

}  // namespace driftpeak::core
