/*
 * Registers two managers in a registry of their own and checks that a refresh asked of one reaches
 * the other as an event with the same file version.
 */
#include <gtest/gtest.h>

#include "common/core/manager/ManagerEvent.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/data/DataRefreshManager.hpp"
#include "driftpeak/project/engine/EManagerDefinitionProject.hpp"
#include "support/RegistryScope.hpp"

namespace driftpeak {
namespace {

TEST(DataRefreshManager, RefreshesAllOthers) {
    const test::RegistryScope registry;
    // The definitions are set up first, and then each manager is registered under its own.
    common::ManagerA::Define(project::EManagerDefinitionProject::GetList());
    const auto avatars = platform::Make<core::AvatarManager>();
    const auto refresh = platform::Make<core::DataRefreshManager>();
    common::ManagerA::SetManager(core::AvatarManager::DEFINITION, avatars);
    common::ManagerA::SetManager(core::DataRefreshManager::DEFINITION, refresh);
    std::int32_t refreshed = 0;
    // Listens on the avatar manager, not on the one that is called, so the number can change only
    // if the refresh is passed on.
    avatars->AddEventListener(common::ManagerEvent::REFRESH_CACHED_DATA,
                              [&](common::ManagerEvent& event) { refreshed = event.FileVersion(); });
    refresh->RefreshCachedData(7);
    EXPECT_EQ(refreshed, 7);
}

}  // namespace
}  // namespace driftpeak
