/*
 * Starts all queued actions in one go and counts their reports, sending one event for each: the
 * one for the whole batch when the counts meet, the one for a single command otherwise.
 */
#include "util/command/AsyncQueue.hpp"

#include <utility>

namespace util {

void AsyncQueue::AddCommand(std::function<void()> action) {
    mQueue.push_back(std::move(action));
    if (mIsExecuting) Execute();
}

void AsyncQueue::Execute() {
    mIsExecuting = true;
    // The total is raised and the queue emptied before the first action runs, as an action may
    // report at once or add another, which leads back into Execute.
    mTotalCommands += static_cast<std::uint32_t>(mQueue.size());
    for (const auto& action : std::exchange(mQueue, {})) action();
}

void AsyncQueue::CommandCompleted() {
    ++mCommandsCompleted;
    DispatchEvent(
        platform::Event(mCommandsCompleted == mTotalCommands ? EXECUTION_COMPLETE : COMMAND_COMPLETE));
}

std::int32_t AsyncQueue::CommandAmount() const {
    return static_cast<std::int32_t>(mIsExecuting ? mTotalCommands : mQueue.size());
}

void AsyncQueue::Dispose() {
    RemoveEventListeners();
    mQueue.clear();
    mCommandsCompleted = 0;
    mTotalCommands = 0;
}

}  // namespace util
