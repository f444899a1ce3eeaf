/*
 * Describes the records of the campaign's maps, field by field, and gathers them in one package.
 * The full forms and the compact ones for mobile both belong to it, so the single call to
 * RegisterMapRecords covers them together. That call has to come before anything that relies on
 * the package being registered.
 */
#include "driftpeak/project/worldmap/Maps.hpp"

#include "driftpeak/project/worldmap/CompactMaps.hpp"
#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using platform::Record;

// Stands above the descriptions because they name it, and because objects of this kind are set up
// from top to bottom within a source file. It is static, so other files reach it only through
// RegisterMapRecords.
static platform::RecordPackage WORLDMAP("com.ziruvurizor.driftpeak.project.worldmap.amf");

// Each description gives the record, its base, the package and then the fields by their member
// names, so renaming a member means changing its list, too. The lists of the compact forms further
// down follow their structs field for field and in the same order; keep both in step when a field
// is added. Compare StoryNodeStar with StoryNodeStarMobile: the latter has no storyNodeId, since
// the star lies inside its node's list.
DESCRIBE_RECORD(StoryMapTemplate, Record, WORLDMAP, id, resourceNameId, resourceDescId, backgroundPath, xml)
DESCRIBE_RECORD(StoryNodeStarTemplate, Record, WORLDMAP, id, starTypeId, storyNodeTemplateId)
DESCRIBE_RECORD(StoryNodeTemplate, Record, WORLDMAP, id, nodeTypeId, storyMapTemplateId, xmlNodeName,
                energyCost, locked, itemTemplateIdToUnlock, itemTemplateQuantityToUnlock, friendsToUnlock,
                leagueToUnlock, unlockEarlyCost, storyNodeStarTemplates)
DESCRIBE_RECORD(WorldNodeTemplate, Record, WORLDMAP, id, worldMapTemplateId, storyMapTemplateId, xmlNodeName,
                locked, unlockedByNodeId, unlockStartDate, unlockEndDate)
DESCRIBE_RECORD(WorldNode, Record, WORLDMAP, id, worldMapId, worldNodeTemplateId, completed, locked,
                starTotal, fullyCompletedTotal)
DESCRIBE_RECORD(WorldMap, Record, WORLDMAP, id, avatarPlayerId, worldNodes, totalStarCompleted,
                worldMapTemplateId)
DESCRIBE_RECORD(StoryNodeStar, Record, WORLDMAP, id, storyNodeStarTemplateId, storyNodeId, completionType,
                starType, starOrder)
DESCRIBE_RECORD(StoryNode, Record, WORLDMAP, id, storyNodeTemplateId, storyMapId, locked, completed,
                storyStars, parentWorldNode)
DESCRIBE_RECORD(StoryMap, Record, WORLDMAP, id, storyMapTemplateId, storyNodes)
DESCRIBE_RECORD(MapProgression, Record, WORLDMAP, worldMapId, storyMapId, storyNodeId, worldMapNodeId)

DESCRIBE_RECORD(WorldNodeMobile, Record, WORLDMAP, worldNodeTemplateId, completed, locked, starTotal,
                fullyCompletedTotal)
DESCRIBE_RECORD(WorldMapMobile, Record, WORLDMAP, id, avatarPlayerId, worldNodeMobiles, totalStarCompleted,
                worldMapTemplateId)
DESCRIBE_RECORD(StoryNodeStarMobile, Record, WORLDMAP, id, storyNodeStarTemplateId, completionType, starType,
                starOrder)
DESCRIBE_RECORD(StoryNodeMobile, Record, WORLDMAP, id, storyNodeTemplateId, locked, completed,
                storyStarMobiles, parentWorldNode)
DESCRIBE_RECORD(StoryMapMobile, Record, WORLDMAP, id, storyMapTemplateId, storyNodeMobiles)
DESCRIBE_RECORD(CompleteWorldMapProgression, Record, WORLDMAP, avatarId, worldMaps, storyMaps, mapProgression,
                lastSavedDate, currentIndex)

void RegisterMapRecords() { WORLDMAP.Register(); }

}  // namespace driftpeak::project
