/*
 * Builds the section and key of a chapter's texts and fetches a node's story from them.
 */
#include "driftpeak/project/worldmap/ChapterTexts.hpp"

#include "driftpeak/project/localization/Localize.hpp"
#include "tovraToolKit/util/StringUtil.hpp"

namespace driftpeak::project {

std::string ChapterSection(std::int32_t chapter) {
    // Zeros fill the number up to three digits: 7 gives "map_007", 12 gives "map_012".
    return "map_" + tovra::StringUtil::PadString(std::to_string(chapter), "0", 3);
}

std::string StoryOf(const StoryNodeTemplate& node) {
    const std::string key = "STORY_" + std::to_string(node.xmlNodeName);
    // Sections count one lower than the map templates: a node of template 8 reads from "map_007".
    const std::string text = Localize(ChapterSection(node.storyMapTemplateId - 1), key);
    // A result equal to the key is taken to mean that there is no text, so the caller gets an
    // empty string and not the bare key.
    return text == key ? "" : text;
}

}  // namespace driftpeak::project
