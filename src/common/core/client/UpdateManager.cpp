/*
 * Calls the registered targets in each pass, highest priority first, with the number of frames
 * gone by. Place keeps mTargets sorted. Targets may register and unregister while a pass runs: new
 * ones wait in mPending until its end, and mNext is kept in step with removals.
 */
#include "common/core/client/UpdateManager.hpp"

#include <algorithm>
#include <functional>
#include <utility>

#include "platform/base/CallSafely.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace common {

using tovra::Log;
using tovra::OwnerName;

namespace {

void Report(const char* operation, const std::string& message, const UpdateCallback& target) {
    Log::Report(std::string("UpdateManager :: ") + operation, message + " aTarget: " + OwnerName(target),
                Log::INFO);
}

}  // namespace

UpdateManager& UpdateManager::GetInstance() {
    static UpdateManager instance;
    return instance;
}

void UpdateManager::RegisterForUpdate(UpdateCallback target, std::int32_t priority) {
    if (mIsInsidePass)
        mPending.push_back({std::move(target), priority});
    else
        Place({std::move(target), priority});
}

void UpdateManager::Place(Registration registration) {
    // Removed first, as a new target may lie at the address of one that is gone.
    std::erase_if(mTargets, [](const Registration& known) { return !known.target; });
    const auto known = std::ranges::find(mTargets, registration.target, &Registration::target);
    if (known != mTargets.end()) {
        // The same priority leaves a target in its place; another takes it out and puts it in
        // again below, so that it never stands in the list twice.
        if (known->priority == registration.priority)
            return Report("RegisterForUpdate", "aTarget is already registered for update...", known->target);
        Report("RegisterForUpdate", "aTarget is already registered but need to have it priority changed.",
               known->target);
        mTargets.erase(known);
    }
    // Finds the first target with a lower priority, so equals keep the order in which they came: a
    // new 3 in 5, 3, 3, 1 goes in before the 1.
    const auto behind =
        std::ranges::upper_bound(mTargets, registration.priority, std::greater(), &Registration::priority);
    mTargets.insert(behind, std::move(registration));
}

void UpdateManager::UnregisterForUpdate(const UpdateCallback& target) {
    // Without this, a target that registers and unregisters within one pass would still be placed
    // at its end.
    std::erase_if(mPending, [&](const Registration& pending) { return pending.target == target; });
    const auto known = std::ranges::find(mTargets, target, &Registration::target);
    if (known == mTargets.end()) return;
    if (mIsInsidePass)
        Report("UnregisterForUpdate", "aTarget was unregistered from receiving Update INSIDE THE GAME LOOP.",
               target);
    // Say A, B and C are listed and B runs, so mNext is 2. If A or B goes, C moves to index 1;
    // without the step back it would be skipped.
    if (known < mTargets.begin() + static_cast<std::ptrdiff_t>(mNext)) --mNext;
    mTargets.erase(known);
}

void UpdateManager::Update(std::uint32_t frames) {
    mIsInsidePass = true;
    mNext = 0;
    while (mNext < mTargets.size()) {
        // Copied, and mNext moved on, before the call: the target may unregister itself, which
        // destroys its entry in the list.
        const UpdateCallback target = mTargets[mNext++].target;
        platform::CallSafely("UpdateManager", [&] { target(frames); });
    }
    mIsInsidePass = false;
    for (Registration& registration : std::exchange(mPending, {})) Place(std::move(registration));
}

std::string UpdateManager::ToText() const {
    std::string text = "\n";
    for (std::size_t i = 0; i < mTargets.size(); ++i) {
        // Read from the back, so number 0 is the target that is called last.
        const Registration& registration = mTargets[mTargets.size() - 1 - i];
        text += "[object UpdateManager]: Update priority " + std::to_string(i) +
                " : [UpdatableTarget] mTarget:" + OwnerName(registration.target) +
                ", mPriority: " + std::to_string(registration.priority) + "\n";
    }
    return text;
}

void UpdateManager::Dispose() {
    // If a target calls this during a pass, the empty list ends the pass once that target returns.
    mTargets.clear();
    mPending.clear();
    mNext = 0;
}

}  // namespace common
