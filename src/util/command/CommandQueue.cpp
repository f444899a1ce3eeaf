/*
 * Runs commands one at a time from a list that is kept sorted as commands are added, so taking the
 * next one means taking the front.
 */
#include "util/command/CommandQueue.hpp"

#include <algorithm>
#include <tuple>
#include <utility>

#include "tovraToolKit/display/Log.hpp"

namespace util {

void CommandQueue::AddCommand(std::function<void()> function, std::string description,
                              std::int32_t priority) {
    mCommandList.push_back({CurrentCommandCount(), std::move(function), std::move(description), priority});
    // Higher priority comes first, then the lower id: ids 0, 1 and 2 with priorities 0, 5 and 0
    // run as 1, 0, 2.
    std::ranges::stable_sort(mCommandList, [](const Command& left, const Command& right) {
        return std::tie(right.priority, left.id) < std::tie(left.priority, right.id);
    });
    mTotalCommand = CurrentCommandCount();
}

void CommandQueue::ExecuteQueue() {
    if (IsEmpty()) return Log("**Command list is empty!!!**");
    mTotalCommand = std::max(mTotalCommand, CurrentCommandCount());
    // The command leaves the list before it runs, since its function may add commands or clear the
    // list.
    const Command command = std::move(mCommandList.front());
    mCommandList.erase(mCommandList.begin());
    Log("**Executing Command id: " + std::to_string(command.id) + ", " + std::to_string(command.id + 1) +
        "/" + std::to_string(mTotalCommand) + ", [Command] Priority: " + std::to_string(command.priority) +
        ", " + (command.description.empty() ? "null" : command.description));
    // This stays the last statement: the queue may be gone once the function returns.
    command.function();
}

double CommandQueue::Progress() const {
    return static_cast<double>(mTotalCommand - CurrentCommandCount()) / mTotalCommand * 100;
}

void CommandQueue::Log(const std::string& text) const {
    if (mShowLog)
        tovra::Log::Report("CommandQueue::ExecuteQueue", mQueueName + " --> " + text, tovra::Log::INFO);
}

}  // namespace util
