/*
 * Starts an offline engine on a copy of the game's folders and checks that the shipped content is
 * complete. The trace lines serve as evidence: the start must not report anything as not present,
 * and looking into the localization sections must log nothing at all.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "common/core/client/Util.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/resource/LocalizerManager.hpp"
#include "driftpeak/project/engine/EManagerDefinitionProject.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "support/Folders.hpp"
#include "support/OfflineEngine.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::project {
namespace {

using common::EngineEvent;
using common::ManagerA;

// The game's content, as it is built.
struct MobileEngineTest : testing::Test {
    MobileEngineTest() {
        for (const char* const folder : {"config", "inventory", "localization", "shop"})
            std::filesystem::copy(test::ApplicationFolder() / folder, runtime.ApplicationFolder() / folder,
                                  std::filesystem::copy_options::recursive);
    }
    // Runs before the members are destroyed, so the runtime still exists while the engine is
    // disposed of.
    ~MobileEngineTest() override { engine->Dispose(); }

    test::TestRuntime runtime;
    test::TraceLines log;
    std::shared_ptr<test::OfflineEngine> engine = platform::Make<test::OfflineEngine>();
};

TEST_F(MobileEngineTest, StartsWithTheGamesContent) {
    bool isStarted = false;
    engine->AddEventListener(EngineEvent::INITIALIZATION_SUCCESS, [&] { isStarted = true; });
    engine->Init(common::ZephyrVarData());
    ASSERT_TRUE(runtime.RunUntil([&] { return isStarted; }));
    EXPECT_THAT(log.lines, testing::Not(testing::Contains(testing::HasSubstr("is not present"))));
    EXPECT_TRUE(ManagerA::Util->IsConfigValid());
    // The exact number of definitions: adding or removing a manager means changing it.
    EXPECT_EQ(ManagerA::Definitions().size(), 45);

    auto& localizer = ManagerA::Require<core::LocalizerManager>();
    // Drops the lines of the start, so that the check below sees the localizer's alone.
    log.lines.clear();
    // The key doesn't matter; what counts is that no section makes the localizer log a line.
    for (const std::string_view section : ELocalizationName::LIST) localizer.GetString(section, "any");
    EXPECT_THAT(log.lines, testing::IsEmpty());
    EXPECT_THAT(localizer.GetString("engine", "LOGIN_FAILED"), testing::HasSubstr("logged in"));
}

}  // namespace
}  // namespace driftpeak::project
