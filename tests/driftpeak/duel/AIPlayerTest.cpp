// How the computer opponent chooses its cards.
#include "driftpeak/duel/AIPlayer.hpp"

#include <gmock/gmock.h>

#include "support/TestDuel.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::duel {
namespace {

using test::TestDuel;

// Lets the computer choose, and gives the number and the slot of each chosen card.
std::vector<std::pair<std::int32_t, int>> Choose(TestDuel& match) {
    CardGameAI ai(match.duel);
    ai.SetupToRun();
    // The snapshot is taken after the setup, so it covers what the search itself does. The search
    // tries moves on the real duel and must have undone them all by the time it ends.
    const DuelState before = match.duel.state;
    while (ai.ProcessPossibilities()) {
    }
    EXPECT_TRUE(match.duel.state == before);
    std::vector<std::pair<std::int32_t, int>> move;
    // The best move names cards by their index in the duel. Template ids are what the tests write
    // as "id1", so the indices are translated here.
    for (const auto& [card, slot] : ai.BestMove())
        move.emplace_back(CardBO(match.duel, card).CardTemplateId(), slot);
    return move;
}

TEST(CardGameAI, FindsTheBestLane) {
    // In lane 3, the computer's monster reaches the player. In the other lanes it would die.
    TestDuel open({"M1 900", "M2 900"}, {"hand 500 id1"});
    // Slots run lane by lane, the monster's place before the spell's, counted from 0. Slot 4 is
    // therefore the monster's place in lane 3.
    EXPECT_THAT(Choose(open), testing::ElementsAre(std::pair(1, 4)));
    // A spell helps the monster in its own lane.
    TestDuel helped({"M1 900"},
                    {"M1 800", "hand spell id2 [CARD_ATTACK ACTIVE_CARD: attack +300 PLAYER_CHANNEL]"});
    // With the spell beside it, 800 + 300 = 1100 beats the 900. Slot 1 is the spell's place in
    // lane 1.
    EXPECT_THAT(Choose(helped), testing::ElementsAre(std::pair(2, 1)));
}

TEST(CardGameAI, LaysACardWheneverItCan) {
    // The spell would cost the computer's own side 900 life points and bring nothing, yet a move
    // with one card is expected.
    TestDuel harmful({}, {"hand spell id1 [CARD_ATTACK ACTIVE_CARD: life -900 PLAYER]"});
    EXPECT_EQ(Choose(harmful).size(), 1u);
    // All three monster places are taken, so the monster in the hand has nowhere to go and the
    // move stays empty.
    TestDuel full({}, {"M1 100", "M2 100", "M3 100", "hand 500"});
    EXPECT_TRUE(Choose(full).empty());
}

TEST(CardGameAI, FusesTwoCardsOfItsHand) {
    // Neither 100 can stand up to a 900, but together the cards make the 2000 with id 7, which
    // beats the monster of any lane.
    TestDuel match({"M1 900", "M2 900", "M3 900"}, {"hand 100 id1 fuse7", "hand 100 id2", "result 2000 id7"});
    const auto move = Choose(match);
    ASSERT_EQ(move.size(), 2u);
    // A fusion is written as two entries with the same slot.
    EXPECT_EQ(move[0].second, move[1].second);
}

// The same spell is rated by its lane. Life gained on attack counts 38, 15 and 0 from lane 1 to
// lane 3, while life gained at the start of the round counts 38 in lane 3 and 0 in lane 1. A boost
// for its own lane is worth more beside the 300 than beside the 200, and a loss of attack more
// beside the 100 than beside the 200.
TEST(CardGameAI, RatesWhereSpellsLie) {
    const std::pair<std::string, std::int32_t> CASES[] = {
        {"S1 spell [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER]", 38},
        {"S2 spell [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER]", 15},
        {"S3 spell [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER]", 0},
        {"S3 spell [START_ROUND_POSITIVE PLAYER: life +1 PLAYER]", 38},
        {"S1 spell [START_ROUND_POSITIVE PLAYER: life +1 PLAYER]", 0},
        {"S1 spell [CARD_ATTACK ACTIVE_CARD: attack +1 PLAYER_ALL_MONSTER]", 40},
        {"S1 spell [CARD_ATTACK ACTIVE_CARD: attack +1 PLAYER_CHANNEL]", 35},
        {"S2 spell [CARD_ATTACK ACTIVE_CARD: attack +1 PLAYER_CHANNEL]", 12},
        {"S3 spell [CARD_ATTACK ACTIVE_CARD: attack -1 PLAYER_CHANNEL]", 30},
        {"S2 spell [CARD_ATTACK ACTIVE_CARD: attack -1 PLAYER_CHANNEL]", 10},
        {"S1 spell [CARD_ATTACK ACTIVE_CARD: destroy OPPONENT_CHANNEL]", 0},
    };
    for (const auto& [spell, expected] : CASES) {
        TestDuel match({}, {"M1 300", "M2 200", "M3 100", spell});
        const CardGameAI ai(match.duel);
        EXPECT_EQ(match.duel.rounds->CalculateRoundResult(false).spellCardPlacementValue, expected) << spell;
    }
    // A fusion of spells has made a fourth monster.
    TestDuel match({}, {"M1 100", "M2 200", "M3 300", "S2 400",
                        "S1 spell [CARD_ATTACK ACTIVE_CARD: attack +1 ACTIVE_CARD]"});
    const CardGameAI ai(match.duel);
    EXPECT_EQ(match.duel.rounds->CalculateRoundResult(false).spellCardPlacementValue, 0);
}

TEST(AIPlayer, ThinksBetweenFrames) {
    test::TestRuntime runtime;
    // No card starts in the hand, so the three cards chosen later must first have been drawn from
    // this deck.
    TestDuel match({"M1 900"}, {"deck 500 id1", "deck 500 id1", "deck 500 id1"});
    int choices = 0;
    const auto opponent =
        platform::Make<AIPlayer>(match.duel, platform::Callback<void()>([&] { ++choices; }));
    // Starting only begins the work: the callback must not come from within this call, but from a
    // later frame.
    opponent->StartPickCard();
    EXPECT_TRUE(opponent->IsChoosing());
    EXPECT_EQ(choices, 0);
    runtime.Advance(1000);
    EXPECT_EQ(choices, 1);
    EXPECT_EQ(match.Opponent().chosenCards.size(), 3u);

    // What a lesson says replaces the computer's choice, whether it comes before or after that.
    const std::pair<std::int32_t, int> LESSON[] = {{1, 4}};
    opponent->ForceCards(LESSON);
    ASSERT_EQ(match.Opponent().chosenCards.size(), 1u);
    EXPECT_EQ(match.Opponent().chosenCards[0].slot, 4);
    // If the same card is named twice, two copies are taken.
    const std::pair<std::int32_t, int> TWINS[] = {{1, 0}, {1, 2}};
    // Both entries name template 1, so the second must find another copy than the one already
    // taken.
    opponent->ForceCards(TWINS);
    ASSERT_EQ(match.Opponent().chosenCards.size(), 2u);
    EXPECT_NE(match.Opponent().chosenCards[0].card, match.Opponent().chosenCards[1].card);
    opponent->StartPickCard();
    // Here the lesson comes while the computer is still thinking. The choice that ends afterwards
    // must leave the one forced card alone.
    opponent->ForceCards(LESSON);
    runtime.Advance(1000);
    EXPECT_EQ(match.Opponent().chosenCards.size(), 1u);
    opponent->StartPickCard();
    // Disposing in the middle of a choice must keep later frames from calling back, so three
    // starts end with a count of 2.
    opponent->Dispose();
    runtime.Advance(1000);
    EXPECT_EQ(choices, 2);
}

}  // namespace
}  // namespace driftpeak::duel
