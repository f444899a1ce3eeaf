/*
 * Asks the network for users and keeps the answer as the friend list, telling its own listeners
 * once that has arrived.
 */
#include "social/FriendListLoad.hpp"

#include "social/FacebookNetwork.hpp"
#include "social/SocialEngine.hpp"

namespace social {

void FriendListLoad::LoadFriendList(std::optional<std::string> selectList, bool isForced) {
    if (mRequest && !isForced) return;
    SocialEngine& engine = SocialEngine::GetInstance();
    const auto network = engine.GetRegisteredNetwork(ESocialNetwork::FACEBOOK);
    if (!network) return;
    mRequest = std::make_shared<UserRequestBO>();
    mRequest->selectList = std::move(selectList);
    // Listens before sending, since the page may answer within Send.
    engine.AddEventListener(SocialRequestEvent::USER_INFO_RECEIVED, {this, &FriendListLoad::OnUserInfo});
    network->Send(Operation::GET_USER_INFO, mRequest);
}

void FriendListLoad::OnUserInfo(const SocialRequestEvent& event) {
    // Answers to other requests for users arrive here too. After a forced reload, mRequest is the
    // newer one, so an older answer is passed over.
    if (!event.success || event.request != mRequest) return;
    SocialEngine::GetInstance().RemoveEventListener(event.Type(), {this, &FriendListLoad::OnUserInfo});
    mFriends = event.GetResponse<UserResponseBO>()->data;
    DispatchEvent(platform::Event(SocialRequestEvent::USER_INFO_RECEIVED));
}

}  // namespace social
