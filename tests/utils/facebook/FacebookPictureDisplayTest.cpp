#include "utils/facebook/FacebookPictureDisplay.hpp"

#include <gtest/gtest.h>

#include <set>

#include "driftpeak/project/facebook/LocalPeople.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "support/GameContent.hpp"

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

}  // namespace
}  // namespace utils
