// Tells events to listeners: synchronous, re-entrant, and safe whatever its listeners do.
//
// Listeners are called by falling priority, then in the order in which they were added. During a dispatch
// they may add and remove listeners (a new one is first called by the next dispatch, a removed one no more),
// send the same event on, and dispose or drop the dispatcher or themselves.
#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "platform/event/EventHandler.hpp"

namespace platform {

class EventDispatcher : public Object {
public:
    ~EventDispatcher() override;

    // A handler that is already registered for the type and phase stays as it is.
    void AddEventListener(EventType type, EventHandler handler, std::int32_t priority = 0,
                          bool useCapture = false);
    // Calls the handler for the first of these events only: for an answer that is either a success or a
    // failure.
    void AwaitEvent(const std::vector<EventType>& types, const EventHandler& handler);
    void RemoveEventListener(EventType type, const EventHandler& handler, bool useCapture = false);
    void RemoveEventListeners(EventType type);
    void RemoveEventListeners();
    bool HasEventListener(EventType type) const;

    // A bubbling event first goes down to the listeners that capture it on the way, then to this dispatcher's
    // own, then up to the ancestors'.
    void DispatchEvent(Event& event);
    void DispatchEvent(Event&& event) { DispatchEvent(event); }

protected:
    using Path = std::vector<std::shared_ptr<EventDispatcher>>;

    // The way of a bubbling event: the dispatcher itself, then its ancestors.
    static Path PathOf(EventDispatcher& target);
    // Lets an event bubble along a path that was taken before.
    static void DispatchAlong(Event& event, const Path& path);

    // Where bubbling events go next.
    virtual EventDispatcher* EventParent() const { return nullptr; }
    // Called when a type gets its first listener.
    virtual void OnFirstListener(EventType) {}

private:
    struct Listener {
        EventHandler handler;
        std::int32_t priority = 0;
        bool useCapture = false;
        std::vector<EventType> awaited;  // the handler ends with the first of these events
        bool isRemoved = false;
    };
    // A list is replaced, not changed, while a dispatch walks it. A listener that is taken out is kept until
    // the lists are whole again: what ends with its handler may use the dispatcher.
    using Listeners = std::vector<std::shared_ptr<Listener>>;

    void AddListener(EventType type, Listener added);
    static Listeners& Writable(std::shared_ptr<Listeners>& listeners);
    void Deliver(Event& event, EventPhase phase);

    std::unordered_map<EventType, std::shared_ptr<Listeners>> mListeners;
};

}  // namespace platform
