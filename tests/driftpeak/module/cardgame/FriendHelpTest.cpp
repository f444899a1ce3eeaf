// Whom the player can ask for help in a duel, and when.
#include "driftpeak/module/cardgame/friendhelp/FriendHelpHandler.hpp"

#include <gmock/gmock.h>

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/module/cardgame/popup/BuyPowerUpPopup.hpp"
#include "driftpeak/module/cardgame/sidebar/PowerUpSideBarUI.hpp"
#include "driftpeak/module/cardgame/sidebar/SideBarEvent.hpp"
#include "driftpeak/module/cardgame/sidebar/SidebarHandler.hpp"
#include "driftpeak/project/player/PlayerDate.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/ScreenDuel.hpp"

namespace driftpeak::screen::cardgame {
namespace {

constexpr std::int32_t MONSTER = 374;
constexpr std::int32_t DESTROY_MONSTER = 219;
constexpr double DAY = 86'400'000;  // milliseconds

// Each test asks through the duel's own handler, while the network behind it is a fake with four
// friends that keeps the posts it gets. Members are initialized in the order they are declared, so
// duel has to stay above help, which refers to a part of its session.
class FriendHelpTest : public testing::Test {
protected:
    FriendHelpTest() {
        common::ManagerA::SetManager(project::IFacebookManagerMobile::DEFINITION, network);
        for (const char* const id : {"1", "2", "3", "4"}) {
            network->friends.push_back(std::make_shared<project::FriendData>());
            network->friends.back()->ExternalId = id;
        }
    }

    // Asks a friend for help, and waits until it was shown. True if the friend helps.
    bool Ask(const std::string& id) {
        // The answer is taken before time moves on. A test that needs the moment while help is
        // still being shown must call the handler itself.
        const bool helps = help.OnFriendHelpRequest(id);
        duel.screen.Step(3000);
        return helps;
    }
    // The text that tells the player why the friend doesn't help.
    std::string Refusal() {
        // An empty text means that no popup was open. The popup is closed here, so a later call
        // can't find an old reason again.
        const auto popup = duel.Screens().Find<project::InfoPopupData>();
        if (!popup) return "";
        duel.Screens().Answer<project::InfoPopupData>();
        return popup->contentText.value();
    }
    // The difference in hit points, above zero if the player is ahead. It grows whether a friend
    // heals the player or hurts the opponent.
    std::int32_t Lead() {
        Duel& rules = *duel.session->duel;
        return rules.CurrentLocalPlayer().HP() - rules.CurrentOpponentPlayer().HP();
    }
    // True while the player can take power-ups out of the tray, and so also buy them.
    bool IsSideBarActive() {
        // Tries to buy and looks for the popup, then closes it, so that the next check can't
        // mistake it for its own.
        SideBarEvent event(SideBarEvent::BUY_POWER_UP);
        event.powerUpTemplateId = DESTROY_MONSTER;
        duel.session->sideBar->PowerUpSideBar()->DispatchEvent(event);
        if (!duel.Screens().Find<BuyPowerUpPopupData>()) return false;
        duel.Screens().Answer<BuyPowerUpPopupData>();
        return true;
    }

    test::ScreenDuel duel{test::ScreenDuel::Deck(15, MONSTER), test::ScreenDuel::Deck(15, MONSTER),
                          test::ScreenDuel::Pictures::NONE};
    FriendHelpHandler& help = *duel.session->friendHelp;
    const std::shared_ptr<test::FakeSocialNetwork> network = platform::Make<test::FakeSocialNetwork>();
};

TEST_F(FriendHelpTest, ComesOnceADayFromEachAndThriceInARound) {
    EXPECT_FALSE(Ask("1")) << "before the opponent has chosen";
    help.OnAiChoseCards();
    EXPECT_FALSE(Ask("a stranger"));
    EXPECT_EQ(Refusal(), "");
    for (const char* const id : {"1", "2", "3"}) {
        const std::int32_t lead = Lead();
        EXPECT_TRUE(Ask(id));
        // The help must be worth at least 100 points of lead, in whichever way it is given.
        EXPECT_GE(Lead(), lead + 100);
    }
    EXPECT_THAT(network->posts, testing::Each("get help"));
    EXPECT_EQ(network->posts.size(), 3u);

    // Both limits apply to friend 1 by now, and the daily one is named. Friend 4 hasn't helped
    // yet, so only the limit of the round is left as a reason.
    EXPECT_FALSE(Ask("1"));
    EXPECT_EQ(Refusal(), "used_friend_help_daily_desc");
    EXPECT_FALSE(Ask("4"));
    EXPECT_EQ(Refusal(), "already_used_all_friend_help_round_desc");

    project::FriendData& first = *network->friends.front();
    first.LastHelpUsed = platform::Date{project::PlayerDate().time - DAY};
    // A true result means that the friend still has to wait. Help given exactly a day ago still
    // counts, and one millisecond more ends the wait.
    EXPECT_TRUE(FriendHelpHandler::HelpsAgainAt(first));
    first.LastHelpUsed->time -= 1;
    EXPECT_FALSE(FriendHelpHandler::HelpsAgainAt(first));
}

TEST_F(FriendHelpTest, LeavesTheSideBarAloneOnceTheRoundHasBegun) {
    help.OnAiChoseCards();
    Ask("1");
    EXPECT_TRUE(IsSideBarActive());
    // This goes past Ask, which would wait until the help was shown. The pick phase then ends in
    // the middle of it, and the end of the showing must not switch the side bar on again.
    help.OnFriendHelpRequest("2");
    EXPECT_FALSE(IsSideBarActive());
    help.OnPickPhaseEnd();
    duel.screen.Step(3000);
    EXPECT_FALSE(IsSideBarActive());
}

}  // namespace
}  // namespace driftpeak::screen::cardgame
