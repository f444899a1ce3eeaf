// The social network of games that have none: the device itself knows the player and a few friends.
//
// Players get a number and a name with their first login. They keep both until they have logged out and the
// device's settings are cleared. The friends stand in "config/friends.json".
#pragma once

#include <map>

#include "driftpeak/project/facebook/ISocialNetwork.hpp"

namespace driftpeak::project {

class LocalSocialNetwork : public platform::Object, public ISocialNetwork {
public:
    bool HasStoredSession() const override;
    void Login(AccountHandler onAccount) override;
    void Restore(AccountHandler onAccount) override;
    void Logout(platform::Callback<void()> onDone) override;

    void FindUser(const std::string& uid, IFacebookManagerMobile::UserHandler onUser) override;
    // Always succeeds, as there is nobody to invite.
    void Invite(const std::vector<std::string>&, platform::Callback<void(bool)> onDone) override {
        onDone(true);
    }
    std::string PictureName(const std::string& uid) const override;
    std::string DeckOf(const std::string& uid) const override;

protected:
    void OnCreated() override;

private:
    struct Person {
        FBUserBO user;
        std::string picture;
        std::string deck;  // empty for friends who don't play
    };
    const Person* FindPerson(const std::string& uid) const;

    std::vector<Person> mPeople;
};

}  // namespace driftpeak::project
