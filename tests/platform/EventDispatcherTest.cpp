/*
 * Checks how an event dispatcher keeps and calls its listeners: their order, waits for one of
 * several events, owners that go away, and the way up a tree of nodes. A typical case registers
 * handlers that append to a string, dispatches, and compares the string, which thus records who
 * was called and in what order. Some handlers change or drop the dispatcher while it is calling
 * them, and the expected strings fix what that may do to the running dispatch.
 */
#include "platform/event/EventDispatcher.hpp"

#include <gtest/gtest.h>

#include <string>
#include <vector>

namespace platform {
namespace {

constexpr EventType PING = "ping";
constexpr EventType PONG = "pong";

struct CountEvent : Event {
    using Event::Event;
    int count = 0;
};

struct Node : EventDispatcher {
    // The child holds its parent, so clearing this cuts the way up and leaves the parent's own
    // listeners alone.
    std::shared_ptr<Node> parent;
    EventDispatcher* EventParent() const override { return parent.get(); }
};

struct Listener : Object {
    std::string heard;
    std::function<void()> then = [] {};
    // The text is added before then runs, so whatever a nested dispatch adds comes after it.
    void OnEvent(Event& event) {
        heard += event.Type().Text();
        then();
    }
    void OnCount(CountEvent& event) { ++event.count; }
    void OnAny() { heard += "any"; }
};

TEST(EventDispatcher, CallsByPriorityThenOrderAndEachRegistrationOnce) {
    EventDispatcher dispatcher;
    std::string order;
    const EventHandler low = [&] { order += "l"; };
    dispatcher.AddEventListener(PING, low, -1);
    dispatcher.AddEventListener(PING, [&] { order += "a"; });
    dispatcher.AddEventListener(PING, [&] { order += "b"; });
    dispatcher.AddEventListener(
        PING, [&] { order += "h"; }, 2147483647);
    // low is already registered at -1, and this neither adds it again nor moves it: at 5 the order
    // would be "hlab", and called twice "hlabl".
    dispatcher.AddEventListener(PING, low, 5);
    dispatcher.DispatchEvent(Event(PING));
    EXPECT_EQ(order, "habl");
    dispatcher.RemoveEventListener(PING, low);
    dispatcher.DispatchEvent(Event(PING));
    EXPECT_EQ(order, "hablhab");
}

TEST(EventDispatcher, AwaitsTheFirstOfSeveralEvents) {
    EventDispatcher dispatcher;
    const auto listener = Make<Listener>();
    const auto await = [&] { dispatcher.AwaitEvent({PING, PONG}, {listener.get(), &Listener::OnEvent}); };
    await();
    // The wait has to end for both types before the handler runs. If PING were still awaited, this
    // nested dispatch would call OnEvent, which would dispatch PING again without end.
    listener->then = [&] { dispatcher.DispatchEvent(Event(PING)); };
    dispatcher.DispatchEvent(Event(PONG));
    EXPECT_EQ(listener->heard, "pong");
    // Waits anew from inside the handler, but once: exchange gives true the first time and false
    // after. The first PING sets a new wait, the second uses it up, and nothing is left for PONG.
    listener->then = [&, again = true]() mutable {
        if (std::exchange(again, false)) await();
    };
    await();
    dispatcher.DispatchEvent(Event(PING));
    dispatcher.DispatchEvent(Event(PING));
    EXPECT_EQ(listener->heard, "pongpingping");
    EXPECT_FALSE(dispatcher.HasEventListener(PONG));
}

TEST(EventDispatcher, TellsMethodsApartAndEndsWithTheirOwner) {
    EventDispatcher dispatcher;
    // An Object that wasn't created by Make is refused as the owner of a handler.
    const auto halfMade = std::make_shared<Listener>();
    EXPECT_THROW(dispatcher.AddEventListener(PING, {halfMade.get(), &Listener::OnEvent}), std::logic_error);
    auto listener = Make<Listener>();
    dispatcher.AddEventListener(PING, {listener.get(), &Listener::OnEvent});
    dispatcher.AddEventListener(PING, {listener.get(), &Listener::OnEvent});
    dispatcher.AddEventListener(PING, {listener.get(), &Listener::OnAny});
    dispatcher.AddEventListener(PING, {listener.get(), &Listener::OnCount});
    CountEvent event(PING);
    dispatcher.DispatchEvent(event);
    EXPECT_EQ(listener->heard, "pingany");
    EXPECT_EQ(event.count, 1);
    dispatcher.RemoveEventListener(PING, {listener.get(), &Listener::OnAny});
    dispatcher.DispatchEvent(event);
    EXPECT_EQ(listener->heard, "pinganyping");
    // OnCount takes a CountEvent, so a plain Event of the same type can't be handed to it and the
    // dispatch throws.
    EXPECT_THROW(dispatcher.DispatchEvent(Event(PING)), std::logic_error);
    listener.reset();
    EXPECT_FALSE(dispatcher.HasEventListener(PING));
    dispatcher.DispatchEvent(event);
    // Two dispatches counted while the listener lived; the last one finds nobody, so the count
    // stays at 2.
    EXPECT_EQ(event.count, 2);
}

TEST(EventDispatcher, SurvivesWhatItsListenersDo) {
    auto dispatcher = Make<EventDispatcher>();
    auto first = Make<Listener>();
    auto second = Make<Listener>();
    Listener& late = *second;
    dispatcher->AddEventListener(PING, {first.get(), &Listener::OnEvent});
    dispatcher->AddEventListener(PING, {second.get(), &Listener::OnEvent});
    // The first listener removes the second, adds a third, sends the event on, and drops itself and the
    // dispatcher.
    int added = 0;
    first->then = [&] {
        dispatcher->RemoveEventListener(PING, {second.get(), &Listener::OnEvent});
        dispatcher->AddEventListener(PING, [&] { ++added; });
        dispatcher->AddEventListener(PONG, {second.get(), &Listener::OnEvent});
        dispatcher->DispatchEvent(Event(PONG));
        // The code running here belongs to first, so the dispatch in progress has to keep both the
        // handler and the dispatcher alive until it returns.
        dispatcher.reset();
        first.reset();
    };
    dispatcher->DispatchEvent(Event(PING));
    // No "ping" here: second was removed before its turn. The handler added on the way has to wait
    // for a later dispatch, so added stays 0.
    EXPECT_EQ(late.heard, "pong");
    EXPECT_EQ(added, 0);
    EXPECT_FALSE(dispatcher);
}

TEST(EventDispatcher, LetsWhatEndsWithItsHandlersUseIt) {
    struct Popup : Object {
        explicit Popup(EventDispatcher& newDispatcher) : dispatcher(newDispatcher) {}
        // Runs when the handler that holds the popup is destroyed, and so calls the dispatcher
        // while it is clearing its own list.
        ~Popup() override {
            dispatcher.RemoveEventListeners(PONG);
            dispatcher.AddEventListener(PONG, [] {});
        }
        EventDispatcher& dispatcher;
    };
    auto dispatcher = Make<EventDispatcher>();
    auto owner = Make<Object>();
    const auto listen = [&] {
        // Three handlers, so that others are still waiting to go when the end of one changes the
        // list.
        for (int i = 0; i < 3; ++i)
            dispatcher->AddEventListener(PONG, {owner.get(), [popup = Make<Popup>(*dispatcher)] {}});
    };
    listen();
    // Nothing is compared in this case. It passes if removing, clearing and destroying get through
    // the calls from ~Popup without a crash or an endless loop.
    dispatcher->RemoveEventListeners();
    listen();
    owner.reset();
    dispatcher->AddEventListener(PONG, [] {});  // adding a listener clears away those whose owner is gone
    owner = Make<Object>();
    listen();
    dispatcher.reset();
}

TEST(EventDispatcher, BubblesAlongTheTreeAsItWas) {
    auto root = Make<Node>();
    auto middle = Make<Node>();
    auto leaf = Make<Node>();
    middle->parent = root;
    leaf->parent = middle;
    std::string path;
    const auto listen = [&](Node& node, std::string name) {
        node.AddEventListener(PING, [&path, name](Event& event) {
            path += name;
            EXPECT_NE(event.Phase(), EventPhase::CAPTURE);
        });
    };
    root->AddEventListener(
        PING, [&](Event& event) { path += event.Target() == leaf.get() ? "capture " : "?"; }, 0, true);
    listen(*root, "root");
    listen(*middle, "middle ");
    leaf->AddEventListener(PING, [&] {
        path += "leaf ";
        // The nodes are still held by the test but no longer linked. They are reached all the
        // same, because the path is fixed before the first listener is called.
        leaf->parent.reset();
        middle->parent.reset();
    });
    leaf->DispatchEvent(Event(PING, true));
    EXPECT_EQ(path, "capture leaf middle root");
    // middle has no parent by now and the event doesn't bubble, so neither of root's listeners is
    // called.
    middle->DispatchEvent(Event(PING, false));
    EXPECT_EQ(path, "capture leaf middle rootmiddle ");
}

TEST(EventDispatcher, SendsTheSameEventOnAndStopsWhenTold) {
    EventDispatcher first;
    EventDispatcher second;
    std::string heard;
    second.AddEventListener(PING, [&](Event& event) {
        heard += "second ";
        event.StopImmediatePropagation();
    });
    second.AddEventListener(PING, [&] { heard += "never "; });
    first.AddEventListener(PING, [&](Event& event) {
        // The stop asked for in second must not carry over to first, or "last" would be missing.
        // CurrentTarget has to be first again after the return.
        second.DispatchEvent(event);
        heard += event.CurrentTarget() == &first ? "first " : "? ";
    });
    first.AddEventListener(PING, [&] { heard += "last"; });
    first.DispatchEvent(Event(PING));
    EXPECT_EQ(heard, "second first last");
}

}  // namespace
}  // namespace platform
