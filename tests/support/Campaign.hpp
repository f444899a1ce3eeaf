// The campaign with quests and levels over a player's possessions. Its data is what the test puts into the
// caches.
#pragma once

#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "support/Economy.hpp"

namespace test {

class Campaign {
public:
    static constexpr std::int32_t WORLD_MAP_ID = 1000;
    static constexpr std::int32_t WORLD_NODE_ID = 1001;
    static constexpr std::int32_t STORY_MAP_ID = 1002;

    explicit Campaign(const EconomyData& data = {});

    // Adds a chapter with a node of each of these types. The nodes' templates have the ids from 1 on, and the
    // nodes those from 101 on. Each node has a star, whose id is 100 higher than the node's.
    void AddChapter(const std::vector<driftpeak::project::NodeTypes>& nodes);

    // Adds a quest that counts an action up to a value. It may follow another quest.
    void AddQuest(std::int32_t id, driftpeak::project::ActionTypes action,
                  driftpeak::project::QuestTargetTypes target, std::int32_t value,
                  std::int32_t requiredQuestId = 0);
    // Gives the player all quests that follow no other one.
    void OpenQuests();

    // Adds levels. Takes the experience that each one needs, which is 0 for the first.
    void AddLeagues(std::initializer_list<std::int32_t> thresholds);
    std::int32_t Level() const;

    Economy economy;
    std::shared_ptr<driftpeak::project::WorldmapManagerVEX> worldmap =
        platform::Make<driftpeak::project::WorldmapManagerVEX>();
    std::shared_ptr<driftpeak::project::QuestManagerVEX> quests =
        platform::Make<driftpeak::project::QuestManagerVEX>();
    std::shared_ptr<driftpeak::project::LeagueManagerVEX> leagues =
        platform::Make<driftpeak::project::LeagueManagerVEX>();
};

}  // namespace test
