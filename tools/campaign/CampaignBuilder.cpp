/*
 * Fills the builder's public lists from its constructor and throws at the first source that breaks
 * a rule. Chapters are read before quests, because a quest that asks for a node is held back
 * unless storyNodes already has it. Within a line, each quest gets the template of the one before
 * and takes over its unlock level. Most ids are computed from other ids, so the number ranges
 * below must not overlap. The nested Within calls carry the place in the sources that an error
 * belongs to.
 */
#include "CampaignBuilder.hpp"

#include "platform/base/Text.hpp"
#include "sources/Chapters.hpp"

using namespace driftpeak::project;
using driftpeak::core::Asset;
using platform::Value;
using platform::ValueObject;
using sources::AsList;
using sources::AsObject;
using sources::Get;
using sources::Within;

namespace {

// Leaves room for the names 1 to 99, so the nodes of chapter 3 get the ids 301 to 399 and never
// meet those of chapter 4.
constexpr std::int32_t NODES_OF_CHAPTER = 100;
constexpr std::int32_t START_NODE_NAME = 1;
constexpr std::int32_t END_NODE_NAME = 99;
// Must stay at 10 or less, as the id of a star is ten times that of its node plus its order.
constexpr std::size_t MOST_STARS = 3;

// The text ids of quests: these numbers plus the id of the quest.
constexpr std::int64_t QUEST_NAMES = 50'000'000;
// Names and texts share one map. Quest 7 has its name at 50000007 and its text at 60000007, and
// the two ranges stay apart as long as quest ids are below ten million.
constexpr std::int64_t QUEST_TEXTS = 60'000'000;
// The ids of the quests' pictures: this number plus the id of the action. Items have lower ids in the same
// table.
constexpr std::int32_t QUEST_PICTURES = 1'000'000;

// Goes through the same check as the thresholds of the source, so each of those must be lower than
// this.
constexpr std::int32_t OUT_OF_REACH = 1'000'000'000;

// How the game reports an action for which quests can ask, and the picture of such quests.
struct Report {
    // The key by which AddStep finds the entry.
    ActionTypes action;
    // WORLD_NODE_TEMPLATE_ID makes a quest read "node" instead of "value" and compare for
    // equality.
    QuestTargetTypes target;
    OperationTypes operation;
    const char* picture;
};
// An action may stand here only once: AddStep takes the first match, and a second entry would make
// another picture with the same id. Quests that ask for an action without an entry are refused.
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

// The id is the same sum that AddStep writes into a quest's assetId, so both must change together.
// All quests with the same action share one picture.
std::shared_ptr<Asset> MakeQuestPicture(const Report& report) {
    const auto asset = std::make_shared<Asset>();
    asset->id = QUEST_PICTURES + static_cast<std::int32_t>(report.action);
    asset->representationId = driftpeak::core::Representations::QUEST;
    asset->contextId = driftpeak::core::Contexts::CARD_GAME;
    asset->path = std::string(report.picture) + ".qmv";
    return asset;
}

}  // namespace

CampaignBuilder::CampaignBuilder(const std::filesystem::path& content) {
    for (const auto& [number, chapter] : sources::ReadChapters(content / "world"))
        Within("chapter_" + std::to_string(number) + ".json", [&, &id = number, &source = chapter] {
            AddChapter(id, AsObject(Get(AsObject(source), "nodes")));
        });
    Within("quests.json", [&] {
        const Value file = sources::ReadFile(content / "campaign/quests.json");
        AddLeagues(AsList(Get(AsObject(file), "questsToReachLevel")));
        for (const Value& line : AsList(Get(AsObject(file), "lines"))) {
            // Starts as null for each line, so the first quest of a line requires no other.
            const QuestTemplate* previous = nullptr;
            for (const Value& quest : AsList(line)) {
                AddQuest(AsObject(quest), previous);
                // AddQuest appends to the list, so the last element is the quest just read. The
                // pointer stays valid when the list grows, since the list holds shared pointers
                // and the templates don't move.
                previous = quests.back().get();
            }
        }
    });
    for (const Report& report : REPORTS) questPictures.push_back(MakeQuestPicture(report));
}

// Chapter 3 gets world node 3 and story map 4. AddStoryNode takes the 1 off again when it computes
// the ids of nodes.
void CampaignBuilder::AddChapter(std::int32_t number, const ValueObject& nodes) {
    const auto worldNode = std::make_shared<WorldNodeTemplate>();
    worldNode->id = worldNode->xmlNodeName = number;
    worldNode->worldMapTemplateId = WorldMap::CAMPAIGN_TEMPLATE_ID;
    worldNode->storyMapTemplateId = number + 1;
    worldNodes.push_back(worldNode);

    const auto storyMap = std::make_shared<StoryMapTemplate>();
    storyMap->id = worldNode->storyMapTemplateId;
    storyMaps.push_back(storyMap);

    // The results are dropped, as the calls are only there to refuse a chapter that lacks its
    // first or last node.
    for (const std::int32_t name : {START_NODE_NAME, END_NODE_NAME}) Get(nodes, std::to_string(name));
    for (const auto& [name, node] : nodes.members)
        Within("node " + name, [&, &text = name, &source = node] {
            AddStoryNode(storyMap->id, platform::LeadingInteger(text), AsObject(source));
        });
}

void CampaignBuilder::AddStoryNode(std::int32_t storyMapTemplateId, std::int32_t name,
                                   const ValueObject& source) {
    if (name < START_NODE_NAME || name > END_NODE_NAME) throw std::runtime_error("nodes are named 1 to 99");
    const auto node = std::make_shared<StoryNodeTemplate>();
    node->nodeTypeId =
        static_cast<NodeTypes>(sources::ReadNamedId("nodeTypeId", Get(source, "nodeTypeId")).ToInt());
    // Each comparison works both ways: node 5 can't be a START, and node 1 can't be anything else.
    if ((node->nodeTypeId == NodeTypes::START) != (name == START_NODE_NAME) ||
        (node->nodeTypeId == NodeTypes::END) != (name == END_NODE_NAME))
        throw std::runtime_error("1 is the START, 99 the END, and no others");
    node->storyMapTemplateId = storyMapTemplateId;
    node->xmlNodeName = name;
    // Node 5 of chapter 3 is on story map 4, which gives (4 - 1) * 100 + 5 = 305. Quests refer to
    // nodes by this id.
    node->id = (storyMapTemplateId - 1) * NODES_OF_CHAPTER + name;
    // The cost is optional. Without it, the template keeps its default.
    if (const Value* const cost = source.Find("energyCost")) node->energyCost = cost->ToInt();
    if (node->energyCost < 0) throw std::runtime_error("it can't cost less than nothing");
    AddStars(*node, source);
    storyNodes.push_back(node);
}

// Adds a star for each rule but the first one, which is that of the plain duel.
void CampaignBuilder::AddStars(StoryNodeTemplate& node, const ValueObject& source) {
    const Value* const rules = source.Find("Rules");
    // Rules that are missing or not a list give no stars, and neither does a list of one. For an
    // empty list the unsigned subtraction wraps round to a huge number, which the next check
    // refuses.
    const std::size_t count =
        rules && rules->TryGet<std::shared_ptr<platform::ValueArray>>() ? AsList(*rules).size() - 1 : 0;
    if (count > MOST_STARS) throw std::runtime_error("it can't have so many stars");
    if (count > 0 && node.nodeTypeId != NodeTypes::DUEL) throw std::runtime_error("only a DUEL has stars");
    for (std::size_t order = 0; order < count; ++order) {
        const auto& star =
            node.storyNodeStarTemplates.emplace_back(std::make_shared<StoryNodeStarTemplate>());
        // The stars of node 305 get the ids 3050, 3051 and 3052.
        star->id = node.id * 10 + static_cast<std::int32_t>(order);
        star->starTypeId = StarTypes::NORMAL_STAR;
        star->storyNodeTemplateId = node.id;
    }
}

// Thresholds of 5 and 12 give three levels: 1 and 2 with these numbers, and 3, which is out of
// reach. Each points to the next one by id.
void CampaignBuilder::AddLeagues(const std::vector<Value>& thresholds) {
    const auto add = [this](std::int32_t experience) {
        const auto league = std::make_shared<LeagueTemplate>();
        // The list doesn't hold the new level yet, so its size plus one numbers the levels from 1
        // without gaps.
        league->id = league->leagueNumber = static_cast<std::int32_t>(leagues.size()) + 1;
        league->nextLeagueTemplateId = league->id + 1;
        league->experienceToReachLeague = experience;
        if (!leagues.empty() && experience <= leagues.back()->experienceToReachLeague)
            throw std::runtime_error("each level must take more quests than the one before");
        leagues.push_back(league);
    };
    for (const Value& threshold : thresholds) add(threshold.ToInt());
    // Players at the highest level still look up the next one, which nobody reaches.
    add(OUT_OF_REACH);
    // The loop above gave the last level a successor that doesn't exist, so it points to itself
    // instead.
    leagues.back()->nextLeagueTemplateId = leagues.back()->id;
}

void CampaignBuilder::AddQuest(const ValueObject& source, const QuestTemplate* previous) {
    const auto quest = std::make_shared<QuestTemplate>();
    quest->id = Get(source, "id").ToInt();
    Within("quest " + std::to_string(quest->id), [&] {
        quest->questTypeId = QuestTypes::UNIQUE;
        // The names listed are those which this method and AddStep read themselves. Fill comes
        // first, so the assignments below win over anything it sets in the same fields.
        sources::Fill({quest.get()}, source, {"name", "text", "actionTypeId", "value", "node"});
        // The new quest joins the list only at the end of this method, so it can't find itself
        // here.
        if (std::ranges::find(quests, quest->id, &QuestTemplate::id) != quests.end())
            throw std::runtime_error("another quest has this id");
        // Must happen before AddStep, which may set NEVER_OFFERED. Copied afterwards, the level of
        // the previous quest would overwrite that. Through this copy, a quest that is held back
        // also holds back the rest of its line.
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

// Gives the quest exactly one step with one target. Both can take the id of the quest, as no other
// quest may have it.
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
    // A count that only has to reach 0 would be fulfilled from the start.
    if (target->value < 1) throw std::runtime_error("it would be completed by doing nothing");
    // An unknown node is no error: the quest is still built, but never offered.
    if (needsNode && std::ranges::find(storyNodes, target->value, &StoryNodeTemplate::id) == storyNodes.end())
        quest.unlockLevel = QuestTemplate::NEVER_OFFERED;

    const auto step = std::make_shared<StepTemplate>();
    step->id = quest.id;
    step->actionTypeId = report->action;
    step->targets = {target};
    quest.steps = {step};
    // This picture exists, because the constructor makes one for every entry of REPORTS and the
    // action was found there.
    quest.assetId = QUEST_PICTURES + action;
}
