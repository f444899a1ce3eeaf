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

    // A chapter with a node of each type. Their templates count from 1, the nodes' ids from 101; each has a
    // star, whose id is 100 more.
    void AddChapter(const std::vector<driftpeak::project::NodeTypes>& nodes);

    // Asks for so much of an action, after another quest.
    void AddQuest(std::int32_t id, driftpeak::project::ActionTypes action,
                  driftpeak::project::QuestTargetTypes target, std::int32_t value,
                  std::int32_t requiredQuestId = 0);
    // Gives the player those that need no other.
    void OpenQuests();

    // The experience for each level, the first of which takes none.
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
