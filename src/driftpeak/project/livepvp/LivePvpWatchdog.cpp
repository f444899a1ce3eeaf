/*
 * Keeps a list of awaited messages with their start times, and looks through it on each update for
 * one that is overdue. AddWatch registers for updates, and each method that removes watches calls
 * LeaveUpdateWhenDone, so the registration ends with the last watch.
 */
#include "driftpeak/project/livepvp/LivePvpWatchdog.hpp"

#include <algorithm>

#include "common/core/client/UpdateManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

void LivePvpWatchdog::AddWatch(const platform::RecordType& message, double maxIdleTime) {
    if (mIsDead) return;
    mWatches.push_back({&message, platform::Runtime::Current().clock.Now(), maxIdleTime});
    common::UpdateManager::GetInstance().RegisterForUpdate({this, &LivePvpWatchdog::Update});
}

void LivePvpWatchdog::OnResponseReceived(const common::ServerMessage& message) {
    // Types are compared by address, which needs a single descriptor object for each message
    // class.
    std::erase_if(mWatches, [&message](const LivePvpWatchdogData& watch) {
        return watch.message == &message.GetRecordType();
    });
    LeaveUpdateWhenDone();
}

void LivePvpWatchdog::Kill() {
    mIsDead = true;
    mWatches.clear();
    LeaveUpdateWhenDone();
}

// Tells of one overdue message at a time, the newest first: whoever hears of it may end the others.
void LivePvpWatchdog::Update() {
    const double now = platform::Runtime::Current().clock.Now();
    const auto overdue = std::find_if(mWatches.rbegin(), mWatches.rend(), [now](const auto& watch) {
        return now - watch.timeStamp >= watch.maxIdleTime;
    });
    if (overdue == mWatches.rend()) return;
    // The base of a reverse iterator lies one element behind the one it stands for, hence the step
    // with std::next first.
    mWatches.erase(std::next(overdue).base());
    LeaveUpdateWhenDone();
    // Comes last, because the callback may add watches or call Kill, and by now the list and the
    // registration agree.
    mOnTimeout();
}

void LivePvpWatchdog::LeaveUpdateWhenDone() {
    if (mWatches.empty())
        common::UpdateManager::GetInstance().UnregisterForUpdate({this, &LivePvpWatchdog::Update});
}

}  // namespace driftpeak::project
