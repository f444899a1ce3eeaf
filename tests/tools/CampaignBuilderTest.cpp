/*
 * Builds the campaign from the real content and checks that the ids by which its parts refer to
 * each other resolve. Then it breaks the same content in one place at a time, through
 * ExpectComplaints, and checks what the builder says. The first test guards the data, the second
 * the builder's own checks.
 */
#include "CampaignBuilder.hpp"

#include <gmock/gmock.h>

#include "BrokenSources.hpp"
#include "support/Folders.hpp"

namespace {

using namespace driftpeak::project;

const std::filesystem::path CONTENT = test::SourceFolder() / "content";

TEST(CampaignBuilder, BuildsWhatTheGameAsksFor) {
    const CampaignBuilder campaign(CONTENT);
    // Lessons, starter decks and the arena know their quests by number.
    for (const std::int32_t id : {52, 62, 82, 113, 124, 135, 149, 166, 185, 273, 274, 275, 276, 277, 278})
        EXPECT_EQ(std::ranges::count(campaign.quests, id, &QuestTemplate::id), 1) << id;
    for (const auto& quest : campaign.quests) {
        const bool isReachable = quest->unlockLevel != QuestTemplate::NEVER_OFFERED;
        // Only the first target of the first step is checked. at() throws if a quest has no step
        // or a step no target.
        const TargetTemplate& target = *quest->steps.at(0)->targets.at(0);
        // The value is the id of a story node only for this type of target, so others can't be
        // looked up there. Quests that are never offered may name a node that doesn't exist.
        if (!isReachable || target.targetTypeId != QuestTargetTypes::WORLD_NODE_TEMPLATE_ID) continue;
        EXPECT_EQ(std::ranges::count(campaign.storyNodes, target.value, &StoryNodeTemplate::id), 1)
            << quest->id;
    }
    // Each league names the next one, the last league as well.
    ASSERT_EQ(campaign.leagues.size(), 16);
    for (const auto& league : campaign.leagues)
        EXPECT_EQ(std::ranges::count(campaign.leagues, league->nextLeagueTemplateId, &LeagueTemplate::id), 1);
    // The map's id is one above the node's: node 1 must name map 2.
    for (const auto& node : campaign.worldNodes) EXPECT_EQ(node->storyMapTemplateId, node->id + 1);
}

constexpr const char* CHAPTER = "world/chapter_1.json";
constexpr const char* QUESTS = "campaign/quests.json";

TEST(CampaignBuilder, SaysWhatTheGameCouldNotUse) {
    // Each row holds a file, a text, its replacement and a part of the complaint. As the first
    // match is replaced, a row depends on the order within the file, and the comma in "\"id\": 2,"
    // keeps it from matching 20. "START" is replaced twice: by a name that is unknown, and by one
    // that is refused only because of its node.
    ExpectComplaints<CampaignBuilder>(
        CONTENT,
        {
            {CHAPTER, "\"START\"", "\"BEGIN\"", "node 1: \"nodeTypeId\" can't be \"BEGIN\""},
            {CHAPTER, "\"START\"", "\"TRAVEL\"", "node 1: 1 is the START"},
            {CHAPTER, "\"99\": {", "\"98\": {", "\"99\" is missing"},
            {CHAPTER, "[0, 12, 41, 3]", "[0, 12, 41, 3, 4]", "node 3: it can't have so many stars"},
            {CHAPTER, "\"TREASURE\"", "\"TREASURE\", \"Rules\": [0, 12]", "only a DUEL has stars"},
            {CHAPTER, "\"energyCost\": 15", "\"energyCost\": -15", "it can't cost less than nothing"},
            {QUESTS, "[0, 2, 5", "[0, 2, 2", "each level must take more quests"},
            {QUESTS, "\"id\": 2,", "\"id\": 1,", "quest 1: another quest has this id"},
            {QUESTS, "\"DUEL\"", "\"SAVE_DECK\"", "nothing in the game reports this action"},
            {QUESTS, "\"value\": 1,", "\"value\": 0,", "it would be completed by doing nothing"},
            {QUESTS, "\"node\": 102", "\"value\": 102", "\"node\" is missing"},
        });
}

}  // namespace
