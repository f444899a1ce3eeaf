// The game's manager of the social network: who the player is there, and their friends.
//
// The network is the one of the configuration's section "facebook", or, without any, the device itself. The
// player's own user is kept with the device's settings, their friends with their save.
#pragma once

#include <map>
#include <optional>

#include "driftpeak/core/facebook/FacebookManager.hpp"
#include "driftpeak/project/facebook/ISocialNetwork.hpp"

namespace driftpeak::project {

class FacebookManagerMobile : public core::FacebookManager, public IFacebookManagerMobile {
public:
    using FacebookManager::DEFINITION;

    const FBUserBO* OwnUser() const override { return FacebookManager::OwnUser(); }
    bool IsLoggedIn() const override { return mIsLoggedIn; }
    bool HasStoredSession() const override { return mNetwork->HasStoredSession(); }
    void Login() override;
    void InitFacebook() override;
    // Reads the player and their friends anew. The list changes nothing here.
    void LoadOwnUser(std::optional<std::string> selectList = std::nullopt) override;
    // After this, the player and their friends are still known.
    void Logout() override;
    void LoadSettings() override;

    std::string GetPictureUrl(const std::string& uid, const std::string& shape) const override {
        return mNetwork->PictureUrl(uid, shape);
    }
    std::string GetPictureName(const std::string& uid) const override { return mNetwork->PictureName(uid); }
    void GetPlayerName(const std::string& uid, const UserHandler& onUser) override;

    FriendList FriendsWhoPlay() const override { return FindFriends(true); }
    FriendList FriendsToInvite() const override { return FindFriends(false); }
    void InviteFriends(const std::vector<std::string>& uids, platform::Callback<void(bool)> onDone) override {
        mNetwork->Invite(uids, std::move(onDone));
    }

protected:
    void OnCreated() override;

private:
    void OnAccount(const std::optional<ISocialNetwork::Account>& account, bool isRefused);
    // Gives the friends to the save, which knows how the duels against them went, and when they last helped.
    void ShareFriendsWithSave();
    FriendList FindFriends(bool whoPlay) const;

    std::shared_ptr<ISocialNetwork> mNetwork;
    bool mIsLoggedIn = false;
    std::optional<FriendList> mFriends;  // nothing until the network or a save has told them
    std::map<std::string, FBUserBO> mKnownUsers;
};

}  // namespace driftpeak::project
