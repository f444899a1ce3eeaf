#include "driftpeak/project/relation/RelationManagerProject.hpp"

namespace driftpeak::project {

void RelationManagerProject::OnFriendHelpRequested(std::int32_t friendPlayerId) {
    FriendHelpRequest request;
    request.friendPlayerId = friendPlayerId;
    Dal().DoAmfRequest(request);
}

void RelationManagerProject::OnFriendHelpResponse(FriendHelpResponse& response) {
    const auto relation =
        std::dynamic_pointer_cast<Relation>(CacheLogic().GetRelationById(response.relationId));
    if (relation) relation->lastHelpDate = response.lastHelpDate;
}

}  // namespace driftpeak::project
