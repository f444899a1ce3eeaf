/*
 * Checks the binary search and the quicksort of SearchCache, which work on an integer member of
 * the entries. The search gives a found flag and two indexes, which mean a hit, a run of equal
 * keys or a place to insert. The sort is checked for the exact order of equal entries too, not
 * just for rising keys.
 */
#include "common/core/dal/SearchCache.hpp"

#include <gtest/gtest.h>

#include <limits>
#include <memory>
#include <vector>

namespace common {
namespace {

struct Entry {
    std::int32_t key;
    char name = ' ';
};

using Entries = std::vector<std::shared_ptr<Entry>>;

// Names the entries a, b, c by their starting place, so that entries with equal keys can be told
// apart after a sort.
Entries List(const std::vector<std::int32_t>& keys) {
    Entries list;
    for (const std::int32_t key : keys)
        list.push_back(std::make_shared<Entry>(Entry{key, static_cast<char>('a' + list.size())}));
    return list;
}

TEST(SearchCache, FindsOneEntryOrTheWholeRunOrThePlaceToInsert) {
    constexpr std::int32_t LOWEST = std::numeric_limits<std::int32_t>::min();
    constexpr std::int32_t HIGHEST = std::numeric_limits<std::int32_t>::max();
    struct Case {
        std::vector<std::int32_t> keys;
        double value;
        bool wantRange;
        SearchResult expected;
    };
    // Without a range, the hit is where the halving first lands, not the start of the run: index 2
    // for five entries and 1 for four equal ones. If nothing is found, both indexes give the place
    // to insert, so 25 goes to 2 and 35 to the end, 3.
    const Case cases[] = {
        {{10, 20, 20, 20, 30}, 20, true, {true, 1, 3}},
        {{10, 20, 20, 20, 30}, 20, false, {true, 2, 2}},
        {{20, 20, 20, 20}, 20, false, {true, 1, 1}},
        {{20, 20, 20, 20}, 20, true, {true, 0, 3}},
        {{10, 20, 30}, 25, false, {false, 2, 2}},
        {{10, 20, 30}, 5, true, {false, 0, 0}},
        {{10, 20, 30}, 35, false, {false, 3, 3}},
        {{7}, 7, true, {true, 0, 0}},
        {{}, 7, true, {false, 0, 0}},
        {{LOWEST, 0, HIGHEST}, HIGHEST, false, {true, 2, 2}},
        {{LOWEST, 0, HIGHEST}, LOWEST, false, {true, 0, 0}},
    };
    for (const Case& test : cases) {
        const SearchResult result =
            SearchCache::GetIndex(List(test.keys), &Entry::key, test.value, test.wantRange);
        EXPECT_EQ(result.found, test.expected.found) << test.value;
        EXPECT_EQ(result.firstIndex, test.expected.firstIndex) << test.value;
        EXPECT_EQ(result.lastIndex, test.expected.lastIndex) << test.value;
    }
}

TEST(SearchCache, SortsAStretchAndLeavesEqualEntriesWhereItsSwapsPutThem) {
    Entries list = List({3, 1, 2, 1, 3, 0});
    // The end may lie beyond the list. Of the entries with key 1, d comes out before b, so the
    // sort is not stable.
    SearchCache::QuickSort(list, &Entry::key, 0, 100);
    std::string names;
    for (const auto& entry : list) names += entry->name;
    EXPECT_EQ(names, "fdbcae");

    std::vector<Entry> stretch{{9}, {3}, {2}, {1}, {0}};
    // Both bounds are included: places 1 to 3 are sorted, while the 9 before and the 0 after them
    // stay.
    SearchCache::QuickSort(stretch, &Entry::key, 1, 3);
    EXPECT_EQ(stretch[0].key, 9);
    EXPECT_EQ(stretch[1].key, 1);
    EXPECT_EQ(stretch[3].key, 3);
    EXPECT_EQ(stretch[4].key, 0);
}

}  // namespace
}  // namespace common
