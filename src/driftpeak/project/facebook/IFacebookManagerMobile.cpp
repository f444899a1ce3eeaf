#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/ManagerA.hpp"

namespace driftpeak::project {

const FBUserBO* IFacebookManagerMobile::FindOwnUser() {
    if (!common::ManagerA::HasManager(DEFINITION)) return nullptr;
    return common::ManagerA::GetManager<IFacebookManagerMobile>()->OwnUser();
}

std::vector<std::shared_ptr<FriendData>> IFacebookManagerMobile::FindFriendsWhoPlay() {
    if (!common::ManagerA::HasManager(DEFINITION)) return {};
    return common::ManagerA::GetManager<IFacebookManagerMobile>()->FriendsWhoPlay();
}

}  // namespace driftpeak::project
