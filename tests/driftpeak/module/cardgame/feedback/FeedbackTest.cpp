// The animations of a round's replay: that each of them ends, and what it leaves on the screen.
#include <gtest/gtest.h>

#include "driftpeak/module/cardgame/feedback/FeedbackHandler.hpp"
#include "support/ScreenDuel.hpp"

namespace driftpeak::screen::cardgame {
namespace {

using enum ECardGameVisualFeedback;

// One monster lies on each side of the first lane.
class FeedbackTest : public testing::Test {
protected:
    using Pictures = test::ScreenDuel::Pictures;
    // Play uses this both as the step of the screen and as the amount its time limit counts up by,
    // so the two stay in the same unit.
    static constexpr double FRAME = test::TestRuntime::FRAME;
    // Both decks are made with this one number, so a test needn't care which card was drawn or
    // which side it belongs to.
    static constexpr std::int32_t MONSTER = 92;

    // TEST_F needs a fixture that can be built without arguments, hence the default. Only
    // AllFeedbacksTest passes something else.
    explicit FeedbackTest(Pictures pictures = Pictures::NONE)
        : duel(test::ScreenDuel::Deck(15, MONSTER), test::ScreenDuel::Deck(15, MONSTER), pictures) {
        // Each side draws, chooses and places in this order. Before the draw the hand could be
        // empty, and front() on an empty list is undefined.
        for (const Side side : {Side::LOCAL, Side::OPPONENT}) {
            PlayerBO& player = session.duel->Player(side);
            player.PickMissingCards();
            // The pair is the index of the card and its lane, counted from 0.
            player.chosenCards = {{player.PlayerHand().CardsInHand().front().Index(), 0}};
            player.PlaceChosenCards(true);
        }
        // The cards were placed in the rules only. The screen has to catch up before SkinOf can
        // find a skin and before an animation has something to move.
        session.cards->ShowState();
        session.hud->ShowState();
    }

    // This reads the mat anew at each call and needs a card there. A test that moves the card away
    // must therefore fetch the card and its skin first.
    CardBO CardOf(Side side) { return session.duel->Player(side).GameMat().GetCardsOnMat().front(); }
    CardSkin& SkinOf(Side side) { return *session.cards->Get(CardOf(side).Index()); }

    // Plays an animation. False if it doesn't end.
    bool Play(const VisualFeedbackData& data) {
        // A counter and not a flag, so that a second call of the callback is noticed too.
        int timesDone = 0;
        session.feedback->PlayEffectVisual(data, [&timesDone] { ++timesDone; });
        EXPECT_EQ(timesDone, 0) << "told before its caller could go on";
        // The limit turns an animation that never ends into a false result instead of a test that
        // hangs.
        for (double time = 0; timesDone == 0 && time < 10'000; time += FRAME) duel.screen.Step(FRAME);
        // The screen runs on after the end, so that a callback that comes twice has time to do so
        // before the check below.
        duel.screen.Step(1000);
        // Zero calls are no failure here. The return value tells of them, and the caller can then
        // name the entry.
        EXPECT_LE(timesDone, 1);
        return timesDone > 0;
    }

    // Must stay above session, which is initialised from it. Members are built in the order of
    // their declaration.
    test::ScreenDuel duel;
    DuelSession& session = *duel.session;
};

class AllFeedbacksTest : public FeedbackTest, public testing::WithParamInterface<test::ScreenDuel::Pictures> {
protected:
    // GoogleTest sets the parameter before it builds the fixture, so GetParam() already works
    // here.
    AllFeedbacksTest() : FeedbackTest(GetParam()) {}
};
// With the empty prefix the tests are named AllFeedbacksTest.EndAndLeaveNothing/0, which has all
// pictures, and /1, which has none.
INSTANTIATE_TEST_SUITE_P(, AllFeedbacksTest,
                         testing::Values(test::ScreenDuel::Pictures::ALL, test::ScreenDuel::Pictures::NONE));

// The replay waits for each animation, so each must end by itself.
TEST_P(AllFeedbacksTest, EndAndLeaveNothing) {
    const CardBO card = CardOf(Side::LOCAL);
    const CardBO opponent = CardOf(Side::OPPONENT);
    const CardPlacements placement = {{opponent.Index(), 0}};
    // All entries run on the same duel, one after the other, so each starts from what the former
    // ones left on the screen. Their order matters: the later ones deal with cards that were
    // already destroyed or moved. Fields that an entry doesn't name keep their defaults.
    const VisualFeedbackData entries[] = {
        {.visualFeedback = AI_CHOSE_CARDS},
        {.visualFeedback = AI_CHOSE_CARDS, .cards = placement},
        {.visualFeedback = START_ROUND},
        {.visualFeedback = DELAY_FOR_PLAYER},
        {.visualFeedback = PLACE_AI_CARDS, .cards = placement},
        {.visualFeedback = FLIP_CARD_AROUND, .cards = placement},
        {.visualFeedback = FLIP_CARD_AROUND, .target = card},
        {.visualFeedback = FUSION_ACTIVATION, .target = card, .source = opponent, .result = card},
        {.visualFeedback = PLACE_AI_CARDS, .cards = placement},
        {.visualFeedback = CHANNEL_ACTIVATES, .target = ECardChannel::CHANNEL_1},
        {.visualFeedback = CARD_COLLIDE, .target = card},
        {.visualFeedback = CARD_ACTIVATE, .target = card},
        {.visualFeedback = CARD_STATS_MODIFIED, .target = opponent, .source = card, .value = -100},
        {.visualFeedback = CARD_STATS_MODIFIED, .target = opponent, .source = card, .value = 0},
        {.visualFeedback = RECEIVE_IMMUNITY, .target = card},
        {.visualFeedback = BREAK_IMMUNITY, .target = card},
        {.visualFeedback = RECEIVE_IMMUNITY, .target = Side::LOCAL},
        {.visualFeedback = CARD_DEACTIVATE, .target = card},
        {.visualFeedback = HIT_REACHED_PLAYER, .target = Side::OPPONENT, .source = card},
        {.visualFeedback = HIT_REACHED_PLAYER, .target = Side::LOCAL, .source = opponent},
        {.visualFeedback = PLAYER_HEALTH_ALTERED, .target = Side::LOCAL, .value = -100},
        {.visualFeedback = PLAYER_HEALTH_ALTERED, .target = Side::OPPONENT, .value = 100},
        {.visualFeedback = CARD_DESTROYED, .target = card, .source = opponent},
        {.visualFeedback = CARD_DESAPEAR, .target = opponent},
        {.visualFeedback = CARD_UNCOLLIDE, .target = card},
        {.visualFeedback = CARD_GOES_GRAVEYARD, .target = card},
        {.visualFeedback = CARD_DESTROYED, .target = card},
        {.visualFeedback = RESURRECT_CARDS, .target = card},
        {.visualFeedback = CARD_DESTROYED, .target = card},  // the card was already taken off the screen
        {.visualFeedback = END_ROUND},
    };
    const auto& layer = session.layers->GetLayer(ECGLayerList::VISUAL_FEEDBACK_LAYER);
    const std::size_t before = layer.NumChildren();
    // The difference of the two addresses is the place of the entry in the list, counted from 0.
    // As a failure doesn't stop the loop, one run tells all entries that don't end.
    for (const VisualFeedbackData& entry : entries) EXPECT_TRUE(Play(entry)) << "entry " << &entry - entries;
    // No pictures of the animations may stay, either.
    EXPECT_EQ(layer.NumChildren(), before);
}

// Only the local card is named as the target, yet both skins must move: the animation finds the
// card on the other side of the lane by itself.
TEST_F(FeedbackTest, CardsClashAndGoBack) {
    const auto positions = [this] { return std::pair(SkinOf(Side::LOCAL).Y(), SkinOf(Side::OPPONENT).Y()); };
    Play({.visualFeedback = CARD_COLLIDE, .target = CardOf(Side::LOCAL)});
    // The cards stay apart from their places after the first animation. It takes the second one to
    // bring them back to exactly 0.
    EXPECT_EQ(positions(), std::pair(-33.0, 33.0));
    Play({.visualFeedback = CARD_UNCOLLIDE, .target = CardOf(Side::LOCAL)});
    EXPECT_EQ(positions(), std::pair(0.0, 0.0));
}

TEST_F(FeedbackTest, ADeadCardEndsInItsGraveyard) {
    const CardBO card = CardOf(Side::OPPONENT);
    CardSkin& skin = SkinOf(Side::OPPONENT);
    // The rules move the card first, and the animation then shows it. The skin was fetched above
    // because the card may no longer be found on the mat after this.
    card.Owner().GameMat().PlaceCardInGraveyard(card);
    Play({.visualFeedback = CARD_GOES_GRAVEYARD, .target = card});
    // The addresses are compared: the skin must hang in this very container, not just lie at the
    // same spot.
    EXPECT_EQ(skin.Parent(), &session.layers->GetContainer(ECardGameContainer::AI_PLAYER_GRAVEYARD));
    EXPECT_EQ(skin.X(), 0);
    EXPECT_EQ(skin.ScaleX(), CardSkin::GY_SCALE);
}

TEST_F(FeedbackTest, ACardGoesToTheGraveyardWithTheOneThatWaitsToFuse) {
    CardBO card = CardOf(Side::OPPONENT);
    // Only one card of the hand was placed, so there is still one left to be the partner.
    const CardBO partner = card.Owner().PlayerHand().CardsInHand().front();
    card.SetCardToFuseWith(partner);
    // The screen has to take in the link between the two cards before the animation starts. The
    // animation itself is told only about the first card.
    session.cards->ShowState();
    Play({.visualFeedback = CARD_GOES_GRAVEYARD, .target = card});
    const auto& graveyard = session.layers->GetContainer(ECardGameContainer::AI_PLAYER_GRAVEYARD);
    EXPECT_EQ(session.cards->Get(partner.Index())->Parent(), &graveyard);
}

TEST_F(FeedbackTest, AFusionIsSeenToBeImmune) {
    CardBO card = CardOf(Side::LOCAL);
    CardSkin& skin = SkinOf(Side::LOCAL);
    // Visible() counts as 0 or 1, so this is the number of children that can be seen. It needn't
    // know which of them is the sign of immunity.
    const auto countSigns = [&skin] {
        int signs = 0;
        for (std::size_t i = 0; i < skin.NumChildren(); ++i) signs += skin.GetChildAt(i)->Visible();
        return signs;
    };
    const VisualFeedbackData fusion{.visualFeedback = FUSION_ACTIVATION,
                                    .target = card,
                                    .source = CardOf(Side::OPPONENT),
                                    .result = card};
    // The fusion is played once without immunity to get the number to compare with. Whatever the
    // animation itself changes on the skin is then in both counts, and only SetImmune can make the
    // difference of 1.
    Play(fusion);
    const int before = countSigns();
    card.SetImmune();
    Play(fusion);
    EXPECT_EQ(countSigns(), before + 1);
}

// The screen shows the old life points until the animation is over, though the rules have the new ones
// already.
TEST_F(FeedbackTest, LifePointsChangeWhenTheBlowIsOver) {
    PlayerBO& player = session.duel->CurrentLocalPlayer();
    player.SetHP(1234);
    bool isDone = false;
    // Play isn't used here because it runs to the end, while this test has to look at the screen
    // in between.
    session.feedback->PlayEffectVisual(
        {.visualFeedback = PLAYER_HEALTH_ALTERED, .target = Side::LOCAL, .value = -66},
        [&isDone] { isDone = true; });
    EXPECT_FALSE(duel.screen.Shows("1234"));
    bool wasAmountSeen = false;
    while (!isDone) {
        // The amount may be seen for only a part of the animation, so one sighting in any frame is
        // enough and is kept.
        wasAmountSeen |= duel.screen.Shows("-66");
        duel.screen.Step(FRAME);
    }
    EXPECT_TRUE(wasAmountSeen);
    EXPECT_FALSE(duel.screen.Shows("-66"));
    duel.screen.Step(500);  // the shown number counts down
    EXPECT_TRUE(duel.screen.Shows("1234"));
}

}  // namespace
}  // namespace driftpeak::screen::cardgame
