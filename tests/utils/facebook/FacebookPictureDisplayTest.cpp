#include "utils/facebook/FacebookPictureDisplay.hpp"

#include <gtest/gtest.h>

#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "support/GameContent.hpp"

namespace utils {
namespace {

using namespace driftpeak::project;

// The friends whom the device plays.
TEST(GameFriendsTest, HaveFacesAndDecksThatCanBePlayed) {
    const test::GameContent game;
    auto& network = common::ManagerA::Require<IFacebookManagerMobile>();
    const auto pictureOf = [](const std::string& uid) {
        const auto display = platform::Make<FacebookPictureDisplay>(uid, platform::Point{50, 50});
        return std::dynamic_pointer_cast<platform::Image>(display->GetChildAt(0))->GetTexture();
    };
    network.Login();
    for (const FriendList& list : {network.FriendsWhoPlay(), network.FriendsToInvite()}) {
        EXPECT_FALSE(list.empty());
        for (const auto& each : list) EXPECT_NE(pictureOf(each->ExternalId), pictureOf("")) << each->Name;
    }
    const auto& items = common::ManagerA::Require<InventoryManagerGame>().CacheLogic();
    for (const auto& each : network.FriendsWhoPlay()) {
        std::vector<std::string> deck;
        boost::split(deck, network.GetFriendDeck(each->ExternalId), boost::is_any_of(","));
        EXPECT_EQ(deck.size(), 15) << each->Name;
        for (const std::string& card : deck) {
            EXPECT_TRUE(std::dynamic_pointer_cast<CardTemplate>(items.GetTemplateById(std::stoi(card))))
                << card;
            EXPECT_LE(std::ranges::count(deck, card), 3) << card;
        }
    }
}

}  // namespace
}  // namespace utils
