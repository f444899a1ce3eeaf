#include "robot/SampleMaps.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

namespace robot {

using namespace driftpeak::project;

namespace {

WorldmapCacheLogic& Campaign() { return common::ManagerA::GetManager<WorldmapManagerVEX>()->CacheLogic(); }

// All its nodes up to this one, by their names in the scene; the others are as new.
void Complete(const StoryMap& map, std::int32_t lastNode) {
    std::int32_t stars = 0;
    for (const auto& node : map.storyNodes) {
        node->completed =
            Campaign().GetStoryNodeTemplateById(node->storyNodeTemplateId)->xmlNodeName <= lastNode;
        for (const auto& star : node->storyStars) {
            const bool isEarned = node->completed && star->starOrder <= node->id % 2;
            star->completionType =
                isEarned ? StarCompletionTypes::FULLY_COMPLETED : StarCompletionTypes::NOT_COMPLETED;
            stars += isEarned;
        }
    }
    Campaign().GetWorldNodeByStoryMapTemplateId(map.storyMapTemplateId)->fullyCompletedTotal = stars;
}

bool Open(std::int32_t chapter, std::int32_t lastNode, std::int32_t storyNodeId) {
    constexpr std::int32_t ALL = 99;
    for (std::int32_t number = 1; number <= chapter; ++number) {
        const auto map = Campaign().GetStoryMapByTemplateId(number + 1);
        const auto worldNode = Campaign().GetWorldNodeByStoryMapTemplateId(number + 1);
        if (!map || !worldNode) return false;
        worldNode->locked = false;
        worldNode->completed = number < chapter;
        Complete(*map, number < chapter ? ALL : lastNode);
    }
    const auto progression = Campaign().GetMapProgression();
    const bool isOnWorldMap = storyNodeId == MapProgression::ON_WORLD_MAP;
    progression->storyMapId = isOnWorldMap ? 0 : Campaign().GetStoryMapByTemplateId(chapter + 1)->id;
    progression->storyNodeId = storyNodeId;
    progression->worldMapNodeId = chapter;
    IScreens::Current().CloseSubModule(EGlintModuleDefinition::HUD);
    IScreens::Current().ChangeModule(EGlintModuleDefinition::MAP);
    return true;
}

}  // namespace

bool OpenWorldMap(std::int32_t chapter) { return Open(chapter, 0, MapProgression::ON_WORLD_MAP); }

bool OpenChapter(std::int32_t chapter, std::int32_t node) {
    const auto map = Campaign().GetStoryMapByTemplateId(chapter + 1);
    if (!map) return false;
    const auto place = Campaign().GetStoryNodeByXmlNodeName(map->id, node);
    return Open(chapter, node, place ? place->id : MapProgression::ENTERING_STORY_MAP);
}

}  // namespace robot
