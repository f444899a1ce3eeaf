#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/FindManager.hpp"
#include "common/core/manager/ManagerA.hpp"

namespace driftpeak::project {

const FBUserBO* IFacebookManagerMobile::FindOwnUser() {
    const auto* const manager = common::FindManager<IFacebookManagerMobile>();
    return manager ? manager->OwnUser() : nullptr;
}

std::vector<std::shared_ptr<FriendData>> IFacebookManagerMobile::FindFriendsWhoPlay() {
    if (!common::ManagerA::HasManager(DEFINITION)) return {};
    return common::ManagerA::GetManager<IFacebookManagerMobile>()->FriendsWhoPlay();
}

}  // namespace driftpeak::project
