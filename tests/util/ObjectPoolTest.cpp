/*
 * Checks two pools that lend objects as unique pointers, so a borrowed object belongs to its taker
 * until it is given back. ObjectPool grows only if told to and is trimmed by Purge, while
 * SimpleObjectPool shrinks to its minimum as objects return.
 */
#include "util/pool/ObjectPool.hpp"

#include <gtest/gtest.h>

#include "tovraToolKit/pool/SimpleObjectPool.hpp"

namespace util {
namespace {

const auto MAKE = [] { return std::make_unique<int>(0); };

// usage counts the objects lent out and waste the free ones; together they make up the size.
void ExpectCounts(const ObjectPool<int>& pool, int size, int usage, int waste) {
    EXPECT_EQ(pool.Size(), size);
    EXPECT_EQ(pool.UsageCount(), usage);
    EXPECT_EQ(pool.WasteCount(), waste);
}

TEST(ObjectPool, RefusesWhenAllIsTaken) {
    ObjectPool<int> pool;
    EXPECT_THROW(pool.Allocate(3), std::logic_error);
    pool.Allocate(1, MAKE);
    // The maker given before is kept, and 3 is the new total, not an addition.
    pool.Allocate(3);
    auto first = pool.Take();
    const auto second = pool.Take();
    const auto third = pool.Take();
    EXPECT_THROW(pool.Take(), std::runtime_error);
    const int* const address = first.get();
    pool.GiveBack(std::move(first));
    // The object just returned is lent again. The temporary pointer destroys it here, but it still
    // counts as taken.
    EXPECT_EQ(pool.Take().get(), address);
    ExpectCounts(pool, 3, 3, 0);
}

TEST(ObjectPool, GrowsAndIsPurged) {
    ObjectPool<int> pool(true);
    pool.Allocate(3, MAKE);
    // Nothing is lent out, so this object isn't taken in: the fourth Take below makes the pool
    // grow from 3 to 6.
    pool.GiveBack(std::make_unique<int>(0));
    std::vector<std::unique_ptr<int>> taken;
    for (int i = 0; i < 4; ++i) taken.push_back(pool.Take());
    ExpectCounts(pool, 6, 4, 2);
    pool.Purge();
    ExpectCounts(pool, 4, 4, 0);
    while (taken.size() > 1) {
        pool.GiveBack(std::move(taken.back()));
        taken.pop_back();
    }
    pool.Purge();
    // Purge doesn't go below the 3 allocated at first, so it drops one of three free objects.
    ExpectCounts(pool, 3, 1, 2);
}

TEST(SimpleObjectPool, ShrinksBackToItsMinimum) {
    tovra::SimpleObjectPool<int> pool(MAKE, 2);
    auto first = pool.CheckOut();
    auto second = pool.CheckOut();
    auto third = pool.CheckOut();
    EXPECT_EQ(pool.Size(), 3);
    pool.CheckIn(std::move(first));
    // The pool stood above its minimum of 2, so the returned object is dropped instead of kept.
    EXPECT_EQ(pool.Size(), 2);
    EXPECT_EQ(pool.FreeCount(), 0);
    pool.CheckIn(std::move(second));
    pool.CheckIn(std::move(third));
    EXPECT_EQ(pool.FreeCount(), 2);
    pool.Dispose();
    EXPECT_THROW(pool.Dispose(), std::logic_error);
}

}  // namespace
}  // namespace util
