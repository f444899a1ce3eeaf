// The campaign's maps as servers send them when all of a player travels at once: compact forms, whose records
// don't name their parents, and the whole campaign in one record.
#pragma once

#include "driftpeak/project/worldmap/Maps.hpp"

namespace driftpeak::project {

struct WorldNodeMobile : platform::Record {
    RECORD(WorldNodeMobile)
    std::int32_t worldNodeTemplateId = 0;
    bool completed = false;
    bool locked = false;
    std::int32_t starTotal = 0;
    std::int32_t fullyCompletedTotal = 0;
};

struct WorldMapMobile : platform::Record {
    RECORD(WorldMapMobile)
    std::int32_t id = 0;
    std::int32_t avatarPlayerId = 0;
    std::vector<std::shared_ptr<WorldNodeMobile>> worldNodeMobiles;
    std::int32_t totalStarCompleted = 0;
    std::int32_t worldMapTemplateId = 0;
};

struct StoryNodeStarMobile : platform::Record {
    RECORD(StoryNodeStarMobile)
    std::int32_t id = 0;
    std::int32_t storyNodeStarTemplateId = 0;
    StarCompletionTypes completionType{};
    StarTypes starType{};
    std::int32_t starOrder = 0;
};

struct StoryNodeMobile : platform::Record {
    RECORD(StoryNodeMobile)
    std::int32_t id = 0;
    std::int32_t storyNodeTemplateId = 0;
    bool locked = false;
    bool completed = false;
    std::vector<std::shared_ptr<StoryNodeStarMobile>> storyStarMobiles;
    std::shared_ptr<WorldNode> parentWorldNode;
};

struct StoryMapMobile : platform::Record {
    RECORD(StoryMapMobile)
    std::int32_t id = 0;
    std::int32_t storyMapTemplateId = 0;
    std::vector<std::shared_ptr<StoryNodeMobile>> storyNodeMobiles;
};

struct CompleteWorldMapProgression : platform::Record {
    RECORD(CompleteWorldMapProgression)
    std::int32_t avatarId = 0;
    std::vector<std::shared_ptr<WorldMap>> worldMaps;
    std::vector<std::shared_ptr<StoryMap>> storyMaps;
    std::shared_ptr<MapProgression> mapProgression;
    std::optional<platform::Date> lastSavedDate;
    std::int32_t currentIndex = 0;  // the save's next id
};

}  // namespace driftpeak::project
