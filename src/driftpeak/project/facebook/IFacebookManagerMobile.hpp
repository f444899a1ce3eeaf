// The player's session in the social network, as the rest of the game uses it.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "driftpeak/core/facebook/FacebookManager.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "driftpeak/project/facebook/OpenGraphPost.hpp"
#include "platform/base/Callback.hpp"
#include "platform/event/EventType.hpp"

namespace driftpeak::project {

using social::FBUserBO;

struct FacebookManagerEvent {
    // There is no session, or the network doesn't accept it. `LOGIN_FAILED` follows.
    static constexpr platform::EventType INIT_FAILED = "init_failed";
    static constexpr platform::EventType LOGIN_COMPLETE = "login_complete";
    static constexpr platform::EventType LOGIN_FAILED = "login_failed";
    static constexpr platform::EventType LOGOUT_COMPLETE = "logout_complete";
};

// The session. It answers by the events above, which the manager dispatches, perhaps before a call returns.
class IFacebookManagerMobile {
public:
    static constexpr std::string_view DEFINITION = core::FacebookManager::DEFINITION;
    virtual ~IFacebookManagerMobile() = default;

    // Null until a user is known. The user of an earlier run counts, too.
    virtual const FBUserBO* OwnUser() const = 0;
    virtual bool IsLoggedIn() const = 0;
    // True if an earlier run has left a session to go on with.
    virtual bool HasStoredSession() const = 0;
    // Opens the login in the system's browser.
    virtual void Login() = 0;
    // Goes on with the session of an earlier run.
    virtual void InitFacebook() = 0;
    virtual void Logout() = 0;
    // Takes the user from the device's settings, and the friends from the current save.
    virtual void LoadSettings() = 0;
    // Tells the network news of the player. The game has no pages yet to which such news could lead: so none
    // is sent.
    virtual void PostOpenGraphMobile(const AbstractOpenGraphPost&) {}

    // The picture of any user: its web address, or the name of one of the game's own pictures. Empty if there
    // is none. The web has it in several shapes: "square", "small", "large".
    virtual std::string GetPictureUrl(const std::string& /*uid*/,
                                      const std::string& /*shape*/ = "square") const {
        return {};
    }
    virtual std::string GetPictureName(const std::string& /*uid*/) const { return {}; }
    // A user whom the network doesn't know is called "*Unknown" "*User".
    using UserHandler = platform::Callback<void(const FBUserBO& user)>;
    virtual void GetPlayerName(const std::string& /*uid*/, const UserHandler&) {}

    // The player's friends who play the game, too.
    virtual FriendList FriendsWhoPlay() const { return {}; }
    // The other friends, whom the player can invite. The handler hears when the player is done, and whether
    // the invitation was sent.
    virtual FriendList FriendsToInvite() const { return {}; }
    virtual void InviteFriends(const std::vector<std::string>& /*uids*/, platform::Callback<void(bool)>) {}

    // These go to the game's manager of the social network. Without one, there is no user, there are no
    // friends, and nobody hears news.
    static const FBUserBO* FindOwnUser();
    // The player's number in the network; -1 without a user.
    static double OwnNumber();
    static FriendList FindFriendsWhoPlay();
    // Null if the player has no such friend.
    static std::shared_ptr<FriendData> GetFriendDataByExternalId(const std::string& uid);
    static void TellNews(const AbstractOpenGraphPost& post);
};

}  // namespace driftpeak::project
