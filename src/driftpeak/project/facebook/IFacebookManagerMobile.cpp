#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/FindManager.hpp"

namespace driftpeak::project {

const FBUserBO* IFacebookManagerMobile::FindOwnUser() {
    const auto* const manager = common::FindManager<IFacebookManagerMobile>();
    return manager ? manager->OwnUser() : nullptr;
}

FriendList IFacebookManagerMobile::FindFriendsWhoPlay() {
    const auto* const manager = common::FindManager<IFacebookManagerMobile>();
    return manager ? manager->FriendsWhoPlay() : FriendList();
}

void IFacebookManagerMobile::TellNews(const AbstractOpenGraphPost& post) {
    if (auto* const manager = common::FindManager<IFacebookManagerMobile>())
        manager->PostOpenGraphMobile(post);
}

}  // namespace driftpeak::project
