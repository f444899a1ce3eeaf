/*
 * Checks the order in which UpdateManager calls its targets, and how GameLoop turns clock time
 * into logic frames for it. Targets write their letters into one shared string, so the text that
 * Pass returns shows who was called and in which order. The loop test moves a test clock by hand
 * and adds up the frames that the manager passes on.
 */
#include "common/core/client/GameLoop.hpp"

#include <gtest/gtest.h>

#include <functional>
#include <limits>
#include <string>

#include "common/core/client/UpdateManager.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"

namespace common {
namespace {

struct Target : platform::Object {
    Target(std::string& order, char letter) : calls(order), name(letter) {}
    void Update(std::uint32_t) {
        calls += name;
        // Emptied before the call, so the action runs in one pass only, even if it throws.
        const auto once = std::exchange(then, nullptr);
        if (once) once();
    }
    std::string& calls;
    char name;
    std::function<void()> then;
};

struct UpdateManagerTest : testing::Test {
    using Priority = std::numeric_limits<std::int32_t>;

    // The manager gets a bare pointer and the caller the owning one, so a caller that drops the
    // result destroys the target at once.
    std::shared_ptr<Target> Add(char name, std::int32_t priority = 0) {
        auto target = platform::Make<Target>(calls, name);
        manager.RegisterForUpdate({target.get(), &Target::Update}, priority);
        return target;
    }
    void Remove(Target& target) { manager.UnregisterForUpdate({&target, &Target::Update}); }
    // Clears the string first, so the result holds the calls of this pass alone.
    std::string Pass() {
        calls.clear();
        manager.Update(1);
        return calls;
    }

    UpdateManager manager;
    std::string calls;
};

TEST_F(UpdateManagerTest, CallsByPriorityThenInTheOrderOfRegistration) {
    const auto a = Add('a');
    const auto last = Add('z', Priority::min());
    const auto b = Add('b');
    const auto first = Add('!', Priority::max());
    const auto c = Add('c');
    EXPECT_EQ(Pass(), "!abcz");
    // Registering b again neither calls it twice nor moves it behind c.
    manager.RegisterForUpdate({b.get(), &Target::Update});
    EXPECT_EQ(Pass(), "!abcz");
    // A new priority does move a target: at -1, a comes after b and c, which have 0, and before z.
    manager.RegisterForUpdate({a.get(), &Target::Update}, -1);
    EXPECT_EQ(Pass(), "!bcaz");
    EXPECT_NE(manager.ToText().find("Update priority 1 : [UpdatableTarget] mTarget:Target, mPriority: -1\n"),
              std::string::npos);
}

TEST_F(UpdateManagerTest, TargetsComeAndGoInsideAPass) {
    auto a = Add('a');
    auto b = Add('b');
    auto c = Add('c');
    auto d = Add('d');
    // When b acts, a has had its call and c has not, so the pass gives "abd" without c.
    b->then = [&] {
        Remove(*a);
        Remove(*b);
        Remove(*c);
    };
    EXPECT_EQ(Pass(), "abd");

    // While the targets are updated, one is added that stays, one that goes at once, and one that is
    // destroyed before its turn.
    std::shared_ptr<Target> stays;
    d->then = [&] {
        stays = Add('s', 1);
        const auto goes = Add('g');
        Remove(*goes);
        Add('x');
    };
    // A target added during a pass waits for the next one, even with a higher priority: s has 1
    // against the 0 of d, yet first appears in the following "sd".
    EXPECT_EQ(Pass(), "d");
    EXPECT_EQ(Pass(), "sd");
    stays->then = [&] { d.reset(); };
    EXPECT_EQ(Pass(), "s");
}

TEST_F(UpdateManagerTest, GoesOnAfterATargetThatThrows) {
    const test::TraceLines traces;
    const auto a = Add('a');
    const auto b = Add('b');
    // The error must not reach the caller or cost b its call; it leaves one trace line.
    a->then = [] { throw std::runtime_error("broken"); };
    EXPECT_EQ(Pass(), "ab");
    EXPECT_EQ(traces.lines.size(), 1);
}

struct Counter : platform::Object {
    // The elapsed value is added up as logic frames, not as milliseconds.
    void Update(std::uint32_t elapsed) { frames += elapsed; }
    std::uint32_t frames = 0;
};

TEST(GameLoop, CountsWholeLogicFramesFromItsStart) {
    test::TestRuntime runtime;
    UpdateManager manager;
    const auto counter = platform::Make<Counter>();
    manager.RegisterForUpdate({counter.get(), &Counter::Update});
    const auto loop = platform::Make<GameLoop>(manager);
    // Time that passed before the start must not count as frames.
    runtime.clock.Advance(777.5);
    loop->Start(35);

    double now = 0;
    // Takes the time since the start, not a step, so calls must come with rising times. Each runs
    // the loop once and returns the total of frames so far.
    const auto framesAt = [&](double time) {
        runtime.clock.Advance(time - now);
        now = time;
        runtime.loop.RunFrame();
        return counter->frames;
    };
    // The counter belongs to the class, so it is compared with its value here. It counts passes,
    // not logic frames: 20 ms hold no whole frame and give no pass, while the next four calls give
    // one each.
    const std::uint32_t passes = GameLoop::CurrentFrame();
    EXPECT_EQ(framesAt(20), 0);
    EXPECT_EQ(GameLoop::CurrentFrame(), passes);
    EXPECT_EQ(framesAt(100), 3);
    EXPECT_EQ(framesAt(1000), 29);
    // Thirty frames go into a second, but the thirtieth is not yet counted at 1000 ms, only at
    // 1001.
    EXPECT_EQ(framesAt(1001), 30);
    EXPECT_EQ(framesAt(2000), 59);
    EXPECT_EQ(GameLoop::CurrentFrame(), passes + 4);
    // A long pause comes as one pass, however many frames it held.
    EXPECT_EQ(framesAt(4'000'000), 120'000 - 1);
    EXPECT_EQ(GameLoop::CurrentFrame(), passes + 5);
    loop->Stop();
    EXPECT_EQ(framesAt(5'000'000), 120'000 - 1);
}

}  // namespace
}  // namespace common
