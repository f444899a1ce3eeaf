// The campaign's templates, and the player's maps with their place on them.
//
// The save shares the player's records: what changes them here changes what is saved. Holes in the lists of
// stored maps are closed.
#pragma once

#include "driftpeak/project/worldmap/WorldmapCache.hpp"

namespace driftpeak::project {

class WorldmapCacheLogic {
public:
    using StoryNodePointer = std::shared_ptr<StoryNode>;
    using WorldNodePointer = std::shared_ptr<WorldNode>;

    // Puts the node with its stars.
    void PutStoryNodeTemplate(std::shared_ptr<StoryNodeTemplate> node);
    void PutStoryNodeStarTemplate(std::shared_ptr<StoryNodeStarTemplate> star) {
        mCache.storyNodeStarTemplates.Put(std::move(star));
    }
    void PutStoryMapTemplate(std::shared_ptr<StoryMapTemplate> map) {
        mCache.storyMapTemplates.Put(std::move(map));
    }
    void PutWorldNodeTemplate(std::shared_ptr<WorldNodeTemplate> node) {
        mCache.worldNodeTemplates.Put(std::move(node));
    }
    // Null if there is no such node. The same is true of every single record below.
    std::shared_ptr<StoryNodeTemplate> GetStoryNodeTemplateById(std::int32_t id) const {
        return mCache.storyNodeTemplates.GetById(id);
    }
    std::shared_ptr<StoryMapTemplate> GetStoryMapTemplateById(std::int32_t id) const {
        return mCache.storyMapTemplates.GetById(id);
    }
    std::shared_ptr<WorldNodeTemplate> GetWorldNodeTemplateById(std::int32_t id) const {
        return mCache.worldNodeTemplates.GetById(id);
    }
    // All lists of templates are sorted by rising id.
    const std::vector<std::shared_ptr<StoryMapTemplate>>& GetStoryMapTemplateList() const {
        return mCache.storyMapTemplates.GetList();
    }
    std::vector<std::shared_ptr<StoryNodeTemplate>> GetStoryNodeTemplateListByStoryMapTemplateId(
        std::int32_t storyMapTemplateId) const;
    std::vector<std::shared_ptr<StoryNodeStarTemplate>> GetStoryNodeStarTemplateByStoryNodeTemplateId(
        std::int32_t storyNodeTemplateId) const;
    std::vector<std::shared_ptr<WorldNodeTemplate>> GetWorldNodeTemplateListByWorldMapTemplateId(
        std::int32_t worldMapTemplateId) const;

    const std::vector<std::shared_ptr<StoryMap>>& GetStoryMapList() const {
        return mCache.player.storyMaps.GetList();
    }
    std::shared_ptr<StoryMap> GetStoryMapById(std::int32_t id) const {
        return mCache.player.storyMaps.GetById(id);
    }
    // If there are several, this is the newest.
    std::shared_ptr<StoryMap> GetStoryMapByTemplateId(std::int32_t storyMapTemplateId) const;
    std::shared_ptr<StoryMapTemplate> GetStoryMapTemplateByStoryMapId(std::int32_t storyMapId) const;
    // Puts the map with its nodes.
    void PutStoryMap(const std::shared_ptr<StoryMap>& map);

    StoryNodePointer GetStoryNodeById(std::int32_t id) const { return mCache.player.storyNodes.GetById(id); }
    // Finds a node by its name in the map's scene.
    StoryNodePointer GetStoryNodeByXmlNodeName(std::int32_t storyMapId, std::int32_t xmlNodeName) const;
    std::shared_ptr<StoryNodeTemplate> GetStoryNodeTemplateByStoryNodeId(std::int32_t storyMapId,
                                                                         std::int32_t storyNodeId) const;
    // Replaces the node with the same id, also in its map.
    void PutStoryNode(const StoryNodePointer& node);

    const std::vector<std::shared_ptr<WorldMap>>& GetWorldMapList() const {
        return mCache.player.worldMaps.GetList();
    }
    std::shared_ptr<WorldMap> GetWorldMapById(std::int32_t id) const {
        return mCache.player.worldMaps.GetById(id);
    }
    std::shared_ptr<WorldMap> GetWorldMapByTemplateId(std::int32_t worldMapTemplateId) const;
    std::shared_ptr<WorldMap> GetPlayerWorldMap() const;
    // The map's total of stars becomes the player's.
    void PutWorldMap(const std::shared_ptr<WorldMap>& map);

    WorldNodePointer GetWorldNodeByXmlNodeName(std::int32_t worldMapId, std::int32_t xmlNodeName) const;
    // The node of the campaign's world map that leads to the story map.
    WorldNodePointer GetWorldNodeByStoryMapTemplateId(std::int32_t storyMapTemplateId) const;
    // False if there is no such node.
    bool GetWorldNodeLockByTemplateId(std::int32_t worldNodeTemplateId) const;
    // Whether the player has come to the end of the story map to which the world node leads.
    bool GetUnlockByLinkedNodeTemplateId(std::int32_t worldNodeTemplateId) const;
    void PutWorldNode(const WorldNodePointer& node);

    std::shared_ptr<MapProgression> GetMapProgression() const { return mMapProgression; }
    void PutMapProgression(std::shared_ptr<MapProgression> progression) {
        mMapProgression = std::move(progression);
    }

    // Stars that the player has earned.
    std::int32_t GetPlayerNumberStarCompleted() const { return mTotalStarCompleted; }
    void SetTotalStarCompleted(std::int32_t total) { mTotalStarCompleted = total; }

    // True if the last node that was played was completed for the first time.
    bool HudStoryNeedToOpen() const { return mHudStoryNeedToOpen; }
    void SetHudStoryNeedToOpen(bool needsToOpen) { mHudStoryNeedToOpen = needsToOpen; }

    // Forgets the player's records; templates stay.
    void ClearCache();

private:
    WorldmapCache mCache;
    std::shared_ptr<MapProgression> mMapProgression;
    std::int32_t mTotalStarCompleted = 0;
    bool mHudStoryNeedToOpen = false;
};

}  // namespace driftpeak::project
