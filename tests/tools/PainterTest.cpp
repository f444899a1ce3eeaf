/*
 * Small figure, colour and map files are written into the storage folder of a TestRuntime and read
 * back through Studio, Picture, ReadPeakShapes and ReadTextures. The fixture prepares one colour
 * and two figures. ErrorOf puts a list beside them, paints its orders and turns an exception into
 * its text, so one string tells success from failure. The store counts what was made, which tells
 * a repaint from a reuse.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "PeakList.hpp"
#include "Store.hpp"
#include "Studio.hpp"
#include "TextureList.hpp"
#include "support/TestRuntime.hpp"

namespace painter {
namespace {

namespace fs = std::filesystem;

struct PainterTest : testing::Test {
    // Members are built in this order: the folder comes from the runtime, and the store and the
    // studio need the folder.
    test::TestRuntime runtime;
    const fs::path sources = runtime.StorageFolder();
    Store store{sources / "store"};
    const Studio studio{sources, store};

    PainterTest() {
        Write("figures/colours.txt", "colour red D8433F");
        Write("figures/ball.txt", "ball red 0 .5 0 .5");
        Write("figures/drum.txt", "drum red 0 .5 0 .4");
    }
    void Write(const std::string& path, const std::string& text) const {
        fs::create_directories((sources / path).parent_path());
        std::ofstream(sources / path) << text << '\n';
    }
    // Reading happens inside the try as well, so a mistake in the list and one in a figure come
    // back the same way.
    std::string ErrorOf(const std::string& list) const {
        Write("list.txt", list);
        try {
            for (const auto& [name, order] : studio.Read("list")) studio.Paint(order, 8);
            return "";
        } catch (const std::exception& error) {
            return error.what();
        }
    }
};

TEST_F(PainterTest, PaintsOnlyWhatChanged) {
    const std::string list = "a WIND land 1 ball\nb WIND land 1 drum";
    EXPECT_EQ(ErrorOf(list), "");
    EXPECT_EQ(store.MadeCount(), 2);
    EXPECT_EQ(ErrorOf(list), "");
    EXPECT_EQ(store.MadeCount(), 2);
    // Only the drum changes, so the count goes from 2 to 3; with the ball painted again it would
    // be 4.
    Write("figures/drum.txt", "drum red 0 .5 0 .6");
    EXPECT_EQ(ErrorOf(list), "");
    EXPECT_EQ(store.MadeCount(), 3);
}

TEST_F(PainterTest, SaysWhereAMistakeIs) {
    Write("figures/odd.txt", "\nbal red 0 0 0 1");
    for (const auto& [list, error] : std::map<std::string, std::string>{
             {"# a\na WIND land 1 odd", "list.txt:2: odd.txt:2: what is a bal?"},
             {"a WIND moon 1 ball", "list.txt:1: there is no ground \"moon\""},
             {"a WIND land 1 bell", "list.txt:1: there is no figure bell"},
             {"a WIND land 1 ball\na WIND land 2 ball", "list.txt:2: a second a"}})
        EXPECT_THAT(ErrorOf(list), testing::EndsWith(error));
}

TEST_F(PainterTest, FitsTheCornersOfBoxesIntoTheSquare) {
    constexpr int SIDE = 32;
    Write("figures/dice.txt", "box red 0 .5 0 .5 turn 0 45 45");
    const Canvas canvas = Picture(ReadRecipe("a WIND none 1 dice"), sources / "figures").Paint(SIDE);
    EXPECT_GT(canvas.pixels[SIDE * SIDE / 2 + SIDE / 2].opacity, 0);
    // These are the top row, the left column, the right column and the bottom row; for i = 0 they
    // start at 0, 0, 31 and 992.
    for (int i = 0; i < SIDE; ++i)
        for (const int edge : {i, i * SIDE, i * SIDE + SIDE - 1, (SIDE - 1) * SIDE + i})
            EXPECT_EQ(canvas.pixels[edge].opacity, 0) << edge;
}

TEST_F(PainterTest, HoldsFiguresThatCanHoldSomethingThemselves) {
    // The slot "right" is empty by default and the list fills it with the spider itself, so the
    // nesting has to end by itself.
    Write("figures/spider.txt", "ball red 0 .5 0 .5\ngroup .6 .5 0 size .5\nuse right=\nend");
    EXPECT_EQ(ErrorOf("a WIND land 1 spider right=spider"), "");
}

TEST_F(PainterTest, ReadsTheMapOfAChapter) {
    Write("peaks.txt", "# A hut\nhut snow .1 -.1,0 0,.3 .1,0\nhut grass .1 .2,0 .3,.1 .4,0");
    const PeakShapes shapes = ReadPeakShapes(sources / "peaks.txt");
    ASSERT_EQ(shapes.at("hut").rocks.size(), 2);
    EXPECT_FLOAT_EQ(shapes.at("hut").rocks[1].outline[1].x, 0.3f);
    // A semicolon in place of the comma makes the second point unreadable.
    Write("peaks.txt", "hut snow .1 -.1,0 0;.3 .1,0");
    EXPECT_THROW(ReadPeakShapes(sources / "peaks.txt"), std::runtime_error);
    Write("map.txt", "map 20x10 sky WIND\n| peak WIND hut green red | rope ink\n+ sky DARK");
    const auto orders = ReadTextures(sources / "map.txt");
    ASSERT_EQ(orders.size(), 1);
    ASSERT_EQ(orders[0].frames.size(), 2);
    EXPECT_EQ(orders[0].frames[0].layers.size(), 3);
}

}  // namespace
}  // namespace painter
