// The stories that the player has found on the maps, and which of them they have read: the device
// remembers that.
#pragma once

#include <vector>

#include "driftpeak/module/hud/IHudModule.hpp"

namespace driftpeak::screen {

class HudStory {
public:
    // Adds the story of a node, if the node has none yet. True if the player has yet to read one of the map's
    // stories, whichever.
    bool AddNewStory(std::int32_t nodeId, std::int32_t mapId, const HudStoryData& story);
    // The stories of a map, the newest first. From now on, all of them count as read.
    std::vector<std::string> GetStoryText(std::int32_t mapId);

private:
    struct Story {
        std::int32_t mapId;
        std::int32_t nodeId;
        std::string description;
    };

    std::vector<Story> mStories;
};

}  // namespace driftpeak::screen
