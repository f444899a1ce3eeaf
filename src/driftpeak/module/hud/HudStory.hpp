// The stories that the player has found on the maps, and which of them they have read: the device
// remembers that.
#pragma once

#include <vector>

#include "driftpeak/module/hud/IHudModule.hpp"

namespace driftpeak::screen {

class HudStory {
public:
    // A node has one story: its first. Tells whether the player has yet to read it.
    bool AddNewStory(std::int32_t nodeId, std::int32_t mapId, const HudStoryData& story);
    // Of a map, the newest first. All of them count as read from now on.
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
