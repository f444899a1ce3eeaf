/*
 * Sends what the player says to a room or an avatar, and turns what the server reports into
 * `ChatEvent`s. On the way out, a public method sets the receiver, then `SendText` or `SendIds`
 * chooses the dictionary, checks the message against it and sends the request. On the way in, each
 * notification becomes one event, with ids of phrases also spelled out as text. The dictionaries
 * are looked up anew at each use, so `DictionaryManager` has to be available whenever a message is
 * sent or spelled out.
 */
#include "driftpeak/core/chat/ChatManager.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/dictionary/DictionaryManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using tovra::Log;
using Event = ChatEvent;

namespace {

DictionaryManager& Dictionaries() { return common::ManagerA::Require<DictionaryManager>(); }

void Report(const char* operation, const std::string& message, Log::Level level) {
    Log::Report(std::string("ChatManager::") + operation, message, level);
}

// Works for each notification that has a sender and a dictionary. `roomId` stays unset, which
// marks a message to the avatar alone; the handlers for rooms set it afterwards.
template <class Notification>
Event EventOf(platform::EventType type, const Notification& notification) {
    Event event(type);
    event.avatarId = notification.senderAvatarId;
    event.dictionaryId = notification.dictionaryId;
    return event;
}

// A phrase that the dictionary doesn't know is left out.
std::string SpellOut(const ChatManager::PhraseIds& phraseIds, std::int32_t dictionaryId,
                     std::string_view separator) {
    std::string text;
    // The separator goes in front of a phrase once there is text, so an unknown phrase leaves no
    // gap. With the ids 4, 9, 7, where 4 is "Well", 7 is "done" and 9 is unknown, a space as
    // separator gives "Well done". If no phrase is known, the text is empty.
    for (const std::int32_t phraseId : phraseIds)
        if (const auto phrase = Dictionaries().GetPhraseById(phraseId, dictionaryId))
            text.append(text.empty() ? "" : separator).append(*phrase);
    return text;
}

}  // namespace

// There is nothing to load, so the manager is ready as soon as it has its data access.
void ChatManager::Init() {
    mDal = platform::Make<ChatManagerDal>(*this);
    InitComplete();
}

void ChatManager::Dispose() {
    if (mDal) mDal->Dispose();
}

// --- What the player says ---

template <class Request>
void ChatManager::SendText(Request request, DictionaryTypes type, const std::string& text,
                           const char* operation) {
    // Checked before the dictionary is looked up. An empty message is logged as a warning, a
    // refused one at the normal level.
    if (text.empty()) return Report(operation, "Message is empty", Log::WARNING);
    // The id has to be set first: the check below uses it, and it travels with the request so that
    // the receiver's side can name the same dictionary.
    request.dictionaryId = Dictionaries().GetDictionaryIdFromType(type);
    if (!Dictionaries().ValidateTextMessage(text, request.dictionaryId))
        return Report(operation, "Message is invalid", Log::NORMAL);
    request.message = text;
    mDal->DoAmfRequest(request);
}

// Same steps as `SendText`, but with the check for ids and the field `messageIds`. Both templates
// can be defined in this file because they are private and called from nowhere else.
template <class Request>
void ChatManager::SendIds(Request request, DictionaryTypes type, const PhraseIds& phraseIds,
                          const char* operation) {
    if (phraseIds.empty()) return Report(operation, "Message is empty", Log::WARNING);
    request.dictionaryId = Dictionaries().GetDictionaryIdFromType(type);
    if (!Dictionaries().ValidateIdMessage(phraseIds, request.dictionaryId))
        return Report(operation, "Message is invalid", Log::NORMAL);
    request.messageIds = phraseIds;
    mDal->DoAmfRequest(request);
}

// The room is set before the request is handed over, since `SendText` knows nothing of receivers
// and takes its own copy of the request.
void ChatManager::SendTextMessageToRoom(DictionaryTypes type, const std::string& text, double roomId) {
    SendTextMessageToRoomRequest request;
    request.roomId = roomId;
    SendText(request, type, text, "SendTextMessageToRoom");
}

void ChatManager::SendTextMessageToAvatar(DictionaryTypes type, const std::string& text,
                                          std::int32_t avatarId) {
    SendTextMessageToAvatarRequest request;
    request.avatarId = avatarId;
    SendText(request, type, text, "SendTextMessageToAvatar");
}

void ChatManager::SendIdMessageToRoom(DictionaryTypes type, const PhraseIds& phraseIds, double roomId) {
    SendIdsMessageToRoomRequest request;
    request.roomId = roomId;
    SendIds(request, type, phraseIds, "SendIdMessageToRoom");
}

void ChatManager::SendIdMessageToAvatar(DictionaryTypes type, const PhraseIds& phraseIds,
                                        std::int32_t avatarId) {
    SendIdsMessageToAvatarRequest request;
    request.avatarId = avatarId;
    SendIds(request, type, phraseIds, "SendIdMessageToAvatar");
}

// Builds the notification that the server would send and passes it to the real handler, so
// listeners get the same event as for a true message. No request goes out and the dictionary
// doesn't check the text; it just gives its id.
void ChatManager::SendFakeTextMessageToRoom(DictionaryTypes type, const std::string& text, double roomId,
                                            std::int32_t avatarId) {
    RoomTextMessageNotification message;
    message.message = text;
    message.dictionaryId = Dictionaries().GetDictionaryIdFromType(type);
    message.roomId = roomId;
    message.senderAvatarId = avatarId;
    OnRoomTextMessageNotification(message);
}

// The four responses to sending end here. The event doesn't tell which message was meant, so a
// caller with several under way can't match them by it.
void ChatManager::OnAnswer(const ChatResponse& response) {
    Event event(response.valid ? Event::SEND_MESSAGE_SUCCESS : Event::SEND_MESSAGE_FAILED);
    if (!response.valid) event.exception = response.exception;
    DispatchEvent(event);
}

// --- What others say ---

void ChatManager::OnAvatarIdsMessageNotification(AvatarIdsMessageNotification& notification) {
    Event event = EventOf(Event::AVATAR_ID_MESSAGE_RECEIVED, notification);
    event.idMessage = notification.messageIds;
    // The dictionary named by the sender is used, not one chosen here, as the ids have meaning
    // only within it.
    event.textMessage = SpellOut(notification.messageIds, notification.dictionaryId, " ");
    DispatchEvent(event);
}

void ChatManager::OnAvatarTextMessageNotification(AvatarTextMessageNotification& notification) {
    Event event = EventOf(Event::AVATAR_TEXT_MESSAGE_RECEIVED, notification);
    event.textMessage = notification.message;
    DispatchEvent(event);
}

void ChatManager::OnRoomIdsMessageNotification(RoomIdsMessageNotification& notification) {
    Event event = EventOf(Event::ROOM_ID_MESSAGE_RECEIVED, notification);
    event.roomId = notification.roomId;
    event.idMessage = notification.messageIds;
    // Here the phrases are joined with nothing between them, where messages to an avatar get a
    // space: "Well" and "done" give "Welldone".
    event.textMessage = SpellOut(notification.messageIds, notification.dictionaryId, "");
    DispatchEvent(event);
}

void ChatManager::OnRoomTextMessageNotification(RoomTextMessageNotification& notification) {
    Event event = EventOf(Event::ROOM_TEXT_MESSAGE_RECEIVED, notification);
    event.roomId = notification.roomId;
    event.textMessage = notification.message;
    DispatchEvent(event);
}

}  // namespace driftpeak::core
