/*
 * Reads the labels of all clips from one XML file into a map from texture name to list, from which
 * `Get` then serves them.
 */
#include "driftpeak/module/cardgame/feedback/FrameLabels.hpp"

#include <pugixml.hpp>

#include "platform/Runtime.hpp"
#include "platform/files/FileSystem.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::screen::cardgame {

void FrameLabels::Load() {
    const auto content = platform::Runtime::Current().files.Read(platform::Folder::APPLICATION,
                                                                 "config/cardanimframedata.xml");
    pugi::xml_document document;
    if (!content || !document.load_buffer(content->data(), content->size()))
        return tovra::Log::Report("MovieClipFrameDataHandler/OnXmlLoaded", "Unable to load xml",
                                  tovra::Log::ERROR);
    // Labels are appended in the file's order, and two `MovieClip` elements with the same texture
    // name share one list. A second `Load` would therefore add every label again.
    for (const pugi::xml_node clip : document.document_element().children("MovieClip"))
        for (const pugi::xml_node label : clip.children("FrameLabel"))
            mLists[clip.attribute("textureName").value()].push_back(
                {label.attribute("name").value(), label.attribute("frame").as_uint()});
}

const std::vector<tovra::FrameLabel>& FrameLabels::Get(std::string_view textureName) const {
    // Static, so that the reference returned for an unknown clip stays valid after the call.
    static const std::vector<tovra::FrameLabel> NONE;
    const auto found = mLists.find(textureName);
    return found == mLists.end() ? NONE : found->second;
}

}  // namespace driftpeak::screen::cardgame
