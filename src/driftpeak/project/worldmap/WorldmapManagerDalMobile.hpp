// Plays the server for the campaign: which duels, treasures and ends of maps complete a node, what that
// brings, and when a world node is done.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/project/worldmap/WorldmapMessages.hpp"

namespace driftpeak::project {

class WorldmapManagerVEX;

class WorldmapManagerDalMobile : public common::AbstractDal {
public:
    explicit WorldmapManagerDalMobile(WorldmapManagerVEX& manager);

private:
    void DoCompleteStoryNodeRequest(const CompleteStoryNodeRequest& request);
    void DoUnlockWorldNodeRequest(const UnlockWorldNodeRequest& request);
    void DoGetMapProgressionRequest(const GetMapProgressionRequest& request);
    void DoSaveTravelProgressionRequest(const SaveTravelProgressionRequest& request);

    // Whether all that counts in the story map is completed. The given node counts as completed, even if it
    // is not yet.
    bool IsStoryMapComplete(std::int32_t storyMapId, std::int32_t storyNodeId) const;
    void CompleteWorldNode(std::int32_t storyMapTemplateId);

    WorldmapManagerVEX& mManager;
};

}  // namespace driftpeak::project
