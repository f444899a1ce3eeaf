/*
 * Logs in, out and in again on one local network object and shows that the player's uid survives a
 * logout but not a reset of the settings.
 */
#include "driftpeak/project/facebook/LocalSocialNetwork.hpp"

#include <gmock/gmock.h>

#include "driftpeak/project/settings/GameSettings.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::project {
namespace {

TEST(LocalSocialNetworkTest, KnowsThePlayerUntilTheSettingsAreCleared) {
    test::TestRuntime runtime;
    test::RegistryScope registry;
    runtime.WriteApplicationFile("config/friends.json", R"([{"uid": "7", "first_name": "Ada"}])");
    GameSettings::GetInstance().LoadFromSharedObject();
    const auto network = platform::Make<LocalSocialNetwork>();
    network->InitFacebook();
    EXPECT_FALSE(network->IsLoggedIn()) << "nobody has ever logged in";

    network->Login();
    // The uid is copied into a string, because the later logins have to be compared with the first
    // one.
    const std::string player = network->OwnUser()->uid;
    EXPECT_EQ(network->FriendsWhoPlay().size(), 1);
    EXPECT_TRUE(network->HasStoredSession());
    network->Logout();
    EXPECT_FALSE(network->HasStoredSession());
    network->Login();
    EXPECT_EQ(network->OwnUser()->uid, player);

    network->Logout();
    // Resetting the settings between logout and login makes the next login produce a different
    // uid.
    GameSettings::GetInstance().LoadDefaults();
    network->Login();
    EXPECT_NE(network->OwnUser()->uid, player);
}

}  // namespace
}  // namespace driftpeak::project
