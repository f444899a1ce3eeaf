/*
 * Listener keeps a static record of which handler listens to which event of which dispatcher, so
 * that listeners can be taken off by event, by dispatcher or all at once. The fixture has one
 * dispatcher and two handlers that count their calls, and Tell sends an event and returns the
 * count. The record outlives single tests, and handlers that end may call back into it.
 */
#include "tovraToolKit/util/Listener.hpp"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "support/TraceLines.hpp"

namespace tovra {
namespace {

constexpr platform::EventType OPENED = "opened";
constexpr platform::EventType CLOSED = "closed";

class ListenerTest : public testing::Test {
protected:
    // The count starts anew each time, and the handlers run before DispatchEvent returns.
    int Tell(platform::EventType type) {
        mCalls = 0;
        mDoor->DispatchEvent(platform::Event(type));
        return mCalls;
    }

    std::shared_ptr<platform::EventDispatcher> mDoor = platform::Make<platform::EventDispatcher>();
    int mCalls = 0;
    // The handlers are kept as members because the same one has to be given to Add and Remove.
    // Both do the same but are two different listeners.
    platform::EventHandler mCount{[this](platform::Event&) { ++mCalls; }};
    platform::EventHandler mCountToo{[this](platform::Event&) { ++mCalls; }};
};

TEST_F(ListenerTest, TakesOffWhatWasAddedThroughIt) {
    Listener::Add(OPENED, mDoor.get(), mCount);
    // The same handler added again, even with other settings, is still called only once, so the
    // two handlers make 2 calls.
    Listener::Add(OPENED, mDoor.get(), mCount, false, 5);
    Listener::Add(CLOSED, mDoor.get(), mCount);
    Listener::Add(CLOSED, nullptr, mCount);
    // This one goes past Listener, so RemoveAllByEvent leaves it, while Remove takes it off
    // further down.
    mDoor->AddEventListener(OPENED, mCountToo);
    EXPECT_EQ(Tell(OPENED), 2);

    Listener::RemoveAllByEvent(OPENED);
    EXPECT_EQ(Tell(OPENED), 1);
    EXPECT_EQ(Tell(CLOSED), 1);
    Listener::RemoveAllByModule(mDoor.get());
    EXPECT_EQ(Tell(CLOSED), 0);
    Listener::Remove(OPENED, mDoor.get(), mCountToo);
    EXPECT_EQ(Tell(OPENED), 0);
    EXPECT_NE(Listener::TraceEventList(mDoor.get()).find("eventList is empty."), std::string::npos);
}

TEST_F(ListenerTest, TellsWhoListensWhere) {
    struct Guest : platform::Object {
        void Enter() {}
    };
    const auto guest = platform::Make<Guest>();
    const auto window = platform::Make<platform::EventDispatcher>();
    Listener::Add(OPENED, window.get(), mCount);
    EXPECT_TRUE(Listener::FindScopeInModuleList(*guest).empty());
    // A handler made of an object and a method knows its object, which is how the guest is found.
    // The window has a listener too but none of the guest's.
    Listener::Add(OPENED, mDoor.get(), {guest.get(), &Guest::Enter});
    EXPECT_THAT(Listener::FindScopeInModuleList(*guest), testing::ElementsAre(mDoor));
    EXPECT_NE(Listener::TraceEventList(mDoor.get()).find("type=\"opened\" listener=Guest "),
              std::string::npos);
}

// Popups, for example, take off their listeners when they end.
TEST_F(ListenerTest, MayBeUsedByWhatEndsWithAHandler) {
    const auto hold = [&] {
        // A shared_ptr calls its deleter even when it holds null, so this runs as soon as the last
        // copy of the handler ends.
        return std::shared_ptr<void>(nullptr, [&](void*) {
            Listener::RemoveAllByEvent(CLOSED);
            Listener::RemoveAllByModule(mDoor.get());
        });
    };
    Listener::Add(OPENED, mDoor.get(), [held = hold()] {});
    Listener::Add(CLOSED, mDoor.get(), mCount);
    // Taking off the handler ends it, and its end removes the listener of CLOSED while this call
    // may still be at work.
    Listener::RemoveAllByEvent(OPENED);
    EXPECT_EQ(Tell(CLOSED), 0);

    auto gone = platform::Make<platform::EventDispatcher>();
    Listener::Add(OPENED, gone.get(), [held = hold()] {});
    // The dispatcher ends while its handler still holds such an object; adding and telling must
    // work afterwards.
    gone.reset();
    Listener::Add(OPENED, mDoor.get(), mCount);
    EXPECT_EQ(Tell(OPENED), 1);
}

TEST_F(ListenerTest, CallsOnce) {
    Listener::AddOnce(OPENED, mDoor.get(), mCount);
    EXPECT_EQ(Tell(OPENED), 1);
    EXPECT_EQ(Tell(OPENED), 0);
    Listener::AddOnce(OPENED, mDoor.get(), mCount);
    Listener::RemoveAll();
    EXPECT_EQ(Tell(OPENED), 0);
    // A listener that is added once more without a limit isn't removed after its first call.
    Listener::AddOnce(OPENED, mDoor.get(), mCount);
    Listener::Add(OPENED, mDoor.get(), mCount);
    // The handler is listed twice, once for a single call and once for good, so the first event
    // gives 2 calls and the second 1.
    EXPECT_EQ(Tell(OPENED), 2);
    EXPECT_EQ(Tell(OPENED), 1);
    Listener::Remove(OPENED, mDoor.get(), mCount);
    EXPECT_EQ(Tell(OPENED), 0);
    const test::TraceLines traces;
    // Without a dispatcher nothing can be added, and one line is traced.
    Listener::AddOnce(OPENED, nullptr, mCount);
    EXPECT_EQ(traces.lines.size(), 1u);
}

}  // namespace
}  // namespace tovra
