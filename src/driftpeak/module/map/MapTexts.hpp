// The texts that belong to a chapter.
#pragma once

#include <cstdint>
#include <string>

namespace driftpeak::screen::map {

// The number of the chapter that a story map of the player tells; 0 when there is no such map.
std::int32_t ChapterOf(std::int32_t storyMapId);
// The section with its texts: "map_007".
std::string ChapterSection(std::int32_t storyMapId);

}  // namespace driftpeak::screen::map
