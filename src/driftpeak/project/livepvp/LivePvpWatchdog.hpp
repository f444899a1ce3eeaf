// Watches that what the server owes a live duel comes in time.
#pragma once

#include <vector>

#include "common/core/amf/Message.hpp"
#include "platform/base/Callback.hpp"

namespace driftpeak::project {

class LivePvpWatchdog : public platform::Object {
public:
    static constexpr double DEFAULT_MAX_IDLE_TIME = 20'000;  // milliseconds

    // The callback comes for each message that is overdue.
    explicit LivePvpWatchdog(platform::Callback<void()> onTimeout) : mOnTimeout(std::move(onTimeout)) {}

    // Begins to watch for a message of this class. The first one that comes ends all watches for its class.
    void AddWatch(const platform::RecordType& message, double maxIdleTime = DEFAULT_MAX_IDLE_TIME);
    void OnResponseReceived(const common::ServerMessage& message);
    bool IsWatching() const { return !mWatches.empty(); }

    // Ends all watches, and takes no new ones until the next `Reset`.
    void Kill();
    void Reset() { mIsDead = false; }

private:
    struct LivePvpWatchdogData {
        const platform::RecordType* message;
        double timeStamp;
        double maxIdleTime;
    };

    void Update();
    void LeaveUpdateWhenDone();

    platform::Callback<void()> mOnTimeout;
    std::vector<LivePvpWatchdogData> mWatches;
    bool mIsDead = false;
};

}  // namespace driftpeak::project
