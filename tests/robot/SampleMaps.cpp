/*
 * Rewrites the campaign's progress in the manager's cache and then switches to the map module, so
 * that the map opens in the wanted state. Both ways in lead through Open, which sets every story
 * map and not just the one to be shown, so an earlier call leaves no progress behind. The second
 * series' deck is given separately, through the bundles.
 */
#include "robot/SampleMaps.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/bundle/GameBundles.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

namespace robot {

using namespace driftpeak::project;

namespace {

WorldmapCacheLogic& Campaign() { return common::ManagerA::Require<WorldmapManagerVEX>().CacheLogic(); }

// Completes a map's nodes up to this one. Nodes are known by their names in the scene. The others are as new.
void Complete(const StoryMap& map, std::int32_t lastNode) {
    std::int32_t stars = 0;
    for (const auto& node : map.storyNodes) {
        node->completed =
            Campaign().GetStoryNodeTemplateById(node->storyNodeTemplateId)->xmlNodeName <= lastNode;
        for (const auto& star : node->storyStars) {
            // Nodes with an odd id earn the star of order 1, and those with an even id earn none
            // of order 1 or above. The flag is written for each star, so old stars are cleared
            // too.
            const bool isEarned = node->completed && star->starOrder <= node->id % 2;
            star->completionType =
                isEarned ? StarCompletionTypes::FULLY_COMPLETED : StarCompletionTypes::NOT_COMPLETED;
            stars += isEarned;
        }
    }
    // The world node keeps its own total, which has to agree with the stars set above.
    Campaign().GetWorldNodeByStoryMapTemplateId(map.storyMapTemplateId)->fullyCompletedTotal = stars;
}

void Open(std::int32_t chapter, std::int32_t lastNode, std::int32_t storyNodeId) {
    constexpr std::int32_t ALL = 99;
    for (const auto& map : Campaign().GetStoryMapList()) {
        // Chapters are numbered one below their map's template: chapter 3 is template 4.
        const std::int32_t number = map->storyMapTemplateId - 1;
        const auto worldNode = Campaign().GetWorldNodeByStoryMapTemplateId(map->storyMapTemplateId);
        worldNode->locked = number > chapter;
        worldNode->completed = number < chapter;
        // For chapter 3 and node 5, chapters 1 and 2 are completed up to node 99, chapter 3 up to
        // node 5, and later ones up to 0.
        Complete(*map, number < chapter ? ALL : number == chapter ? lastNode : 0);
    }
    const auto progression = Campaign().GetMapProgression();
    const bool isOnWorldMap = storyNodeId == MapProgression::ON_WORLD_MAP;
    // The map is used unchecked, so OpenChapter makes sure beforehand that it exists.
    progression->storyMapId = isOnWorldMap ? 0 : Campaign().GetStoryMapByTemplateId(chapter + 1)->id;
    progression->storyNodeId = storyNodeId;
    progression->worldMapNodeId = chapter;
    IScreens::Current().CloseSubModule(EGlintModuleDefinition::HUD);
    IScreens::Current().ChangeModule(EGlintModuleDefinition::MAP);
}

}  // namespace

void OpenWorldMap(std::int32_t chapter) { Open(chapter, 0, MapProgression::ON_WORLD_MAP); }

bool OpenChapter(std::int32_t chapter, std::int32_t node) {
    const auto map = Campaign().GetStoryMapByTemplateId(chapter + 1);
    if (!map) return false;
    const auto place = Campaign().GetStoryNodeByXmlNodeName(map->id, node);
    // A number that no node has, such as that of a fresh start, puts the marker at the entrance.
    Open(chapter, node, place ? place->id : MapProgression::ENTERING_STORY_MAP);
    return true;
}

void GiveSecondSeriesDeck() {
    constexpr std::int32_t BUNDLE = 1801;
    auto& bundles = common::ManagerA::Require<BundleManagerProject>();
    // The bundle serves only to find the story node whose reward it is. The deck is then created
    // as if for that node.
    const auto reward = std::dynamic_pointer_cast<BundleWorldMapTemplate>(bundles.GetBundleTemplate(BUNDLE));
    bundles.CreateNodeCompleteBundle(reward->storyNodeTemplateId, true);
}

}  // namespace robot
