/*
 * Sends word of a friend's help and writes dates into the cached relations. The request names the
 * friend's player id, but the answer comes back with a relation id, by which Find looks up the
 * record to change.
 */
#include "driftpeak/project/relation/RelationManagerProject.hpp"

namespace driftpeak::project {

void RelationManagerProject::OnFriendHelpRequested(std::int32_t friendPlayerId) {
    FriendHelpRequest request;
    request.friendPlayerId = friendPlayerId;
    Dal().DoAmfRequest(request);
}

std::shared_ptr<Relation> RelationManagerProject::Find(std::int32_t relationId) const {
    return std::dynamic_pointer_cast<Relation>(CacheLogic().GetRelationById(relationId));
}

void RelationManagerProject::OnFriendHelpResponse(FriendHelpResponse& response) {
    if (!IsActive()) return;
    // An unknown relation is skipped. An answer without a date clears the one that was kept.
    if (const auto relation = Find(response.relationId)) relation->lastHelpDate = response.lastHelpDate;
}

void RelationManagerProject::SetLastDuelDate(std::int32_t relationId,
                                             const std::optional<platform::Date>& date) {
    if (const auto relation = Find(relationId)) relation->lastDuelDate = date;
}

}  // namespace driftpeak::project
