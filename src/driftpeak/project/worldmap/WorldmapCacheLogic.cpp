/*
 * Answers look-ups in the campaign's stores by walking from one kind of record to another: a scene
 * name or a template id leads through the templates to the player's own node. Story nodes can be
 * reached in two ways, through their own store and through their map's list, so the Put methods
 * place the same object in both. World nodes live in their world map's list alone. The searches
 * dereference the entries they meet, which is why null entries are removed when a map comes in.
 * Player records hold template ids and no scene names, so look-ups by name find nothing until the
 * templates are loaded.
 */
#include "driftpeak/project/worldmap/WorldmapCacheLogic.hpp"

#include <algorithm>

namespace driftpeak::project {

namespace {

// The first record whose field has this value. Null if there is none.
template <class Record, class Field, class Value>
std::shared_ptr<Record> FindBy(const std::vector<std::shared_ptr<Record>>& records, Field field,
                               Value value) {
    // The member pointer is the projection. Applied to a shared pointer it dereferences it, so the
    // list must hold no null entries.
    const auto found = std::ranges::find(records, value, field);
    return found == records.end() ? nullptr : *found;
}

// Collects the matching records in the order of the given list. The vector is new, but the records
// in it are shared with the store.
template <class Record, class Field>
std::vector<std::shared_ptr<Record>> FilterBy(const std::vector<std::shared_ptr<Record>>& records,
                                              Field field, std::int32_t value) {
    std::vector<std::shared_ptr<Record>> matches;
    std::ranges::copy_if(records, std::back_inserter(matches),
                         [&](const auto& record) { return (*record).*field == value; });
    return matches;
}

// The first node with this name in the map's scene, which its template knows. Null if there is none.
template <class Node, class Template>
std::shared_ptr<Node> FindByXmlNodeName(const std::vector<std::shared_ptr<Node>>& nodes,
                                        std::int32_t Node::*templateId,
                                        const common::RecordStore<Template>& templates,
                                        std::int32_t xmlNodeName) {
    for (const auto& node : nodes) {
        // The scene name stands in the template, so each step fetches the node's template first. A
        // node whose template is unknown is passed over.
        const auto nodeTemplate = templates.GetById((*node).*templateId);
        if (nodeTemplate && nodeTemplate->xmlNodeName == xmlNodeName) return node;
    }
    return nullptr;
}

template <class Record>
void ReplaceById(std::vector<std::shared_ptr<Record>>& records, const std::shared_ptr<Record>& record) {
    // Swaps the pointer in place, so the order of the list stays. A record whose id is not in the
    // list is not added.
    const auto place = std::ranges::find(records, record->id, &Record::id);
    if (place != records.end()) *place = record;
}

}  // namespace

// The stars also go into their own store, where GetStoryNodeStarTemplateByStoryNodeTemplateId
// looks for them. Null stars go first, and the node is moved away last because the loop still
// reads its list.
void WorldmapCacheLogic::PutStoryNodeTemplate(std::shared_ptr<StoryNodeTemplate> node) {
    std::erase(node->storyNodeStarTemplates, nullptr);
    for (const auto& star : node->storyNodeStarTemplates) PutStoryNodeStarTemplate(star);
    mCache.storyNodeTemplates.Put(std::move(node));
}

std::vector<std::shared_ptr<StoryNodeStarTemplate>>
WorldmapCacheLogic::GetStoryNodeStarTemplateByStoryNodeTemplateId(std::int32_t storyNodeTemplateId) const {
    return FilterBy(mCache.storyNodeStarTemplates.GetList(), &StoryNodeStarTemplate::storyNodeTemplateId,
                    storyNodeTemplateId);
}

std::vector<std::shared_ptr<StoryNodeTemplate>>
WorldmapCacheLogic::GetStoryNodeTemplateListByStoryMapTemplateId(std::int32_t storyMapTemplateId) const {
    return FilterBy(mCache.storyNodeTemplates.GetList(), &StoryNodeTemplate::storyMapTemplateId,
                    storyMapTemplateId);
}

std::vector<std::shared_ptr<WorldNodeTemplate>>
WorldmapCacheLogic::GetWorldNodeTemplateListByWorldMapTemplateId(std::int32_t worldMapTemplateId) const {
    return FilterBy(mCache.worldNodeTemplates.GetList(), &WorldNodeTemplate::worldMapTemplateId,
                    worldMapTemplateId);
}

// The device's ids count down, so the first map that is found is the newest.
std::shared_ptr<StoryMap> WorldmapCacheLogic::GetStoryMapByTemplateId(std::int32_t storyMapTemplateId) const {
    return FindBy(mCache.player.storyMaps.GetList(), &StoryMap::storyMapTemplateId, storyMapTemplateId);
}

// Takes two steps, from the player's map to its template id and from there to the template. Either
// step can end in null.
std::shared_ptr<StoryMapTemplate> WorldmapCacheLogic::GetStoryMapTemplateByStoryMapId(
    std::int32_t storyMapId) const {
    const auto map = GetStoryMapById(storyMapId);
    return map ? GetStoryMapTemplateById(map->storyMapTemplateId) : nullptr;
}

// Stores the map's nodes a second time under their own ids, as the same objects. A change made
// through GetStoryNodeById therefore shows in the map's list too.
void WorldmapCacheLogic::PutStoryMap(const std::shared_ptr<StoryMap>& map) {
    // Null nodes have to go before the next line, which dereferences each node to reach its stars.
    std::erase(map->storyNodes, nullptr);
    for (const auto& node : map->storyNodes) std::erase(node->storyStars, nullptr);
    mCache.player.storyMaps.Put(map);
    for (const auto& node : map->storyNodes) mCache.player.storyNodes.Put(node);
}

WorldmapCacheLogic::StoryNodePointer WorldmapCacheLogic::GetStoryNodeByXmlNodeName(
    std::int32_t storyMapId, std::int32_t xmlNodeName) const {
    const auto map = GetStoryMapById(storyMapId);
    return map ? FindByXmlNodeName(map->storyNodes, &StoryNode::storyNodeTemplateId,
                                   mCache.storyNodeTemplates, xmlNodeName)
               : nullptr;
}

std::shared_ptr<StoryNodeTemplate> WorldmapCacheLogic::GetStoryNodeTemplateByStoryNodeId(
    std::int32_t storyMapId, std::int32_t storyNodeId) const {
    const auto map = GetStoryMapById(storyMapId);
    // Searches this map's list and not the store of all nodes, so the id of a node in another map
    // gives null.
    const auto node = map ? FindBy(map->storyNodes, &StoryNode::id, storyNodeId) : nullptr;
    return node ? GetStoryNodeTemplateById(node->storyNodeTemplateId) : nullptr;
}

// The map's list and the store must end up with the same object. If one of them kept the old node,
// a look-up by scene name and one by id would disagree on whether it is completed. If the map is
// unknown or does not list the node, the store alone receives it.
void WorldmapCacheLogic::PutStoryNode(const StoryNodePointer& node) {
    std::erase(node->storyStars, nullptr);
    if (const auto map = GetStoryMapById(node->storyMapId)) ReplaceById(map->storyNodes, node);
    mCache.player.storyNodes.Put(node);
}

std::shared_ptr<WorldMap> WorldmapCacheLogic::GetWorldMapByTemplateId(std::int32_t worldMapTemplateId) const {
    return FindBy(mCache.player.worldMaps.GetList(), &WorldMap::worldMapTemplateId, worldMapTemplateId);
}

// The list is sorted by rising id, so with several world maps this is the one with the lowest id,
// whatever its template.
std::shared_ptr<WorldMap> WorldmapCacheLogic::GetPlayerWorldMap() const {
    const auto& maps = mCache.player.worldMaps.GetList();
    return maps.empty() ? nullptr : maps.front();
}

void WorldmapCacheLogic::PutWorldMap(const std::shared_ptr<WorldMap>& map) {
    std::erase(map->worldNodes, nullptr);
    // This is a copy of the number. A later change to the map's total does not reach it until the
    // map is put again, as WorldmapManagerVEX::CountStars does.
    mTotalStarCompleted = map->totalStarCompleted;
    mCache.player.worldMaps.Put(map);
}

WorldmapCacheLogic::WorldNodePointer WorldmapCacheLogic::GetWorldNodeByXmlNodeName(
    std::int32_t worldMapId, std::int32_t xmlNodeName) const {
    const auto map = GetWorldMapById(worldMapId);
    return map ? FindByXmlNodeName(map->worldNodes, &WorldNode::worldNodeTemplateId,
                                   mCache.worldNodeTemplates, xmlNodeName)
               : nullptr;
}

WorldmapCacheLogic::WorldNodePointer WorldmapCacheLogic::GetWorldNodeByStoryMapTemplateId(
    std::int32_t storyMapTemplateId) const {
    const auto map = GetWorldMapByTemplateId(WorldMap::CAMPAIGN_TEMPLATE_ID);
    if (!map) return nullptr;
    // If several nodes lead there, the one with the lowest template id counts.
    std::shared_ptr<WorldNodeTemplate> lowest;
    // The order of the nodes does not matter: if templates 7 and 4 both lead to the story map, 4
    // is kept whichever comes first. Nodes with an unknown template are passed over.
    for (const auto& node : map->worldNodes) {
        const auto nodeTemplate = GetWorldNodeTemplateById(node->worldNodeTemplateId);
        if (nodeTemplate && nodeTemplate->storyMapTemplateId == storyMapTemplateId &&
            (!lowest || nodeTemplate->id < lowest->id))
            lowest = nodeTemplate;
    }
    // The loop remembers a template, not a node, so the player's node is looked up once more by
    // the scene name in that template.
    return lowest ? GetWorldNodeByXmlNodeName(map->id, lowest->xmlNodeName) : nullptr;
}

// Looks through all stored world maps, not just the campaign's. A caller cannot tell a missing
// node from an open one, since both give false.
bool WorldmapCacheLogic::GetWorldNodeLockByTemplateId(std::int32_t worldNodeTemplateId) const {
    for (const auto& map : mCache.player.worldMaps.GetList())
        if (const auto node = FindBy(map->worldNodes, &WorldNode::worldNodeTemplateId, worldNodeTemplateId))
            return node->locked;
    return false;
}

bool WorldmapCacheLogic::GetUnlockByLinkedNodeTemplateId(std::int32_t worldNodeTemplateId) const {
    const auto worldNode = GetWorldNodeTemplateById(worldNodeTemplateId);
    const auto map = worldNode ? GetStoryMapByTemplateId(worldNode->storyMapTemplateId) : nullptr;
    if (!map) return false;
    for (const auto& node : map->storyNodes) {
        // The first END node in the map's list decides, even if others follow. A map without such
        // a node counts as not finished.
        const auto nodeTemplate = GetStoryNodeTemplateById(node->storyNodeTemplateId);
        if (nodeTemplate && nodeTemplate->nodeTypeId == NodeTypes::END) return node->completed;
    }
    return false;
}

// There is no store for world nodes, so a node whose map is unknown, or whose id the map does not
// list, is dropped without notice. Putting the object that is already there changes nothing.
void WorldmapCacheLogic::PutWorldNode(const WorldNodePointer& node) {
    if (const auto map = GetWorldMapById(node->worldMapId)) ReplaceById(map->worldNodes, node);
}

void WorldmapCacheLogic::ClearCache() {
    // Drops the cache's pointers. Records that the save also holds live on there, because they are
    // shared.
    mCache.player = {};
    mMapProgression = nullptr;
}

}  // namespace driftpeak::project
