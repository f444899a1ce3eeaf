// The social network of games that have none: the device itself knows the player, a few friends and others.
//
// Players get a number and a name with their first login. They keep both until they have logged out and the
// device's settings are cleared.
#pragma once

#include "driftpeak/project/facebook/ISocialNetwork.hpp"
#include "driftpeak/project/facebook/LocalPeople.hpp"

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

protected:
    void OnCreated() override;

private:
    const LocalPerson* FindPerson(const std::string& uid) const;

    std::vector<LocalPerson> mPeople;
};

}  // namespace driftpeak::project
