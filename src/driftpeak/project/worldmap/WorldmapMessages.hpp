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

struct GetMapProgressionRequest : common::AbstractRequest {
    RECORD(GetMapProgressionRequest)
};
struct GetMapProgressionResponse : common::AbstractResponse {
    RECORD(GetMapProgressionResponse)
    std::shared_ptr<MapProgression> mapProgression;
};
struct SaveTravelProgressionRequest : common::AbstractRequest {
    RECORD(SaveTravelProgressionRequest)
    std::shared_ptr<MapProgression> mapProgression;
    CONSTRAINTS(Required("mapProgression"))
};
struct SaveTravelProgressionResponse : common::AbstractResponse {
    RECORD(SaveTravelProgressionResponse)
};

// Tells the server how a duel against a friend ended.
struct CompleteDuelFriendRequest : common::AbstractRequest {
    RECORD(CompleteDuelFriendRequest)
    std::int32_t friendAvatarId = 0;
    bool duelResult = false;  // true if the player won
    bool hasForfeited = false;
};
struct CompleteDuelFriendResponse : common::AbstractResponse {
    RECORD(CompleteDuelFriendResponse)
    std::int32_t relationId = 0;
    std::optional<platform::Date> lastDuelDate;
};

// Servers tell it to new players. Nothing in this game waits for it.
struct FirstLoginResponse : common::AbstractResponse {
    RECORD(FirstLoginResponse)
};

void RegisterWorldmapMessages();

}  // namespace driftpeak::project
