/*
 * Drives the main loop and what runs on it: delayed calls, frame callbacks, timers, sliced work
 * and results from worker threads. Time comes from the runtime's clock, not from the real one, so
 * the moments of calls can be checked exactly. runtime.clock.Advance just moves the time, RunFrame
 * runs one frame, and runtime.Advance moves the time and runs what falls due. Worker threads take
 * real time, so their cases wait with RunUntil.
 */
#include <gmock/gmock.h>

#include <atomic>
#include <thread>

#include "platform/base/Numbers.hpp"
#include "platform/loop/Pace.hpp"
#include "platform/loop/TimeSlicer.hpp"
#include "platform/loop/Timer.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"

namespace platform {
namespace {

using testing::ElementsAre;

class LoopTest : public testing::Test {
protected:
    Callback<void()> Say(const std::string& word) {
        return [this, word] { said.push_back(word); };
    }

    test::TestRuntime runtime;
    std::vector<std::string> said;
};

TEST_F(LoopTest, CallsWhatIsDueInOrder) {
    runtime.loop.CallLater(20, Say("third"));
    runtime.loop.CallLater(0, {[this] {
                               said.push_back("first");
                               // A call added during a frame waits for the next one even without a
                               // delay. Otherwise a call that renews itself would keep the frame
                               // from ending.
                               runtime.loop.CallLater(0, Say("second"));
                           }});
    const auto cancelled = runtime.loop.CallLater(5, Say("never"));
    runtime.loop.CancelCall(cancelled);
    EXPECT_TRUE(said.empty());
    runtime.loop.RunFrame();
    EXPECT_THAT(said, ElementsAre("first"));
    runtime.Advance(100);
    EXPECT_THAT(said, ElementsAre("first", "second", "third"));
}

TEST_F(LoopTest, LetsWhatEndsWithACallCancelTheNextOne) {
    struct Popup : Object {
        ~Popup() override { Runtime::Current().loop.CancelCall(next); }
        MainLoop::DelayId next = 0;
    };
    const auto callWithPopup = [&] {
        const auto popup = Make<Popup>();
        const auto call = runtime.loop.CallLater(0, [popup] {});
        // The local popup ends on return, so the closure of call is its last owner. Once that call
        // is cancelled or has run, ~Popup cancels this one, although both are due in the same
        // frame.
        popup->next = runtime.loop.CallLater(0, Say("never"));
        return call;
    };
    runtime.loop.CancelCall(callWithPopup());
    callWithPopup();
    runtime.loop.CallLater(0, Say("last"));
    runtime.loop.RunFrame();
    EXPECT_THAT(said, ElementsAre("last"));
}

TEST(Pace, TakesSixtyFramesASecondAtMost) {
    constexpr int SECONDS = 10;
    // Pairs the frames offered per second with those taken: at 144, 1440 are offered in 10 seconds
    // and about 600 taken, while at 30 none is left out.
    for (const auto& [rate, taken] : {std::pair(30, 30), {60, 60}, {75, 60}, {120, 60}, {144, 60}}) {
        Pace pace(60);
        int count = 0;
        // Frames come a little early and late.
        for (int i = 0; i < rate * SECONDS; ++i) count += pace.Takes(1e6 + 1000.0 * i / rate + i % 3);
        EXPECT_NEAR(count, taken * SECONDS, 2) << rate;
    }
}

TEST_F(LoopTest, RunsFramesAtTheirRateAndTimersBetweenThem) {
    std::vector<double> frames;
    int calls = 0;
    const auto timer = Make<Timer>(10, 0, [&] { ++calls; });
    // Renews itself without a delay, so something is due at any time; frames and timers must still
    // get their turn.
    std::function<void()> callAgain = [&] { runtime.loop.CallLater(0, [&] { callAgain(); }); };
    runtime.loop.SetFrameRate(20);
    runtime.loop.AddFrameCallback([&] {
        frames.push_back(runtime.clock.Now());
        // This frame lasts from 100 to 220. The frames due at 150 and 200 aren't made up for: one
        // comes at once at 220 and the next a whole 50 later.
        if (frames.size() == 3) runtime.clock.Advance(120);  // a frame that takes too long
        if (frames.size() == 5) runtime.loop.Quit();
    });
    callAgain();
    timer->Start();
    runtime.loop.Run();
    EXPECT_THAT(frames, ElementsAre(0, 50, 100, 220, 270));
    EXPECT_EQ(calls, 16) << "10 until 100, one for the long frame, 5 until 270";
}

TEST_F(LoopTest, TakesAnUnsetDelayForNone) {
    runtime.loop.CallLater(30, Say("later"));
    // An unset delay counts as 0, so this runs before the earlier call with its 30 ms.
    runtime.loop.CallLater(UNSET, Say("now"));
    runtime.loop.RunFrame();
    EXPECT_THAT(said, ElementsAre("now"));
}

TEST_F(LoopTest, KeepsItsFrameCallbacksWhateverTheyDo) {
    test::TraceLines trace;
    struct Counter : Object {
        int frames = 0;
        void OnFrame() { ++frames; }
    };
    auto counter = Make<Counter>();
    auto gone = Make<Counter>();
    runtime.loop.AddFrameCallback([&] {
        // gone was added after this callback, so it is removed before its turn in the very first
        // frame.
        runtime.loop.RemoveFrameCallback({gone.get(), &Counter::OnFrame});
        // The exception is logged, the callbacks behind it still run, and this one stays
        // registered: two frames give two lines.
        throw std::runtime_error("broken");
    });
    runtime.loop.AddFrameCallback({gone.get(), &Counter::OnFrame});
    runtime.loop.AddFrameCallback({counter.get(), &Counter::OnFrame});
    runtime.loop.AddFrameCallback({counter.get(), &Counter::OnFrame});
    runtime.loop.RunFrame();
    runtime.loop.RunFrame();
    // Registered twice but called once a frame, or it would be 4.
    EXPECT_EQ(counter->frames, 2);
    EXPECT_EQ(gone->frames, 0);
    EXPECT_THAT(trace.lines, ElementsAre("ERROR - MainLoop --> broken", "ERROR - MainLoop --> broken"));
}

TEST_F(LoopTest, RepeatsRestartsAndStopsTimers) {
    const auto timer = Make<Timer>(100, 3, Say("tick"), Say("complete"));
    timer->Start();
    runtime.Advance(250);
    // Ticks came at 100 and 200, and the 50 ms begun since then are lost. Were they kept, the
    // third tick would come within the 90 ms checked below.
    timer->Stop();
    runtime.Advance(500);
    EXPECT_EQ(said.size(), 2u);
    timer->Start();  // only one repeat is left, after a whole delay
    runtime.Advance(90);
    EXPECT_EQ(said.size(), 2u);
    runtime.Advance(60);
    EXPECT_THAT(said, ElementsAre("tick", "tick", "tick", "complete"));
    // Start does nothing once the repeats are used up. Restart counts from the beginning, so three
    // ticks and a "complete" raise 4 to 8.
    timer->Start();
    runtime.Advance(500);
    EXPECT_EQ(said.size(), 4u);
    timer->Restart();
    runtime.Advance(1000);
    EXPECT_EQ(said.size(), 8u);

    // A timer that is restarted in its last tick isn't complete yet.
    said.clear();
    std::shared_ptr<Timer> restarted;
    restarted = Make<Timer>(
        10, 1,
        [&] {
            if (said.empty()) restarted->Restart();
            said.push_back("tick");
        },
        Say("complete"));
    restarted->Start();
    runtime.Advance(100);
    EXPECT_THAT(said, ElementsAre("tick", "tick", "complete"));

    // A timer may be stopped and dropped in its own tick.
    std::shared_ptr<Timer> endless;
    int ticks = 0;
    endless = Make<Timer>(10, 0, [&] {
        ++ticks;
        endless->Stop();
        // The last pointer goes while the timer is calling this closure, so the timer has to stay
        // alive until its tick is over.
        endless.reset();
    });
    endless->Start();
    runtime.Advance(100);
    EXPECT_EQ(ticks, 1);
}

TEST_F(LoopTest, SlicesLongWork) {
    int steps = 0;
    const auto slicer = Make<TimeSlicer>(
        4,
        [&] {
            // A step takes 1 ms of the 4 allowed in a frame, so three frames do 4, 4 and 2 steps.
            // The tenth step returns false, which ends the work.
            runtime.clock.Advance(1);
            return ++steps < 10;
        },
        Say("done"));
    slicer->Start();
    EXPECT_EQ(steps, 0);
    runtime.loop.RunFrame();
    EXPECT_EQ(steps, 4);
    runtime.loop.RunFrame();
    runtime.loop.RunFrame();
    EXPECT_EQ(steps, 10);
    EXPECT_THAT(said, ElementsAre("done"));
    EXPECT_FALSE(slicer->IsRunning());
    slicer->Start();
    slicer->Terminate();
    runtime.loop.RunFrame();
    EXPECT_EQ(steps, 10);
}

TEST_F(LoopTest, HandsOverWhatWorkersGive) {
    struct User : Object {
        int result = 0;
        void OnResult(int given) { result = given; }
    };
    auto user = Make<User>();
    // The work runs on another thread, but its result is handed over in a frame of the main loop.
    runtime.workers.Run([] { return 42; }, {user.get(), &User::OnResult});
    ASSERT_TRUE(runtime.RunUntil([&] { return user->result == 42; }));

    test::TraceLines trace;
    runtime.workers.Run([]() -> int { throw std::runtime_error("broken"); }, {user.get(), &User::OnResult});
    ASSERT_TRUE(runtime.RunUntil([&] { return trace.lines.size() == 1; }));
}

TEST_F(LoopTest, EndsWorkersWithWorkWaiting) {
    struct User : Object {};
    // Counted on two threads, hence atomic. Both counters stand outside the block, because they
    // have to outlive the workers.
    std::atomic<int> begun = 0;
    int told = 0;
    {
        Workers workers(runtime.loop, 2);
        auto user = Make<User>();
        for (int i = 0; i < 100; ++i) {
            const auto work = [&begun] {
                std::this_thread::sleep_for(std::chrono::milliseconds(10));
                return ++begun;
            };
            workers.Run(work, [&told] { ++told; });
            workers.Run(work, {user.get(), [](int) { FAIL() << "Its owner is gone"; }});
        }
        user.reset();
        EXPECT_TRUE(runtime.RunUntil([&told] { return told > 0; }));
    }
    runtime.loop.RunFrame();
    // Two threads at 10 ms a job would need about a second for 200 jobs. The workers end soon
    // after the first result, so waiting jobs must be dropped, not finished.
    EXPECT_LT(begun, 200) << "What waits is dropped";
}

}  // namespace
}  // namespace platform
