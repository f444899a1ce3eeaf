/*
 * Checks how TextureStore loads pictures and atlases and finds them again. The tests write real
 * files into the application folder of a test runtime, queue them through Load, which runs the
 * runtime until the ratio reaches 1, and then ask the store by name or prefix. Some put the
 * texture on the stage and read pixels back from the screen. Files that cannot be used don't stop
 * a load; they leave lines in the trace, which the tests compare.
 */
#include "platform/display/TextureStore.hpp"

#include <SDL_image.h>
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "platform/display/Image.hpp"
#include "support/Picture.hpp"
#include "support/Screen.hpp"
#include "support/TraceLines.hpp"

namespace platform {
namespace {

using test::BLUE, test::GREEN, test::RED;
using testing::ElementsAre;
using testing::HasSubstr;

// The runtime comes first among the members, because the files, the store and the screens of the
// tests all depend on it.
class TextureStoreTest : public testing::Test {
protected:
    void SetUp() override {
        // One row of three squares of 10 pixels: red from 0, green from 10, blue from 20. The
        // atlas lists its names in reverse to show that the store sorts them. "icon" is framed
        // with 5 empty points on either side, and "outside" starts at 30, where the picture ends.
        WritePicture("art/icons.png", {{RED, GREEN, BLUE}}, 10);
        runtime.WriteApplicationFile("art/icons.xml", R"(<TextureAtlas imagePath="icons.png">
            <SubTexture name="icon_10" x="20" y="0" width="10" height="10"/>
            <SubTexture name="icon_02" x="10" y="0" width="10" height="10"/>
            <SubTexture name="icon" x="0" y="0" width="10" height="10"
                        frameX="-5" frameY="0" frameWidth="20" frameHeight="10"/>
            <SubTexture name="outside" x="30" y="0" width="10" height="10"/>
        </TextureAtlas>)");
        WritePicture("art/Sky.big.png", {{BLUE}}, 4);
    }

    void WritePicture(const std::string& path, SDL_Surface& pixels) {
        // The path may name folders that don't exist yet, so they are made before saving.
        const std::filesystem::path file = runtime.ApplicationFolder() / path;
        std::filesystem::create_directories(file.parent_path());
        IMG_SavePNG(&pixels, file.c_str());
    }
    // Each colour becomes a square of as many pixels as enlarge says: three colours in a row and
    // 10 give a picture of 30 x 10.
    void WritePicture(const std::string& path, const std::vector<std::vector<Color>>& rows, int enlarge) {
        WritePicture(path, *test::Paint(rows, enlarge));
    }

    // Loads files, and gives all reports until the load is complete.
    std::vector<double> Load(const std::vector<std::string>& paths) {
        std::vector<double> reports;
        for (const std::string& path : paths) store->Enqueue(Folder::APPLICATION, path);
        // The callback writes into a local list, so Load must not return before the last report
        // has come.
        store->LoadQueue([&](double ratio) { reports.push_back(ratio); });
        // Reports never come from within LoadQueue itself, not even for an empty queue.
        EXPECT_TRUE(reports.empty());
        EXPECT_TRUE(runtime.RunUntil([&] { return !reports.empty() && reports.back() == 1; }));
        return reports;
    }

    test::TestRuntime runtime;
    test::TraceLines trace;
    std::shared_ptr<TextureStore> store = Make<TextureStore>();
};

TEST_F(TextureStoreTest, PicturesTellHowFineTheyAre) {
    // The part is 30 pixels wide, and the atlas says 1.5 pixels to a point, which makes 20 points.
    WritePicture("fine.png", {{RED, GREEN}}, 30);
    runtime.WriteApplicationFile("fine.xml", R"(<TextureAtlas scale="1.5">
        <SubTexture name="green" x="30" y="0" width="30" height="30"/></TextureAtlas>)");
    const std::filesystem::path view = runtime.ApplicationFolder() / "view.png";
    // A JPEG under a PNG name: it must load all the same.
    IMG_SaveJPG(test::Paint({{BLUE}}, 60).get(), view.c_str(), 90);
    // Position 13 of a JPEG's JFIF header holds the unit, followed by two bytes each for the
    // density across and down. The length is given because the text contains zero bytes. 60 pixels
    // at 192 to an inch become 30 points, so 96 counts as a scale of 1.
    std::fstream(view).seekp(13).write("\1\0\xC0\0\xC0", 5);  // changes the file to say 192 pixels to an inch
    Load({"fine.png", "fine.xml", "view.png"});
    EXPECT_EQ(store->GetTexture("green")->Width(), 20);
    EXPECT_EQ(store->GetTexture("view")->Width(), 30);
}

TEST_F(TextureStoreTest, RefusesPicturesThatWouldFillTheMemory) {
    // One pixel more than 4096 each way. A single byte per pixel keeps the test's own memory
    // small.
    const Pixels huge(SDL_CreateRGBSurfaceWithFormat(0, 4097, 4097, 8, SDL_PIXELFORMAT_INDEX8));
    WritePicture("huge.png", *huge);
    IMG_SaveJPG(huge.get(), (runtime.ApplicationFolder() / "large.jpg").c_str(), 50);
    // The store refuses this format, as its size isn't known before it is decoded.
    SDL_SaveBMP(test::Paint({{BLUE}}).get(), (runtime.ApplicationFolder() / "other.bmp").c_str());
    Load({"huge.png", "large.jpg", "other.bmp"});
    EXPECT_THAT(trace.lines, testing::UnorderedElementsAre(HasSubstr("\"huge.png\" is no picture"),
                                                           HasSubstr("\"large.jpg\" is no picture"),
                                                           HasSubstr("\"other.bmp\" is no picture")));
}

TEST_F(TextureStoreTest, FindsWhatItLoadedByNameAndPrefix) {
    // The ratio is the number of finished files divided by all, with one report for each file.
    EXPECT_THAT(Load({"art/icons.png", "art/icons.xml", "art/Sky.big.png"}),
                ElementsAre(1.0 / 3, 2.0 / 3, 1));
    // The name is the file's name without folder and last extension; the earlier dot stays.
    EXPECT_TRUE(store->GetTexture("Sky.big"));
    EXPECT_TRUE(store->HasAtlas("icons"));
    EXPECT_THAT(
        store->GetTextures("icon"),
        ElementsAre(store->GetTexture("icon"), store->GetTexture("icon_02"), store->GetTexture("icon_10")));
    // The index counts from 0 through the sorted names with this prefix: icon_02, then icon_10.
    EXPECT_EQ(store->PickTexture("icon_", 1), store->GetTexture("icon_10"));
    // The name of a frame is the clip's name, followed by nothing but digits.
    EXPECT_THAT(store->PickFrames("icon_"),
                ElementsAre(store->GetTexture("icon_02"), store->GetTexture("icon_10")));
    EXPECT_THAT(store->PickFrames("icon"), ElementsAre(store->GetTexture("icon")));
    EXPECT_THAT(trace.lines, ElementsAre(HasSubstr("\"outside\"")));

    // The picture has its empty room again, which the atlas had cut off.
    test::Screen screen(runtime);
    // The image lies at 0, 0 and is 20 points wide: empty up to 5, red from 5 to 15, then empty
    // again.
    runtime.stage->AddChild(Make<Image>(store->GetTexture("icon")));
    EXPECT_EQ(store->GetTexture("icon")->Width(), 20);
    EXPECT_EQ(screen.ColorAt({2, 5}), 0u);
    EXPECT_EQ(screen.ColorAt({10, 5}), RED);

    // Takes away the atlas's textures only; a picture that was loaded by itself remains.
    store->RemoveAtlas("icons");
    EXPECT_TRUE(store->GetTextures("icon").empty());
    EXPECT_TRUE(store->GetTexture("Sky.big"));
}

TEST_F(TextureStoreTest, KeepsTheEdgesOfEnlargedPicturesClean) {
    // White in the middle, with a clear ring of one pixel around it. Enlarged by 20, the smooth
    // scaling mixes both. If the clear pixels' black counted in the mixture, grey would appear on
    // the white stage.
    const Pixels pixels = MakePixels(4, 4);
    const SDL_Rect middle{1, 1, 2, 2};
    SDL_FillRect(pixels.get(), &middle, SDL_MapRGBA(pixels->format, 255, 255, 255, 255));
    WritePicture("art/snow.png", *pixels);
    Load({"art/snow.png"});
    test::Screen screen(runtime);
    runtime.stage->SetBackground(WHITE);
    runtime.stage->AddChild(Make<Image>(store->GetTexture("snow")))->SetScale(20);
    // A white picture on white must not be seen, whatever its opacity.
    for (double place = 2.5; place < 80; place += 5)
        EXPECT_EQ(screen.ColorAt({place, place}), WHITE) << place;
}

TEST_F(TextureStoreTest, ShrinksPicturesWithoutSkippingPixels) {
    // Two red stripes follow two green ones. If a device skipped pixels, it would see only one colour.
    std::vector<Color> stripes;
    for (int i = 0; i < 128; ++i) stripes.insert(stripes.end(), {RED, GREEN, GREEN, RED});
    WritePicture("art/stripes.png", std::vector(512, stripes), 1);
    store->KeepSmallerCopies();
    Load({"art/stripes.png"});
    test::Screen screen(runtime);
    const auto image = runtime.stage->AddChild(Make<Image>(store->GetTexture("stripes")));
    EXPECT_EQ(screen.ColorAt({1.5, 9.5}), GREEN);
    // Now one pixel of the screen covers four of the picture, two red and two green, so both
    // colours must come out at half strength.
    image->SetScale(0.25);
    const Color mixed = screen.ColorAt({60.5, 60.5});
    EXPECT_NEAR(mixed >> 16, 0xFF / 2, 2);
    EXPECT_NEAR(mixed >> 8 & 0xFF, (GREEN >> 8 & 0xFF) / 2, 2);
}

// A pixel's colour and opacity, and the colour that is then seen on a ground of 0x404040.
TEST_F(TextureStoreTest, AddsTheLightOfPixelsWithoutOpacity) {
    // With opacity 0 the colour is added to the ground: 0x203000 + 0x404040 = 0x607040, and white
    // stops at white. With opacity 255 it replaces the ground.
    const struct {
        Color color;
        Uint8 opacity;
        Color shown;
    } CASES[] = {
        {0x203000, 0, 0x607040}, {0xFFFFFF, 0, WHITE}, {0x404040, 255, 0x404040}, {0x800000, 255, 0x800000}};
    const Pixels pixels = MakePixels(40, 10);
    for (int i = 0; i < 4; ++i) {
        const SDL_Rect cell{i * 10, 0, 10, 10};
        const Color color = CASES[i].color;
        SDL_FillRect(
            pixels.get(), &cell,
            SDL_MapRGBA(pixels->format, static_cast<Uint8>(color >> 16), static_cast<Uint8>(color >> 8),
                        static_cast<Uint8>(color), CASES[i].opacity));
    }
    WritePicture("art/light.png", *pixels);
    Load({"art/light.png"});
    test::Screen screen(runtime);
    runtime.stage->SetBackground(0x404040);
    const auto image = runtime.stage->AddChild(Make<Image>(store->GetTexture("light")));
    for (int i = 0; i < 4; ++i) EXPECT_EQ(screen.ColorAt({i * 10 + 5.0, 5}), CASES[i].shown) << i;
    // Pixels that add light fade, too.
    image->SetAlpha(0.5);
    // Half of 0x203000 is 0x101800, and added to 0x404040 this gives 0x505840.
    EXPECT_EQ(screen.ColorAt({5, 5}), 0x505840u);
}

TEST_F(TextureStoreTest, KeepsWhatOtherAtlasesHoldUnderTheSameName) {
    // The second atlas also has an "icon". Its file names no picture; map.png and map.xml share
    // their name instead.
    WritePicture("art/map.png", {{RED}}, 10);
    runtime.WriteApplicationFile("art/map.xml", R"(<TextureAtlas>
        <SubTexture name="icon" x="0" y="0" width="10" height="10"/></TextureAtlas>)");
    Load({"art/icons.png", "art/icons.xml"});
    const TexturePointer first = store->GetTexture("icon");
    Load({"art/map.png", "art/map.xml"});
    // Three and not four, as both atlases' "icon" count as one name. Removing the newer atlas
    // brings the older texture back.
    EXPECT_EQ(store->GetTextures("icon").size(), 3u);
    store->RemoveAtlas("map");
    EXPECT_EQ(store->GetTexture("icon"), first);
    store->RemoveAtlas("icons");
    EXPECT_FALSE(store->GetTexture("icon"));
}

TEST_F(TextureStoreTest, GoesOnWithoutWhatIsMissing) {
    runtime.WriteApplicationFile("art/broken.png", "no picture");
    runtime.WriteApplicationFile("art/alone.xml", "<TextureAtlas/>");
    // Even files that fail count in the progress, so there are four reports. The three bad ones
    // leave one trace line each.
    EXPECT_EQ(Load({"art/broken.png", "art/nowhere.png", "art/alone.xml", "art/Sky.big.png"}).size(), 4u);
    EXPECT_TRUE(store->GetTexture("Sky.big"));
    EXPECT_EQ(trace.lines.size(), 3u);

    // GetTexture gives null silently, while PickTexture gives the placeholder and reports the
    // name. Asking twice adds only one line, from 3 to 4.
    EXPECT_FALSE(store->GetTexture("nowhere"));
    EXPECT_EQ(store->PickTexture("nowhere"), PlaceholderTexture());
    EXPECT_EQ(store->PickTexture("nowhere"), PlaceholderTexture());
    EXPECT_EQ(trace.lines.size(), 4u);
}

TEST_F(TextureStoreTest, DropsLoadsThatAreCancelled) {
    int reports = 0;
    // One file is already loading when the next is queued, so the cancel has to drop both. The
    // callback must stay silent afterwards, and the next load counts its ratio from the start.
    store->Enqueue(Folder::APPLICATION, "art/icons.png");
    store->LoadQueue([&] { ++reports; });
    store->Enqueue(Folder::APPLICATION, "art/Sky.big.png");
    store->CancelLoading();
    // Loading an empty queue is complete at once: the file that was added meanwhile has been dropped.
    EXPECT_THAT(Load({}), ElementsAre(1));
    EXPECT_THAT(Load({"art/Sky.big.png"}), ElementsAre(1));
    EXPECT_EQ(reports, 0);
    EXPECT_FALSE(store->GetTexture("icons"));
}

}  // namespace
}  // namespace platform
