// A named queue of commands whose work may finish later: each `ExecuteQueue` runs one, and whoever knows that
// its work is done calls it again.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "platform/base/Object.hpp"

namespace util {

class CommandQueue : public platform::IDisposable {
public:
    explicit CommandQueue(std::string name) : mQueueName(std::move(name)) {}

    // Higher priorities run first, equal ones in the order added.
    void AddCommand(std::function<void()> function, std::string description = {}, std::int32_t priority = 0);
    // Runs the next command. A command may run the next ones, or dispose and drop the queue, before it
    // returns.
    void ExecuteQueue();
    bool IsEmpty() const { return mCommandList.empty(); }

    std::int32_t TotalCommandCount() const { return mTotalCommand; }
    std::int32_t CurrentCommandCount() const { return static_cast<std::int32_t>(mCommandList.size()); }
    // How much is done, in per cent. A command counts from its start. Not a number if the queue never held a
    // command.
    double Progress() const;

    void SetShowLog(bool showLog) { mShowLog = showLog; }
    void Dispose() override { mCommandList.clear(); }

private:
    struct Command {
        std::int32_t id;
        std::function<void()> function;
        std::string description;
        std::int32_t priority;
    };

    void Log(const std::string& text) const;

    std::vector<Command> mCommandList;
    std::string mQueueName;
    bool mShowLog = true;
    std::int32_t mTotalCommand = 0;
};

}  // namespace util
