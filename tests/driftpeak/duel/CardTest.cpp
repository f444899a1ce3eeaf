// A card over several rounds: what it forgets, and what is shown of it.
#include <gmock/gmock.h>

#include "support/TestDuel.hpp"

namespace driftpeak::duel {
namespace {

using test::TestDuel;

// In round 1 the monster grows to 600, loses to the 900 and costs its side 300. The spell brings
// it back at the end of the round. In round 2 it stands unopposed in lane 2 with 600 again, not
// 700, so the old boost is gone: 5000 - 600 = 4400, and 4700 - 900 = 3800.
TEST(Card, IsFreshWhenItIsPlacedAgain) {
    TestDuel duel({"M1 500 [START_ROUND_POSITIVE PLAYER: attack +100 ACTIVE_CARD]",
                   "S1 spell [END_ROUND_POSITIVE PLAYER: resurrect NONE]"},
                  {"M1 900"});
    duel.PlayRound();
    EXPECT_EQ(duel.ToText(), "4700: dead - | 5000: 900");
    // The card that came back must be drawn into the hand before it can be placed from there.
    duel.Player().PickMissingCards();
    duel.Player().PlayerHand().PlaceCardOnMat(duel.Card(0), 2);
    duel.PlayRound();
    EXPECT_EQ(duel.ToText(), "3800: 600 - | 4400: 900");
}

// The master acts once in the duel, and its slave only behind it. Round 1 gives 1 + 10; in round 2
// the master rests, and a slave that still remembered round 1 would make it 5021.
TEST(Card, ForgetsItsMastersWithTheRound) {
    TestDuel duel({"S1 spell [CARD_ATTACK ACTIVE_CARD: life +1 master1 once PLAYER]"
                   "[CARD_ATTACK ACTIVE_CARD: life +10 slave1 PLAYER]",
                   "deck 1"},
                  {});
    duel.PlayRound();
    EXPECT_EQ(duel.Player().HP(), 5011);
    duel.PlayRound();
    EXPECT_EQ(duel.Player().HP(), 5011);
}

TEST(Card, ShowsWhatItDoesAndHowItGoes) {
    using enum ECardGameVisualFeedback;
    struct : IDuelDisplay {
        void PlayEffectVisual(Duel& duel, const VisualFeedbackData& data) override {
            // Not every target is a card, so the kind is checked before the index is read.
            if (data.target.IsCard()) shown[data.target.AsCard()].push_back(data.visualFeedback);
            // Passing the call on keeps the default behaviour of the display.
            IDuelDisplay::PlayEffectVisual(duel, data);
        }
        std::map<CardIndex, std::vector<ECardGameVisualFeedback>> shown;
    } display;
    TestDuel duel({"S1 spell [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER]",
                   "S2 spell selfDestruct [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER]",
                   "S3 spell [ON_CARD_PLAYED ACTIVE_CARD: destroy ACTIVE_CARD]", "M1 500"},
                  {"M1 100"}, {.display = &display});
    duel.PlayRound();
    // One row for each card, the player's first: a plain spell, one for a single use, one that
    // destroys itself, the monster that wins and the opponent's monster that loses.
    const std::vector<ECardGameVisualFeedback> expected[] = {
        {FLIP_CARD_AROUND, CARD_ACTIVATE, CARD_DEACTIVATE},
        {FLIP_CARD_AROUND, CARD_ACTIVATE, CARD_DEACTIVATE, CARD_DESAPEAR, CARD_GOES_GRAVEYARD},
        {FLIP_CARD_AROUND, CARD_DESTROYED, CARD_DEACTIVATE, CARD_GOES_GRAVEYARD},
        {CARD_COLLIDE, CARD_UNCOLLIDE},
        {CARD_DESTROYED, CARD_GOES_GRAVEYARD},
    };
    for (std::size_t card = 0; card < std::size(expected); ++card)
        EXPECT_EQ(display.shown[duel.Card(card).Index()], expected[card]) << card;
}

}  // namespace
}  // namespace driftpeak::duel
