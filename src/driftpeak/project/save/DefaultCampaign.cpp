/*
 * Fills a save with whatever the campaign's templates offer and the save does not hold yet:
 * quests, a world map, its nodes, story maps, their nodes and stars. Entries are matched by
 * template id and known ones are kept, so Complete can run again on the same save, for instance
 * after templates were added. The templates come from the quest and world map managers; if one is
 * missing, its part is skipped. The save needs at least one avatar, since new quests and a new
 * world map are given to the first.
 */
#include "driftpeak/project/save/DefaultCampaign.hpp"

#include <algorithm>
#include <numeric>

#include "common/core/manager/FindManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

namespace driftpeak::project {

using common::ManagerA;

namespace {

// True for quests that need no other one to be done before.
bool IsOfferedAtStart(const QuestTemplate& quest) {
    return quest.unlockLevel != QuestTemplate::NEVER_OFFERED && quest.requiredQuestId == 0;
}

// A new story node of one of these types starts locked. The type alone decides this, not whether
// the node is created as completed.
constexpr NodeTypes LOCKED_NODES[] = {NodeTypes::DUEL, NodeTypes::TREASURE, NodeTypes::TELEPORT,
                                      NodeTypes::TUTORIAL, NodeTypes::BOSS};
constexpr std::int32_t FIRST_WORLD_NODE = 1;

std::shared_ptr<StoryNodeStar> CreateStar(const StoryNodeStarTemplate& starTemplate, std::int32_t nodeId,
                                          std::size_t order, bool isCompleted) {
    const auto star = std::make_shared<StoryNodeStar>();
    star->id = VEXMData::GetNextId();
    star->storyNodeStarTemplateId = starTemplate.id;
    star->storyNodeId = nodeId;
    star->completionType =
        isCompleted ? StarCompletionTypes::FULLY_COMPLETED : StarCompletionTypes::NOT_COMPLETED;
    star->starType = starTemplate.starTypeId;
    // The place in the template's list, counted from 0, so the third star gets 2. It stays right
    // when a node lacks just some of its stars.
    star->starOrder = static_cast<std::int32_t>(order);
    return star;
}

std::shared_ptr<StoryNode> CreateStoryNode(const StoryNodeTemplate& nodeTemplate, std::int32_t mapId,
                                           bool isCompleted) {
    const auto node = std::make_shared<StoryNode>();
    node->id = VEXMData::GetNextId();
    node->storyNodeTemplateId = nodeTemplate.id;
    node->storyMapId = mapId;
    node->locked = std::ranges::find(LOCKED_NODES, nodeTemplate.nodeTypeId) != std::end(LOCKED_NODES);
    node->completed = isCompleted;
    return node;
}

void AddStars(StoryNode& node, const StoryNodeTemplate& nodeTemplate, bool isCompleted) {
    // Runs for known nodes as well as new ones, so a star added to a template later still reaches
    // an old save.
    const auto& stars = nodeTemplate.storyNodeStarTemplates;
    for (std::size_t order = 0; order < stars.size(); ++order)
        if (!std::ranges::count(node.storyStars, stars[order]->id, &StoryNodeStar::storyNodeStarTemplateId))
            node.storyStars.push_back(CreateStar(*stars[order], node.id, order, isCompleted));
}

std::int32_t CountStars(const StoryMap& map) {
    // Counts the stars that exist in the save, whether completed or not: nodes with 3, 3 and 1
    // stars give 7.
    return std::accumulate(map.storyNodes.begin(), map.storyNodes.end(), 0,
                           [](std::int32_t sum, const auto& node) {
                               return sum + static_cast<std::int32_t>(node->storyStars.size());
                           });
}

}  // namespace

DefaultCampaign::DefaultCampaign(VEXMJSONSave& save)
    : mSave(save),
      mQuests(common::FindManager<QuestManagerVEX>()),
      mCampaign(common::FindManager<WorldmapManagerVEX>()) {}

// The order matters. World nodes need a world map to stand in, and AddStoryMaps writes star totals
// into world nodes, so these must exist by then. With isProgressionUnlocked, whatever nodes and
// stars are added count as completed; those already in the save keep their state.
void DefaultCampaign::Complete(bool isProgressionUnlocked) const {
    AddQuests();
    if (mSave.worldMapArray.empty()) AddWorldMap();
    for (const auto& world : mSave.worldMapArray) AddWorldNodes(*world, isProgressionUnlocked);
    AddStoryMaps(isProgressionUnlocked);
    if (mSave.mapProgression) return;
    mSave.mapProgression = std::make_shared<MapProgression>();
    // There is a first world map by now, as one was added above if the list was empty.
    mSave.mapProgression->worldMapId = mSave.worldMapArray.front()->id;
}

void DefaultCampaign::AddWorldMap() const {
    const auto& world = mSave.worldMapArray.emplace_back(std::make_shared<WorldMap>());
    world->id = VEXMData::GetNextId();
    world->avatarPlayerId = mSave.avatars.front()->id;
    world->worldMapTemplateId = WorldMap::CAMPAIGN_TEMPLATE_ID;
}

void DefaultCampaign::AddQuests() const {
    if (!mQuests) return;
    for (const auto& quest : mQuests->CacheLogic().GetQuestTemplateList())
        if (IsOfferedAtStart(*quest) && !std::ranges::count(mSave.quests, quest->id, &Quest::questTemplateId))
            mSave.quests.push_back(CreateQuest(*quest, mSave.avatars.front()->id));
}

void DefaultCampaign::AddWorldNodes(WorldMap& map, bool isCompleted) const {
    if (!mCampaign) return;
    for (const auto& nodeTemplate :
         mCampaign->CacheLogic().GetWorldNodeTemplateListByWorldMapTemplateId(map.worldMapTemplateId)) {
        if (std::ranges::count(map.worldNodes, nodeTemplate->id, &WorldNode::worldNodeTemplateId)) continue;
        const auto& node = map.worldNodes.emplace_back(std::make_shared<WorldNode>());
        node->id = VEXMData::GetNextId();
        node->worldMapId = map.id;
        node->worldNodeTemplateId = nodeTemplate->id;
        node->completed = isCompleted;
        // At a normal start node 1 is open and node 2 locked. If nodes are added as completed,
        // none of them is locked.
        node->locked = !isCompleted && nodeTemplate->id != FIRST_WORLD_NODE;
    }
}

void DefaultCampaign::AddStoryMaps(bool isCompleted) const {
    if (!mCampaign) return;
    for (const auto& mapTemplate : mCampaign->CacheLogic().GetStoryMapTemplateList()) {
        // The reference is to the map itself, not to its place in the array, so it outlasts any
        // growth of the array.
        StoryMap& map = GetStoryMap(mapTemplate->id);
        AddStoryNodes(map, isCompleted);
        // A map without stars leaves the totals in the world nodes untouched.
        if (const std::int32_t stars = CountStars(map)) SetStarTotal(mapTemplate->id, stars);
    }
}

StoryMap& DefaultCampaign::GetStoryMap(std::int32_t templateId) const {
    const auto known = std::ranges::find(mSave.storyMapArray, templateId, &StoryMap::storyMapTemplateId);
    if (known != mSave.storyMapArray.end()) return **known;
    const auto& map = mSave.storyMapArray.emplace_back(std::make_shared<StoryMap>());
    map->id = VEXMData::GetNextId();
    map->storyMapTemplateId = templateId;
    return *map;
}

void DefaultCampaign::AddStoryNodes(StoryMap& map, bool isCompleted) const {
    for (const auto& nodeTemplate :
         mCampaign->CacheLogic().GetStoryNodeTemplateListByStoryMapTemplateId(map.storyMapTemplateId)) {
        auto node = std::ranges::find(map.storyNodes, nodeTemplate->id, &StoryNode::storyNodeTemplateId);
        // The iterator is taken from insert, because the old one may be invalid once the list has
        // grown.
        if (node == map.storyNodes.end())
            node = map.storyNodes.insert(node, CreateStoryNode(*nodeTemplate, map.id, isCompleted));
        AddStars(**node, *nodeTemplate, isCompleted);
    }
}

// Puts the total of a story map's stars at the first node of each world map that leads to it.
void DefaultCampaign::SetStarTotal(std::int32_t storyMapTemplateId, std::int32_t starTotal) const {
    for (const auto& world : mSave.worldMapArray) {
        const auto node = std::ranges::find_if(world->worldNodes, [&](const auto& candidate) {
            const auto nodeTemplate =
                mCampaign->CacheLogic().GetWorldNodeTemplateById(candidate->worldNodeTemplateId);
            // A node whose template is not found is passed over.
            return nodeTemplate && nodeTemplate->storyMapTemplateId == storyMapTemplateId;
        });
        if (node != world->worldNodes.end()) (*node)->starTotal = starTotal;
    }
}

}  // namespace driftpeak::project
