// A network in which players know each other, as the game's manager of it (`FacebookManagerMobile`) uses it.
//
// Every handler is called once, perhaps within the call.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "driftpeak/project/facebook/FriendData.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "platform/base/Callback.hpp"

namespace driftpeak::project {

class ISocialNetwork {
public:
    struct Account {
        FBUserBO user;
        FriendList friends;
    };
    // Takes the player's account, or nothing if the login failed. `isRefused` is true if that was because
    // there is no session, or because the network doesn't accept it.
    using AccountHandler = platform::Callback<void(const std::optional<Account>& account, bool isRefused)>;

    virtual ~ISocialNetwork() = default;

    // True if an earlier run has left a session with which `Restore` can go on.
    virtual bool HasStoredSession() const = 0;
    virtual void Login(AccountHandler onAccount) = 0;
    virtual void Restore(AccountHandler onAccount) = 0;
    virtual void Logout(platform::Callback<void()> onDone) = 0;

    virtual void FindUser(const std::string& uid, IFacebookManagerMobile::UserHandler onUser) = 0;
    virtual void Invite(const std::vector<std::string>& uids, platform::Callback<void(bool)> onDone) = 0;
    // A user's picture: its web address, or the name of one of the game's own pictures. Empty if there is
    // neither.
    virtual std::string PictureUrl(const std::string& /*uid*/, const std::string& /*shape*/) const {
        return {};
    }
    virtual std::string PictureName(const std::string& /*uid*/) const { return {}; }
};

}  // namespace driftpeak::project
