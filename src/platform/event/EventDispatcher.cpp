/*
 * Keeps listener lists by event type and walks them when an event is dispatched. A dispatch holds
 * the list it walks by a shared pointer, and changes made meanwhile go to a copy from Writable.
 * Both lists point to the same Listener objects, so isRemoved reaches a walk that is already under
 * way. An event without bubbling, or without a parent to go to, is delivered here alone; others
 * follow a path collected before the first listener is called.
 */
#include "platform/event/EventDispatcher.hpp"

#include <algorithm>
#include <exception>
#include <ranges>
#include <set>
#include <utility>

#include "platform/base/TakeIf.hpp"

namespace platform {

// The set keeps one copy of each distinct text. Its nodes never move and none is erased, so the
// view in the type stays valid.
EventType EventType::FromText(const std::string& text) {
    static std::set<std::string> texts;
    EventType type;
    type.mText = *texts.insert(text).first;
    return type;
}

EventDispatcher::~EventDispatcher() { RemoveEventListeners(); }

// Makes a missing list, and copies one that a dispatch or a removal still holds. The copy holds
// the same listeners, not new ones.
EventDispatcher::Listeners& EventDispatcher::Writable(std::shared_ptr<Listeners>& listeners) {
    if (!listeners)
        listeners = std::make_shared<Listeners>();
    else if (listeners.use_count() > 1)
        listeners = std::make_shared<Listeners>(*listeners);
    return *listeners;
}

void EventDispatcher::AddEventListener(EventType type, EventHandler handler, std::int32_t priority,
                                       bool useCapture) {
    AddListener(type, {std::move(handler), priority, useCapture});
}

void EventDispatcher::AwaitEvent(const std::vector<EventType>& types, const EventHandler& handler) {
    // Each listener carries the whole set of types, so whichever event comes first can take out
    // all the others.
    for (const EventType type : types) AddListener(type, {.handler = handler, .awaited = types});
}

void EventDispatcher::AddListener(EventType type, Listener added) {
    if (!added.handler) return;
    Listeners& listeners = Writable(mListeners[type]);
    // Drops listeners whose handler has become empty. They live on in this local until the
    // function returns, when the list is no longer being changed.
    const auto ended = TakeIf(listeners, [](const auto& listener) { return !listener->handler; });
    // A handler counts as the same whatever its priority, so adding it again changes neither its
    // priority nor its awaited types.
    for (const auto& listener : listeners)
        if (listener->useCapture == added.useCapture && listener->handler == added.handler) return;
    // Equal priorities keep their order of adding: with 5, 0, 0 in the list, a new 3 goes before
    // the first 0, and a new 0 goes to the end.
    const auto behind = std::ranges::find_if(
        listeners, [&](const auto& listener) { return listener->priority < added.priority; });
    listeners.insert(behind, std::make_shared<Listener>(std::move(added)));
    if (listeners.size() == 1) OnFirstListener(type);
}

void EventDispatcher::RemoveEventListener(EventType type, const EventHandler& handler, bool useCapture) {
    const auto found = mListeners.find(type);
    if (found == mListeners.end()) return;
    const auto isSame = [&](const auto& listener) {
        return listener->useCapture == useCapture && listener->handler == handler;
    };
    const auto listener = std::ranges::find_if(*found->second, isSame);
    if (listener == found->second->end()) return;
    // Holds the listener beyond its removal from the list, as the end of its handler may call back
    // into this dispatcher.
    const auto removed = *listener;
    removed->isRemoved = true;
    // An empty list is never left behind by a removal; the next listener of this type then counts
    // as the first again.
    if (found->second->size() == 1)
        mListeners.erase(found);
    else
        std::erase_if(Writable(found->second), isSame);
}

void EventDispatcher::RemoveEventListeners(EventType type) {
    const auto found = mListeners.find(type);
    if (found == mListeners.end()) return;
    const auto removed = found->second;
    for (const auto& listener : *removed) listener->isRemoved = true;
    mListeners.erase(found);
}

void EventDispatcher::RemoveEventListeners() {
    // The map is emptied first. The listeners end with this local, when the dispatcher already has
    // none.
    const auto removed = std::exchange(mListeners, {});
    for (const auto& listeners : removed | std::views::values)
        for (const auto& listener : *listeners) listener->isRemoved = true;
}

bool EventDispatcher::HasEventListener(EventType type) const {
    const auto found = mListeners.find(type);
    // Listeners with an emptied handler stay listed until the next AddListener for the type, so
    // they are not counted.
    return found != mListeners.end() &&
           std::ranges::any_of(*found->second, [](const auto& listener) { return bool(listener->handler); });
}

namespace {

// Puts back, also when a listener throws, what a dispatch changes in its event.
template <class Delivery>
class Restore {
public:
    explicit Restore(Delivery& delivery) : mDelivery(delivery), mOuter(delivery) {}
    ~Restore() { mDelivery = mOuter; }

private:
    Delivery& mDelivery;
    const Delivery mOuter;
};

}  // namespace

void EventDispatcher::DispatchEvent(Event& event) {
    if (event.Bubbles() && EventParent()) return DispatchAlong(event, PathOf(*this));
    // Keeps the dispatcher alive if a listener drops the last reference to it. The result is
    // empty, without an exception, when no shared pointer owns it.
    const auto keepAlive = weak_from_this().lock();
    const Restore restore(event.mDelivery);
    // Starts with clear stop flags, even when a listener of a stopped event sends it on.
    event.mDelivery = {.target = this};
    Deliver(event, EventPhase::AT_TARGET);
}

EventDispatcher::Path EventDispatcher::PathOf(EventDispatcher& target) {
    constexpr std::size_t USUAL_DEPTH = 16;
    Path path;
    path.reserve(USUAL_DEPTH);
    // The path owns its stops, so listeners may rearrange or drop ancestors without changing the
    // way of this event.
    for (EventDispatcher* next = &target; next; next = next->EventParent())
        path.push_back(std::static_pointer_cast<EventDispatcher>(next->shared_from_this()));
    return path;
}

void EventDispatcher::DispatchAlong(Event& event, const Path& path) {
    const Restore restore(event.mDelivery);
    event.mDelivery = {.target = path.front().get()};
    // A listener that fails keeps the event from none of the other stops: they may wait for a touch's end.
    std::exception_ptr failure;
    const auto tell = [&](EventDispatcher& stop, EventPhase phase) {
        try {
            stop.Deliver(event, phase);
        } catch (...) {
            if (!failure) failure = std::current_exception();
        }
    };
    // For a path of button, panel, stage, this loop tells stage and panel. The next one tells
    // button as the target, then panel and stage again. A stop during capture thus leaves out the
    // target too.
    for (auto stop = path.rbegin(); stop + 1 != path.rend() && !event.mDelivery.isStopped; ++stop)
        tell(**stop, EventPhase::CAPTURE);
    for (auto stop = path.begin(); stop != path.end() && !event.mDelivery.isStopped; ++stop)
        tell(**stop, stop == path.begin() ? EventPhase::AT_TARGET : EventPhase::BUBBLING);
    // Only the first failure is passed on, once the remaining stops have been told.
    if (failure) std::rethrow_exception(failure);
}

void EventDispatcher::Deliver(Event& event, EventPhase phase) {
    const auto found = mListeners.find(event.Type());
    if (found == mListeners.end()) return;
    const std::shared_ptr<const Listeners> listeners = found->second;
    event.mDelivery.currentTarget = this;
    event.mDelivery.phase = phase;
    for (const auto& listener : *listeners) {
        // At the target itself, only listeners that don't capture are called.
        if (listener->isRemoved || listener->useCapture != (phase == EventPhase::CAPTURE)) continue;
        // Taken out before the call, so that an awaited event sent from within the handler doesn't
        // call it a second time. The list held above keeps the handler alive.
        for (const EventType type : listener->awaited) RemoveEventListener(type, listener->handler);
        listener->handler(event);
        if (event.mDelivery.isStoppedAtOnce) return;
    }
}

}  // namespace platform
