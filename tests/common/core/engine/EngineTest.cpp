/*
 * Runs the whole start of an Engine against fakes and a test clock, and counts how often it
 * reports success or failure. TestEngine supplies the server connection, the localizer, the
 * managers and the project, while the configuration comes from files that the fixture writes.
 * Tests change these before Init, wait until the trace shows a certain step, then move the clock
 * to just before and just after a deadline. The engine waits thirty seconds for an answer, and
 * each answer or sign of progress starts that time anew.
 */
#include "common/core/engine/Engine.hpp"

#include <gmock/gmock.h>

#include "common/core/engine/DriftPeakProgressionEvent.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/engine/IProject.hpp"
#include "common/core/localization/ILocalizerManager.hpp"
#include "common/core/localization/LocalizerManagerEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "support/FakeServerCom.hpp"
#include "support/Folders.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"

namespace common {
namespace {

struct FakeLocalizer : ILocalizerManager {
    // The fake answers inside the call itself, so the localizer adds no waiting time to the start.
    void Init() override { InitComplete(); }
    void SetLanguage(std::string code) override { language = std::move(code); }
    void LoadSection(const std::string& section) override {
        DispatchEvent(LocalizerManagerEvent(LocalizerManagerEvent::SECTION_READY, section));
    }
    void LoadAllSectionFile(const std::string&) override {
        DispatchEvent(LocalizerManagerEvent(LocalizerManagerEvent::ALL_FILE_SECTION_LOADED));
    }
    std::string GetString(std::string_view, std::string_view key) override { return std::string(key); }

    std::string language;
};

// Three managers for the start: one is initialised at once, one later, and one never.
struct PromptManager : AbstractManager {
    void Init() override { InitComplete(); }
};
struct SlowManager : AbstractManager {
    void Init() override {
        // Twenty seconds stay below the thirty that the engine waits, so this manager is late but
        // not too late.
        platform::Runtime::Current().loop.CallLater(20'000, {this, [this] { InitComplete(); }});
    }
};
struct SilentManager : AbstractManager {
    void Init() override {}
};
// Reports its failure at once. The tests expect the same outcome as for a manager that stays
// silent.
struct BrokenManager : AbstractManager {
    void Init() override { InitFailed(); }
};

// Gives the table a plain function for each class, with the common base as its result type.
template <class Manager>
std::shared_ptr<AbstractManager> Create() {
    return platform::Make<Manager>();
}

// A manager is switched on by the last part of its first name with "Enabled" after it, so
// OtherManagerEnabled starts a SlowManager. The last entry has no function to create it, which
// leads to the error about a missing definition.
constexpr ManagerDefinition MANAGERS[] = {
    {ILocalizerManager::DEFINITION},
    {"com.example.first::PromptManager", {}, Create<PromptManager>},
    {"com.example.second::OtherManager", "com.example.game.second.SlowManager", Create<SlowManager>},
    {"com.example.third::SilentManager", {}, Create<SilentManager>},
    {"com.example.fourth::BrokenManager", {}, Create<BrokenManager>},
    {"com.example.fifth.MissingManager"},
};

// Takes longer than the engine waits for a step, but tells that it gets on.
struct SlowProject : IProject {
    void Init() override {
        // Without this sign of life at 20 seconds the wait would end at 30. With it the limit
        // moves to 50, and the completion at 40 comes in time.
        TellLater(DriftPeakProgressionEvent::INIT_PROGRESS_EVENT, 20'000);
        TellLater(DriftPeakProgressionEvent::INIT_COMPLETED_EVENT, 40'000);
    }
    void TellLater(platform::EventType type, double delay) {
        platform::Runtime::Current().loop.CallLater(
            delay, {this, [this, type] {
                        // The project passes itself as the scope, by which a listener on the
                        // engine can tell its events from those of the engine.
                        DispatchEvent(DriftPeakProgressionEvent(type, shared_from_this(), 1, 1));
                    }});
    }
};

struct TestEngine : Engine {
    void RegisterDefinition() override {}
    std::shared_ptr<IEngineServerCom> CreateServerCom() override {
        return platform::Make<test::FakeServerCom>();
    }
    std::shared_ptr<ILocalizerManager> CreateLocalizer() override { return platform::Make<FakeLocalizer>(); }
    void LoadProject() override {
        // The managers are defined while the project loads, before the later steps that create
        // them.
        ManagerA::Define(MANAGERS);
        SetProject(project);
    }

    // Stays null unless a test sets it before Init; the engine then starts without a project to
    // wait for.
    std::shared_ptr<SlowProject> project;
};

struct EngineTest : testing::Test {
    EngineTest() {
        // The folder must exist before the copy, or the key file would itself be written under the
        // name "config".
        std::filesystem::create_directories(runtime.ApplicationFolder() / "config");
        std::filesystem::copy(test::SourceFolder() / "content/config/publickey.xml",
                              runtime.ApplicationFolder() / "config");
        Configure("PromptManagerEnabled", "OtherManagerEnabled", "MissingManagerEnabled");
        engine->AddEventListener(EngineEvent::INITIALIZATION_SUCCESS, [this] { ++successes; });
        engine->AddEventListener(EngineEvent::INITIALIZATION_FAILED, [this](EngineEvent& event) {
            ++failures;
            // Checked in the listener, so it holds for every failure in all the tests of this
            // fixture.
            EXPECT_EQ(event.EngineErrorCode(), EEngineErrorCode::ERROR_FATAL_ERROR);
        });
    }
    // Runs before the members are destroyed, so the runtime and the trace are still there while
    // the engine shuts down.
    ~EngineTest() override { engine->Dispose(); }

    // Writes the whole file anew, so a later call replaces the switches of an earlier one. It has
    // to come before Init to have an effect.
    template <class... Switches>
    void Configure(Switches... switches) {
        std::string variables;
        ((variables += "<var name='" + std::string(switches) + "' value='true'/>"), ...);
        runtime.WriteApplicationFile(
            "config/mmog.xml", "<config><engine><var name='default_lang' value='fr'/></engine><client>" +
                                   variables + "</client></config>");
    }
    // Lets time pass until the engine has come to a step.
    bool ReachStep(int step) {
        // The word before the number keeps step 6 from matching step 16. All lines so far are
        // searched, so a step that has already gone by counts as reached.
        const std::string launch = "LAUNCH Command " + std::to_string(step) + "/19";
        return runtime.RunUntil([&] {
            return std::ranges::any_of(log.lines,
                                       [&](auto& line) { return line.find(launch) != std::string::npos; });
        });
    }

    test::TestRuntime runtime;
    test::TraceLines log;
    std::shared_ptr<TestEngine> engine = platform::Make<TestEngine>();
    int successes = 0;
    int failures = 0;
};

TEST_F(EngineTest, AwaitsAProjectThatStartsByItself) {
    // Leaves out the slow manager, so that the time measured below belongs to the project alone.
    Configure("PromptManagerEnabled");
    engine->project = platform::Make<SlowProject>();
    bool isProjectHeard = false;
    engine->AddEventListener(
        DriftPeakProgressionEvent::INIT_PROGRESS_EVENT,
        [&](DriftPeakProgressionEvent& event) { isProjectHeard |= event.Scope() == engine->project; });
    engine->Init(ZephyrVarData());
    ASSERT_TRUE(ReachStep(18));
    // Past the thirty seconds of a silent step, but one second short of the completion.
    runtime.Advance(39'000);
    EXPECT_TRUE(isProjectHeard);
    EXPECT_EQ(successes, 0);
    runtime.Advance(2000);
    EXPECT_EQ(successes, 1);
    EXPECT_EQ(failures, 0);
}

TEST_F(EngineTest, StartsInNineteenSteps) {
    std::vector<int> progress;
    engine->AddEventListener(DriftPeakProgressionEvent::INIT_PROGRESS_EVENT,
                             [&](DriftPeakProgressionEvent& event) {
                                 EXPECT_EQ(event.TotalNumberOfStep(), 19);
                                 progress.push_back(event.CurrentStepIndex());
                             });
    engine->Init(ZephyrVarData());
    ASSERT_TRUE(ReachStep(16));
    EXPECT_EQ(successes, 0);
    // Enough for the slow manager, which answers after 20 seconds. The missing one is traced as an
    // error and not waited for.
    runtime.Advance(29'000);
    EXPECT_EQ(successes, 1);
    EXPECT_EQ(progress.size(), 19);
    // Nineteen events arrive, yet the last carries the index 20, one past the number of steps.
    EXPECT_EQ(progress.back(), 20);
    EXPECT_THAT(
        log.lines,
        testing::Contains(
            "INFO - Engine::ProcessNextStep --> "
            "ProcessNextStep - COMPLETED Command 6/19 - Description: [object Step] load config file."));
    EXPECT_THAT(
        log.lines,
        testing::Contains(
            "INFO - TestEngine::InstantiateManager --> com.example.third::SilentManager is disabled ***"));
    EXPECT_THAT(
        log.lines,
        testing::Contains(
            "ERROR - TestEngine::InstantiateManager --> definition \"com.example.fifth.MissingManager\" "
            "is not present in the current ApplicationDomain."));
    EXPECT_EQ(ManagerA::Require<FakeLocalizer>().language, "fr");
    // No deadline left over from a step may fire once the start has succeeded.
    runtime.Advance(60'000);
    EXPECT_EQ(successes, 1);
    EXPECT_EQ(failures, 0);
}

TEST_F(EngineTest, FailsTwiceWithoutAKey) {
    std::filesystem::remove(runtime.ApplicationFolder() / "config/publickey.xml");
    engine->Init(ZephyrVarData());
    ASSERT_TRUE(runtime.RunUntil([&] { return failures > 0; }));
    // The missing key is reported at once. The second failure follows between 29 and 31 seconds
    // later, when the wait for the step runs out, and after it nothing more may come.
    runtime.Advance(29'000);
    EXPECT_EQ(failures, 1);
    runtime.Advance(2'000);
    EXPECT_EQ(failures, 2);
    runtime.Advance(90'000);
    EXPECT_EQ(failures, 2);
    EXPECT_EQ(successes, 0);
}

// Runs the same test with a manager that never answers and with one that reports a failure.
struct UnansweredEngineTest : EngineTest, testing::WithParamInterface<const char*> {};
INSTANTIATE_TEST_SUITE_P(, UnansweredEngineTest,
                         testing::Values("SilentManagerEnabled", "BrokenManagerEnabled"));

TEST_P(UnansweredEngineTest, FailsThirtySecondsAfterTheLastAnswer) {
    Configure("OtherManagerEnabled", GetParam());
    engine->Init(ZephyrVarData());
    ASSERT_TRUE(ReachStep(16));
    // The other manager answers after 20 seconds.
    runtime.Advance(49'000);
    // The answer at 20 seconds moves the deadline from 30 to 50, so 49 seconds bring no failure
    // yet and 51 bring exactly one.
    EXPECT_EQ(failures, 0);
    runtime.Advance(2'000);
    EXPECT_EQ(failures, 1);
    runtime.Advance(90'000);
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(successes, 0);
}

}  // namespace
}  // namespace common
