#include "driftpeak/module/duelground/InviteFriendsPopup.hpp"

#include <gmock/gmock.h>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/GameContent.hpp"

namespace driftpeak::screen::duelground {
namespace {

using testing::ElementsAre;

class SociableNetwork : public test::FakeSocialNetwork {
public:
    project::FriendList FriendsToInvite() const override {
        project::FriendList list;
        for (const char* const name : {"Gil", "Ada", "Fay", "Cleo", "Ben", "Eve", "Dan"}) {
            const auto& added = list.emplace_back(std::make_shared<project::FriendData>());
            added->ExternalId = added->Name = added->FirstName = name;
        }
        return list;
    }
    void InviteFriends(const std::vector<std::string>& uids, platform::Callback<void(bool)> onDone) override {
        invited = uids;
        answer = std::move(onDone);
    }

    std::vector<std::string> invited;
    platform::Callback<void(bool)> answer;
};

class InviteFriendsPopupTest : public testing::Test {
protected:
    InviteFriendsPopupTest() {
        common::ManagerA::SetManager(project::IFacebookManagerMobile::DEFINITION, network);
        bool isLoaded = false;
        mobile::Assets().LoadList({mobile::EAssetListDefinition::INVITE_FRIENDS_POPUP},
                                  [&](bool) { isLoaded = true; });
        game.runtime.RunUntil([&] { return isLoaded; });
        project::PopupManagerUtil::ShowInviteFriendsPopup();
        game.runtime.RunUntil([this] { return game.screen.Shows("0 on the list"); });
    }
    void Tap(platform::Point point) {
        game.screen.Tap(point);
        game.screen.Step(600);  // otherwise the next tap would count as a double tap
    }
    // The lower strip shows all friends, the upper one those who are chosen.
    void TapFriend(int place) { Tap({60 + 107.0 * place, 700}); }
    void TapChosen(int place) { Tap({470 + 107.0 * place, 350}); }
    void TapInvite() { Tap({682, 476}); }
    std::vector<std::string> Invite() {
        network->invited.clear();
        TapInvite();
        network->answer(true);
        return network->invited;
    }

    test::GameContent game{{}, PopupTable()};
    const std::shared_ptr<SociableNetwork> network = platform::Make<SociableNetwork>();
};

TEST_F(InviteFriendsPopupTest, InvitesThoseWhoWereChosenInTheirOrder) {
    EXPECT_THAT(Invite(), ElementsAre());
    for (const int place : {2, 0, 1, 3}) TapFriend(place);
    EXPECT_THAT(Invite(), ElementsAre("Cleo", "Ada", "Ben", "Dan"));
    EXPECT_TRUE(game.screen.Shows("4 on the list")) << "they stay chosen";

    // A tap in either strip takes a friend out again. Taps on empty places do nothing.
    TapFriend(0);
    TapChosen(0);
    TapChosen(4);
    EXPECT_THAT(Invite(), ElementsAre("Ben", "Dan"));

    // More friends are chosen than the strip has places for. It shows the newest one.
    for (const int place : {0, 2, 4, 5}) TapFriend(place);
    TapChosen(4);
    EXPECT_THAT(Invite(), ElementsAre("Ben", "Dan", "Ada", "Cleo", "Eve"));

    // It stays where it is while the player takes friends out.
    for (const int place : {5, 6}) TapFriend(place);
    game.screen.Drag({470, 350}, {900, 350});
    game.screen.Step(2000);
    for (int i = 0; i < 2; ++i) TapChosen(0);
    EXPECT_THAT(Invite(), ElementsAre("Ada", "Cleo", "Eve", "Fay", "Gil"));
}

TEST_F(InviteFriendsPopupTest, TakesNoTouchesWhileTheNetworkAsks) {
    TapFriend(0);
    TapInvite();
    TapFriend(1);
    EXPECT_TRUE(game.screen.Shows("1 on the list"));
    network->answer(false);
    TapFriend(1);
    EXPECT_TRUE(game.screen.Shows("2 on the list"));
}

}  // namespace
}  // namespace driftpeak::screen::duelground
