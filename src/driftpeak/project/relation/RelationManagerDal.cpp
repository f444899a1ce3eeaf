/*
 * Connects the server's answers about relations to the manager's handlers; the sending is left to
 * the manager itself.
 */
#include "driftpeak/project/relation/RelationManagerDal.hpp"

#include "driftpeak/project/relation/RelationManagerProject.hpp"

namespace driftpeak::project {

RelationManagerDal::RelationManagerDal(RelationManagerProject& manager) : core::RelationManagerDal(manager) {
    Receive(manager, &RelationManagerProject::OnFriendHelpResponse,
            &RelationManagerProject::OnGetRelationsProjectResponse);
}

}  // namespace driftpeak::project
