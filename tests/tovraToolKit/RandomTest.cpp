/*
 * Checks the seeded generator against known values of its sequence, the range ends and shuffles of
 * Random, and the stable sort under sound and contradictory comparisons. The Random tests set up a
 * TestRuntime first, while RandomSeed and StableSort run without one.
 */
#include <gmock/gmock.h>

#include "support/TestRuntime.hpp"
#include "tovraToolKit/collection/StableSort.hpp"
#include "tovraToolKit/math/Random.hpp"
#include "tovraToolKit/math/RandomSeed.hpp"

namespace tovra {
namespace {

using testing::ElementsAre;

TEST(RandomSeed, ReplaysItsSequence) {
    RandomSeed random(1);
    // A step multiplies the seed by 16807 modulo 2147483647, and Rnd gives the new seed divided by
    // that modulus.
    EXPECT_EQ(random.Rnd(), 16807 / 2147483647.0);
    EXPECT_EQ(random.ToString(), "seed: 16807 iteration: 1");
    while (random.Iteration() < 10000) random.Rnd();
    EXPECT_EQ(random.Seed(), 1043618065u);
    // The sequence can be set back: iteration 2 from seed 1 is 16807 * 16807 = 282475249, still
    // below the modulus.
    random.SetIteration(2);
    EXPECT_EQ(random.Seed(), 282475249u);
    random.SetSeed(0);
    EXPECT_TRUE(random.Bool());
    EXPECT_EQ(random.Integer(5, 9), 5);
}

TEST(Random, ReachesTheUpperEndOnlyWhereInclusive) {
    test::TestRuntime runtime;
    int counts[2][3] = {};
    for (int i = 0; i < 3000; ++i) {
        ++counts[0][Random().Integer(0, 2)];
        ++counts[1][Random().IntegerInclusive(0, 2)];
    }
    EXPECT_EQ(counts[0][2], 0);
    // 3000 draws over three values give about 1000 each with a standard deviation of about 26, so
    // 150 leaves ample room for chance.
    for (const int count : counts[1]) EXPECT_NEAR(count, 1000, 150);
}

TEST(Random, ShufflesByTakingOut) {
    test::TestRuntime runtime;
    std::vector<int> source{1, 2, 3, 4, 5};
    EXPECT_EQ(Random().ShuffleList(source).size(), 5u);
    EXPECT_THAT(Random().ShuffleList(source, true), testing::UnorderedElementsAre(1, 2, 3, 4, 5));
    EXPECT_TRUE(source.empty());
    EXPECT_EQ(Random().GetArrayElement(source), std::nullopt);
}

TEST(StableSort, KeepsTheOrderOfEqualsAndSurvivesAnyComparison) {
    std::vector<std::pair<int, char>> pairs{{2, 'a'}, {1, 'b'}, {2, 'c'}, {1, 'd'}, {0, 'e'}};
    StableSort(pairs, {}, &std::pair<int, char>::first);
    EXPECT_THAT(pairs, ElementsAre(std::pair(0, 'e'), std::pair(1, 'b'), std::pair(1, 'd'), std::pair(2, 'a'),
                                   std::pair(2, 'c')));
    // Short and long lists are sorted in different ways.
    for (const int size : {7, 100}) {
        std::vector<std::pair<int, int>> numbers;
        for (int i = 0; i < size; ++i) numbers.emplace_back(i * 7 % 10, i);
        auto sorted = numbers;
        StableSort(sorted, {}, &std::pair<int, int>::first);
        EXPECT_TRUE(std::ranges::is_sorted(sorted));
        // A comparison that is true both ways is no strict weak ordering, which std::sort would
        // need. The order is then open, but no element may be lost or doubled.
        StableSort(sorted, [](auto, auto) { return true; });
        EXPECT_THAT(sorted, testing::UnorderedElementsAreArray(numbers));
    }
}

}  // namespace
}  // namespace tovra
