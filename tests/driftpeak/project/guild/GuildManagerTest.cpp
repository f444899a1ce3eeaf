/*
 * Drives GuildManager with a simulated clock and fake screens, and checks which events, popups and
 * guild data result. The listeners set up in the fixture write event names into mEvents, so a test
 * can compare both the answers and their order. The first test lets the answers arrive by
 * themselves after a delay, the second hands responses straight to the manager, and the third
 * moves the calendar to see when the monthly score appears.
 */
#include "driftpeak/project/guild/GuildManager.hpp"

#include <gmock/gmock.h>

#include <chrono>

#include "driftpeak/project/guild/GuildPopupData.hpp"
#include "driftpeak/project/guild/MonthlyScore.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "support/FakeScreens.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace driftpeak::project::guild {
namespace {

using testing::ElementsAre;
using Event = GuildManagerEvent;

class GuildManagerTest : public testing::Test {
protected:
    GuildManagerTest() {
        for (const auto type : {Event::GET_GUILD_SUCCESS, Event::JOIN_GUILD_SUCCESS, Event::JOIN_GUILD_ERROR,
                                Event::CANCEL_JOIN_GUILD_SUCCESS, Event::GET_GUILD_INFO_SUCCESS,
                                Event::GET_PLAYER_INFO_SUCCESS})
            mManager->AddEventListener(type, [this](Event& event) {
                // Only the part after the prefix is kept, so "GuildManagerEvent::JOIN_GUILD_ERROR"
                // becomes "JOIN_GUILD_ERROR".
                mEvents.emplace_back(
                    event.Type().Text().substr(std::string_view("GuildManagerEvent::").size()));
            });
    }

    test::TestRuntime mRuntime;
    test::RegistryScope mRegistry;
    test::FakeScreens mScreens;
    // The scope refers to mScreens, so it has to be declared after it.
    ScreensScope mScope{mScreens};
    std::shared_ptr<GuildManager> mManager = platform::Make<GuildManager>();
    std::vector<std::string> mEvents;
};

TEST_F(GuildManagerTest, AnswersLaterThatThePlayerHasNoGuild) {
    mManager->Init();
    EXPECT_FALSE(mManager->IsInit());  // the manager can't start without the file of the guilds

    mManager->GetUserGuild();
    mManager->JoinGuild();
    mManager->CancelJoinGuild();
    mManager->GetGuildInformation(-1);
    mManager->GetPlayerInformation();
    // Stops one frame before the delay is over, when no answer may have come yet. The two frames
    // further down then end one frame after it.
    mRuntime.Advance(GuildManagerDalMock::SERVER_DELAY * 1000 - test::TestRuntime::FRAME);
    EXPECT_THAT(mEvents, testing::IsEmpty());
    // Until the first answer the manager says that the player is in a guild, although there is no
    // team info.
    EXPECT_TRUE(mManager->IsInAGuild());
    EXPECT_EQ(mManager->TeamInfo(), nullptr);
    mRuntime.Advance(2 * test::TestRuntime::FRAME);
    EXPECT_THAT(mEvents, ElementsAre("GET_GUILD_SUCCESS", "JOIN_GUILD_SUCCESS", "CANCEL_JOIN_GUILD_SUCCESS",
                                     "GET_GUILD_INFO_SUCCESS", "GET_PLAYER_INFO_SUCCESS"));
    EXPECT_FALSE(mManager->IsInAGuild());
    EXPECT_EQ(mManager->PlayerInfo()->playerScore, 9999);
    ASSERT_EQ(mManager->TeamInfo()->top50.size(), 50u);
    EXPECT_EQ(mManager->TeamInfo()->top50.back()->score, 9950);
    // Nothing went out through the channel, so these answers were made locally.
    EXPECT_TRUE(mRegistry.channel->sent.empty());

    mManager->OpenGuild();
    EXPECT_TRUE(mScreens.Find<JoinGuildPopupData>());

    mEvents.clear();
    mManager->JoinGuild();
    // While the loop is halted, time passes without an answer. One frame after it resumes is
    // enough to deliver it.
    mRuntime.loop.SetHalted(true);
    mRuntime.Advance(1000);
    EXPECT_THAT(mEvents, testing::IsEmpty()) << "in the background";
    mRuntime.loop.SetHalted(false);
    mRuntime.Advance(test::TestRuntime::FRAME);
    EXPECT_THAT(mEvents, ElementsAre("JOIN_GUILD_SUCCESS"));
}

TEST_F(GuildManagerTest, KeepsWhatItKnowsWhenRefused) {
    JoinTeamResponse joined;
    joined.teamTemplateId = 3;
    mManager->OnJoinTeamResponse(joined);
    JoinTeamResponse refused;
    refused.exception = std::make_shared<common::AbstractException>();
    // The refusal only raises the error event. The guild joined before stays, so OpenGuild shows
    // the guild module and not the popup for joining.
    mManager->OnJoinTeamResponse(refused);
    EXPECT_THAT(mEvents, ElementsAre("JOIN_GUILD_SUCCESS", "JOIN_GUILD_ERROR"));
    mManager->OpenGuild();
    EXPECT_EQ(mScreens.mainModule, EGlintModuleDefinition::GUILD);

    mManager->DisplayGuildReward(nullptr);
    EXPECT_FALSE(mScreens.Find<GuildRewardPopupData>());
    mManager->DisplayGuildReward(std::make_shared<GuildReward>());
    EXPECT_TRUE(mScreens.Find<GuildRewardPopupData>());
}

TEST_F(GuildManagerTest, TellsTheMonthlyScoreUntilItIsPutOff) {
    using std::chrono::sys_days;
    using namespace std::chrono_literals;
    // Sets the clock to the given hour in UTC and asks for the score. Popups are closed first, or
    // one left from an earlier call would count as shown.
    const auto isShownOn = [this](sys_days day, int hour = 12) {
        mRuntime.clock.SetCalendar(std::chrono::duration<double, std::milli>(day.time_since_epoch()).count() +
                                   hour * 3'600'000.0);
        mScreens.CloseAllPopups();
        ShowMonthlyScore();
        return mScreens.Find<GuildMonthlyScorePopupData>() != nullptr;
    };
    // ShowMonthlyScore takes no manager as an argument, so this one has to be registered
    // beforehand.
    common::ManagerA::SetManager(GuildManager::DEFINITION, mManager);
    // The player is 120 minutes ahead of UTC: 21:00 on 31 March is 23:00 there, still March, but
    // 23:00 is already 01:00 on 1 April.
    mRuntime.clock.SetZoneOffset(120);
    GameSettings::GetInstance().LoadDefaults();
    EXPECT_TRUE(isShownOn(2014y / 3 / 9));
    PutOffMonthlyScore();
    EXPECT_FALSE(isShownOn(2014y / 3 / 31, 21));
    EXPECT_TRUE(isShownOn(2014y / 3 / 31, 23)) << "where the player is, it is April";
    // April has 720 hours and one has passed, which leaves 719, or 29 days and 23 hours.
    EXPECT_EQ(TimeLeftInMonth(), 29 * 24h + 23h);
    EXPECT_TRUE(isShownOn(2014y / 4 / 1));

    PutOffMonthlyScore();
    // The month is April again, so the year has to be compared as well.
    EXPECT_TRUE(isShownOn(2015y / 4 / 1)) << "a year later";

    // A response without a team leaves the player without a guild. The score was put off for April
    // 2014, so only the missing guild can hide it here.
    GetTeamResponse none;
    mManager->OnGetTeamResponse(none);
    EXPECT_FALSE(isShownOn(2015y / 4 / 2));
}

}  // namespace
}  // namespace driftpeak::project::guild
