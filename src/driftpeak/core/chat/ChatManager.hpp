// Chats with a room or with one avatar. The dictionary of the type that the caller names decides whether a
// message is sent; so this manager needs the `DictionaryManager`. All that comes of it is told by a
// `ChatEvent`.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/chat/ChatEvent.hpp"
#include "driftpeak/core/chat/ChatManagerDal.hpp"
#include "driftpeak/core/chat/ChatMessages.hpp"
#include "driftpeak/core/dictionary/Dictionaries.hpp"

namespace driftpeak::core {

class ChatManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.chat::ChatManager";
    using PhraseIds = std::vector<std::int32_t>;

    void Init() override;
    void Dispose() override;

    // A message that is empty, or that the dictionary refuses, is not sent: the log tells, no event.
    void SendTextMessageToRoom(DictionaryTypes type, const std::string& text, double roomId);
    void SendTextMessageToAvatar(DictionaryTypes type, const std::string& text, std::int32_t avatarId);
    void SendIdMessageToRoom(DictionaryTypes type, const PhraseIds& phraseIds, double roomId);
    void SendIdMessageToAvatar(DictionaryTypes type, const PhraseIds& phraseIds, std::int32_t avatarId);
    // Tells the message here only, as if the avatar had said it in the room.
    void SendFakeTextMessageToRoom(DictionaryTypes type, const std::string& text, double roomId,
                                   std::int32_t avatarId);

    // Called by the data access when somebody speaks, or when the server answers.
    void OnAvatarIdsMessageNotification(AvatarIdsMessageNotification& notification);
    void OnAvatarTextMessageNotification(AvatarTextMessageNotification& notification);
    void OnRoomIdsMessageNotification(RoomIdsMessageNotification& notification);
    void OnRoomTextMessageNotification(RoomTextMessageNotification& notification);
    void OnSendIdsMessageToAvatarResponse(SendIdsMessageToAvatarResponse& response) { OnAnswer(response); }
    void OnSendIdsMessageToRoomResponse(SendIdsMessageToRoomResponse& response) { OnAnswer(response); }
    void OnSendTextMessageToAvatarResponse(SendTextMessageToAvatarResponse& response) { OnAnswer(response); }
    void OnSendTextMessageToRoomResponse(SendTextMessageToRoomResponse& response) { OnAnswer(response); }

private:
    // These complete a request whose receiver is known, and send it if the message is allowed.
    template <class Request>
    void SendText(Request request, DictionaryTypes type, const std::string& text, const char* operation);
    template <class Request>
    void SendIds(Request request, DictionaryTypes type, const PhraseIds& phraseIds, const char* operation);

    void OnAnswer(const ChatResponse& response);

    std::shared_ptr<ChatManagerDal> mDal;
};

}  // namespace driftpeak::core
