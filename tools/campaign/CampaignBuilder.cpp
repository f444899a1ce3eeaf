#include "CampaignBuilder.hpp"

#include "sources/Sources.hpp"

using namespace driftpeak::project;
using driftpeak::core::Asset;
using platform::Value;
using platform::ValueObject;
using sources::AsList;
using sources::AsObject;
using sources::Get;
using sources::Within;

namespace {

constexpr std::int32_t NODES_OF_CHAPTER = 100;
constexpr std::int32_t END_NODE_NAME = 99;
constexpr std::int32_t MOST_STARS = 3;

// Where the ids begin; that of the quest is added.
constexpr std::int64_t QUEST_NAMES = 50'000'000;
constexpr std::int64_t QUEST_TEXTS = 60'000'000;
// Beyond those of items, to which the same table belongs; that of the action is added.
constexpr std::int32_t QUEST_PICTURES = 1'000'000;

constexpr std::int32_t OUT_OF_REACH = 1'000'000'000;

// How the game reports an action, and the picture of quests that ask for it.
struct Report {
    ActionTypes action;
    QuestTargetTypes target;
    OperationTypes operation;
    const char* picture;
};
constexpr Report REPORTS[] = {
    {ActionTypes::DUEL, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "duel"},
    {ActionTypes::TUTORIAL, QuestTargetTypes::WORLD_NODE_TEMPLATE_ID, OperationTypes::REPLACEMENT, "lesson"},
    {ActionTypes::NODE_COMPLETED, QuestTargetTypes::WORLD_NODE_TEMPLATE_ID, OperationTypes::REPLACEMENT,
     "chapter"},
    {ActionTypes::BUY_CARD, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "card"},
    {ActionTypes::EARN_CARD, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "card"},
    {ActionTypes::OWN_CARD, QuestTargetTypes::QUANTITY, OperationTypes::REPLACEMENT, "card"},
    {ActionTypes::EARN_VEX_COINS, QuestTargetTypes::AMOUNT, OperationTypes::ADDITION, "coins"},
    {ActionTypes::PLAY_FRIEND, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "friend"},
    {ActionTypes::WIN_FRIEND, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "friend"},
    {ActionTypes::HAVE_CURRENCY, QuestTargetTypes::AMOUNT, OperationTypes::REPLACEMENT, "coins"},
    {ActionTypes::SELL_CARD, QuestTargetTypes::QUANTITY, OperationTypes::ADDITION, "coins"},
    {ActionTypes::WIN_AMBUSH, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "ambush"},
    {ActionTypes::USE_FRIEND, QuestTargetTypes::FRONTEND_VALUE, OperationTypes::ADDITION, "friend"},
    {ActionTypes::COLLECT_TREASURE, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "treasure"},
    {ActionTypes::HAVE_STARS, QuestTargetTypes::AMOUNT, OperationTypes::REPLACEMENT, "star"},
    {ActionTypes::MAKE_CRAFT, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "craft"},
    {ActionTypes::DUEL_ARENA_WIN, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "arena"},
    {ActionTypes::DUEL_ARENA_PLAY, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "arena"},
    {ActionTypes::BUY_POWER_UP, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "powerup"},
    {ActionTypes::ARENA_SCORE_UPDATED, QuestTargetTypes::AMOUNT, OperationTypes::REPLACEMENT, "arena"},
    {ActionTypes::BUY_LOOT, QuestTargetTypes::REPETITION, OperationTypes::ADDITION, "booster"},
};

std::shared_ptr<Asset> MakeQuestPicture(const Report& report) {
    const auto asset = std::make_shared<Asset>();
    asset->id = QUEST_PICTURES + static_cast<std::int32_t>(report.action);
    asset->representationId = driftpeak::core::Representations::QUEST;
    asset->contextId = driftpeak::core::Contexts::CARD_GAME;
    asset->path = std::string(report.picture) + ".qmv";
    return asset;
}

}  // namespace

CampaignBuilder::CampaignBuilder(const std::filesystem::path& source) {
    Within("maps.json", [&] {
        const Value maps = sources::ReadFile(source / "maps.json");
        for (const Value& chapter : AsList(Get(AsObject(maps), "chapters")))
            Within("chapter " + std::to_string(storyMaps.size() + 1), [&] { AddChapter(AsList(chapter)); });
    });
    Within("quests.json", [&] {
        const Value file = sources::ReadFile(source / "quests.json");
        AddLeagues(AsList(Get(AsObject(file), "questsToReachLevel")));
        for (const Value& line : AsList(Get(AsObject(file), "lines"))) {
            const QuestTemplate* previous = nullptr;
            for (const Value& quest : AsList(line)) {
                AddQuest(AsObject(quest), previous);
                previous = quests.back().get();
            }
        }
    });
    for (const Report& report : REPORTS) questPictures.push_back(MakeQuestPicture(report));
}

void CampaignBuilder::AddChapter(const std::vector<Value>& nodes) {
    const auto worldNode = std::make_shared<WorldNodeTemplate>();
    worldNode->id = worldNode->xmlNodeName = static_cast<std::int32_t>(worldNodes.size()) + 1;
    worldNode->worldMapTemplateId = WorldMap::CAMPAIGN_TEMPLATE_ID;
    worldNode->storyMapTemplateId = worldNode->id + 1;
    worldNodes.push_back(worldNode);

    const auto storyMap = std::make_shared<StoryMapTemplate>();
    storyMap->id = worldNode->storyMapTemplateId;
    storyMaps.push_back(storyMap);

    const std::size_t first = storyNodes.size();
    for (const Value& node : nodes) {
        const auto place = static_cast<std::int32_t>(storyNodes.size() - first) + 1;
        Within("node " + std::to_string(place), [&] { AddStoryNode(storyMap->id, place, AsObject(node)); });
    }
    const auto count = [&](NodeTypes type) {
        return std::count_if(storyNodes.begin() + static_cast<std::ptrdiff_t>(first), storyNodes.end(),
                             [type](const auto& node) { return node->nodeTypeId == type; });
    };
    if (nodes.empty() || storyNodes[first]->nodeTypeId != NodeTypes::START || count(NodeTypes::START) != 1 ||
        count(NodeTypes::END) != 1)
        throw std::runtime_error("it must begin with its one START, and have one END");
}

void CampaignBuilder::AddStoryNode(std::int32_t storyMapTemplateId, std::int32_t place,
                                   const ValueObject& source) {
    const auto node = std::make_shared<StoryNodeTemplate>();
    sources::Fill({node.get()}, source, {"stars"});
    if (!common::GetById(node->nodeTypeId)) throw std::runtime_error("\"nodeTypeId\" is missing");
    node->storyMapTemplateId = storyMapTemplateId;
    node->xmlNodeName = node->nodeTypeId == NodeTypes::END ? END_NODE_NAME : place;
    node->id = (storyMapTemplateId - 1) * NODES_OF_CHAPTER + node->xmlNodeName;
    if (place >= END_NODE_NAME) throw std::runtime_error("a chapter has no room for so many");
    if (node->energyCost < 0) throw std::runtime_error("it can't cost less than nothing");

    const Value* const stars = source.Find("stars");
    const std::int32_t count = stars ? stars->ToInt() : 0;
    if (count < 0 || count > MOST_STARS) throw std::runtime_error("it can't have so many stars");
    if (count > 0 && node->nodeTypeId != NodeTypes::DUEL) throw std::runtime_error("only a DUEL has stars");
    for (std::int32_t order = 0; order < count; ++order) {
        const auto& star =
            node->storyNodeStarTemplates.emplace_back(std::make_shared<StoryNodeStarTemplate>());
        star->id = node->id * 10 + order;
        star->starTypeId = StarTypes::NORMAL_STAR;
        star->storyNodeTemplateId = node->id;
    }
    storyNodes.push_back(node);
}

void CampaignBuilder::AddLeagues(const std::vector<Value>& thresholds) {
    const auto add = [this](std::int32_t experience) {
        const auto league = std::make_shared<LeagueTemplate>();
        league->id = league->leagueNumber = static_cast<std::int32_t>(leagues.size()) + 1;
        league->nextLeagueTemplateId = league->id + 1;
        league->experienceToReachLeague = experience;
        if (!leagues.empty() && experience <= leagues.back()->experienceToReachLeague)
            throw std::runtime_error("each level must take more quests than the one before");
        leagues.push_back(league);
    };
    for (const Value& threshold : thresholds) add(threshold.ToInt());
    // Whoever is at the top still has a next level to look up.
    add(OUT_OF_REACH);
    leagues.back()->nextLeagueTemplateId = leagues.back()->id;
}

void CampaignBuilder::AddQuest(const ValueObject& source, const QuestTemplate* previous) {
    const auto quest = std::make_shared<QuestTemplate>();
    quest->id = Get(source, "id").ToInt();
    Within("quest " + std::to_string(quest->id), [&] {
        quest->questTypeId = QuestTypes::UNIQUE;
        sources::Fill({quest.get()}, source, {"name", "text", "actionTypeId", "value", "node"});
        if (std::ranges::find(quests, quest->id, &QuestTemplate::id) != quests.end())
            throw std::runtime_error("another quest has this id");
        if (previous) {
            quest->requiredQuestId = previous->id;
            quest->unlockLevel = previous->unlockLevel;
        }
        AddStep(*quest, source);
        quest->resourceNameId = static_cast<double>(QUEST_NAMES + quest->id);
        quest->resourceDescriptionId = static_cast<double>(QUEST_TEXTS + quest->id);
        texts[QUEST_NAMES + quest->id] = Get(source, "name").ToText();
        texts[QUEST_TEXTS + quest->id] = Get(source, "text").ToText();
    });
    quests.push_back(quest);
}

void CampaignBuilder::AddStep(QuestTemplate& quest, const ValueObject& source) {
    const auto action = sources::ReadNamedId("actionTypeId", Get(source, "actionTypeId")).ToInt();
    const auto* const report = std::ranges::find(REPORTS, static_cast<ActionTypes>(action), &Report::action);
    if (report == std::end(REPORTS)) throw std::runtime_error("nothing in the game reports this action");
    const bool needsNode = report->target == QuestTargetTypes::WORLD_NODE_TEMPLATE_ID;

    const auto target = std::make_shared<TargetTemplate>();
    target->id = quest.id;
    target->targetTypeId = report->target;
    target->operationTypeId = report->operation;
    target->comparisonTypeId = needsNode ? ComparisonTypes::EQUAL : ComparisonTypes::GREATER_EQUAL;
    target->value = Get(source, needsNode ? "node" : "value").ToInt();
    if (target->value < 1) throw std::runtime_error("it would be completed by doing nothing");
    if (needsNode && std::ranges::find(storyNodes, target->value, &StoryNodeTemplate::id) == storyNodes.end())
        quest.unlockLevel = QuestTemplate::NEVER_OFFERED;

    const auto step = std::make_shared<StepTemplate>();
    step->id = quest.id;
    step->actionTypeId = report->action;
    step->targets = {target};
    quest.steps = {step};
    quest.assetId = QUEST_PICTURES + action;
}
