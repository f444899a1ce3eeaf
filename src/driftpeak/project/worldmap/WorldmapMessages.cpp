#include "driftpeak/project/worldmap/WorldmapMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.worldmap.amf." name

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

DESCRIBE_RECORD(CompleteStoryNodeRequest, AbstractRequest, ALIAS("CompleteStoryNodeRequest"), storyNodeId,
                storyMapId, duelResult, skipReward, storyNodeStarId, storyNodeStarCompletionType)
DESCRIBE_RECORD(CompleteStoryNodeResponse, AbstractResponse, ALIAS("CompleteStoryNodeResponse"),
                completedNode)
DESCRIBE_RECORD(WorldNodeCompletedNotification, common::ServerMessage,
                ALIAS("WorldNodeCompletedNotification"), worldNode)
DESCRIBE_RECORD(UnlockWorldNodeRequest, AbstractRequest, ALIAS("UnlockWorldNodeRequest"),
                worldNodeTemplatesId)
DESCRIBE_RECORD(UnlockWorldNodeResponse, AbstractResponse, ALIAS("UnlockWorldNodeResponse"), unlockedNodes)
DESCRIBE_RECORD(UnlockStoryNodeRequest, AbstractRequest, ALIAS("UnlockStoryNodeRequest"), storyNodeId,
                worldId)
DESCRIBE_RECORD(UnlockStoryNodeResponse, AbstractResponse, ALIAS("UnlockStoryNodeResponse"), unlockedNode)
DESCRIBE_RECORD(GetWorldMapRequest, AbstractRequest, ALIAS("GetWorldMapRequest"), worldMapTemplateId)
DESCRIBE_RECORD(GetWorldMapResponse, AbstractResponse, ALIAS("GetWorldMapResponse"), worldMap)
DESCRIBE_RECORD(GetStoryMapRequest, AbstractRequest, ALIAS("GetStoryMapRequest"), worldNode)
DESCRIBE_RECORD(GetStoryMapResponse, AbstractResponse, ALIAS("GetStoryMapResponse"), storyMap)

void RegisterWorldmapMessages() {
    platform::RecordRegistry::Add<
        CompleteStoryNodeRequest, CompleteStoryNodeResponse, WorldNodeCompletedNotification,
        UnlockWorldNodeRequest, UnlockWorldNodeResponse, UnlockStoryNodeRequest, UnlockStoryNodeResponse,
        GetWorldMapRequest, GetWorldMapResponse, GetStoryMapRequest, GetStoryMapResponse>();
}

}  // namespace driftpeak::project
