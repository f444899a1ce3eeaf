// The guild's screen and its popups, with the server that is played on the device.
#include "driftpeak/module/guild/GuildModule.hpp"

#include <gtest/gtest.h>

#include <functional>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/module/guild/TeamRewards.hpp"
#include "driftpeak/project/guild/GuildPopupData.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "support/GameContent.hpp"

namespace driftpeak::screen::guild {
namespace {

using project::EGameSettings;
using project::EGlintModuleDefinition;
using project::GameSettings;
using project::IScreens;
using project::guild::GuildManager;
using project::guild::GuildManagerEvent;

// Members are built before the constructor body, so the game already runs when the main menu is
// opened there. Tests thus start on a menu that is showing, with a listener that counts cancelled
// searches.
class GuildModuleTest : public testing::Test {
protected:
    GuildModuleTest() {
        IScreens::Current().ChangeModule(EGlintModuleDefinition::MAIN_MENU);
        Appears("Teams: soon");
        Guilds().AddEventListener(GuildManagerEvent::CANCEL_JOIN_GUILD_SUCCESS, [this] { ++mCancelled; });
    }

    // Waits until the condition holds, while the server answers and files are loaded.
    bool Await(const std::function<bool()>& condition) {
        // The condition is asked before a frame is played, so one that already holds costs no
        // time. Otherwise the screen moves on by one frame and the wait goes on.
        return mGame.runtime.RunUntil([&] {
            if (condition()) return true;
            mGame.screen.Step(test::TestRuntime::FRAME);
            return false;
        });
    }
    void TapOn(std::string_view what) {
        // A failed ASSERT leaves this helper only, not the test that called it; the streamed name
        // tells which button was missing.
        ASSERT_TRUE(Await([&] { return mGame.screen.CanTap(what); })) << what;
        mGame.screen.TapOn(what);
    }
    bool Appears(std::string_view what) {
        return Await([&] { return mGame.screen.Shows(what); });
    }
    static GuildManager& Guilds() { return common::ManagerA::Require<GuildManager>(); }
    // The empty answer is handed in first, so the manager has heard of no team when the guild is
    // opened, and the search popup comes up instead of the screen.
    static void OpenGuild() {
        project::guild::GetTeamResponse none;
        Guilds().OnGetTeamResponse(none);
        Guilds().OpenGuild();
    }

    test::GameContent mGame{ModuleTable(), PopupTable()};
    int mCancelled = 0;
};

TEST_F(GuildModuleTest, ASearchEndsOnTheScreen) {
    OpenGuild();
    TapOn("Find a Team");
    EXPECT_TRUE(mGame.screen.Shows("Knocking on doors..."));
    EXPECT_FALSE(mGame.screen.CanTap("Find a Team"));
    // The refusal goes straight to the manager, as if the server had sent it. The popup must then
    // offer the search again, which the second tap uses.
    project::guild::JoinTeamResponse refused;
    refused.exception = std::make_shared<common::AbstractException>();
    Guilds().OnJoinTeamResponse(refused);
    EXPECT_TRUE(mGame.screen.Shows("Nobody opened. Knock again?"));
    TapOn("Find a Team");

    // The welcome comes back until one of its buttons has closed it.
    ASSERT_TRUE(Appears("Every duel that you win in the arena brings your team points."));
    EXPECT_EQ(IScreens::Current().MainModule(), EGlintModuleDefinition::GUILD);
    // Back closes the welcome without one of its buttons, so the setting that shows it must stay
    // true.
    IScreens::Current().Back();
    EXPECT_TRUE(GameSettings::GetInstance().Get(EGameSettings::GUILD_DISPLAY_GUILD_WELCOME));
    ASSERT_TRUE(Appears("Adela Brask"));
    EXPECT_TRUE(mGame.screen.Shows("9999"));
    EXPECT_TRUE(mGame.screen.Shows("1000")) << "what the first place brings";
    EXPECT_TRUE(mGame.screen.Shows("18d 7h")) << "until the end of May";

    constexpr double JUNE = 1'401'580'800'000, MINUTE = 60'000;
    // 90.9 minutes are left here, and 1h 30min is expected: the rest of a minute is cut off, as
    // rounding would give 1h 31min.
    mGame.runtime.clock.SetCalendar(JUNE - 90.9 * MINUTE);
    IScreens::Current().LeaveFor(EGlintModuleDefinition::GUILD);
    TapOn("Hello, All!");
    EXPECT_TRUE(Appears("1h 30min"));
    IScreens::Current().LeaveFor(EGlintModuleDefinition::GUILD);
    mGame.screen.Step(100);
    TapOn("guild_btn_Info_ico");
    EXPECT_TRUE(mGame.screen.Shows("How Teams Work"));
}

TEST_F(GuildModuleTest, ASearchThatIsGivenUpOpensNoScreen) {
    // A cancellation is told only if a search is running and the button closes the popup. Back
    // leaves the count at 0 even after a search.
    const struct {
        const char* what;
        bool hasSearched;
        bool isClosedByButton;
        int cancelled;
    } CASES[] = {{"never searched", false, true, 0},
                 {"the button cancels", true, true, 1},
                 {"the Back key only closes", true, false, 0}};
    for (const auto& [what, hasSearched, isClosedByButton, cancelled] : CASES) {
        SCOPED_TRACE(what);
        // The cases share one fixture and its listener, so the count starts anew for each.
        mCancelled = 0;
        OpenGuild();
        ASSERT_TRUE(Appears("Find a Team"));
        if (hasSearched) TapOn("Find a Team");
        if (isClosedByButton)
            TapOn("popup_close_btn");
        else
            IScreens::Current().Back();
        EXPECT_FALSE(IScreens::Current().IsPopupDisplayed());
        // A search that was not cancelled gets time to be answered here; even then the main menu
        // must stay.
        mGame.screen.Step(1000);
        EXPECT_EQ(mCancelled, cancelled);
        EXPECT_EQ(IScreens::Current().MainModule(), EGlintModuleDefinition::MAIN_MENU);
    }
}

TEST_F(GuildModuleTest, RemembersTheTickedBoxWhenAButtonClosesTheScore) {
    const auto& isShown = EGameSettings::GUILD_DISPLAY_DUEL_FEEDBACK;
    // Opening includes a first tap on the box, so each round starts with it ticked.
    const auto open = [this] {
        IScreens::Current().ShowPopup(std::make_shared<project::guild::GuildMonthlyScorePopupData>());
        TapOn("guild_do_not_display");
    };
    open();
    IScreens::Current().Back();
    EXPECT_TRUE(GameSettings::GetInstance().Get(isShown));
    open();
    // The second tap takes the tick away again, so closing with a button stores that the score is
    // still to be shown.
    TapOn("guild_do_not_display");
    TapOn("Hurray!");
    EXPECT_TRUE(GameSettings::GetInstance().Get(isShown));
    open();
    // Here the box is still ticked and a button closes the popup. These two together switch the
    // setting off; with Back, the tick was dropped.
    TapOn("popup_close_btn");
    EXPECT_FALSE(GameSettings::GetInstance().Get(isShown));
}

TEST(TeamRewards, GoByTheTeamsPlace) {
    // A place without a reward yields a null pointer, which is turned into 0 so that it can be
    // compared like an amount.
    const auto amountFor = [](std::int32_t place) {
        const TeamReward* const reward = FindTeamReward(place);
        return reward ? reward->amount : 0;
    };
    EXPECT_EQ(amountFor(0), 0);
    EXPECT_EQ(amountFor(1), 1000);
    EXPECT_EQ(amountFor(5), 125);
    // Amounts don't simply fall with the place: the sixth brings 10000, the first 1000. Places 0
    // and 21 lie just outside the rewarded ones.
    EXPECT_EQ(amountFor(6), 10000);
    EXPECT_EQ(amountFor(20), 2500);
    EXPECT_EQ(amountFor(21), 0);
}

}  // namespace
}  // namespace driftpeak::screen::guild
