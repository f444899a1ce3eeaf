/*
 * Runs scripts through the manager and compares the events it tells with the expected order. Each
 * test writes its scripts as compressed AMF to the file that the registry names, starts the
 * manager and waits until it has taken or rejected them. The actions in a script are plain
 * records; the behaviour registered for a record's type decides when the action ends. Tests move
 * running scripts on by calling Update.
 */
#include "driftpeak/core/scripting/ScriptingManager.hpp"

#include <gmock/gmock.h>

#include "common/core/manager/ManagerEvent.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;
using Event = ScriptingManagerEvent;

// Two actions of scripts: this one ends with the next frame, and the other one at once.
struct Walk : ScriptActionAbstract {
    void Update(std::uint32_t) override { OnCompleted(); }
};
struct JumpEvent : ScriptingManagerEvent {
    using ScriptingManagerEvent::ScriptingManagerEvent;
};
struct Jump : ScriptActionAbstract {
    // Completes before Execute returns, so the next action can start within the same call.
    void Execute() override {
        ScriptActionAbstract::Execute();
        OnCompleted();
    }
    // An event class of its own lets a listener that takes a JumpEvent& hear of this action.
    std::shared_ptr<Event> CreateEvent(platform::EventType type) const override {
        return std::make_shared<JumpEvent>(type);
    }
};

std::shared_ptr<Script> MakeScript(std::int32_t id, std::vector<std::shared_ptr<ScriptAction>> actions) {
    const auto script = std::make_shared<Script>();
    script->id = id;
    script->actions = std::move(actions);
    return script;
}

struct ScriptingManagerTest : testing::Test {
    ScriptingManagerTest() {
        RegisterScriptRecords();
        common::ManagerA::LoaderManager.Set(platform::Make<tovra::Loader>());
        for (const auto type : {Event::SCRIPT_STARTED, Event::SCRIPT_COMPLETED, Event::SCRIPT_ACTION_STARTED,
                                Event::SCRIPT_ACTION_COMPLETED, Event::SCRIPT_ACTION_ERROR})
            manager->AddEventListener(type, [this](Event& event) {
                told.emplace_back(event.Type().Text().substr(std::string_view("SCRIPT_").size()));
                // Holding the instances counts runs instead of events, and keeps a finished run's
                // address from being used again by a later one.
                runs.insert(event.scriptObjectInstance);
            });
        manager->Behaviours().Add<ScriptAction, Walk>();
    }

    // True if the manager has taken the scripts of the file.
    bool Load(const std::vector<std::shared_ptr<Script>>& scripts) {
        runtime.WriteApplicationFile("scripts.ace",
                                     platform::AsText(platform::Compress(platform::WriteAmf(scripts))));
        bool hasEnded = false;
        // The listener is in place before Init, so an early answer is not missed, and either
        // outcome ends the wait.
        manager->AwaitEvent(
            {common::ManagerEvent::INITIALIZATION_COMPLETE, common::ManagerEvent::INITIALIZATION_FAILED},
            [&] { hasEnded = true; });
        manager->Init();
        EXPECT_TRUE(runtime.RunUntil([&] { return hasEnded; }));
        return manager->IsInit();
    }

    // Members are built in this order and destroyed in reverse, so the manager is made after the
    // runtime and the registry that it works with.
    test::TestRuntime runtime;
    test::RegistryScope registry{
        "<c><scripting><var name='scripting_path' value='scripts.ace'/></scripting></c>"};
    test::TraceLines log;
    std::shared_ptr<ScriptingManager> manager = platform::Make<ScriptingManager>();
    std::vector<std::string> told;
    std::set<std::shared_ptr<ScriptObject>> runs;
};

TEST_F(ScriptingManagerTest, RunsTheActionsOneAfterTheOther) {
    const auto walk = std::make_shared<ScriptAction>();
    ASSERT_TRUE(Load({MakeScript(3, {}), MakeScript(3, {walk, walk})})) << "the later one of an id counts";
    manager->ExecuteScript(3);
    // The first action is told before the script itself.
    EXPECT_THAT(told, ElementsAre("ACTION_STARTED", "STARTED"));
    manager->Update(1);
    manager->ExecuteScript(3);
    EXPECT_EQ(manager->NumberOfActiveScript(), 2);
    told.clear();
    // The first run ends its second walk here and is complete. The second run, started one Update
    // later, ends its first walk and starts the next, so one of the two stays active.
    manager->Update(1);
    EXPECT_THAT(told, ElementsAre("ACTION_COMPLETED", "COMPLETED", "ACTION_COMPLETED", "ACTION_STARTED"));
    EXPECT_EQ(manager->NumberOfActiveScript(), 1);
    EXPECT_EQ(runs.size(), 2);
}

TEST_F(ScriptingManagerTest, EndsWithinTheCallIfAllActionsDo) {
    manager->Behaviours().Add<TeleportAction, Jump>();
    const auto jump = std::make_shared<TeleportAction>();
    ASSERT_TRUE(Load({MakeScript(1, {jump, jump})}));
    int landings = 0;
    manager->AddEventListener(Event::SCRIPT_ACTION_COMPLETED, [&](JumpEvent&) { ++landings; });
    manager->ExecuteScript(1);
    EXPECT_EQ(landings, 2);
    // STARTED is absent: both actions end inside ExecuteScript, so the script is over before its
    // start would be told.
    EXPECT_THAT(told, ElementsAre("ACTION_STARTED", "ACTION_COMPLETED", "ACTION_STARTED", "ACTION_COMPLETED",
                                  "COMPLETED"));
    EXPECT_EQ(manager->NumberOfActiveScript(), 0);
}

TEST_F(ScriptingManagerTest, StaysWhereAnActionFails) {
    ASSERT_TRUE(Load({MakeScript(1, {std::make_shared<TeleportAction>()}), MakeScript(2, {})}));
    manager->ExecuteScript(1);
    EXPECT_THAT(told, ElementsAre("ACTION_ERROR", "STARTED"));
    manager->ExecuteScript(2);
    manager->ExecuteScript(9);
    EXPECT_THAT(log.lines, testing::Contains("WARNING - ScriptingManager :: ExecuteScript --> "
                                             "There is no script 9"));
    // A script whose action failed stays active, and so does the one without actions. The unknown
    // id 9 adds none.
    EXPECT_EQ(manager->NumberOfActiveScript(), 2);
}

// A list without scripts is readable, yet it leaves the manager uninitialized.
TEST_F(ScriptingManagerTest, FailsWithoutScripts) { EXPECT_FALSE(Load({})); }

}  // namespace
}  // namespace driftpeak::core
