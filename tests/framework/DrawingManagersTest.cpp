/*
 * Loads an engine's project and then looks up each definition from DrawingManagers() by name in
 * the shared ManagerA table. The table has to hold the same create function, and the enabled state
 * has to follow the configuration.
 */
#include "framework/DrawingManagers.hpp"

#include <gtest/gtest.h>

#include <algorithm>

#include "driftpeak/project/engine/MobileEngine.hpp"
#include "framework/module/ModuleManager.hpp"
#include "support/RegistryScope.hpp"

namespace framework {
namespace {

struct Engine : driftpeak::project::MobileEngine {
    using MobileEngine::LoadProject;
    using MobileEngine::MobileEngine;
};

TEST(DrawingManagers, AreKnownToTheEngineInTheirPlaces) {
    const test::RegistryScope registry(
        R"(<config><client><var name="ModuleManagerEnabled" value="true"/></client></config>)");
    platform::Make<Engine>(DrawingManagers())->LoadProject();
    const auto& known = common::ManagerA::Definitions();
    for (const common::ManagerDefinition& manager : DrawingManagers()) {
        const auto found = std::ranges::find(known, manager.name, &common::ManagerDefinition::name);
        ASSERT_NE(found, known.end()) << manager.name;
        EXPECT_EQ(found->create, manager.create);
        // The registry scope sets a single flag, ModuleManagerEnabled, so the other managers must
        // be known but disabled.
        EXPECT_EQ(found->isEnabled, manager.name == ModuleManager::DEFINITION);
    }
}

}  // namespace
}  // namespace framework
