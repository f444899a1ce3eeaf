// The texts that belong to a chapter.
#pragma once

#include <cstdint>
#include <string>

#include "driftpeak/project/worldmap/Maps.hpp"

namespace driftpeak::project {

// The section with the texts of this chapter: "map_007".
std::string ChapterSection(std::int32_t chapter);

// What the story tells once this node is completed; empty for a node without a story.
std::string StoryOf(const StoryNodeTemplate& node);

}  // namespace driftpeak::project
