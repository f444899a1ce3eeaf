// The player's friends in the social network, asked for when somebody first needs them. Tells
// `SocialRequestEvent::USER_INFO_RECEIVED` once they are there.
#pragma once

#include "platform/event/EventDispatcher.hpp"
#include "social/SocialEvents.hpp"

namespace social {

class FriendListLoad : public platform::EventDispatcher {
public:
    using Friends = std::vector<std::shared_ptr<FBUserBO>>;

    // Asks once, unless it is forced to ask again. `selectList` says what to ask of each friend: see
    // `UserRequestBO`.
    void LoadFriendList(std::optional<std::string> selectList = std::nullopt, bool isForced = false);
    bool IsFriendListLoaded() const { return mFriends.has_value(); }
    // Empty until it is loaded.
    Friends FriendList() const { return mFriends.value_or(Friends()); }

private:
    void OnUserInfo(const SocialRequestEvent& event);

    std::shared_ptr<UserRequestBO> mRequest;  // null until the network was asked
    std::optional<Friends> mFriends;
};

}  // namespace social
