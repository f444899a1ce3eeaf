/*
 * Checks when the popups for logging in and for a lost connection may open, and which text they
 * show. The popup functions are static, so their state lies in the shared settings, the registry's
 * channel and the fake screens, which the tests set and read directly.
 */
#include "driftpeak/project/popup/PopupManagerUtil.hpp"

#include <gtest/gtest.h>

#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "support/FakeScreens.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::project {
namespace {

class PopupManagerUtilTest : public testing::Test {
protected:
    // GameSettings is shared by the whole process. The members are built before this body runs, so
    // the settings are loaded with this test's runtime in place.
    PopupManagerUtilTest() { GameSettings::GetInstance().LoadFromSharedObject(); }

    test::TestRuntime runtime;
    test::RegistryScope registry;
    test::FakeScreens screens;
};

TEST_F(PopupManagerUtilTest, OffersToLogInOnceAndWheneverItIsRequired) {
    EXPECT_TRUE(PopupManagerUtil::ShowAdvantageLoginPopup(nullptr));
    EXPECT_FALSE(PopupManagerUtil::ShowLoginRequiredPopup()) << "another popup is open";
    // With true as the second argument, the popup opens even over another one. The setting for the
    // advantage popup silences only the voluntary offer: below, the required one still opens with
    // it set.
    EXPECT_TRUE(PopupManagerUtil::ShowLoginRequiredPopup(nullptr, true));
    screens.CloseAllPopups();
    GameSettings::GetInstance().Set(EGameSettings::ADVANTAGE_POPUP_ALREADY_DISPLAYED, true);
    EXPECT_FALSE(PopupManagerUtil::ShowAdvantageLoginPopup(nullptr));
    EXPECT_TRUE(PopupManagerUtil::ShowLoginRequiredPopup());
    EXPECT_TRUE(screens.Find<AdvantageLoginPopupData>()->isRequired);
}

TEST_F(PopupManagerUtilTest, TellsOnceThatTheConnectionIsMissingOrLost) {
    // Looks the popup up anew on each call, and needs one to be open, as the result of Find is
    // used unchecked.
    const auto title = [this] { return screens.Find<LoginWarningPopupData>()->titleText; };
    registry.channel->Logout();
    PopupManagerUtil::ShowLoginRequiredPopup();
    PopupManagerUtil::ShowConnectionWarningPopup();
    EXPECT_EQ(title(), "login_connection_title");
    registry.channel->Connect();
    PopupManagerUtil::ShowConnectionWarningPopup();
    EXPECT_EQ(title(), "login_connection_title");
    // The login popup and one warning: the second call added no popup, and the first title stayed
    // although the connection had come back.
    EXPECT_EQ(screens.OpenPopups().size(), 2u);

    screens.Answer<LoginWarningPopupData>();
    // A connection existed in between, so the warning now speaks of a disconnection. It also
    // removes the login popup.
    PopupManagerUtil::ShowConnectionWarningPopup();
    EXPECT_EQ(title(), "login_disconnection_title");
    EXPECT_FALSE(screens.Find<AdvantageLoginPopupData>()) << "there is nothing to log in to";

    screens.CloseAllPopups();
    PopupManagerUtil::ShowDisconnectionWarning();
    EXPECT_FALSE(screens.IsPopupDisplayed()) << "nobody was logged in";
}

}  // namespace
}  // namespace driftpeak::project
