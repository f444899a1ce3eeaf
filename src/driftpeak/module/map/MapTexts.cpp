/*
 * Finds the chapter of a player's story map through the world map manager's cache, and from it the
 * section that holds the chapter's texts.
 */
#include "driftpeak/module/map/MapTexts.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/worldmap/ChapterTexts.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

namespace driftpeak::screen::map {

std::int32_t ChapterOf(std::int32_t storyMapId) {
    const auto& cache = common::ManagerA::Require<project::WorldmapManagerVEX>().CacheLogic();
    const auto storyMap = cache.GetStoryMapById(storyMapId);
    // Template ids run one ahead of the chapters: template 8 is chapter 7, with the section
    // "map_007".
    return storyMap ? storyMap->storyMapTemplateId - 1 : 0;
}

std::string ChapterSection(std::int32_t storyMapId) { return project::ChapterSection(ChapterOf(storyMapId)); }

}  // namespace driftpeak::screen::map
