/*
 * Describes the campaign's messages to the record system, so that each struct is known by its
 * name, its base and its fields. The descriptions all name one package object, and
 * `RegisterWorldmapMessages` registers that package in a single call.
 */
#include "driftpeak/project/worldmap/WorldmapMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

// Objects at namespace scope in one file are initialised in the order of their definition, so the
// package stays above the descriptions that name it.
static platform::RecordPackage WORLDMAP("com.ziruvurizor.driftpeak.project.worldmap.amf");

// Each row names the struct, the base it derives from, the package and then the fields that the
// struct itself declares. A message without fields of its own, such as `GetMapProgressionRequest`,
// ends after the package.
DESCRIBE_RECORD(CompleteStoryNodeRequest, AbstractRequest, WORLDMAP, storyNodeId, storyMapId, duelResult,
                skipReward, storyNodeStarId, storyNodeStarCompletionType)
DESCRIBE_RECORD(CompleteStoryNodeResponse, AbstractResponse, WORLDMAP, completedNode)
DESCRIBE_RECORD(WorldNodeCompletedNotification, common::ServerMessage, WORLDMAP, worldNode)
DESCRIBE_RECORD(UnlockWorldNodeRequest, AbstractRequest, WORLDMAP, worldNodeTemplatesId)
DESCRIBE_RECORD(UnlockWorldNodeResponse, AbstractResponse, WORLDMAP, unlockedNodes)
DESCRIBE_RECORD(UnlockStoryNodeRequest, AbstractRequest, WORLDMAP, storyNodeId, worldId)
DESCRIBE_RECORD(UnlockStoryNodeResponse, AbstractResponse, WORLDMAP, unlockedNode)
DESCRIBE_RECORD(GetWorldMapRequest, AbstractRequest, WORLDMAP, worldMapTemplateId)
DESCRIBE_RECORD(GetWorldMapResponse, AbstractResponse, WORLDMAP, worldMap)
DESCRIBE_RECORD(GetStoryMapRequest, AbstractRequest, WORLDMAP, worldNode)
DESCRIBE_RECORD(GetStoryMapResponse, AbstractResponse, WORLDMAP, storyMap)
DESCRIBE_RECORD(GetMapProgressionRequest, AbstractRequest, WORLDMAP)
DESCRIBE_RECORD(GetMapProgressionResponse, AbstractResponse, WORLDMAP, mapProgression)
DESCRIBE_RECORD(SaveTravelProgressionRequest, AbstractRequest, WORLDMAP, mapProgression)
DESCRIBE_RECORD(SaveTravelProgressionResponse, AbstractResponse, WORLDMAP)
DESCRIBE_RECORD(CompleteDuelFriendRequest, AbstractRequest, WORLDMAP, friendAvatarId, duelResult,
                hasForfeited)
DESCRIBE_RECORD(CompleteDuelFriendResponse, AbstractResponse, WORLDMAP, relationId, lastDuelDate)
DESCRIBE_RECORD(FirstLoginResponse, AbstractResponse, WORLDMAP)

void RegisterWorldmapMessages() { WORLDMAP.Register(); }

}  // namespace driftpeak::project
