// What the game asks of the server about the campaign, and what it hears.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"

namespace driftpeak::project {

struct CompleteStoryNodeRequest : common::AbstractRequest {
    RECORD(CompleteStoryNodeRequest)
    std::int32_t storyNodeId = 0;
    std::int32_t storyMapId = 0;
    bool duelResult = false;  // the duel was won or skipped
    bool skipReward = false;  // the duel was skipped
    std::int32_t storyNodeStarId = 0;
    StarCompletionTypes storyNodeStarCompletionType{};  // NOT_COMPLETED leaves every star as it is
};
struct CompleteStoryNodeResponse : common::AbstractResponse {
    RECORD(CompleteStoryNodeResponse)
    std::shared_ptr<StoryNode> completedNode;
};
struct WorldNodeCompletedNotification : common::ServerMessage {
    RECORD(WorldNodeCompletedNotification)
    std::shared_ptr<WorldNode> worldNode;
};

struct UnlockWorldNodeRequest : common::AbstractRequest {
    RECORD(UnlockWorldNodeRequest)
    std::vector<std::int32_t> worldNodeTemplatesId;
};
struct UnlockWorldNodeResponse : common::AbstractResponse {
    RECORD(UnlockWorldNodeResponse)
    std::vector<std::shared_ptr<WorldNode>> unlockedNodes;  // nodes that were open before are left out
};
struct UnlockStoryNodeRequest : common::AbstractRequest {
    RECORD(UnlockStoryNodeRequest)
    std::int32_t storyNodeId = 0;
    std::int32_t worldId = 0;
};
struct UnlockStoryNodeResponse : common::AbstractResponse {
    RECORD(UnlockStoryNodeResponse)
    std::shared_ptr<StoryNode> unlockedNode;
};

struct GetWorldMapRequest : common::AbstractRequest {
    RECORD(GetWorldMapRequest)
    std::int32_t worldMapTemplateId = 0;
};
struct GetWorldMapResponse : common::AbstractResponse {
    RECORD(GetWorldMapResponse)
    std::shared_ptr<WorldMap> worldMap;
};
struct GetStoryMapRequest : common::AbstractRequest {
    RECORD(GetStoryMapRequest)
    std::shared_ptr<WorldNode> worldNode;  // the world node that leads there
};
struct GetStoryMapResponse : common::AbstractResponse {
    RECORD(GetStoryMapResponse)
    std::shared_ptr<StoryMap> storyMap;
};

void RegisterWorldmapMessages();

}  // namespace driftpeak::project
