#include "driftpeak/project/worldmap/ChapterTexts.hpp"

#include "driftpeak/project/localization/Localize.hpp"

namespace driftpeak::project {

std::string ChapterSection(std::int32_t chapter) {
    const std::string number = std::to_string(chapter);
    return "map_" + std::string(3 - std::min<std::size_t>(number.size(), 3), '0') + number;
}

std::string StoryOf(const StoryNodeTemplate& node) {
    const std::string key = "STORY_" + std::to_string(node.xmlNodeName);
    const std::string text = Localize(ChapterSection(node.storyMapTemplateId - 1), key);
    return text == key ? "" : text;
}

}  // namespace driftpeak::project
