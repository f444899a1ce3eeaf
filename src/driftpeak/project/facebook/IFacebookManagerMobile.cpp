/*
 * Lets the rest of the game ask about the player and their friends without holding the manager.
 * Each of these static methods looks the manager up anew and gives a neutral result if there is
 * none, so callers need no check of their own for that.
 */
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"

#include <algorithm>

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/FindManager.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::project {

const FBUserBO* IFacebookManagerMobile::FindOwnUser() {
    const auto* const manager = common::FindManager<IFacebookManagerMobile>();
    return manager ? manager->OwnUser() : nullptr;
}

double IFacebookManagerMobile::OwnNumber() {
    const FBUserBO* const user = FindOwnUser();
    return user ? platform::TextToNumber(user->uid) : -1;
}

FriendList IFacebookManagerMobile::FindFriendsWhoPlay() {
    const auto* const manager = common::FindManager<IFacebookManagerMobile>();
    return manager ? manager->FriendsWhoPlay() : FriendList();
}

std::shared_ptr<FriendData> IFacebookManagerMobile::GetFriendDataByExternalId(const std::string& uid) {
    const auto* const manager = common::FindManager<IFacebookManagerMobile>();
    if (!manager) return nullptr;
    // Those who play are searched first. Both lists are made for this search and end with it, but
    // the friend is shared, so the returned pointer outlasts them and changes made through it
    // reach the same object.
    for (const FriendList& friends : {manager->FriendsWhoPlay(), manager->FriendsToInvite()})
        if (const auto found = std::ranges::find(friends, uid, &FriendData::ExternalId);
            found != friends.end())
            return *found;
    return nullptr;
}

void IFacebookManagerMobile::TellNews(const AbstractOpenGraphPost& post) {
    if (auto* const manager = common::FindManager<IFacebookManagerMobile>())
        manager->PostOpenGraphMobile(post);
}

}  // namespace driftpeak::project
