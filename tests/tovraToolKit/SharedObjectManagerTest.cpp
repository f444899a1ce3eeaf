/*
 * Checks that the settings store carries values from one instance to the next, and what it does
 * when its file is broken, can't be written or was never opened. Open makes and initialises a new
 * store under one fixed name, which plays the part of a new run of the program. The fixture's
 * runtime outlives these stores and keeps their files. Tests that wait for a write run the runtime
 * until an event or a trace arrives.
 */
#include "tovraToolKit/data/SharedObjectManager.hpp"

#include <gmock/gmock.h>

#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"

namespace tovra {
namespace {

using platform::Value;

class SharedObjectManagerTest : public testing::Test {
protected:
    std::shared_ptr<SharedObjectManager> Open() {
        auto store = platform::Make<SharedObjectManager>();
        store->Init("settings_DEV_7");
        return store;
    }

    test::TestRuntime mRuntime;
    test::TraceLines mTraces;
};

TEST_F(SharedObjectManagerTest, KeepsValuesBetweenRuns) {
    int written = 0;
    const auto list = std::make_shared<platform::ValueArray>();
    list->elements = {1, "two"};
    {
        const auto store = Open();
        store->AddEventListener(SharedObjectManager::COMPLETE, [&] { ++written; });
        store->SaveValue("volume", 0.5);
        store->SaveValue("list", list);
        store->SaveValue("gone", true);
        store->RemoveValue("gone");
        // The store must have taken its own copy on saving: the list is emptied before the writes
        // are awaited, yet two elements are read back below.
        list->elements.clear();
        // Three saves and one removal make four COMPLETE events.
        EXPECT_TRUE(mRuntime.RunUntil([&] { return written == 4; }));
    }

    const auto store = Open();
    EXPECT_EQ(store->GetValue("volume"), Value(0.5));
    EXPECT_FALSE(store->GetValue("gone").HasValue());
    const Value kept = store->GetValue("list");
    EXPECT_EQ((*kept.TryGet<std::shared_ptr<platform::ValueArray>>())->elements.size(), 2u);
    store->RemoveAllValue();
    EXPECT_FALSE(Open()->GetValue("volume").HasValue());
}

TEST_F(SharedObjectManagerTest, SetsABrokenStoreAside) {
    const platform::ByteArray broken(5, std::byte{0x0B});
    mRuntime.files.Write("settings/settings_DEV_7.amf", broken);
    const auto store = Open();
    store->SaveValue("volume", 1);
    // The unreadable bytes are kept unchanged under a longer name, so the new value doesn't
    // overwrite them.
    EXPECT_EQ(mRuntime.files.Read(platform::Folder::STORAGE, "settings/settings_DEV_7.amf.broken"), broken);
    // The first store is still alive and no event was awaited, yet a second one must already see
    // the value.
    EXPECT_EQ(Open()->GetValue("volume"), Value(1));
    EXPECT_THAT(mTraces.lines, testing::ElementsAre(testing::HasSubstr("Unabled to read")));
}

TEST_F(SharedObjectManagerTest, KeepsWhatCannotBeWrittenForThisRun) {
    // A file in the place of the folder, so that nothing can be written there.
    mRuntime.files.Write("settings", {});
    const auto store = Open();
    // A failed write must leave a trace and the value in memory, but must not be announced as
    // complete.
    store->AddEventListener(SharedObjectManager::COMPLETE, [] { FAIL(); });
    store->SaveValue("volume", 1);
    EXPECT_TRUE(mRuntime.RunUntil([&] { return !mTraces.lines.empty(); }));
    EXPECT_EQ(store->GetValue("volume"), Value(1));
    EXPECT_THAT(mTraces.lines, testing::ElementsAre(testing::HasSubstr("Unabled to write")));
}

TEST_F(SharedObjectManagerTest, ReportsUseWhileClosed) {
    // Init isn't called here, so the three calls below leave three traces.
    const auto store = platform::Make<SharedObjectManager>();
    EXPECT_EQ(store->GetValue("volume"), Value(nullptr));
    store->SaveValue("volume", 1);
    store->RemoveValue("volume");
    EXPECT_EQ(mTraces.lines.size(), 3u);
}

}  // namespace
}  // namespace tovra
