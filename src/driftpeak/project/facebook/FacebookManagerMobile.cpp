/*
 * Connects the game to a social network and keeps the player's account, friends and looked-up
 * users. `Login` and `InitFacebook` both hand their outcome to `OnAccount`, which updates the
 * state, the settings, the avatar and the save before it tells the listeners. `LoadSettings` fills
 * the same state from what was stored earlier, without the network. The friends are shared by
 * pointer with the current save, so duel results recorded on one side are seen on the other.
 */
#include "driftpeak/project/facebook/FacebookManagerMobile.hpp"

#include <algorithm>
#include <iterator>

#include "common/core/client/Util.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/facebook/LocalSocialNetwork.hpp"
#include "driftpeak/project/facebook/OnlineSocialNetwork.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

namespace {

std::shared_ptr<ISocialNetwork> ChooseNetwork() {
    const auto setting = [](const char* name) {
        return common::ManagerA::Util->GetVar("facebook", name).value_or("");
    };
    const OnlineSocialNetwork::Settings settings{setting("appId"), setting("pages_url"),
                                                 setting("graph_url")};
    // Without an app id there is nothing to log in to online, so the local network stands in.
    if (settings.appId.empty()) return platform::Make<LocalSocialNetwork>();
    return platform::Make<OnlineSocialNetwork>(settings);
}

void NameAvatar(const FBUserBO& user) {
    const auto* const avatars = common::FindManager<AvatarManagerKX>();
    // No manager or no selected avatar is an accepted case: the account is then used without
    // naming anyone.
    const auto avatar = avatars ? avatars->GetSelectedAvatarAMF() : nullptr;
    if (!avatar) return;
    avatar->name = avatar->avatarPlayerName = user.name;
    avatar->externalId = platform::TextToNumber(user.uid);
    avatar->externalTypeId = core::ExternalTypes::FACEBOOK;
}

}  // namespace

void FacebookManagerMobile::OnCreated() {
    FacebookManager::OnCreated();
    mNetwork = ChooseNetwork();
}

void FacebookManagerMobile::Login() {
    // An account that is already there is not asked for again, but the listeners still get their
    // event, so that nobody waits in vain.
    if (!mIsLoggedIn) return mNetwork->Login({this, &FacebookManagerMobile::OnAccount});
    tovra::Log::Report("FacebookManagerMobile/Login", "User already logged in.", tovra::Log::WARNING);
    Tell(FacebookManagerEvent::LOGIN_COMPLETE);
}

void FacebookManagerMobile::InitFacebook() { mNetwork->Restore({this, &FacebookManagerMobile::OnAccount}); }

void FacebookManagerMobile::LoadOwnUser(std::optional<std::string>) {
    // Restoring the session once more brings a fresh account through `OnAccount`. When not logged
    // in, the same method reports the failure.
    if (mIsLoggedIn) return InitFacebook();
    tovra::Log::Report("FacebookManagerMobile/LoadOwnUser", "Facebook isn't initialized.",
                       tovra::Log::WARNING);
    OnAccount(std::nullopt, false);
}

// The state is complete before each event goes out, as listeners may read it at once. A refusal
// sends two events, `INIT_FAILED` and then `LOGIN_FAILED`; other failures send only the second.
// The friends known so far are kept on failure.
void FacebookManagerMobile::OnAccount(const std::optional<ISocialNetwork::Account>& account, bool isRefused) {
    mIsLoggedIn = account.has_value();
    if (!account) {
        mOwnUser.reset();
        if (isRefused) Tell(FacebookManagerEvent::INIT_FAILED);
        return Tell(FacebookManagerEvent::LOGIN_FAILED);
    }
    mOwnUser = account->user;
    GameSettings::GetInstance().Set(EGameSettings::FACEBOOK_USER, mOwnUser->ToValue());
    NameAvatar(*mOwnUser);
    mFriends = account->friends;
    ShareFriendsWithSave();
    Tell(FacebookManagerEvent::LOGIN_COMPLETE);
}

void FacebookManagerMobile::Logout() {
    if (!mIsLoggedIn) return Tell(FacebookManagerEvent::LOGOUT_COMPLETE);
    // The flag changes only when the network has answered, so until then the player still counts
    // as logged in.
    mNetwork->Logout({this, [this] {
                          mIsLoggedIn = false;
                          Tell(FacebookManagerEvent::LOGOUT_COMPLETE);
                      }});
}

void FacebookManagerMobile::LoadSettings() {
    mOwnUser = FBUserBO::From(GameSettings::GetInstance().Get(EGameSettings::FACEBOOK_USER));
    auto& saved = VEXMData::CurrentSave().duelGroundFriendData;
    // A list that came from the network is newer than the save and isn't overwritten. Otherwise
    // the list is set even if the save has no friends, and empty records are left out.
    if (!mFriends) {
        mFriends.emplace();
        for (const auto& [uid, known] : saved)
            if (known) mFriends->push_back(known);
    }
    ShareFriendsWithSave();
}

// The network knows who the friends are, while the save knows how their duels went. So the saved
// duel fields are copied onto each friend, and the friend then replaces the record. With a saved
// `DueledCount` of 3, a freshly loaded friend gets 3 too. A friend without a record gets the
// defaults of `FriendData`.
void FacebookManagerMobile::ShareFriendsWithSave() {
    auto& saved = VEXMData::CurrentSave().duelGroundFriendData;
    for (const auto& player : FriendsWhoPlay()) {
        // This creates an empty record for a new friend, hence the check on the next line.
        auto& record = saved[player->ExternalId];
        const FriendData known = record ? *record : FriendData();
        player->DueledCount = known.DueledCount;
        player->FightResult = known.FightResult;
        player->CountDownEnd = known.CountDownEnd;
        player->LastHelpUsed = known.LastHelpUsed;
        record = player;
    }
}

// Looks at the player first, then at the users found earlier, and asks the network last. In the
// first two cases `onUser` runs before this returns.
void FacebookManagerMobile::GetPlayerName(const std::string& uid, const UserHandler& onUser) {
    if (mOwnUser && mOwnUser->uid == uid) return onUser(*mOwnUser);
    if (const auto known = mKnownUsers.find(uid); known != mKnownUsers.end()) return onUser(known->second);
    mNetwork->FindUser(uid, {this, [this, uid, onUser](const FBUserBO& user) {
                                 // The placeholder isn't stored in `mKnownUsers`, so a later call
                                 // asks the network again.
                                 if (user.first_name.empty() && user.last_name.empty())
                                     return onUser({uid, "*Unknown *User", "*Unknown", "*User"});
                                 onUser(mKnownUsers[uid] = user);  // some people have only one name
                             }});
}

// Gives an empty list if no friends are loaded yet. The list is new, but its entries are the same
// objects as in `mFriends`, so changes to them are shared.
FriendList FacebookManagerMobile::FindFriends(bool whoPlay) const {
    FriendList found;
    std::ranges::copy_if(mFriends.value_or(FriendList()), std::back_inserter(found),
                         [whoPlay](const auto& known) { return known->IsAppUser == whoPlay; });
    return found;
}

}  // namespace driftpeak::project
