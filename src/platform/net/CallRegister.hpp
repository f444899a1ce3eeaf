// The handlers of the calls under way.
//
// They live and are called on the main thread. The network thread holds only `Reporter`s, by which it has
// them called; what it reports after a call was removed reaches nobody.
#pragma once

#include <memory>
#include <set>
#include <utility>

#include "platform/loop/MainLoop.hpp"

namespace platform {

class CallRegister {
public:
    template <class Handlers>
    std::shared_ptr<Handlers> Add(Handlers handlers) {
        auto added = std::make_shared<Handlers>(std::move(handlers));
        mHandlers.insert(added);
        return added;
    }
    void Remove(const std::shared_ptr<const void>& handlers) { mHandlers.erase(handlers); }

private:
    std::set<std::shared_ptr<const void>> mHandlers;
};

template <class Handlers>
class Reporter {
public:
    Reporter(MainLoop& loop, CallRegister& calls, std::weak_ptr<Handlers> handlers)
        : mLoop(&loop), mCalls(&calls), mHandlers(std::move(handlers)) {}

    // Calls `tell` with the call's handlers, on the main thread.
    template <class Function>
    void Report(Function tell) const {
        mLoop->Post([handlers = mHandlers, tell = std::move(tell)] {
            if (const auto called = handlers.lock()) tell(*called);
        });
    }

    // Calls `tell` with the call's handlers for the last time, and removes them.
    template <class Function>
    void ReportEnd(Function tell) const {
        Report([calls = mCalls, handlers = mHandlers, tell = std::move(tell)](const Handlers& called) {
            calls->Remove(handlers.lock());
            tell(called);
        });
    }

private:
    MainLoop* mLoop;
    CallRegister* mCalls;
    std::weak_ptr<Handlers> mHandlers;
};

}  // namespace platform
