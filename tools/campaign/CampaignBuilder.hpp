// Makes the campaign's maps, the quests and the levels from their readable sources, and refuses what the game
// could not use.
//
//     world/chapter_3.json   the nodes of chapter 3 by their numbers: 1 is the START, 99 the END, and node 5
//                            has the template id 305. `tools/world` tells more of these files
//     campaign/quests.json   how many completed quests lead to each level, and the quests. They stand in
//                            lines, in which each quest opens the next one. A quest asks for a "value" that
//                            an action must reach, or for a "node" of the maps. While there is no such node,
//                            the quest and those after it wait for a later version
//
// "name" and "text" are what players read in English.
#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "driftpeak/core/representation/Assets.hpp"
#include "driftpeak/project/league/Leagues.hpp"
#include "driftpeak/project/questvex/Quests.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"

class CampaignBuilder {
public:
    // Reads the sources from the folder of all content. Throws with the file, the place in it and the reason.
    explicit CampaignBuilder(const std::filesystem::path& content);

    std::vector<std::shared_ptr<driftpeak::project::StoryMapTemplate>> storyMaps;
    std::vector<std::shared_ptr<driftpeak::project::StoryNodeTemplate>> storyNodes;
    std::vector<std::shared_ptr<driftpeak::project::WorldNodeTemplate>> worldNodes;
    std::vector<std::shared_ptr<driftpeak::project::QuestTemplate>> quests;
    std::vector<std::shared_ptr<driftpeak::project::LeagueTemplate>> leagues;
    std::vector<std::shared_ptr<driftpeak::core::Asset>> questPictures;
    std::map<std::int64_t, std::string> texts;  // the texts of quests, by resource id

private:
    void AddChapter(std::int32_t number, const platform::ValueObject& nodes);
    void AddStoryNode(std::int32_t storyMapTemplateId, std::int32_t name,
                      const platform::ValueObject& source);
    void AddStars(driftpeak::project::StoryNodeTemplate& node, const platform::ValueObject& source);
    void AddLeagues(const std::vector<platform::Value>& thresholds);
    void AddQuest(const platform::ValueObject& source, const driftpeak::project::QuestTemplate* previous);
    void AddStep(driftpeak::project::QuestTemplate& quest, const platform::ValueObject& source);
};
