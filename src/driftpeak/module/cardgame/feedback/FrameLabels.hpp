// The frames of clips at which something else begins, by names: a sword leaves, a number rises. They are read
// from a file, so that whoever paints a clip anew can move them.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "tovraToolKit/event/MovieClipEvent.hpp"

namespace driftpeak::screen::cardgame {

class FrameLabels {
public:
    // Reads the file of labels. If it is missing, that is logged, and no frame has a label.
    void Load();
    // The labelled frames of the clip with this name.
    const std::vector<tovra::FrameLabel>& Get(std::string_view textureName) const;

private:
    std::map<std::string, std::vector<tovra::FrameLabel>, std::less<>> mLists;
};

}  // namespace driftpeak::screen::cardgame
