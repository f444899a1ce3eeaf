/*
 * Checks a store that keeps one record for each key and finds records by chosen fields as well.
 * Put adds a record or replaces the one with the same key, and the groups returned by GetBy must
 * follow such a change. The order inside a group is part of what is checked, since SortAndGetBy
 * alters it for later reads too.
 */
#include "common/core/dal/RecordStore.hpp"

#include <gmock/gmock.h>

namespace common {
namespace {

struct Thing {
    std::int32_t id;
    std::int32_t boxId;
    std::int32_t kindId = 0;
};
using Store = RecordStore<Thing, &Thing::boxId, &Thing::kindId>;

std::vector<std::int32_t> IdsOf(const Store::List& things) {
    std::vector<std::int32_t> ids;
    for (const auto& thing : things) ids.push_back(thing->id);
    return ids;
}

// Stores a new copy, so a second Put with the same id brings a different object and not the stored
// one.
void Put(Store& store, const Thing& thing) { store.Put(std::make_shared<Thing>(thing)); }

TEST(RecordStore, FindsRecordsByIdAndByTheFieldsThatItSortsBy) {
    Store store;
    for (const std::int32_t id : {5, 3, 9, 4}) Put(store, {id, 1});
    EXPECT_THAT(IdsOf(store.GetList()), testing::ElementsAre(3, 4, 5, 9));
    // Players see the records in this order, so it must not change.
    EXPECT_THAT(IdsOf(store.GetBy<&Thing::boxId>(1)), testing::ElementsAre(9, 4, 3, 5));
    // A value that no record has gives an empty list, whereas an unknown id gives null.
    EXPECT_THAT(IdsOf(store.GetBy<&Thing::boxId>(2)), testing::IsEmpty());
    EXPECT_EQ(store.GetById(9)->id, 9);
    EXPECT_EQ(store.GetById(6), nullptr);
}

TEST(RecordStore, SortsThoseWithOneValueByIdForGood) {
    Store store;
    for (const std::int32_t id : {10, 20, 30, 40}) Put(store, {id, 1});
    Put(store, {5, 2});
    Put(store, {4, 2});
    EXPECT_THAT(IdsOf(store.GetBy<&Thing::boxId>(1)), testing::ElementsAre(30, 40, 20, 10));
    EXPECT_THAT(IdsOf(store.SortAndGetBy<&Thing::boxId>(1)), testing::ElementsAre(10, 20, 30, 40));
    // The plain read now gives the sorted order as well, where it gave 30, 40, 20, 10 before.
    EXPECT_THAT(IdsOf(store.GetBy<&Thing::boxId>(1)), testing::ElementsAre(10, 20, 30, 40));
    EXPECT_THAT(IdsOf(store.GetBy<&Thing::boxId>(2)), testing::ElementsAre(4, 5));
    EXPECT_THAT(store.SortAndGetBy<&Thing::boxId>(3), testing::IsEmpty());
}

TEST(RecordStore, TellsRecordsApartByAnotherField) {
    struct Score {
        double playerId;
        std::int32_t boardId;
    };
    KeyedRecordStore<Score, &Score::playerId, &Score::boardId> scores;
    // Too large for an int32 but still exact in a double, so it and the number just below it stay
    // two different keys.
    constexpr double PLAYER = 100'000'000'000'007;
    scores.Put(std::make_shared<Score>(Score{PLAYER, 1}));
    scores.Put(std::make_shared<Score>(Score{PLAYER - 1, 1}));
    // Replaces the first score, as the key is the same. Two records remain, and board 1 is left
    // with the other player alone.
    scores.Put(std::make_shared<Score>(Score{PLAYER, 2}));
    EXPECT_EQ(scores.GetList().size(), 2);
    EXPECT_EQ(scores.Get(PLAYER)->boardId, 2);
    EXPECT_EQ(scores.SortAndGetBy<&Score::boardId>(1).at(0)->playerId, PLAYER - 1);
}

TEST(RecordStore, HoldsOneRecordForEachId) {
    Store store;
    for (const std::int32_t id : {1, 2, 3}) Put(store, {id, 1});
    // Moves record 2 from box 1 to box 7, so it must vanish from the old group.
    Put(store, {2, 7});
    // Putting back the very object that is stored must not double it.
    store.Put(store.GetById(3));
    EXPECT_THAT(IdsOf(store.GetList()), testing::ElementsAre(1, 2, 3));
    EXPECT_THAT(IdsOf(store.GetBy<&Thing::boxId>(1)), testing::UnorderedElementsAre(1, 3));
    EXPECT_THAT(IdsOf(store.GetBy<&Thing::boxId>(7)), testing::ElementsAre(2));
    EXPECT_EQ(store.GetBy<&Thing::kindId>(0).size(), 3u);

    store.Remove({2, 1});  // found by its key, though the record now lies elsewhere in the list
    // Removing an unknown id changes nothing, so two of the three records are left.
    store.Remove({8, 1});
    EXPECT_FALSE(store.HasAny<&Thing::boxId>(7));
    EXPECT_EQ(store.GetBy<&Thing::kindId>(0).size(), 2u);
}

}  // namespace
}  // namespace common
