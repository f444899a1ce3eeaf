#include "driftpeak/project/worldmap/Maps.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.worldmap.amf." name

namespace driftpeak::project {

using platform::Record;

DESCRIBE_RECORD(StoryMapTemplate, Record, ALIAS("StoryMapTemplate"), id, resourceNameId, resourceDescId,
                backgroundPath, xml)
DESCRIBE_RECORD(StoryNodeStarTemplate, Record, ALIAS("StoryNodeStarTemplate"), id, starTypeId,
                storyNodeTemplateId)
DESCRIBE_RECORD(StoryNodeTemplate, Record, ALIAS("StoryNodeTemplate"), id, nodeTypeId, storyMapTemplateId,
                xmlNodeName, energyCost, locked, itemTemplateIdToUnlock, itemTemplateQuantityToUnlock,
                friendsToUnlock, leagueToUnlock, unlockEarlyCost, storyNodeStarTemplates)
DESCRIBE_RECORD(WorldNodeTemplate, Record, ALIAS("WorldNodeTemplate"), id, worldMapTemplateId,
                storyMapTemplateId, xmlNodeName, locked, unlockedByNodeId, unlockStartDate, unlockEndDate)
DESCRIBE_RECORD(WorldNode, Record, ALIAS("WorldNode"), id, worldMapId, worldNodeTemplateId, completed, locked,
                starTotal, fullyCompletedTotal)
DESCRIBE_RECORD(WorldMap, Record, ALIAS("WorldMap"), id, avatarPlayerId, worldNodes, totalStarCompleted,
                worldMapTemplateId)
DESCRIBE_RECORD(StoryNodeStar, Record, ALIAS("StoryNodeStar"), id, storyNodeStarTemplateId, storyNodeId,
                completionType, starType, starOrder)
DESCRIBE_RECORD(StoryNode, Record, ALIAS("StoryNode"), id, storyNodeTemplateId, storyMapId, locked, completed,
                storyStars, parentWorldNode)
DESCRIBE_RECORD(StoryMap, Record, ALIAS("StoryMap"), id, storyMapTemplateId, storyNodes)
DESCRIBE_RECORD(MapProgression, Record, ALIAS("MapProgression"), worldMapId, storyMapId, storyNodeId,
                worldMapNodeId)

void RegisterMapRecords() {
    platform::RecordRegistry::Add<StoryMapTemplate, StoryNodeStarTemplate, StoryNodeTemplate,
                                  WorldNodeTemplate, WorldNode, WorldMap, StoryNodeStar, StoryNode, StoryMap,
                                  MapProgression>();
}

}  // namespace driftpeak::project
