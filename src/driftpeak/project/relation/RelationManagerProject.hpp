// The player's friends, as this game keeps them.
#pragma once

#include "driftpeak/core/relation/RelationManager.hpp"
#include "driftpeak/project/relation/GameRelations.hpp"
#include "driftpeak/project/relation/RelationManagerDal.hpp"

namespace driftpeak::project {

class RelationManagerProject : public core::RelationManager {
public:
    // Tells the server whose help the player had.
    void OnFriendHelpRequested(std::int32_t friendPlayerId);

    // Remembers when the player last fought a friend.
    void SetLastDuelDate(std::int32_t relationId, const std::optional<platform::Date>& date);

    // Called by the data access when the server answers.
    void OnFriendHelpResponse(FriendHelpResponse& response);
    void OnGetRelationsProjectResponse(GetRelationsProjectResponse& response) { OnRelationList(response); }

protected:
    std::shared_ptr<core::RelationManagerDal> CreateDal() override {
        return platform::Make<RelationManagerDal>(*this);
    }
    void SendListRequest() override { Dal().DoAmfRequest(GetRelationsProjectRequest()); }

private:
    // Null when there is none.
    std::shared_ptr<Relation> Find(std::int32_t relationId) const;
};

}  // namespace driftpeak::project
