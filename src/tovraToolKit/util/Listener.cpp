/*
 * Records each listener added through it, by dispatcher, while the dispatcher itself does the
 * calling. Add and AddOnce go through Register, which notes the entry and then hands it to the
 * dispatcher; the removing functions change the shared map before an entry's TakeOff calls the
 * dispatcher. Between calls, no list in the map is empty, and RemoveAll relies on that. Entries of
 * dispatchers that have ended stay until a later Register or a removal by type sweeps them out.
 */
#include "tovraToolKit/util/Listener.hpp"

#include <algorithm>
#include <map>
#include <ranges>
#include <vector>

#include "platform/base/TakeIf.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace tovra::Listener {

using platform::EventDispatcher;
using platform::EventHandler;
using platform::EventType;

namespace {

// One listener in a dispatcher's list. Destroying a handler may call the functions of this file again. So
// entries are destroyed only after the lists have changed, and a list is looked up again after each call.
struct Entry {
    EventType type;
    EventHandler handler;     // as it was given to `Add`
    // Differs from `handler` only for AddOnce, where it is the relay. Searches go by `handler`,
    // taking off goes by this one.
    EventHandler registered;  // as it was given to the dispatcher
    bool useCapture;
    std::int32_t priority;
    bool isOnce;

    void TakeOff(EventDispatcher& dispatcher) const {
        dispatcher.RemoveEventListener(type, registered, useCapture);
    }
};
using Entries = std::vector<Entry>;
using ModuleKey = std::weak_ptr<const platform::Object>;

// The listeners of each dispatcher. The map keeps no dispatcher alive.
std::map<ModuleKey, Entries, std::owner_less<>>& Modules() {
    // owner_less compares control blocks, not addresses, so a key keeps its place after its
    // dispatcher has ended, and a new object at the same address is not taken for the old one.
    static std::map<ModuleKey, Entries, std::owner_less<>> modules;
    return modules;
}

// Takes out the lists of dispatchers that are gone. They are destroyed together with the result.
std::vector<Entries> TakeExpired() {
    std::vector<Entries> expired;
    std::erase_if(Modules(), [&](auto& module) {
        if (!module.first.expired()) return false;
        expired.push_back(std::move(module.second));
        return true;
    });
    return expired;
}

Entries::iterator Find(Entries& entries, EventType type, const EventHandler& handler, bool useCapture,
                       bool isOnce) {
    return std::ranges::find_if(entries, [&](const Entry& entry) {
        return entry.type == type && entry.useCapture == useCapture && entry.isOnce == isOnce &&
               entry.handler == handler;
    });
}

void Register(EventDispatcher& dispatcher, Entry entry) {
    // The discarded result is destroyed within this statement, before the list is looked up:
    // handlers that end with it may change the map and leave an earlier reference dangling.
    TakeExpired();
    Entries& entries = Modules()[dispatcher.weak_from_this()];
    // Priority is no part of the match: adding a known listener again with another priority
    // changes nothing. The once flag is, so one handler can stand in the list in both kinds.
    if (Find(entries, entry.type, entry.handler, entry.useCapture, entry.isOnce) != entries.end()) return;
    entries.push_back(entry);
    dispatcher.AddEventListener(entry.type, entry.registered, entry.priority, entry.useCapture);
}

void Unregister(EventDispatcher& dispatcher, EventType type, const EventHandler& handler, bool useCapture,
                bool isOnce) {
    const auto module = Modules().find(dispatcher.weak_from_this());
    if (module == Modules().end()) return;
    Entries& entries = module->second;
    const auto found = Find(entries, type, handler, useCapture, isOnce);
    if (found == entries.end()) return;
    const Entry entry = std::move(*found);
    entries.erase(found);
    if (entries.empty()) Modules().erase(module);
    entry.TakeOff(dispatcher);
}

}  // namespace

void Add(EventType type, EventDispatcher* dispatcher, EventHandler handler, bool useCapture,
         std::int32_t priority) {
    if (dispatcher && handler) Register(*dispatcher, {type, handler, handler, useCapture, priority, false});
}

void AddOnce(EventType type, EventDispatcher* dispatcher, EventHandler handler, bool useCapture,
             std::int32_t priority) {
    if (!dispatcher) {
        Log::Report("com.ziruvurizor.tovraToolKit.util.Listener::AddOnce",
                    "Trying to set an event listener on a null dispatcher", Log::WARNING);
        return;
    }
    // The relay takes the dispatcher from the event and keeps no pointer to it. It must unregister
    // before it calls: otherwise a handler that adds itself once more would be dropped as a
    // duplicate and then removed.
    const auto relay = [type, handler, useCapture](platform::Event& event) {
        // The same handler may also have been added to be called more than once.
        Unregister(*event.CurrentTarget(), type, handler, useCapture, true);
        handler(event);
    };
    // The relay has no owner, so FindScopeInModuleList and TraceEventList read the owner from the
    // handler beside it in the entry.
    Register(*dispatcher, {type, handler, {platform::UNOWNED, relay}, useCapture, priority, true});
}

void Remove(EventType type, EventDispatcher* dispatcher, const EventHandler& handler, bool useCapture) {
    if (!dispatcher) return;
    dispatcher->RemoveEventListener(type, handler, useCapture);
    // For an AddOnce entry the dispatcher was given the relay, not this handler, so the list is
    // needed to find what to take off.
    for (const bool isOnce : {false, true}) Unregister(*dispatcher, type, handler, useCapture, isOnce);
}

void RemoveAllByModule(EventDispatcher* dispatcher) {
    if (!dispatcher) return;
    const auto module = Modules().extract(dispatcher->weak_from_this());
    if (module.empty()) return;
    for (const Entry& entry : module.mapped()) entry.TakeOff(*dispatcher);
}

void RemoveAllByEvent(EventType type) {
    // Works in passes: take the matching entries out, drop the lists this empties, then call the
    // dispatchers, which may lead back into the map. The locked pointers keep the dispatchers
    // alive until then; for an ended one the pointer is null and its entry is just dropped.
    std::vector<std::pair<std::shared_ptr<const platform::Object>, Entry>> removed;
    for (auto& [key, entries] : Modules())
        for (Entry& entry : platform::TakeIf(entries, [&](const Entry& known) { return known.type == type; }))
            removed.emplace_back(key.lock(), std::move(entry));
    std::erase_if(Modules(), [](const auto& module) { return module.second.empty(); });
    for (const auto& [dispatcher, entry] : removed)
        if (dispatcher)
            entry.TakeOff(const_cast<EventDispatcher&>(dynamic_cast<const EventDispatcher&>(*dispatcher)));
}

// Each round takes the type of the first entry off all lists, so listeners of two types take two
// rounds, however many dispatchers they are spread over.
void RemoveAll() {
    while (!Modules().empty()) RemoveAllByEvent(Modules().begin()->second.front().type);
}

std::vector<std::shared_ptr<const EventDispatcher>> FindScopeInModuleList(const platform::Object& owner) {
    const auto isOwned = [&](const Entry& entry) { return entry.handler.Owner().get() == &owner; };
    std::vector<std::shared_ptr<const EventDispatcher>> dispatchers;
    // A dispatcher is listed once, however many of its entries belong to the owner; ended ones are
    // skipped.
    for (const auto& [key, entries] : Modules())
        if (auto dispatcher = std::dynamic_pointer_cast<const EventDispatcher>(key.lock());
            dispatcher && std::ranges::any_of(entries, isOwned))
            dispatchers.push_back(std::move(dispatcher));
    return dispatchers;
}

std::string TraceEventList(EventDispatcher* dispatcher, std::string_view label) {
    const std::string line = std::string(44, '/') + "\n";
    std::string text = line + "Event List : " + std::string(label) + "\n" + line;
    const auto module = dispatcher ? Modules().find(dispatcher->weak_from_this()) : Modules().end();
    if (module == Modules().end()) {
        text += "         **eventList is empty.**\n";
    } else {
        for (const Entry& entry : module->second | std::views::reverse)
            text += "         **[ListenerEvent type=\"" + std::string(entry.type.Text()) +
                    "\" listener=" + OwnerName(entry.handler) +
                    " useCapture=" + (entry.useCapture ? "true" : "false") +
                    " priority=" + std::to_string(entry.priority) + "]**\n";
    }
    return text + std::string(44, '/');
}

}  // namespace tovra::Listener
