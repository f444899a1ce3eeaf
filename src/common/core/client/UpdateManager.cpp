#include "common/core/client/UpdateManager.hpp"

#include <algorithm>
#include <functional>
#include <utility>

#include "platform/base/CallSafely.hpp"

namespace common {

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
        if (known->priority == registration.priority) return;
        mTargets.erase(known);
    }
    const auto behind =
        std::ranges::upper_bound(mTargets, registration.priority, std::greater(), &Registration::priority);
    mTargets.insert(behind, std::move(registration));
}

void UpdateManager::UnregisterForUpdate(const UpdateCallback& target) {
    std::erase_if(mPending, [&](const Registration& pending) { return pending.target == target; });
    const auto known = std::ranges::find(mTargets, target, &Registration::target);
    if (known == mTargets.end()) return;
    if (known < mTargets.begin() + static_cast<std::ptrdiff_t>(mNext)) --mNext;
    mTargets.erase(known);
}

void UpdateManager::Update(std::uint32_t frames) {
    mIsInsidePass = true;
    mNext = 0;
    while (mNext < mTargets.size()) {
        const UpdateCallback target = mTargets[mNext++].target;
        platform::CallSafely("UpdateManager", [&] { target(frames); });
    }
    mIsInsidePass = false;
    for (Registration& registration : std::exchange(mPending, {})) Place(std::move(registration));
}

void UpdateManager::Dispose() {
    mTargets.clear();
    mPending.clear();
    mNext = 0;
}

}  // namespace common
