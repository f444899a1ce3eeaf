/*
 * Drives tweens with a hand-set clock and checks the values they write and the callbacks they
 * make. A test starts tweens on a card, passes time, and looks at the card's properties after the
 * frame. Starting a tween changes nothing by itself; a frame has to run. Much of the checking is
 * about who owns a property when tweens overlap, and about callbacks that change the running
 * tweens from within a frame.
 */
#include "platform/tween/Tween.hpp"

#include <gtest/gtest.h>

#include <string>

#include "support/TestRuntime.hpp"

namespace platform {
namespace {

struct Card : Object {
    double X() const { return x; }
    void SetX(double newX) {
        x = newX;
        // The callback is swapped for an empty one before it runs, so it runs once even if it
        // leads back into SetX.
        std::exchange(onceMoved, [] {})();
    }
    void Shout() { heard += "!"; }

    double x = 10;
    double alpha = 1;
    std::string heard;
    std::function<void()> onceMoved = [] {};
};
struct SpecialCard : Card {
    double glow = 0;
};

// X goes through the getter and setter, so writing it can run code; the other two are written
// straight to their fields. GLOW needs a SpecialCard, while X and ALPHA also fit a plain Card.
constexpr auto X = tween::MakeProperty<&Card::X, &Card::SetX>();
constexpr auto ALPHA = tween::MakeProperty<&Card::alpha>();
constexpr auto GLOW = tween::MakeProperty<&SpecialCard::glow>();

class TweenTest : public testing::Test {
protected:
    // The clock jumps by the whole amount and a single frame follows, so a tween sees one big step
    // and not many small ones.
    void PassTime(double milliseconds) {
        runtime.clock.Advance(milliseconds);
        runtime.loop.RunFrame();
    }

    test::TestRuntime runtime;
    std::shared_ptr<SpecialCard> card = Make<SpecialCard>();
};

TEST(Ease, StartsAndEndsExactlyAndKeepsItsShape) {
    struct Row {
        Ease ease;
        double quarter, half, threeQuarters;
    };
    // An OUT curve is its IN curve turned round: EXPO_OUT at 0.25 is 1 - 0.176777. A BOTH curve
    // runs IN at double speed and half height first: EXPO_BOTH at 0.25 is 0.03125 / 2. BACK and
    // ELASTIC leave the range from 0 to 1 on purpose, so results must not be clamped.
    const Row rows[] = {
        {Ease::EXPO_IN, 0.005524, 0.03125, 0.176777},
        {Ease::EXPO_OUT, 0.823223, 0.96875, 0.994476},
        {Ease::EXPO_BOTH, 0.015625, 0.5, 0.984375},
        {Ease::QUAD_IN, 0.0625, 0.25, 0.5625},
        {Ease::QUAD_OUT, 0.4375, 0.75, 0.9375},
        {Ease::QUAD_BOTH, 0.125, 0.5, 0.875},
        {Ease::BACK_IN, -0.064063, -0.0875, 0.182813},
        {Ease::BACK_OUT, 0.817188, 1.0875, 1.064063},
        {Ease::BACK_BOTH, -0.04375, 0.5, 1.04375},
        {Ease::ELASTIC_IN, -0.005524, -0.015625, 0.088388},
        {Ease::ELASTIC_OUT, 0.911612, 1.015625, 1.005524},
        {Ease::ELASTIC_BOTH, -0.007813, 0.5, 1.007813},
    };
    for (const Row& row : rows) {
        SCOPED_TRACE(static_cast<int>(row.ease));
        // The ends are compared exactly. The bare power 2^(10(t - 1)) would give about 0.001 at
        // the start, and a finished tween would miss its target.
        EXPECT_EQ(Eased(row.ease, 0), 0);
        EXPECT_NEAR(Eased(row.ease, 0.25), row.quarter, 1e-6);
        EXPECT_NEAR(Eased(row.ease, 0.5), row.half, 1e-6);
        EXPECT_NEAR(Eased(row.ease, 0.75), row.threeQuarters, 1e-6);
        EXPECT_EQ(Eased(row.ease, 1), 1);
    }
}

TEST_F(TweenTest, MovesFromTheFirstFramesValuesToTheExactEnd) {
    std::string calls;
    tween::To(card, 1, {{X, 110}, {GLOW, 0.3f}},
              {.onUpdate = [&] { calls += 'u'; }, .onComplete = [&] { calls += 'c'; }});
    tween::To(card, 0, {{ALPHA, 0.7}}, {.onComplete = {card.get(), &Card::Shout}});
    // Set after the call and before the first frame: the tween must start from this 30, not from
    // the 10 it had when To was called.
    card->x = 30;
    EXPECT_EQ(card->alpha, 1) << "Nothing moves or completes within the call";
    PassTime(500);
    // Half of the second has passed on the default ease, which gives 1 - 2^-5 = 0.96875, so x is
    // 107.5. Time counts from the call, not from the first frame.
    EXPECT_DOUBLE_EQ(card->x, 30 + 80 * (1 - std::exp2(-5)));
    EXPECT_EQ(card->alpha, 0.7);
    EXPECT_EQ(card->heard, "!");
    EXPECT_EQ(calls, "u");
    PassTime(700);
    EXPECT_EQ(card->x, 110);
    EXPECT_EQ(card->glow, 0.3f);
    PassTime(100);
    // Three frames bring two updates and one completion: once a tween is over, further frames tell
    // it nothing.
    EXPECT_EQ(calls, "uuc");
}

TEST_F(TweenTest, ANewTweenTakesItsPropertiesWhenItsDelayHasPassed) {
    std::string completed;
    const auto tell = [&](char name) { return [&completed, name] { completed += name; }; };
    // Tween a moves x from 10 by 90 * t²: 32.5 after 500 ms and 67.6 after 800 ms, when the delay
    // of c ends and c takes x from there.
    tween::To(card, 1, {{X, 100}, {ALPHA, 0}}, {.ease = Ease::QUAD_IN, .onComplete = tell('a')});
    tween::To(card, 1, {{GLOW, 1}}, {.onComplete = tell('b')});
    tween::To(card, 1, {{X, 0}}, {.delay = 0.8, .onComplete = tell('c')});
    PassTime(500);
    EXPECT_DOUBLE_EQ(card->x, 32.5);
    // This takes glow away from b, which then has no property left and ends without completing.
    tween::To(card, 0.1, {{GLOW, 5}}, {.onComplete = tell('d')});
    PassTime(300);
    EXPECT_DOUBLE_EQ(card->x, 67.6) << "where a brought it, and c begins";
    PassTime(500);
    EXPECT_NEAR(card->x, 67.6 * std::exp2(-5), 1e-9);
    EXPECT_EQ(card->glow, 5);
    // The frame at 1300 ms finds a at its end, 1000 ms, because alpha was still its own. Tween c
    // has run for 500 of its 1000 ms.
    EXPECT_EQ(completed, "da") << "b had nothing left to move; a still had its alpha";
    PassTime(500);
    EXPECT_EQ(completed, "dac");
}

TEST_F(TweenTest, StopsAsItIsOrAtTheEndWithoutCompleting) {
    const auto other = Make<Card>();
    const auto start = [&] {
        tween::To(card, 1, {{X, 100}}, {.ease = Ease::QUAD_IN, .onComplete = {card.get(), &Card::Shout}});
        tween::To(card, 1, {{ALPHA, 0}}, {.delay = 1, .onComplete = {card.get(), &Card::Shout}});
    };
    tween::To(other, 1, {{X, 100}});
    start();
    PassTime(500);
    tween::Stop(card);
    PassTime(5000);
    EXPECT_EQ(card->x, 32.5);
    EXPECT_EQ(card->alpha, 1);
    EXPECT_EQ(other->x, 100);
    start();
    // Both tweens jump to their ends, even the one still waiting for its delay. The alpha set
    // afterwards stays at 0.5, which shows that nothing is left running.
    tween::Finish(card);
    EXPECT_EQ(card->x, 100);
    EXPECT_EQ(card->alpha, 0);
    card->alpha = 0.5;
    PassTime(5000);
    EXPECT_EQ(card->alpha, 0.5);
    EXPECT_EQ(card->heard, "");
}

TEST_F(TweenTest, CallbacksMayStartStopAndDropAnything) {
    std::string calls;
    // A setter may replace its own tween, an update may stop it, and a completion may start the next one.
    card->onceMoved = [&] {
        // These starts happen inside the setter, while the frame is going through the tweens. Each
        // one takes X from the one before, so just the last, to 19, moves and completes.
        for (int i = 0; i < 20; ++i)
            tween::To(card, 1, {{X, i}}, {.onComplete = [&] { calls += "replaced "; }});
    };
    tween::To(card, 0.1, {{X, 500}, {GLOW, 3}}, {.onComplete = [&] { calls += "first "; }});
    PassTime(100);
    EXPECT_EQ(card->x, 500);
    EXPECT_EQ(card->glow, 3);
    PassTime(1000);
    EXPECT_EQ(card->x, 19);
    EXPECT_EQ(calls, "first replaced ");

    calls.clear();
    tween::To(card, 0.1, {{ALPHA, 0}},
              {.onUpdate = [&] { tween::Stop(card); }, .onComplete = [&] { calls += "never "; }});
    PassTime(200);
    tween::To(card, 0.1, {{ALPHA, 1}}, {.onComplete = [&] {
                  tween::To(card, 0, {{GLOW, 7}}, {.onComplete = [&] { calls += "next "; }});
              }});
    PassTime(200);
    // The tween started by the completion has no length but still needs a frame of its own.
    PassTime(0);
    EXPECT_EQ(calls, "next ");

    // A tween that throws ends and holds up no other; one whose object goes calls nothing more.
    const auto other = Make<Card>();
    tween::To(other, 1, {{X, 0}}, {.onUpdate = [&] {
                  calls += "thrown ";
                  throw std::runtime_error("from a callback");
              }});
    tween::To(card, 1, {{X, 0}},
              {.onUpdate = [&] { card.reset(); }, .onComplete = [&] { calls += "never "; }});
    PassTime(10);
    // The card's update hasn't run yet in the frame where the other tween threw; it runs in the
    // next one and drops the card.
    EXPECT_TRUE(card);
    PassTime(10);
    EXPECT_FALSE(card);
    PassTime(2000);
    EXPECT_EQ(calls, "next thrown ");

    // An object that ends with its last tween may start and stop other tweens in its destructor.
    struct Popup : Object {
        // Here other is the member, which is still alive while the destructor's body runs.
        ~Popup() override {
            tween::Stop(other);
            for (int i = 0; i < 20; ++i) tween::To(other, 0, {{X, i}});
        }
        std::shared_ptr<Card> other;
    };
    auto popup = Make<Popup>();
    popup->other = other;
    // The callback becomes the popup's only owner, so the popup dies when the tween lets go of its
    // callback. The first frame below ends this tween, and the second runs the one that the
    // destructor started.
    tween::To(other, 0, {{ALPHA, 0}}, {.onComplete = [held = std::move(popup)] {}});
    PassTime(0);
    PassTime(0);
    EXPECT_EQ(other->x, 19);
}

}  // namespace
}  // namespace platform
