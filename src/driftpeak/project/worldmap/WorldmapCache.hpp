// The campaign's records in memory: a store for each kind, by rising id. `WorldmapCacheLogic` finds in them
// what the game asks for.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/project/worldmap/CompactMaps.hpp"

namespace driftpeak::project {

struct WorldmapCache {
    // What the campaign consists of. It stays for the whole run.
    common::RecordStore<StoryMapTemplate> storyMapTemplates;
    common::RecordStore<StoryNodeTemplate> storyNodeTemplates;
    common::RecordStore<StoryNodeStarTemplate> storyNodeStarTemplates;
    common::RecordStore<WorldNodeTemplate> worldNodeTemplates;

    struct PlayerMaps {
        common::RecordStore<StoryMap> storyMaps;
        common::RecordStore<StoryNode> storyNodes;
        common::RecordStore<WorldMap> worldMaps;
        // For what a server sends in pieces, or in compact form. The device finds stars at their nodes.
        common::RecordStore<StoryNodeStar> storyNodeStars;
        common::RecordStore<StoryMapMobile> storyMapMobiles;
        common::RecordStore<StoryNodeMobile> storyNodeMobiles;
        common::RecordStore<StoryNodeStarMobile> storyNodeStarMobiles;
        common::RecordStore<WorldMapMobile> worldMapMobiles;
    };
    PlayerMaps player;
};

}  // namespace driftpeak::project
