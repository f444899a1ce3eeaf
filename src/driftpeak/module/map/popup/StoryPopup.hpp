// Tells the story of a map, as far as the player has come.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::screen::map {

struct StoryPopupData : project::PopupData {
    std::string chapter;
    std::string chapterName;           // empty on the world map
    std::vector<std::string> stories;  // the parts of the story, in the order in which they are read
};

class StoryPopup : public popup::Popup {
public:
    StoryPopup() : Popup(project::ELocalizationName::MAP) {}

protected:
    void Draw() override;

private:
    void DrawStories(double x, double y, double width, double height);
};

}  // namespace driftpeak::screen::map
