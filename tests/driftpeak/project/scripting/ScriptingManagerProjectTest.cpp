/*
 * Runs script 12 with a teleport action that merely notes its target zone, and expects zone -2 and
 * no script left active.
 */
#include "driftpeak/project/scripting/ScriptingManagerProject.hpp"

#include <gtest/gtest.h>

namespace driftpeak::project {
namespace {

std::int32_t zone = 0;

struct Teleport : core::ScriptActionAbstract {
    void Execute() override {
        zone = std::dynamic_pointer_cast<core::TeleportAction>(Info())->actionZoneId;
        // Reports the end of the action; the check for active scripts counts on it.
        OnCompleted();
    }
};

TEST(ScriptingManagerProject, AlwaysTeleportsToOnePlace) {
    const auto scripts = platform::Make<ScriptingManagerProject>();
    scripts->Init();
    EXPECT_TRUE(scripts->IsInit());
    scripts->Behaviours().Add<core::TeleportAction, Teleport>();
    scripts->ExecuteScript(12);
    EXPECT_EQ(zone, -2);
    EXPECT_EQ(scripts->NumberOfActiveScript(), 0);
}

}  // namespace
}  // namespace driftpeak::project
