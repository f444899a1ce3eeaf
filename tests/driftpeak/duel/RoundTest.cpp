// How rounds run: the order of effects, the replay, trials, and the end of the duel.
#include <gmock/gmock.h>

#include "driftpeak/duel/EffectHandler.hpp"
#include "support/TestDuel.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::duel {
namespace {

using test::TestDuel;
using testing::ElementsAre;
using testing::IsEmpty;

// Writes down everything that the rules want to show.
struct Recorder : IDuelDisplay {
    void PlayEffectVisual(Duel& duel, const VisualFeedbackData& data) override {
        // Visuals without an effect or without a source card are left out of the list, but still
        // go on to the base class.
        const CardBO source(duel, data.source);
        if (data.effect.effect && source) sources.push_back(source.CardTemplateId());
        IDuelDisplay::PlayEffectVisual(duel, data);
    }
    void DispatchEvent(Duel& duel, platform::EventType event) override {
        const std::string_view type = event.Text();
        // Keeps what follows the last colon, so "a:b:C" becomes "C". Without a colon, rfind gives
        // npos, npos + 1 wraps to 0, and the whole text is kept.
        events.emplace_back(type.substr(type.rfind(':') + 1));
        // The base class lets the replay go on. Without this call it stands still until someone
        // calls PlayNextRoundResultState().
        if (!isWaiting) IDuelDisplay::DispatchEvent(duel, event);
    }
    // Notes the opponent's life points at each state the replay sets, so the same number can come
    // several times in a row.
    void OnStateReverted(Duel& duel) override { lifePoints.push_back(duel.state[Side::OPPONENT].hp); }
    // Counts rounds whose replay reached its end. It stays 0 if the duel ends within the round.
    void OnRoundEnd(Duel&) override { ++rounds; }
    void OnGameEnd(Duel&, EDuelEndResult result) override { end = result; }

    std::vector<std::int32_t> sources;  // the cards whose effects act, in this order
    std::vector<std::string> events;
    std::vector<std::int32_t> lifePoints;
    int rounds = 0;
    std::optional<EDuelEndResult> end;
    bool isWaiting = false;  // halts the replay at every event
};

// Plays one round and returns the template ids of the acting cards, with an id repeated if its
// card acts more than once.
std::vector<std::int32_t> GetOrder(const TestDuel::Cards& player, const TestDuel::Cards& opponent,
                                   bool isLive = false) {
    Recorder recorder;
    TestDuel::Options options{.display = &recorder};
    if (isLive) options.data.cardGameContext = ECardGameContext::LIVE_PVP_DUEL;
    TestDuel duel(player, opponent, options);
    // Gives the opponent's break effect an immunity to break. Card indices count the player's
    // cards first, so 0 is the first one listed.
    if (duel.Card(0).CardTemplateId() == 7) duel.Card(0).SetImmune();
    duel.PlayRound();
    return recorder.sources;
}

// The ids of the cards with effects are their expected places, and the player's cards are listed
// from 7 down to 2, so acting in the order of the list would fail. The opponent's break effect
// comes first of all, which shows that priority counts before the owner.
TEST(EffectOrder, IsByPriorityThenByOwner) {
    EXPECT_THAT(GetOrder({"M1 500 id7 [START_ROUND_POSITIVE PLAYER: attack -10 OPPONENT_CHANNEL]",
                          "M2 500 id6 [START_ROUND_POSITIVE PLAYER: attack +10 ACTIVE_CARD]",
                          "M3 500 id5 [START_ROUND_POSITIVE PLAYER: life -1 OPPONENT]",
                          "S1 spell id4 [START_ROUND_POSITIVE PLAYER: life +1 PLAYER]",
                          "S2 spell id3 [START_ROUND_POSITIVE PLAYER: immune ACTIVE_CARD]",
                          "S3 spell id2 [START_ROUND_POSITIVE PLAYER: destroy OPPONENT_CHANNEL]"},
                         {"M1 500 id20", "S3 spell id21",
                          "S2 spell id1 [START_ROUND_POSITIVE OPPONENT: break OPPONENT_ALL_MONSTER]"}),
                // After the effects, the monsters of the first lane kill each other.
                ElementsAre(1, 2, 3, 4, 5, 6, 7, 7));

    // All effects here are of the same kind, so priority cannot separate them. The spell acts
    // before the monsters although it lies in the third lane, the monsters follow by lane, and the
    // owner decides which side starts.
    const TestDuel::Cards player{"M1 0 id1 [START_ROUND_POSITIVE PLAYER: life +1 PLAYER]",
                                 "M2 0 id2 [START_ROUND_POSITIVE PLAYER: life +1 PLAYER]",
                                 "S3 spell id3 [START_ROUND_POSITIVE PLAYER: life +1 PLAYER]"};
    const TestDuel::Cards opponent{"M3 0 id4 [START_ROUND_POSITIVE OPPONENT: life +1 PLAYER]"};
    EXPECT_THAT(GetOrder(player, opponent), ElementsAre(3, 1, 2, 4));
    // In a live duel, the opponent goes first in the first round.
    EXPECT_THAT(GetOrder(player, opponent, true), ElementsAre(4, 3, 1, 2));
}

TEST(EffectOrder, PutsSlavesBehindTheirMaster) {
    // The slaves wait for the master on their card, whose resurrection comes after the boost from
    // the second monster. Otherwise the doubling could come before the +10 and give 500 * 2 + 10 -
    // 1 = 1009.
    TestDuel duel({"M1 500 [START_ROUND_POSITIVE PLAYER: attack -1 slave1 ACTIVE_CARD]"
                   "[START_ROUND_POSITIVE PLAYER: attack x2 slave1 ACTIVE_CARD]"
                   "[START_ROUND_POSITIVE PLAYER: resurrect master1 NONE]",
                   "M2 100 [START_ROUND_POSITIVE PLAYER: attack +10 PLAYER_ALL_MONSTER]", "graveyard 100"},
                  {});
    // The first monster ends at (500 + 10) * 2 - 1 = 1019 and the second at 100 + 10 = 110. Both
    // lanes are open, so the opponent keeps 5000 - 1019 - 110 = 3871.
    duel.PlayRound();
    // The first monster was boosted by the other one's effect, then doubled, and only then weakened.
    EXPECT_EQ(duel.ToText(), "5000: 1019 110 | 3871:");
}

// The round start takes one life point from the opponent, that loss triggers a gain of one, and
// that gain triggers the next loss. The life points swing between 5000 and 4999, so HP - 1 is the
// least that can remain wherever the chain is cut. The log must exist before the round to catch
// the message.
TEST(EffectHandler, StopsEndlessChains) {
    test::TraceLines log;
    TestDuel duel(
        {"M1 0 [LP_LOST OPPONENT: life +1 OPPONENT] [START_ROUND_POSITIVE PLAYER: life -1 OPPONENT]"},
        {"M1 0 [LP_GAINED PLAYER: life -1 PLAYER]"});
    duel.PlayRound();
    EXPECT_THAT(log.lines, ElementsAre(testing::HasSubstr("endless chain")));
    EXPECT_GE(duel.Opponent().HP(), TestDuel::HP - 1);
}

TEST(Replay, GoesThroughTheRoundAndHaltsAtItsEvents) {
    Recorder recorder;
    recorder.isWaiting = true;
    TestDuel duel({"M1 500", "M3 300"}, {"hand 100"}, {.display = &recorder});
    duel.duel.rounds->CalculateRoundResult();
    duel.duel.rounds->PlayRound();
    // The damage is already computed, but the replay has gone back to the start of the round and
    // waits at its first event.
    EXPECT_EQ(duel.Opponent().HP(), 5000);
    // PlayRound() has brought up the first event by itself, so i + 1 events are known before each
    // step. The round has ten: the fusion step and three for each of the three lanes. The tenth
    // call therefore finds no further event and ends the round.
    for (int i = 0; i < 10; ++i) {
        EXPECT_EQ(recorder.events.size(), static_cast<std::size_t>(i) + 1);
        EXPECT_EQ(recorder.rounds, 0);
        duel.duel.rounds->PlayNextRoundResultState();
    }
    EXPECT_EQ(recorder.rounds, 1);
    EXPECT_THAT(
        recorder.events,
        ElementsAre("FUSION_STEP", "CHANNEL_1_COLLIDE", "CHANNEL_1_MONSTER_FIGHT_DONE", "CHANNEL_1_PLAYED",
                    "CHANNEL_2_COLLIDE", "CHANNEL_2_MONSTER_FIGHT_DONE", "CHANNEL_2_PLAYED",
                    "CHANNEL_3_COLLIDE", "CHANNEL_3_MONSTER_FIGHT_DONE", "CHANNEL_3_PLAYED"));
    // Drops neighbouring repeats, because the replay sets several states with the same life
    // points. What remains are the hits: 500 in the first lane and 300 in the third, so 5000,
    // 4500, 4200.
    const auto last = std::ranges::unique(recorder.lifePoints);
    recorder.lifePoints.erase(last.begin(), last.end());
    EXPECT_THAT(recorder.lifePoints, ElementsAre(5000, 4500, 4200));
}

TEST(Replay, GoesOnAfterAnException) {
    struct : IDuelDisplay {
        void PlayEffectVisual(Duel& duel, const VisualFeedbackData& data) override {
            // std::exchange returns the old value, so the first visual throws and later ones pass
            // through.
            if (!std::exchange(hasThrown, true)) throw std::logic_error("no picture");
            IDuelDisplay::PlayEffectVisual(duel, data);
        }
        void OnRoundEnd(Duel&) override { isOver = true; }
        bool hasThrown = false;
        bool isOver = false;
    } display;
    TestDuel duel({"M1 500", "deck 1"}, {"deck 1"}, {.display = &display});
    EXPECT_THROW(duel.PlayRound(), std::logic_error);
    // The throw has left the replay in the middle of the round. One more step must be enough to
    // carry it to the end, since this display holds nothing back.
    duel.duel.rounds->PlayNextRoundResultState();
    EXPECT_TRUE(display.isOver);
}

TEST(Replay, BringsResurrectedCardsBackToTheDeck) {
    TestDuel duel(
        {"S1 spell [START_ROUND_POSITIVE PLAYER: resurrect NONE]", "M1 100", "graveyard 100", "deck 100"},
        {});
    GameMatBO& mat = duel.Player().GameMat();
    duel.duel.rounds->CalculateRoundResult();
    // The computed round does not show on the mat yet. The deck grows when the replay runs.
    EXPECT_EQ(mat.Deck().size(), 1u);
    duel.duel.rounds->PlayRound();
    // The resurrected card, index 2, goes behind the card that was in the deck before.
    EXPECT_THAT(mat.Deck(), ElementsAre(duel.Card(3), duel.Card(2)));
    EXPECT_THAT(mat.Graveyard(), IsEmpty());
    // The card has lost its mark, so it would stay dead the next time.
    EXPECT_FALSE(duel.Card(2).IsRez());
}

// Computes a round without keeping it, checks the figures for rating it, and then plays for real
// to see that neither the state nor an effect marked "once" was touched.
TEST(Trial, LeavesNothingBehind) {
    TestDuel duel({"M1 500 [START_ROUND_POSITIVE PLAYER: life +100 once PLAYER]"},
                  {"hand 300", "hand 200", "M2 100 fuse7", "hand 100", "result 400 id7"});
    struct Search : ICardGameAI {
        explicit Search(RoundHandler& handler) : rounds(handler) {}
        // Adds a recognisable 7 to the result under construction. The 7 in the sum below shows
        // that the calculation asked the opponent's ai exactly once.
        void CalculateCardPlacementValue() override {
            rounds.CurrentRoundResult().spellCardPlacementValue += 7;
        }
        RoundHandler& rounds;
    } search(*duel.duel.rounds);
    duel.Opponent().ai = &search;

    const DuelState before = duel.duel.state;
    // One card meets the player's monster, one fuses, and one finds no free place.
    duel.Opponent().chosenCards = {
        {duel.Card(1).Index(), 0}, {duel.Card(2).Index(), 2}, {duel.Card(4).Index(), 1}};
    // In the first lane 500 beats 300, which costs the opponent one card and 200 life points. The
    // fused monster of 400 meets nobody and hits the player, who has gained 100 from the effect.
    const RoundResult result = duel.duel.rounds->CalculateRoundResult(false);
    EXPECT_EQ(result.nbrAIPlacedCards, 2);
    EXPECT_EQ(result.aiCardsDead, 1);
    EXPECT_EQ(result.aiHealthDifference, -200);
    EXPECT_EQ(result.playerHealthDifference, 100 - 400);
    // The player's net loss of 300 counts one and a half times, a dead card costs 100 and each
    // placed card brings 10, which makes 177 with the 7 from the search.
    EXPECT_EQ(result.CalculateResultValue(), -200 + 450 - 100 + 2 * 10 + 7);
    duel.duel.rounds->RevertToFirstState();
    EXPECT_TRUE(duel.duel.state == before);
    // The round counter runs downwards and belongs to what is taken back: 15 before and after the
    // trial, 13 after the two real rounds.
    EXPECT_EQ(duel.duel.rounds->CurrentRound(), 15);

    // The trial has used nothing up: an effect that acts once in a duel still acts in the first real round.
    for (const int healed : {100, 0}) {
        // The choice is still in chosenCards, so the first real round lays the cards that the
        // trial took back. The fused monster hits for 400 in both rounds, but the healing comes in
        // the first one alone.
        const std::int32_t hp = duel.Player().HP();
        duel.PlayRound();
        EXPECT_EQ(duel.Player().HP(), hp + healed - 400);
    }
    EXPECT_EQ(duel.duel.rounds->CurrentRound(), 13);
    // The card without a free place has stayed in the hand.
    EXPECT_EQ(duel.Opponent().PlayerHand().NbrCards(), 1);
}

TEST(Round, GoesOnFromALane) {
    Recorder recorder;
    TestDuel duel({"M1 100"}, {}, {.display = &recorder});
    RoundHandler& rounds = *duel.duel.rounds;
    rounds.SetCurrentRound(9);
    rounds.CalculateRoundResult();
    // Continues the round just computed from the third lane on and adds to its result. The 100
    // damage was done in the first lane, which this second call does not play again, yet it is
    // still counted.
    const auto result = rounds.CalculateRoundResult(true, GetStartStateForChannel(ECardChannel::CHANNEL_3));
    EXPECT_EQ(result.aiHealthDifference, -100) << "the result goes on, too";
    // Both calculations count a round down, the partial one too: 9, 8, 7.
    EXPECT_EQ(rounds.CurrentRound(), 7);
    rounds.PlayRound();
    // The replay covers both calculations one after the other. The second lane was computed once,
    // the third one twice.
    EXPECT_EQ(std::ranges::count(recorder.events, "CHANNEL_2_PLAYED"), 1);
    EXPECT_EQ(std::ranges::count(recorder.events, "CHANNEL_3_PLAYED"), 2);
    EXPECT_EQ(GetStartStateForChannel(ECardChannel::NONE), nullptr);
}

TEST(Round, RenewsWhatACardDoesOnceWhenItComesBack) {
    TestDuel duel({"M1 500 [START_ROUND_POSITIVE PLAYER: life +100 once PLAYER]"}, {});
    // Returns the life gained over two rounds. An effect that acts once gives 100, one that acted
    // in both would give 200, and one already used up gives 0.
    const auto playTwice = [&duel] {
        const std::int32_t hp = duel.Player().HP();
        duel.PlayRound();
        duel.PlayRound();
        return duel.Player().HP() - hp;
    };
    EXPECT_EQ(playTwice(), 100);
    GameMatBO& mat = duel.Player().GameMat();
    // Leaving the mat and coming back is what renews the effect. Without these two lines the
    // second call would return 0.
    mat.RemoveCardOnMat(duel.Card(0));
    duel.Player().PlayerHand().PlaceCardOnMat(duel.Card(0), 0);
    EXPECT_EQ(playTwice(), 100);
}

// The immunity saves the monster and the player's life points from the 500 in the first round. The
// effect cannot act a second time, so the monster dies in the next round if the immunity is gone,
// and the player loses 500 - 300 = 200.
TEST(Round, EndsImmunity) {
    TestDuel duel({"M1 300 [START_ROUND_POSITIVE PLAYER: immune once ACTIVE_CARD]"}, {"M1 500"});
    duel.PlayRound();
    EXPECT_EQ(duel.ToText(), "5000: 300 | 5000: 500");
    duel.PlayRound();
    EXPECT_EQ(duel.ToText(), "4800: dead | 5000: 500");
}

TEST(Round, LetsPowerUpsAndChallengesTakePart) {
    struct PowerUp : IEffectOwner {
        // Counts the effects that took hold in a real round. The trial further down must leave it
        // at 0.
        void OnEffectResolved() override { ++resolved; }
        void OnEffectVisualyResolved() override {}
        int resolved = 0;
    };
    struct Display : IDuelDisplay {
        // The effect is handed over by address together with its owner, who is told when it has
        // been resolved. Both live in the display, which is declared before the duel and so
        // outlives it.
        void LaunchPowerUpEffects(Duel& duel) override {
            duel.effects->AddEffect({.effect = &effect, .effectOwner = &powerUp});
            duel.effects->ManageEffectList();
        }
        EffectBO effect{.kind = EffectKind::DESTROY_CARD_EFFECT, .isOncePerGame = true};
        PowerUp powerUp;
    } display;
    struct Fragile : IDuelStarHandler {
        // A rule for the whole duel: a card that receives damage is destroyed, even if it wins its
        // fight.
        std::vector<TriggerBO> CreatedEffectByRule() const override {
            return {{.eventType = project::EffectTriggers::CARD_RECEIVE_DAMAGE,
                     .eventDispatcherType = project::TargetTypes::ACTIVE_CARD,
                     .effectList = {{.kind = EffectKind::DESTROY_CARD_EFFECT,
                                     .targetSpec = {.targetType = project::TargetTypes::ACTIVE_CARD}}}}};
        }
        // Takes 100 life points from the player at the start of the round.
        void HandleRoundStart(Duel& duel) override {
            duel.effects->AddEffect({.effect = &effect});
            duel.effects->ManageEffectList();
        }
        const EffectBO effect{.kind = EffectKind::HEALTH_EFFECT,
                              .operatorId = project::Operators::MINUS,
                              .modifier = 100,
                              .targetSpec = {.targetType = project::TargetTypes::PLAYER}};
    } star;
    TestDuel duel({"M1 500", "M2 400"}, {"M1 100", "M3 300"}, {.star = &star, .display = &display});
    // Index 3 is the opponent's monster in the third lane, as the player's two cards come first.
    display.effect.targetSpec.specifiedTargetList = {{duel.Card(3)}};
    duel.duel.rounds->CalculateRoundResult(false);
    duel.duel.rounds->RevertToFirstState();
    EXPECT_EQ(display.powerUp.resolved, 0);
    duel.PlayRound();
    // The player loses 100 to the challenge. The 500 beats the 100 for 400 damage but dies of the
    // damage it took, and the 400 in the second lane hits freely, so the opponent has 5000 - 400 -
    // 400 = 4200. The opponent's 300 is destroyed by the power-up before it can strike.
    EXPECT_EQ(duel.ToText(), "4900: dead 400 | 4200: dead dead");
    EXPECT_EQ(display.powerUp.resolved, 1);
    // What a card does only once a duel, each power-up does anew.
    display.effect.targetSpec.specifiedTargetList = {{duel.Card(1)}};
    duel.PlayRound();
    EXPECT_EQ(display.powerUp.resolved, 2);
}

// A friend's help acts between the rounds, while the player picks cards.
TEST(Round, TakesEffectsInBetween) {
    Recorder recorder;
    // The opponent's card would heal 5000 on a loss. The duel must end all the same when the help
    // takes the last life points.
    TestDuel duel({"M1 0"}, {"M1 0 [LP_LOST PLAYER: life +5000 PLAYER]"}, {.display = &recorder});
    duel.PlayRound();
    const EffectBO effect{.kind = EffectKind::HEALTH_EFFECT,
                          .operatorId = project::Operators::MINUS,
                          .modifier = 5000,
                          .targetSpec = {.targetType = project::TargetTypes::OPPONENT}};
    RoundHandler& rounds = *duel.duel.rounds;
    // Empties the results of the last round, so the feedback found further down can come from the
    // new effect alone.
    rounds.ClearRoundResultStates();
    EXPECT_EQ(rounds.CurrentVisualFeedback(), nullptr);
    duel.duel.effects->AddEffect({.effect = &effect});
    duel.duel.effects->ManageEffectList();
    ASSERT_NE(rounds.CurrentVisualFeedback(), nullptr);
    EXPECT_EQ(rounds.CurrentVisualFeedback()->value, -5000);
    // The effect has already reached the opponent's life points without a new round being
    // computed: 5000 - 5000 = 0.
    EXPECT_TRUE(rounds.VerifyIfGameEnded());
    EXPECT_EQ(recorder.end, EDuelEndResult::PLAYER_WIN_HP);
}

// Life points are looked at first, and the opponent wins if both sides are at 0. Running out of
// cards comes before the round limit, as the row with no rounds left and OPPONENT_WIN_NO_CARD
// shows. In both of these cases, the side with more life points wins and equal ones make a draw.
TEST(GameEnd, IsFoundInAFixedOrder) {
    using enum EDuelEndResult;
    struct Row {
        std::int32_t player, opponent;  // the life points of both sides
        std::string playersCard, opponentsCard;
        std::int32_t roundsLeft;
        std::optional<EDuelEndResult> end;
    };
    // A card in the hand or deck of one side is enough to keep the duel going. The last two rows
    // differ in the lane of the opponent's spell: when it lies opposite the player's spell, the
    // duel goes on.
    const Row rows[] = {
        {0, 0, "M1 0", "M1 0", 5, OPPONENT_WIN_HP},
        {1, 0, "M1 0", "M1 0", 5, PLAYER_WIN_HP},
        {1, 2, "M1 0", "M1 0", 5, std::nullopt},
        {1, 2, "M1 0", "M1 0", 0, PLAYER_LOSE_ROUND_LIMIT},
        {2, 1, "M1 0", "M1 0", 0, PLAYER_WIN_ROUND_LIMIT},
        {2, 2, "M1 0", "M1 0", 0, DRAW_ROUND_LIMIT},
        {2, 2, "hand 0", "graveyard 0", 5, std::nullopt},
        {2, 2, "graveyard 0", "deck 0", 5, std::nullopt},
        {1, 2, "graveyard 0", "S1 spell", 0, OPPONENT_WIN_NO_CARD},
        // If the only cards left are spells that help their own side, the duel is over.
        {2, 1, "S1 spell [CARD_ATTACK ACTIVE_CARD: life +1 PLAYER]",
         "S1 spell [CARD_ATTACK ACTIVE_CARD: immune PLAYER]", 5, PLAYER_WIN_NO_CARD},
        {2, 2, "S1 spell [CARD_ATTACK ACTIVE_CARD: attack -1 OPPONENT_CHANNEL]", "S2 spell", 5, DRAW_NO_CARD},
        {2, 2, "S1 spell [CARD_ATTACK ACTIVE_CARD: attack -1 OPPONENT_CHANNEL]", "S1 spell", 5, std::nullopt},
    };
    for (const Row& row : rows) {
        Recorder recorder;
        TestDuel::Options options{.display = &recorder};
        options.data.maxNbrRounds = row.roundsLeft;
        TestDuel duel({row.playersCard}, {row.opponentsCard}, options);
        duel.Player().SetHP(row.player);
        duel.Opponent().SetHP(row.opponent);
        // The return value and the call of OnGameEnd must agree: a duel that goes on reports no
        // result.
        EXPECT_EQ(duel.duel.rounds->VerifyIfGameEnded(true), row.end.has_value());
        EXPECT_EQ(recorder.end, row.end) << row.playersCard << ", " << row.opponentsCard;
    }
}

// A draw counts as a win for the player, except in a live duel where the local player had the
// starting advantage. That advantage does not change a win by surrender.
TEST(GameEnd, LetsThePlayerWinDrawsButNotWithAnAdvantage) {
    using enum EDuelEndResult;
    DuelData data;
    EXPECT_TRUE(PlayerWin(DRAW_NO_CARD, data));
    data.cardGameContext = ECardGameContext::LIVE_PVP_DUEL;
    data.startingAdvantage = EStartingAdvantage::AWAY_PLAYER;
    EXPECT_TRUE(PlayerWin(DRAW_ROUND_LIMIT, data));
    data.startingAdvantage = EStartingAdvantage::LOCAL_PLAYER;
    EXPECT_FALSE(PlayerWin(DRAW_ROUND_LIMIT, data));
    EXPECT_TRUE(PlayerWin(OPPONENT_SURRENDER, data));
    EXPECT_FALSE(PlayerWin(PLAYER_LOSE_ROUND, data));
    EXPECT_FALSE(GameTimedOut(DRAW_ROUND_LIMIT));
}

// The replay stops when the duel is over, though the whole round was computed.
TEST(GameEnd, StopsTheReplay) {
    struct Row {
        TestDuel::Cards player, opponent;
        EDuelEndResult end;
        std::string lastEvent;
    };
    // In the first row the hit of 5000 in the first lane ends the duel, so the 9000 in the third
    // lane is never shown. In the second row both sides stand at 5000 when the monsters die, and
    // the spell's 100 would have turned the draw into a win.
    const Row rows[] = {
        {{"M1 5000"}, {"M3 9000"}, EDuelEndResult::PLAYER_WIN_HP, "CHANNEL_1_COLLIDE"},
        // The last monsters kill each other. That ends the duel, before the spell could decide it.
        {{"M1 400", "S3 spell [END_ROUND_POSITIVE PLAYER: life +100 PLAYER]"},
         {"M1 400"},
         EDuelEndResult::DRAW_NO_CARD,
         "CHANNEL_1_MONSTER_FIGHT_DONE"},
    };
    for (const Row& row : rows) {
        Recorder recorder;
        TestDuel duel(row.player, row.opponent, {.display = &recorder});
        duel.PlayRound();
        EXPECT_EQ(recorder.end, row.end);
        EXPECT_EQ(recorder.events.back(), row.lastEvent);
        // A duel that ends during the replay does not report the end of the round as well.
        EXPECT_EQ(recorder.rounds, 0);
    }
}

TEST(RoundResult, RatesForTheOpponent) {
    struct Row {
        RoundResult result;
        std::int32_t value;
    };
    // The fraction is cut off after adding up: 301 * 1.5 = 451.5 gives 451, and -1000 + 451.5 =
    // -548.5 gives -548, not -549. The last row is -100 + 3 * 100 + 2 * 10 + 5 = 225. A win gives
    // a fixed value far beyond the others.
    const Row rows[] = {
        {{.playerHealthDifference = -300}, 450},
        {{.playerHealthDifference = -301}, 451},
        {{.aiHealthDifference = -1000, .playerHealthDifference = -301}, -548},
        {{.aiWin = true}, 1073741823},
        {{.playerWin = true}, -1073741823},
        {{.aiCardsDead = 1, .playerCardsDead = 3, .nbrAIPlacedCards = 2, .spellCardPlacementValue = 5}, 225},
    };
    for (const auto& [result, value] : rows) EXPECT_EQ(result.CalculateResultValue(), value);
}

// Each device takes its own user for the player.
TEST(LiveDuel, GoesTheSameWayOnBothDevices) {
    // The numbers tell who went first. With the guest's side first, the host has (5000 + 100) * 2
    // = 10200 after the fusions, and otherwise 5000 * 2 + 100 = 10100. Then the guest's monster
    // gets 10 and beats the host's by 560 - 500 = 60, which leaves 10140.
    const TestDuel::Cards host{"M1 500",
                               "S1 spell [CHANNEL_ATTACKED ACTIVE_CHANNEL: attack +100 PLAYER_CHANNEL]",
                               "M2 0 fuse7", "M2 0", "result id7 0 [ON_FUSION ACTIVE_CARD: life x2 PLAYER]"};
    const TestDuel::Cards guest{
        "M1 550", "S1 spell [CHANNEL_ATTACKED ACTIVE_CHANNEL: attack +10 PLAYER_CHANNEL]", "M2 0 fuse8",
        "M2 0", "result id8 0 [ON_FUSION ACTIVE_CARD: life +100 OPPONENT]"};
    const TestDuel::Options live{.data = {.cardGameContext = ECardGameContext::LIVE_PVP_DUEL}};
    TestDuel onHost(host, guest, live);
    TestDuel onGuest(guest, host, live);
    // In the first round of a live duel the opponent goes first, which is the guest on the host's
    // device. On the guest's own device this call turns the order round, so that the same person
    // starts.
    onGuest.duel.pvp.StartGameOpponentPriority();
    onHost.PlayRound();
    onGuest.PlayRound();
    // In this round, the guest's side goes first on both devices: its cards fuse first, and its lane counts
    // as the attacked one.
    EXPECT_EQ(onHost.ToText(), "10140: dead - dead dead | 5000: 560 - dead dead");
    EXPECT_EQ(onGuest.ToText(), "5000: 560 - dead dead | 10140: dead - dead dead");
}

TEST(PvpHandler, LetsTheSidesTakeTurnsInLiveDuels) {
    for (const bool isLive : {false, true})
        for (const bool isOpponentFirst : {false, true})
            for (const int round : {15, 14}) {
                PvpHandler pvp(isLive);
                if (isOpponentFirst) pvp.StartGameOpponentPriority();
                const bool isOdd = round == 15;
                // True means that the opponent goes first. In a live duel without the opponent's
                // priority this gives true for round 15 and false for 14, and with it the reverse.
                // In other duels the order stays the same in both rounds.
                EXPECT_EQ(pvp.PlayingPvpOddRound(round),
                          isLive && isOdd ? !isOpponentFirst : isOpponentFirst);
            }
}

}  // namespace
}  // namespace driftpeak::duel
