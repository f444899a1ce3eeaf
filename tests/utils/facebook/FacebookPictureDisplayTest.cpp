/*
 * Checks the display of a player's picture from three sides: the local people have textures that
 * differ from each other, a request to a host that never answers carries a timeout, and a
 * transparent picture appears on white. The last two tests give the runtime a fake network and
 * register a manager that makes up the pictures' addresses. The fake keeps the requests it gets,
 * so a test makes a display, lets the runtime advance and then looks at that list.
 */
#include "utils/facebook/FacebookPictureDisplay.hpp"

#include <SDL_image.h>
#include <gtest/gtest.h>

#include <set>

#include "driftpeak/project/facebook/LocalPeople.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/module/Screens.hpp"
#include "support/DeafNetwork.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/GameContent.hpp"
#include "support/Picture.hpp"
#include "support/RegistryScope.hpp"
#include "support/Screen.hpp"

namespace utils {
namespace {

using namespace driftpeak::project;

// The set compares texture pointers, not pixels, so a face counts as new only if no earlier
// display holds the same texture object.
TEST(LocalPeopleTest, AllHaveFacesOfTheirOwn) {
    test::GameContent game;
    bool isLoaded = false;
    // The list reports its end through the callback, so the runtime has to run until the flag is
    // set before any display is made.
    mobile::Assets().LoadList({mobile::EAssetListDefinition::ARENA}, [&isLoaded] { isLoaded = true; });
    game.runtime.RunUntil([&] { return isLoaded; });
    std::set<platform::TexturePointer> pictures;
    const auto addPictureOf = [&pictures](const std::string& uid) {
        const auto display = platform::Make<FacebookPictureDisplay>(uid, platform::Point{50, 50});
        return pictures
            .insert(std::dynamic_pointer_cast<platform::Image>(display->GetChildAt(0))->GetTexture())
            .second;
    };
    // The result of this insert is dropped. Its texture only has to be in the set before the loop,
    // so that a person who gets the same one fails.
    addPictureOf("");
    const auto people = ReadLocalPeople(game.runtime.files);
    EXPECT_GT(people.size(), 50);
    for (const LocalPerson& person : people) EXPECT_TRUE(addPictureOf(person.user.uid)) << person.user.name;
}

// Puts the id at the end of the address, so a recorded request tells whose picture was wanted. The
// second argument plays no part.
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
    // This has to be an ASSERT: the lines below read requests[0], which must not happen on an
    // empty list.
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].url, "http://pictures/7");
    // The test doesn't wait for the timeout to run out. It only checks that the request has one
    // above zero.
    EXPECT_GT(requests[0].timeout.count(), 0);
}

// Answers every request with the same content.
struct NetworkWithContent : test::DeafNetwork {
    using DeafNetwork::DeafNetwork;
    // The answer arrives before Send returns, so no call is left to hand back and the result is
    // null.
    std::shared_ptr<platform::NetworkCall> Send(platform::HttpRequest request,
                                                platform::HttpHandlers handlers) override {
        requests.push_back(std::move(request));
        handlers.onComplete({.status = 200, .body = content});
        return nullptr;
    }
    // Read at each Send, so a test must fill it before the first display asks for its picture.
    platform::ByteArray content;
};

TEST(FacebookPictureDisplayTest, ShowsTransparentPicturesOnWhite) {
    test::TestRuntime runtime(test::MakeNetwork<NetworkWithContent>);
    const test::RegistryScope registry;
    const mobile::Screens screens{{}, {}};
    common::ManagerA::SetManager(NetworkWithPictures::DEFINITION, platform::Make<NetworkWithPictures>());
    auto& network = dynamic_cast<NetworkWithContent&>(*runtime.network);
    const platform::Pixels clear = platform::MakePixels(10, 10);
    // The pixels take the way through a PNG file so that the answer holds an encoded picture, as a
    // host would send it.
    IMG_SavePNG(clear.get(), (runtime.ApplicationFolder() / "clear.png").c_str());
    network.content = runtime.files.Read(platform::Folder::APPLICATION, "clear.png").value();

    test::Screen screen(runtime);
    runtime.stage->AddChild(platform::Make<FacebookPictureDisplay>("-1", platform::Point{50, 50}));
    runtime.Advance(100);
    // This check must come before the next display is added, as the requests of both would land in
    // the same list.
    EXPECT_TRUE(network.requests.empty()) << "nobody has this id";
    runtime.stage->AddChild(platform::Make<FacebookPictureDisplay>("7", platform::Point{50, 50}));
    constexpr platform::Color WHITE = 0xFFFFFF;
    // The point is the middle of a display of 50 by 50.
    EXPECT_TRUE(runtime.RunUntil([&] { return screen.ColorAt({25, 25}) == WHITE; }));
}

}  // namespace
}  // namespace utils
