// A social network on the web: the player logs in with its pages, in their browser, and the game reads about
// them and their friends.
//
// The system must give addresses that begin with "fb" and the game's number to the game's program.
#pragma once

#include "driftpeak/project/facebook/BrowserPage.hpp"
#include "driftpeak/project/facebook/FacebookMobile.hpp"
#include "driftpeak/project/facebook/ISocialNetwork.hpp"

namespace driftpeak::project {

class OnlineSocialNetwork : public platform::Object, public ISocialNetwork {
public:
    struct Settings {
        std::string appId;     // the number by which the network knows the game
        std::string pagesUrl;  // the address of the pages that the player sees
        std::string graphUrl;  // the address of the data that the game reads
    };

    explicit OnlineSocialNetwork(Settings settings) : mSettings(std::move(settings)) {}

    bool HasStoredSession() const override;
    void Login(AccountHandler onAccount) override;
    // Logs in with other rights than usual: see `EFacebookPermissions`.
    void RequestExtendedPermissions(const std::vector<std::string>& permissions, AccountHandler onAccount);
    void Restore(AccountHandler onAccount) override;
    void Logout(platform::Callback<void()> onDone) override;

    void FindUser(const std::string& uid, IFacebookManagerMobile::UserHandler onUser) override;
    void Invite(const std::vector<std::string>& uids, platform::Callback<void(bool)> onDone) override;
    std::string PictureUrl(const std::string& uid, const std::string& shape) const override;

protected:
    void OnCreated() override;

private:
    void OnReturned(const BrowserPage::Answer& answer, const AccountHandler& onAccount);
    void ReadFriends(const FBUserBO& user, const AccountHandler& onAccount);

    const Settings mSettings;
    std::shared_ptr<BrowserPage> mPage;
    std::shared_ptr<FacebookMobile> mGraph;
};

}  // namespace driftpeak::project
