// A batch of actions that are all started at once. Each reports when its work is done; the queue tells its
// listeners, and tells them again when none is left.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "platform/event/EventDispatcher.hpp"

namespace util {

class AsyncQueue : public platform::EventDispatcher, public platform::IDisposable {
public:
    static constexpr platform::EventType EXECUTION_COMPLETE =
        "com.ziruvurizor.util.command.AsyncQueue.EXECUTION_COMPLETE";
    static constexpr platform::EventType COMMAND_COMPLETE =
        "com.ziruvurizor.util.command.AsyncQueue.COMMAND_COMPLETE";

    // Once the queue has been executed, a new action starts at once.
    void AddCommand(std::function<void()> action);
    void Execute();
    // Each action calls this once, when its work is done.
    void CommandCompleted();

    std::int32_t CommandAmount() const;
    std::int32_t CompletedCommands() const { return static_cast<std::int32_t>(mCommandsCompleted); }

    void Dispose() override;

private:
    std::vector<std::function<void()>> mQueue;
    std::uint32_t mCommandsCompleted = 0;
    std::uint32_t mTotalCommands = 0;
    bool mIsExecuting = false;
};

}  // namespace util
