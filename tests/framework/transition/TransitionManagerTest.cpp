/*
 * Checks how a transition manager leads a transition through its clips "in", "idle" and "out",
 * judging by a log of events, by the colour on the screen and by the children of the layer. The
 * fixture loads two transitions and waits for them, so a test begins with both ready and nothing
 * playing. Tests then start and end transitions, let time pass with Step, and compare the log with
 * the states that should have finished meanwhile.
 */
#include "framework/transition/TransitionManager.hpp"

#include <gmock/gmock.h>

#include <string>
#include <vector>

#include "common/core/manager/ManagerA.hpp"
#include "support/Movie.hpp"
#include "support/RegistryScope.hpp"
#include "support/Screen.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace framework {
namespace {

using platform::Make;
using test::BLUE, test::GREEN, test::RED;
using testing::ElementsAre;

// Two transitions whose clips have a colour each, and last for two frames.
class TransitionManagerTest : public testing::Test {
protected:
    TransitionManagerTest() {
        common::ManagerA::LoaderManager.Set(Make<tovra::Loader>());
        // Red means coming in, green waiting and blue going out, so one pixel tells the state. The
        // label in the clip "in" is there for the test that counts label events.
        for (const char* const path : {"day.qmv", "night.qmv"})
            test::WriteMovie(runtime, path,
                             {{"in0", RED},
                              {"in1", RED},
                              {"idle0", GREEN},
                              {"idle1", GREEN},
                              {"out0", BLUE},
                              {"out1", BLUE}},
                             "<Clip name='in'><Label name='half' frame='1'/></Clip>");
        manager->AddEventListener(TransitionEvent::TRANSITION_STATE_END, [this](TransitionEvent& event) {
            constexpr const char* NAMES[] = {"came in", "waited", "went out"};
            // The state serves as an index, so its values must be 0 to 2 in this order. No test
            // expects "went out": the end of the last clip shows up as "is over" alone.
            events.push_back(NameOf(event) + NAMES[static_cast<std::size_t>(event.state)]);
        });
        manager->AddEventListener(TransitionEvent::TRANSITION_COMPLETED, [this](TransitionEvent& event) {
            events.push_back(NameOf(event) + "is over");
        });
        bool areLoaded = false;
        manager->AddEventListener(TransitionEvent::TRANSITION_LIST_LOADED, [&] { areLoaded = true; });
        manager->LoadTransitionList({day, night});
        // GoogleTest's fatal assertions can't be used in a constructor, so a failed load is
        // reported here and the test body still runs.
        EXPECT_TRUE(runtime.RunUntil([&] { return areLoaded; }));
    }
    std::string NameOf(const TransitionEvent& event) const {
        return event.transition == day ? "day " : "night ";
    }
    std::shared_ptr<Transition> MakeTransition(const std::string& path) const {
        return Make<Transition>(path, Transition::Clips{"in", "idle", "out"}, layer);
    }

    test::TestRuntime runtime;
    test::Screen screen{runtime};
    test::RegistryScope registry;
    // Has to stay above day and night, whose initializers read it through MakeTransition, and
    // below runtime, which owns the stage.
    std::shared_ptr<platform::DisplayContainer> layer =
        runtime.stage->AddChild(Make<platform::DisplayContainer>());
    std::shared_ptr<Transition> day = MakeTransition("day.qmv");
    std::shared_ptr<Transition> night = MakeTransition("night.qmv");
    std::shared_ptr<TransitionManager> manager = Make<TransitionManager>();
    std::vector<std::string> events;
};

TEST_F(TransitionManagerTest, HoldsATransitionUntilSomebodyEndsIt) {
    int labels = 0;
    day->AddEventListener(tovra::MovieClipEvent::ON_FRAME_LABEL_REACH, [&] { ++labels; });
    manager->StartTransition(day);
    EXPECT_EQ(screen.ColorAt({5, 5}), RED);
    // Long enough for the two frames of "in" to end. The idle clip then goes on, as nobody has
    // ended the transition.
    screen.Step(1000);
    EXPECT_EQ(screen.ColorAt({5, 5}), GREEN);
    EXPECT_GT(labels, 0);
    // A plain end lets the idle clip finish, which logs "day waited", before the transition goes
    // out and leaves the layer.
    manager->EndTransition();
    screen.Step(1000);
    EXPECT_EQ(layer->NumChildren(), 0u);
    EXPECT_THAT(events, ElementsAre("day came in", "day waited", "day is over"));

    // If somebody ends a transition while there is none, the next one isn't ended by that.
    events.clear();
    manager->EndTransition();
    manager->StartTransition(day);
    screen.Step(1000);
    EXPECT_THAT(events, ElementsAre("day came in"));
    // With true, the waiting isn't finished first: the log goes from "came in" to "is over"
    // without "waited".
    manager->EndTransition(true);
    screen.Step(1000);
    EXPECT_THAT(events, ElementsAre("day came in", "day is over"));
    manager->EndTransition(true);
    EXPECT_FALSE(day->IsPlaying()) << "it was over already";
}

TEST_F(TransitionManagerTest, LeadsFromOneTransitionIntoTheNext) {
    manager->StartTransition(day);
    manager->EndTransition();
    screen.Step(1000);
    // Day's own run is dropped from the log, so the "day came in" expected below happens after
    // night was started.
    events.clear();
    // With branching, the previous transition supplies the entrance: day comes in once more, and
    // night takes over from its idle clip. That is why "night came in" isn't expected.
    manager->StartTransition(night);
    screen.Step(1000);
    EXPECT_EQ(manager->CurrentTransition(), night);
    EXPECT_EQ(layer->NumChildren(), 1u);
    manager->EndTransition();
    screen.Step(1000);
    EXPECT_THAT(events, ElementsAre("day came in", "night waited", "night is over"));

    events.clear();
    // Without branching, night plays its own entrance. Day is replaced while it waits, so neither
    // "day waited" nor "day is over" is logged.
    manager->SetUseBranchingTransition(false);
    manager->StartTransition(day);
    screen.Step(1000);
    EXPECT_THAT(events, ElementsAre("day came in"));
    manager->StartTransition(night);
    screen.Step(1000);
    EXPECT_THAT(events, ElementsAre("day came in", "night came in"));
    EXPECT_EQ(layer->NumChildren(), 1u) << "the day makes room";
    // Night is still waiting at this point, and dropping the reference takes it off the layer as
    // well.
    manager->ClearCurrentTransitionReference();
    EXPECT_EQ(layer->NumChildren(), 0u);
    EXPECT_FALSE(manager->CurrentTransition());
}

}  // namespace
}  // namespace framework
