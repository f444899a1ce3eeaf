/*
 * Checks the text that log reports, failed debug conditions and event return codes leave in the
 * trace. A TraceLines object made at the start of a test collects the lines, which are then
 * compared whole. The log's priority, error function and throwing switch are static and outlive a
 * test, so tests that change them set them back before ending.
 */
#include "tovraToolKit/display/Log.hpp"

#include <gmock/gmock.h>

#include "platform/base/Trace.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "util/debug/Debug.hpp"
#include "util/event/GenericEvent.hpp"

namespace tovra {
namespace {

using testing::ElementsAre;

TEST(Log, WritesOneLineAReport) {
    test::TestRuntime runtime;
    runtime.clock.Advance(812.7);
    test::TraceLines trace;
    // The level supplies the prefix, the fourth argument is appended after "::", and the fifth
    // puts the clock's milliseconds in front, cut rather than rounded: 812.7 gives 812. NORMAL and
    // IGNORE add no prefix.
    Log::Report("ModuleTester::ModuleTester", "Initialized", Log::INFO);
    Log::Report("RepresentationManager", "assetList is null", Log::ERROR, "AddAssetToCache");
    Log::Report("A", "b", Log::NORMAL, "", true);
    Log::Report("A", "b", Log::IGNORE);
    EXPECT_THAT(trace.lines,
                ElementsAre("INFO - ModuleTester::ModuleTester --> Initialized",
                            "ERROR - RepresentationManager --> assetList is null :: AddAssetToCache",
                            "812::A --> b", "A --> b"));
}

TEST(Log, DropsWhatIsBelowItsPriorityAndReportsErrors) {
    test::TraceLines trace;
    std::vector<std::string> errors;
    std::string lastStack;
    // The function captures locals by reference, so it has to be cleared before this test returns.
    Log::SetErrorReportFunction([&](auto, auto, std::string_view message, std::string_view stack) {
        errors.emplace_back(message);
        lastStack = stack;
    });
    Log::SetPriority(Log::CRITICAL);
    Log::Report("A", "dropped", Log::ERROR);
    Log::Report("A", "kept", Log::CRITICAL);
    Log::SetPriority(Log::NORMAL);
    Log::SetErrorReportFunction(nullptr);
    EXPECT_THAT(errors, ElementsAre("CRITICAL ERROR - A --> kept"));
    // The trace line is the reported message with the stack joined on, while the error function
    // receives the two separately.
    EXPECT_THAT(trace.lines, ElementsAre(errors[0] + lastStack));
    EXPECT_EQ(lastStack.starts_with("\n    at "), platform::IsDebugRuntime()) << lastStack;
}

TEST(Log, ThrowsCriticalReportsWhileDebugging) {
    test::TraceLines trace;
    const auto throws = [](std::uint32_t level) {
        try {
            Log::Report("A", "b", level);
            return false;
        } catch (const std::runtime_error&) {
            return true;
        }
    };
    EXPECT_FALSE(throws(Log::CRITICAL));
    Log::SetErrorReportingEnabled(true);
    EXPECT_FALSE(throws(Log::ERROR));
    EXPECT_EQ(throws(Log::CRITICAL), platform::IsDebugRuntime());
    Log::SetErrorReportingEnabled(false);
    // Three calls, three lines: the report that throws in a debug runtime is written before the
    // exception leaves.
    EXPECT_EQ(trace.lines.size(), 3u);
}

TEST(Debug, LogsConditionsThatMustNotHold) {
    test::TestRuntime runtime;
    test::TraceLines trace;
    util::Debug::ProfilerStart();
    // Swerr hands back its condition and logs when it is true, so the expression describes the bad
    // state.
    EXPECT_FALSE(util::Debug::Swerr(false, "!scene", "World.cpp", 7));
    EXPECT_TRUE(util::Debug::Swerr(true, "!scene", "World.cpp", 8));
    EXPECT_THAT(trace.lines,
                ElementsAre("ERROR - Debug::Swerr --> Expression: !scene Location: World.cpp:8"));
    runtime.clock.Advance(40);
    EXPECT_EQ(util::Debug::ProfilerEnd(), 40);
}

TEST(GenericEvent, TurnsItsCodeIntoSuccess) {
    test::TraceLines trace;
    util::GenericEvent event("done");
    EXPECT_FALSE(event.Success());
    EXPECT_EQ(event.ReturnCode(), -1);
    event.SetReturnCode(0);
    EXPECT_EQ(event.ToText(), "[GenericEvent type=\"done\" Success=true ReturnCode=0]");
    event.SetReturnCode(1);
    EXPECT_FALSE(event.Success());
    EXPECT_TRUE(trace.lines.empty());
    // Codes 0 and 1 are understood silently, but 5 counts as failure and also logs an error.
    event.SetReturnCode(5);
    EXPECT_FALSE(event.Success());
    EXPECT_THAT(
        trace.lines,
        ElementsAre("ERROR - GenericEvent::SetSuccess --> Unhandled return code:5. Override the SetSuccess "
                    "method add your return code. type: done"));
}

}  // namespace
}  // namespace tovra
