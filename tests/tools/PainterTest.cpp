#include <gmock/gmock.h>

#include <fstream>

#include "Store.hpp"
#include "Studio.hpp"
#include "support/TestRuntime.hpp"

namespace painter {
namespace {

namespace fs = std::filesystem;

struct PainterTest : testing::Test {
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
    for (int i = 0; i < SIDE; ++i)
        for (const int edge : {i, i * SIDE, i * SIDE + SIDE - 1, (SIDE - 1) * SIDE + i})
            EXPECT_EQ(canvas.pixels[edge].opacity, 0) << edge;
}

TEST_F(PainterTest, HoldsFiguresThatCanHoldSomethingThemselves) {
    Write("figures/spider.txt", "ball red 0 .5 0 .5\ngroup .6 .5 0 size .5\nuse right=\nend");
    EXPECT_EQ(ErrorOf("a WIND land 1 spider right=spider"), "");
}

}  // namespace
}  // namespace painter
