#include "tovraToolKit/util/Listener.hpp"

#include <algorithm>
#include <map>
#include <ranges>
#include <vector>

#include "tovraToolKit/display/Log.hpp"

namespace tovra::Listener {

using platform::EventDispatcher;
using platform::EventHandler;
using platform::EventType;

namespace {

struct Entry {
    EventType type;
    EventHandler handler;     // as it was given
    EventHandler registered;  // as the dispatcher knows it
    bool useCapture;
    std::int32_t priority;
    bool isOnce;

    void TakeOff(EventDispatcher& dispatcher) const {
        dispatcher.RemoveEventListener(type, registered, useCapture);
    }
};
using Entries = std::vector<Entry>;
using ModuleKey = std::weak_ptr<const platform::Object>;

// Never keeps a dispatcher alive.
std::map<ModuleKey, Entries, std::owner_less<>>& Modules() {
    static std::map<ModuleKey, Entries, std::owner_less<>> modules;
    return modules;
}

Entries& EntriesOf(const EventDispatcher& dispatcher) {
    std::erase_if(Modules(), [](const auto& module) { return module.first.expired(); });
    return Modules()[dispatcher.weak_from_this()];
}

Entries::iterator Find(Entries& entries, EventType type, const EventHandler& handler, bool useCapture,
                       bool isOnce) {
    return std::ranges::find_if(entries, [&](const Entry& entry) {
        return entry.type == type && entry.useCapture == useCapture && entry.isOnce == isOnce &&
               entry.handler == handler;
    });
}

void Register(EventDispatcher& dispatcher, Entry entry) {
    Entries& entries = EntriesOf(dispatcher);
    if (Find(entries, entry.type, entry.handler, entry.useCapture, entry.isOnce) != entries.end()) return;
    dispatcher.AddEventListener(entry.type, entry.registered, entry.priority, entry.useCapture);
    entries.push_back(std::move(entry));
}

void Unregister(EventDispatcher& dispatcher, EventType type, const EventHandler& handler, bool useCapture,
                bool isOnce) {
    Entries& entries = EntriesOf(dispatcher);
    const auto entry = Find(entries, type, handler, useCapture, isOnce);
    if (entry != entries.end()) {
        entry->TakeOff(dispatcher);
        entries.erase(entry);
    }
    if (entries.empty()) Modules().erase(dispatcher.weak_from_this());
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
    const auto relay = [type, handler, useCapture](platform::Event& event) {
        // The same handler may also have been added for good.
        Unregister(*event.CurrentTarget(), type, handler, useCapture, true);
        handler(event);
    };
    Register(*dispatcher, {type, handler, relay, useCapture, priority, true});
}

void Remove(EventType type, EventDispatcher* dispatcher, const EventHandler& handler, bool useCapture) {
    if (!dispatcher) return;
    dispatcher->RemoveEventListener(type, handler, useCapture);
    for (const bool isOnce : {false, true}) Unregister(*dispatcher, type, handler, useCapture, isOnce);
}

void RemoveAllByModule(EventDispatcher* dispatcher) {
    if (!dispatcher) return;
    const auto module = Modules().extract(dispatcher->weak_from_this());
    if (module.empty()) return;
    for (const Entry& entry : module.mapped()) entry.TakeOff(*dispatcher);
}

void RemoveAllByEvent(EventType type) {
    for (auto& [key, entries] : Modules()) {
        const auto owner = key.lock();
        auto* const dispatcher =
            const_cast<EventDispatcher*>(dynamic_cast<const EventDispatcher*>(owner.get()));
        std::erase_if(entries, [&](const Entry& entry) {
            if (entry.type != type) return false;
            if (dispatcher) entry.TakeOff(*dispatcher);
            return true;
        });
    }
    std::erase_if(Modules(), [](const auto& module) { return module.second.empty(); });
}

void RemoveAll() {
    while (!Modules().empty()) RemoveAllByEvent(Modules().begin()->second.front().type);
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
                    "\" useCapture=" + (entry.useCapture ? "true" : "false") +
                    " priority=" + std::to_string(entry.priority) + "]**\n";
    }
    return text + std::string(44, '/');
}

}  // namespace tovra::Listener
