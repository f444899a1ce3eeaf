/*
 * Loads asset lists from small files written into the test's application folder and checks the
 * textures, answers and events that come out. Load puts a request into the queue of
 * AssetManagerWrapper, and the answer lands in answers: true if all its lists were loaded, false
 * if not. Requests are worked off in order while AwaitAnswers lets the runtime run. If nothing has
 * to be loaded, the answer comes inside the call itself. The fixture starts each test with a new
 * manager and an empty list of answers.
 */
#include "mobile/asset/AssetManagerWrapper.hpp"

#include <SDL_image.h>
#include <gmock/gmock.h>

#include "platform/display/Image.hpp"
#include "support/Picture.hpp"
#include "support/Screen.hpp"
#include "support/TraceLines.hpp"

namespace mobile {
namespace {

using test::BLUE, test::GREEN, test::RED;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using enum EAssetListDefinition;

class AssetManagerWrapperTest : public testing::Test {
protected:
    // Loading HUD also loads "hud_ipad" here, while "hud_iphone" is left out. The path of the
    // sheet has capitals and the file has none, so the lookup must not depend on them. The asset
    // "bare" has no file extension on purpose.
    void SetUp() override {
        runtime.WriteApplicationFile("asset/list/module/hud_list.xml", R"(<data>
            <AssetList name="HUD"><Asset name="hud_all" path="asset/HUD_all.png" isSpriteSheet="true"/></AssetList>
            <AssetList name="hud_ipad"><Asset name="wide" path="asset/wide.png"/></AssetList>
            <AssetList name="hud_iphone"><Asset name="small" path="asset/small.png"/></AssetList>
            <AssetList name="crafting"><Asset name="bare" path="asset/bare" isSpriteSheet="true"/></AssetList>
            <AssetList name="shop"><Asset name="gone" path="asset/gone.png"/></AssetList></data>)");
        runtime.WriteApplicationFile("asset/hud_all.xml", R"(<TextureAtlas>
            <SubTexture name="hud_button_down" x="10" y="0" width="10" height="10"/>
            <SubTexture name="hud_button" x="0" y="0" width="10" height="10"/></TextureAtlas>)");
        // Two fields of 10 by 10 points next to each other: the red one is the region of
        // "hud_button", the green one that of "hud_button_down".
        WritePicture("hud_all", {{RED, GREEN}});
        WritePicture("wide", {{BLUE}});
    }
    void WritePicture(const std::string& name, const std::vector<std::vector<platform::Color>>& rows) {
        IMG_SavePNG(test::Paint(rows, 10).get(),
                    (runtime.ApplicationFolder() / "asset" / (name + ".png")).c_str());
    }
    void Load(const AssetManagerWrapper::Lists& lists) {
        assets->LoadList(lists, [this](bool isComplete) { answers.push_back(isComplete); });
    }
    // The count covers the whole test and not just the last request, as nothing empties answers.
    bool AwaitAnswers(std::size_t count) {
        return runtime.RunUntil([&] { return answers.size() >= count; });
    }

    test::TestRuntime runtime;
    test::TraceLines trace;
    std::shared_ptr<AssetManagerWrapper> assets = platform::Make<AssetManagerWrapper>();
    std::vector<bool> answers;
};

TEST_F(AssetManagerWrapperTest, LoadsAndGivesUpLists) {
    Load({HUD});
    // Pictures that aren't loaded yet never answer inside the call.
    EXPECT_TRUE(answers.empty());
    ASSERT_TRUE(AwaitAnswers(1));
    EXPECT_TRUE(assets->GetTexture("hud_button"));
    EXPECT_TRUE(assets->GetTexture("wide"));
    EXPECT_FALSE(assets->GetTexture("small"));
    EXPECT_TRUE(trace.lines.empty());

    // If the pictures are there already, the handler is called at once.
    Load({HUD});
    EXPECT_THAT(answers, ElementsAre(true, true));

    // Naming a list that was never loaded, or the same one twice, does no harm.
    assets->ClearList({HUD, MAP, HUD});
    EXPECT_FALSE(assets->IsListLoaded(HUD));
    EXPECT_TRUE(assets->GetTextures("").empty());
    // Clearing really gave up the pictures, so this load has to wait again.
    Load({HUD});
    ASSERT_TRUE(AwaitAnswers(3));
    EXPECT_TRUE(assets->GetTexture("hud_button"));
}

TEST_F(AssetManagerWrapperTest, TellsHowFarItHasCome) {
    using Event = AssetManagerWrapperEvent;
    std::vector<double> progress;
    int ends = 0;
    assets->AddEventListener(Event::ASSET_LIST_LOADING_PROGRESS, [&](const Event& event) {
        // No progress may be told for MAP, since it is dropped before its turn.
        EXPECT_EQ(event.currentAssetListDefinition, AssetManagerWrapper::Lists{HUD});
        progress.push_back(event.progress);
    });
    assets->AddEventListener(Event::ASSET_LIST_LOADING_QUEUE_EMPTY, [&] { ++ends; });
    Load({HUD});
    Load({HUD});
    Load({MAP});
    EXPECT_TRUE(assets->IsLoading());
    // The second request for HUD doesn't show up as an entry of its own.
    EXPECT_THAT(assets->CurrentLoadingQueue(),
                ElementsAre(AssetManagerWrapper::Lists{HUD}, AssetManagerWrapper::Lists{MAP}));
    // Drops what waits, the second HUD request included. The load under way goes on to its end, so
    // there is one answer in all.
    assets->EmptyLoadingQueue();
    ASSERT_TRUE(runtime.RunUntil([&] { return ends > 0; }));
    EXPECT_EQ(answers.size(), 1u);
    EXPECT_EQ(progress.back(), 1);
    // Progress may stand still but never go back, and it ends at 1.
    EXPECT_TRUE(std::ranges::is_sorted(progress));
    EXPECT_FALSE(assets->IsLoading());

    // All is told once, also if the last one finds its pictures loaded.
    ends = 0;
    assets->ClearList({HUD});
    // The first request loads the pictures, and the second finds them there. That makes two more
    // answers, 1 + 2 = 3, but one end of the queue.
    Load({HUD});
    Load({HUD});
    ASSERT_TRUE(AwaitAnswers(3));
    EXPECT_EQ(ends, 1);

    // Whoever gets an answer may forget all that still waits.
    assets->ClearList({HUD});
    // This handler adds nothing to answers. It drops the request behind it, so the count stays at
    // 3, and the end of the queue is still told.
    assets->LoadList({HUD}, [this](bool) { assets->EmptyLoadingQueue(); });
    Load({HUD});
    ASSERT_TRUE(runtime.RunUntil([&] { return ends == 2; }));
    EXPECT_EQ(answers.size(), 3u);
}

TEST_F(AssetManagerWrapperTest, LeavesOutWhatIsMissing) {
    // The handler throws while two requests wait behind it, and both must still be answered.
    assets->LoadList({HUD}, [](bool) { throw std::logic_error("This must not hold up the others"); });
    // No file was written for MAP. One missing list makes the whole request fail, although HUD in
    // the same request is fine.
    Load({MAP, HUD});
    Load({HUD});
    ASSERT_TRUE(AwaitAnswers(2));
    EXPECT_THAT(answers, ElementsAre(false, true));
    EXPECT_FALSE(assets->IsListLoaded(MAP));
    EXPECT_THAT(trace.lines, Contains(HasSubstr("Error while loading the AssetList: [EAssetListDefinition "
                                                "Id=8 Name=map Path=asset/list/module/map_list.xml]")));
    // Unknown names give a placeholder and not null, so callers can show the result without a
    // check.
    EXPECT_EQ(assets->GetImage("map_pin")->GetTexture(), platform::PlaceholderTexture());
    EXPECT_EQ(assets->GetMovieClip("map_pin")->NumFrames(), 1u);

    // Its one asset is left out for want of an extension, so there is nothing to wait for and the
    // answer is false at once.
    Load({CRAFTING});
    EXPECT_THAT(answers, ElementsAre(false, true, false));
    EXPECT_THAT(trace.lines, Contains(HasSubstr("Extension not found, path: asset/bare")));
}

TEST_F(AssetManagerWrapperTest, MakesButtonsOfTwoLooks) {
    Load({HUD});
    ASSERT_TRUE(AwaitAnswers(1));
    test::Screen screen(runtime);
    int taps = 0;
    const auto button = runtime.stage->AddChild(assets->GetBaseButton("hud_button", ""));
    button->AddEventListener(platform::DisplayEvent::TRIGGERED, [&] { ++taps; });
    // The colour changes while the finger is down, so the second look is taken from
    // "hud_button_down". Letting go on the button counts as one tap.
    EXPECT_EQ(screen.ColorAt({5, 5}), RED);
    runtime.stage->OnTouchBegan(0, {5, 5});
    EXPECT_EQ(screen.ColorAt({5, 5}), GREEN);
    runtime.stage->OnTouchEnded(0, {5, 5});
    EXPECT_EQ(taps, 1);
    // The rectangle marks the middle of a picture of 10 by 10: 4 + 2 + 4 = 10 each way. The button
    // has the size asked for, 60 by 20, and not that of its pictures.
    const auto wide =
        assets->GetButton({.kind = {{"hud_button", {4, 4, 2, 2}}, {"hud_button_down", {4, 4, 2, 2}}},
                           .width = 60,
                           .height = 20},
                          "OK");
    EXPECT_EQ(wide->Width(), 60);
    EXPECT_EQ(wide->Height(), 20);
}

}  // namespace
}  // namespace mobile
