/*
 * Sets up a small campaign for one avatar by writing templates and the player's own objects
 * straight into the caches of three managers. The constructor registers and starts the managers,
 * then the test adds what it needs. Objects find each other by ids, so the ids given here have to
 * match across templates and instances. Quest templates must be added before OpenQuests, and
 * leagues before Level is asked.
 */
#include "support/Campaign.hpp"

namespace test {

using namespace driftpeak::project;
using common::ManagerA;

Campaign::Campaign(const EconomyData& data) : economy(data) {
    // All three managers are registered before the first Init, so that each can be looked up while
    // any of them starts.
    ManagerA::SetManager(WorldmapManagerVEX::DEFINITION, worldmap);
    ManagerA::SetManager(QuestManagerVEX::DEFINITION, quests);
    ManagerA::SetManager(LeagueManagerVEX::DEFINITION, leagues);
    worldmap->Init();
    quests->Init();
    leagues->Init();
}

// Template ids are fixed, 1 for the world node and 2 for the story map, so a second call would
// reuse the ids of the first chapter.
void Campaign::AddChapter(const std::vector<NodeTypes>& nodes) {
    auto& cache = worldmap->CacheLogic();
    const auto worldNodeTemplate = std::make_shared<WorldNodeTemplate>();
    worldNodeTemplate->id = worldNodeTemplate->xmlNodeName = 1;
    worldNodeTemplate->worldMapTemplateId = WorldMap::CAMPAIGN_TEMPLATE_ID;
    worldNodeTemplate->storyMapTemplateId = 2;
    cache.PutWorldNodeTemplate(worldNodeTemplate);
    const auto storyMapTemplate = std::make_shared<StoryMapTemplate>();
    storyMapTemplate->id = 2;
    cache.PutStoryMapTemplate(storyMapTemplate);

    const auto worldNode = std::make_shared<WorldNode>();
    worldNode->id = WORLD_NODE_ID;
    worldNode->worldMapId = WORLD_MAP_ID;
    worldNode->worldNodeTemplateId = 1;
    const auto worldMap = std::make_shared<WorldMap>();
    worldMap->id = WORLD_MAP_ID;
    worldMap->worldMapTemplateId = WorldMap::CAMPAIGN_TEMPLATE_ID;
    worldMap->worldNodes = {worldNode};
    cache.PutWorldMap(worldMap);

    const auto storyMap = std::make_shared<StoryMap>();
    storyMap->id = STORY_MAP_ID;
    // The 2 ties this map to the world node, whose template names the same story map template.
    storyMap->storyMapTemplateId = 2;
    for (std::int32_t id = 1; const NodeTypes type : nodes) {
        const auto nodeTemplate = std::make_shared<StoryNodeTemplate>();
        nodeTemplate->id = nodeTemplate->xmlNodeName = id;
        nodeTemplate->nodeTypeId = type;
        nodeTemplate->storyMapTemplateId = 2;
        cache.PutStoryNodeTemplate(nodeTemplate);
        const auto star = std::make_shared<StoryNodeStar>();
        star->id = 200 + id;
        const auto node = std::make_shared<StoryNode>();
        node->id = 100 + id;
        // The id moves on only here, after the star and the node have used it. The second type in
        // the list gets template 2, node 102 and star 202.
        node->storyNodeTemplateId = id++;
        node->storyMapId = STORY_MAP_ID;
        node->storyStars = {star};
        storyMap->storyNodes.push_back(node);
    }
    cache.PutStoryMap(storyMap);
}

void Campaign::AddQuest(std::int32_t id, ActionTypes action, QuestTargetTypes target, std::int32_t value,
                        std::int32_t requiredQuestId) {
    const auto targetTemplate = std::make_shared<TargetTemplate>();
    targetTemplate->id = id;
    targetTemplate->targetTypeId = target;
    targetTemplate->operationTypeId =
        action == ActionTypes::HAVE_STARS ? OperationTypes::REPLACEMENT : OperationTypes::ADDITION;
    targetTemplate->comparisonTypeId = ComparisonTypes::GREATER_EQUAL;
    targetTemplate->value = value;
    const auto step = std::make_shared<StepTemplate>();
    step->id = id;
    step->actionTypeId = action;
    step->targets = {targetTemplate};
    const auto quest = std::make_shared<QuestTemplate>();
    quest->id = id;
    quest->questTypeId = QuestTypes::UNIQUE;
    quest->requiredQuestId = requiredQuestId;
    quest->steps = {step};
    quests->CacheLogic().PutQuestTemplate(quest);
}

void Campaign::OpenQuests() {
    for (const auto& quest : quests->CacheLogic().GetQuestTemplateList())
        if (quest->requiredQuestId == 0)
            quests->CacheLogic().PutQuest(CreateQuest(*quest, Inventory::AVATAR));
}

void Campaign::AddLeagues(std::initializer_list<std::int32_t> thresholds) {
    for (std::int32_t id = 1; const std::int32_t threshold : thresholds) {
        const auto league = std::make_shared<LeagueTemplate>();
        league->id = league->leagueNumber = id++;
        // The id has already moved on, so this links to the following league. For thresholds 0 and
        // 100, league 1 needs 0 and leads to 2, and league 2 needs 100.
        league->nextLeagueTemplateId = id;
        league->experienceToReachLeague = threshold;
        leagues->CacheLogic().PutLeagueTemplate(league);
    }
    leagues->CacheLogic().PutLeague(CreateLeague(Inventory::AVATAR));
}

std::int32_t Campaign::Level() const {
    // The template id serves as the level because AddLeagues gives both the same number, from 1
    // on. The result is used without a check, so the avatar's league must be in the cache.
    return leagues->CacheLogic().GetLeagueByAvatarId(Inventory::AVATAR)->leagueTemplateId;
}

}  // namespace test
