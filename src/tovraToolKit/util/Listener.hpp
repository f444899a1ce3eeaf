// Keeps a list of the listeners that were added through it, so that all of one dispatcher, or of one type,
// can be taken off at once.
//
// Most code needs none of this: listeners end with their owner, and `Dispose` takes a dispatcher's off.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/event/EventDispatcher.hpp"

namespace tovra::Listener {

// Without a dispatcher, nothing happens.
void Add(platform::EventType type, platform::EventDispatcher* dispatcher, platform::EventHandler handler,
         bool useCapture = false, std::int32_t priority = 0);
// The listener is taken off before its first call.
void AddOnce(platform::EventType type, platform::EventDispatcher* dispatcher, platform::EventHandler handler,
             bool useCapture = false, std::int32_t priority = 0);
// Takes off the listener, even if it was added at the dispatcher itself.
void Remove(platform::EventType type, platform::EventDispatcher* dispatcher,
            const platform::EventHandler& handler, bool useCapture = false);

void RemoveAllByModule(platform::EventDispatcher* dispatcher);
void RemoveAllByEvent(platform::EventType type);
void RemoveAll();

// The dispatchers on which an object listens.
std::vector<std::shared_ptr<const platform::EventDispatcher>> FindScopeInModuleList(
    const platform::Object& owner);
// Lists the dispatcher's listeners as a text, for people to read.
std::string TraceEventList(platform::EventDispatcher* dispatcher, std::string_view label = {});

}  // namespace tovra::Listener
