// The quests and maps of a save: all of them for a new player, and for others those that the game has got
// since.
#pragma once

#include "driftpeak/project/save/VEXMJSONSave.hpp"

namespace driftpeak::project {

class QuestManagerVEX;
class WorldmapManagerVEX;

// Works on the current document, as new records take their ids from it.
class DefaultCampaign {
public:
    explicit DefaultCampaign(VEXMJSONSave& save);

    // Adds what the save lacks. With `isProgressionUnlocked`, that is completed, with all stars.
    void Complete(bool isProgressionUnlocked = false) const;

private:
    void AddQuests() const;
    void AddWorldMap() const;
    void AddWorldNodes(WorldMap& map, bool isCompleted) const;
    void AddStoryMaps(bool isCompleted) const;
    // The save's map of that template. It gets an empty one if it has none.
    StoryMap& GetStoryMap(std::int32_t templateId) const;
    void AddStoryNodes(StoryMap& map, bool isCompleted) const;
    void SetStarTotal(std::int32_t storyMapTemplateId, std::int32_t starTotal) const;

    VEXMJSONSave& mSave;
    // Null if the game has no such manager: then nothing is added for it.
    QuestManagerVEX* mQuests;
    WorldmapManagerVEX* mCampaign;
};

}  // namespace driftpeak::project
