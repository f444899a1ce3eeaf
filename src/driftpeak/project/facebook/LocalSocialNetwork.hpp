// The social network of games that have none: the device itself knows the player and a few friends.
//
// The player gets a number and a name with his first login, and keeps them until the device's settings are
// cleared. The friends stand in "config/friends.json".
#pragma once

#include <optional>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"

namespace driftpeak::project {

class LocalSocialNetwork : public common::AbstractManager, public IFacebookManagerMobile {
public:
    void Init() override { InitComplete(); }

    const FBUserBO* OwnUser() const override { return mOwnUser ? &*mOwnUser : nullptr; }
    bool IsLoggedIn() const override { return mIsLoggedIn; }
    bool HasStoredSession() const override;
    void Login() override;
    void InitFacebook() override;
    // The player and his friends stay known.
    void Logout() override;
    void LoadSettings() override;
    std::vector<std::shared_ptr<FriendData>> FriendsWhoPlay() const override { return mFriends; }

private:
    void StartSession();
    void Tell(platform::EventType type) { DispatchEvent(platform::Event(type)); }

    std::optional<FBUserBO> mOwnUser;
    std::vector<std::shared_ptr<FriendData>> mFriends;
    bool mIsLoggedIn = false;
};

}  // namespace driftpeak::project
