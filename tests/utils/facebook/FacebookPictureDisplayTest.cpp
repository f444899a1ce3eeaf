#include "utils/facebook/FacebookPictureDisplay.hpp"

#include <gtest/gtest.h>

#include <set>

#include "driftpeak/project/facebook/LocalPeople.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/module/Screens.hpp"
#include "support/DeafNetwork.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/GameContent.hpp"
#include "support/RegistryScope.hpp"

namespace utils {
namespace {

using namespace driftpeak::project;

TEST(LocalPeopleTest, AllHaveFacesOfTheirOwn) {
    test::GameContent game;
    bool isLoaded = false;
    mobile::Assets().LoadList({mobile::EAssetListDefinition::ARENA}, [&isLoaded] { isLoaded = true; });
    game.runtime.RunUntil([&] { return isLoaded; });
    std::set<platform::TexturePointer> pictures;
    const auto addPictureOf = [&pictures](const std::string& uid) {
        const auto display = platform::Make<FacebookPictureDisplay>(uid, platform::Point{50, 50});
        return pictures
            .insert(std::dynamic_pointer_cast<platform::Image>(display->GetChildAt(0))->GetTexture())
            .second;
    };
    addPictureOf("");
    const auto people = ReadLocalPeople(game.runtime.files);
    EXPECT_GT(people.size(), 50);
    for (const LocalPerson& person : people) EXPECT_TRUE(addPictureOf(person.user.uid)) << person.user.name;
}

struct NetworkWithPictures : test::FakeSocialNetwork {
    std::string GetPictureUrl(const std::string& uid, const std::string&) const override {
        return "http://pictures/" + uid;
    }
};

// The login asks the same host. If the picture's request never ended, the login would wait for ever.
TEST(FacebookPictureDisplayTest, GivesUpOnASilentHost) {
    test::TestRuntime runtime(test::MakeNetwork<test::DeafNetwork>);
    const test::RegistryScope registry;
    const mobile::Screens screens{{}, {}};
    common::ManagerA::SetManager(NetworkWithPictures::DEFINITION, platform::Make<NetworkWithPictures>());
    const auto display = platform::Make<FacebookPictureDisplay>("7", platform::Point{50, 50});
    runtime.Advance(1000);
    const auto& requests = dynamic_cast<test::DeafNetwork&>(*runtime.network).requests;
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].url, "http://pictures/7");
    EXPECT_GT(requests[0].timeout.count(), 0);
}

}  // namespace
}  // namespace utils
