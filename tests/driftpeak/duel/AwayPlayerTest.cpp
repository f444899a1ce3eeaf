// How the other player of a live duel lays what their device tells.
#include <gtest/gtest.h>

#include "driftpeak/duel/TutoAwayPlayer.hpp"
#include "support/TestDuel.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::duel {
namespace {

using test::TestDuel;

// Lays what the other device has told, and describes the mat: "slot:template" for each card, and behind a
// plus the card that is to fuse with it.
std::string Lay(TestDuel& match, project::LivePlacements slotCard) {
    // The empty callback will do, since these tests look at the mat and not at when the choice is
    // done.
    const auto opponent = platform::Make<AwayPlayer>(match.duel, platform::Callback<void()>(nullptr));
    // Picking starts before the message arrives, because the cards of the rows lie in the deck and
    // have to be in the hand to be laid.
    opponent->StartPickCard();
    project::KlangReadyNotification notification;
    notification.slotCard = std::move(slotCard);
    opponent->OnKlangReadyNotification(notification);
    match.Opponent().PlaceChosenCards(true);
    std::string text;
    for (const CardBO card : match.Opponent().GameMat().GetCardsOnMat()) {
        text += ' ' + std::to_string(card.CurrentCardSlot()) + ':' + std::to_string(card.CardTemplateId());
        if (card.CardToFuseWith()) text += '+' + std::to_string(card.CardToFuseWith().CardTemplateId());
    }
    return text;
}

// A placement is a slot and a template id, with the partner's id behind them for a fusion. What
// the rules forbid is dropped without stopping the rest: an unknown card or a wrong slot loses
// that entry alone, and a bad partner leaves the first card to be laid by itself. The standing
// monster, "4:9", shows up in every row.
TEST(AwayPlayer, LaysOnlyWhatTheRulesAllow) {
    const struct {
        const char* what;
        project::LivePlacements slotCard;
        std::string mat;
    } rows[] = {
        {"a monster and a spell", {{0, 1}, {1, 4}}, " 0:1 1:4 4:9"},
        {"two copies", {{0, 1}, {2, 1}}, " 0:1 2:1 4:9"},
        {"a fusion", {{2, 1, 2}}, " 2:1+2 4:9"},
        {"two that don't fuse", {{0, 2, 3}}, " 0:2 4:9"},
        {"a partner that they don't have", {{0, 1, 77}}, " 0:1 4:9"},
        {"a card that they don't have", {{0, 77}, {2, 3}}, " 2:3 4:9"},
        {"a spell among the monsters", {{0, 4}}, " 4:9"},
        {"over a standing card", {{4, 3}}, " 4:9"},
        {"a blocked slot", {{3, 4}}, " 4:9"},
        {"no such slot", {{6, 1}, {-1, 1}, {}}, " 4:9"},
        {"more than a hand holds", {{0, 1}, {1, 4}, {2, 3}, {5, 4}}, " 0:1 1:4 2:3 4:9"},
    };
    for (const auto& [what, slotCard, mat] : rows) {
        // Template 1 is there twice for the row with two copies, and it fuses with template 2. The
        // blocked field 4 counts from 1 and so means slot 3, the spell's place in lane 2.
        TestDuel match({},
                       {"M3 100 id9", "deck 100 id1 fuse7", "deck 100 id1 fuse7", "deck 100 id2",
                        "deck 50 id3", "deck spell id4", "deck spell id4", "result 100 id7"},
                       {.data = {.computerFieldInactive = {4}}});
        EXPECT_EQ(Lay(match, slotCard), mat) << what;
    }
}

TEST(TutoAwayPlayer, LaysFromItsHand) {
    test::TestRuntime runtime;
    TestDuel match({"M1 900"}, {"hand 500 id1", "deck 100 id1"});
    int choices = 0;
    const auto opponent =
        platform::Make<TutoAwayPlayer>(match.duel, platform::Callback<void()>([&] { ++choices; }));
    // The card is noted before picking starts, while it is the only one in the hand. Both cards
    // have template id 1, so the index is what tells the 500 from the 100.
    const CardIndex best = match.duel.state[Side::OPPONENT].hand.front();
    // Time then moves on in steps until the callback comes, so the test doesn't depend on how long
    // the choice takes.
    opponent->StartPickCard();
    while (choices == 0) runtime.Advance(100);
    ASSERT_FALSE(match.Opponent().chosenCards.empty());
    EXPECT_EQ(match.Opponent().chosenCards.front().card, best);
    opponent->Dispose();
}

}  // namespace
}  // namespace driftpeak::duel
