// What each kind of challenge does to a duel.
#include "driftpeak/duel/DuelStarHandler.hpp"

#include <gmock/gmock.h>

#include "support/TestDuel.hpp"

namespace driftpeak::duel {
namespace {

using test::TestDuel;

// The active star is the index into the rules, so the rule under test stands second, behind a "0".
DuelData MakeData(std::int32_t rule) {
    DuelData data;
    data.nodeType = 1;
    data.rules = {"0", std::to_string(rule)};
    data.activedStar = 1;
    return data;
}

TEST(DuelStarHandler, ActsInEveryRound) {
    const TestDuel::Cards PLAYER{"M1 500 BEAST FIRE", "M2 300 ZOMBIE DARK", "S2 spell"};
    const TestDuel::Cards OPPONENT{"M3 200"};
    // Rule 0 changes nothing and is the measure for the others: the player's 500 and 300 strike
    // unopposed, which leaves 4200, and the opponent's 200 leaves 4800. Rules 69 and 70 both kill
    // the player's monsters, but under 69 they die before they strike and the opponent keeps 5000.
    const std::pair<std::int32_t, std::string> CASES[] = {
        {0, "4800: 500 300 - | 4200: 200"},    {17, "4700: 500 300 - | 4200: 200"},
        {29, "4800: 500 300 - | 4300: 200"},   {41, "4800: 400 200 - | 4400: 200"},
        {46, "4700: 500 300 - | 4200: 300"},   {51, "4800: 500 dead - | 4500: 200"},
        {62, "4800: dead 300 - | 4700: 200"},  {68, "4800: 500 300 dead | 4200: 200"},
        {69, "4800: dead dead - | 5000: 200"}, {70, "4800: dead dead - | 4200: 200"},
    };
    for (const auto& [rule, expected] : CASES) {
        DuelData data = MakeData(rule);
        DuelStarHandler star(data);
        TestDuel duel(PLAYER, OPPONENT, {.star = &star});
        duel.PlayRound();
        EXPECT_EQ(duel.ToText(), expected) << "Rule " << rule;
    }
}

TEST(DuelStarHandler, BreaksWoundedCards) {
    DuelData data = MakeData(1);
    DuelStarHandler star(data);
    TestDuel duel({"M1 500"}, {"M1 100"}, {.star = &star});
    duel.PlayRound();
    // The 500 wins and deals the 400 that are left, but under this rule the winner dies as well.
    EXPECT_EQ(duel.ToText(), "5000: dead | 4600: dead");
}

TEST(DuelStarHandler, SetsTheStage) {
    DuelData data = MakeData(16);
    DuelStarHandler life(data);
    TestDuel duel({"M1 500"}, {}, {.star = &life});
    // The life points change with this call, and the current value and the total must both follow.
    life.ChangeStarHP(duel.duel);
    EXPECT_EQ(duel.Player().HP(), 100);
    EXPECT_EQ(duel.Player().TotalHP(), 100);

    data = MakeData(4);
    EXPECT_EQ(DuelStarHandler(data).NumberCardsInHand(), 1);

    data = MakeData(10);
    // The duel still has the first handler; this one is merely asked about it. It sees no end
    // before the first round and a lost duel after it, although the player has lost no life
    // points.
    const DuelStarHandler hurry(data);
    EXPECT_EQ(hurry.CheckEndGame(duel.duel), std::nullopt);
    duel.PlayRound();
    EXPECT_EQ(hurry.CheckEndGame(duel.duel), EDuelEndResult::PLAYER_LOSE_ROUND);
}

TEST(DuelStarHandler, RepeatsTheOpponentsCards) {
    DuelData data = MakeData(3);
    DuelStarHandler star(data);
    TestDuel duel({}, {"deck 100 id7", "deck 100 id8"}, {.star = &star});
    EXPECT_EQ(duel.Opponent().GameMat().Deck().size(), 6u);
    // The deck is repeated as a whole, in its order, not card by card.
    EXPECT_THAT(star.ModifyDeck({7, 8}), testing::ElementsAre(7, 8, 7, 8, 7, 8));

    // A deck that is long from the start stays as it is.
    const std::tuple<std::int32_t, std::size_t, std::size_t> CASES[] = {
        {2, 29, 58}, {2, 30, 30}, {3, 44, 132}, {3, 45, 45}, {0, 2, 2}};
    for (const auto& [rule, before, after] : CASES)
        EXPECT_EQ(DuelStarHandler(MakeData(rule)).ModifyDeck(std::vector<std::int32_t>(before)).size(), after)
            << "Rule " << rule;
}

TEST(DuelStarHandler, BelongsToTheDuelsOfTheMap) {
    struct {
        std::int32_t nodeType;
        double star;
        std::vector<std::string> rules;
        std::int32_t expected;
    } const CASES[] = {
        {1, 2, {"0", "12", "27"}, 27},
        {1, 3, {"0", "12", "27"}, 0},
        {5, 1, {"0", "12"}, 0},
        {10, 0, {"12"}, 12},
        {1, 0, {"no number"}, 0},
        {1, 0, {"81"}, 0},
        {1, -1, {"12"}, 0},
    };
    for (const auto& test : CASES) {
        DuelData data;
        data.nodeType = test.nodeType;
        data.activedStar = test.star;
        data.rules = test.rules;
        EXPECT_EQ(DuelStarHandler(data).Rule().id, test.expected);
    }
    // The id is filled up to three digits in the title's key.
    EXPECT_EQ(EDuelNodeRulesId::GetRule(7)->Title(), "007_RULE_TITLE");
}

}  // namespace
}  // namespace driftpeak::duel
