/*
 * Hands the eight handlers of `ChatManager` to `Receive`: four for what is said in rooms or to the
 * avatar, four for the answers to sending. A new message needs its handler added here.
 */
#include "driftpeak/core/chat/ChatManagerDal.hpp"

#include "driftpeak/core/chat/ChatManager.hpp"

namespace driftpeak::core {

ChatManagerDal::ChatManagerDal(ChatManager& manager) {
    Receive(manager, &ChatManager::OnAvatarIdsMessageNotification,
            &ChatManager::OnAvatarTextMessageNotification, &ChatManager::OnRoomIdsMessageNotification,
            &ChatManager::OnRoomTextMessageNotification, &ChatManager::OnSendIdsMessageToAvatarResponse,
            &ChatManager::OnSendIdsMessageToRoomResponse, &ChatManager::OnSendTextMessageToAvatarResponse,
            &ChatManager::OnSendTextMessageToRoomResponse);
}

}  // namespace driftpeak::core
