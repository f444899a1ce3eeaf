// A social network that knows one user, and answers at once.
#pragma once

#include <optional>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"

namespace test {

class FakeSocialNetwork : public common::AbstractManager, public driftpeak::project::IFacebookManagerMobile {
    using Event = driftpeak::project::FacebookManagerEvent;

public:
    // The user who logs in next. Logins never fail.
    std::optional<driftpeak::project::FBUserBO> user = {{"4242", "Ada Berg", "Ada", "Berg"}};
    // The player's friends who play the game, too.
    driftpeak::project::FriendList friends;
    // The news that the network was told: what the player has done, and with what.
    std::vector<std::string> posts;

    void Init() override { InitComplete(); }
    const driftpeak::project::FBUserBO* OwnUser() const override { return mOwnUser ? &*mOwnUser : nullptr; }
    bool IsLoggedIn() const override { return mOwnUser.has_value(); }
    bool HasStoredSession() const override { return false; }
    void Login() override {
        mOwnUser = user;
        DispatchEvent(platform::Event(user ? Event::LOGIN_COMPLETE : Event::LOGIN_FAILED));
    }
    void InitFacebook() override { Login(); }
    void Logout() override {
        mOwnUser.reset();
        DispatchEvent(platform::Event(Event::LOGOUT_COMPLETE));
    }
    void LoadSettings() override {}
    driftpeak::project::FriendList FriendsWhoPlay() const override { return friends; }
    void PostOpenGraphMobile(const driftpeak::project::AbstractOpenGraphPost& post) override {
        posts.push_back(post.actionName + ' ' + post.postObject);
    }

private:
    std::optional<driftpeak::project::FBUserBO> mOwnUser;
};

}  // namespace test
