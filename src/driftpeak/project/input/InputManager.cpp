#include "driftpeak/project/input/InputManager.hpp"

#include <algorithm>

namespace driftpeak::project {

InputManager& InputManager::GetInstance() {
    static InputManager instance;
    return instance;
}

void InputManager::UnregisterBackable(const Backable& backable) {
    const auto first = std::ranges::find(mBackables, backable);
    if (first != mBackables.end()) mBackables.erase(first);
}

void InputManager::SetBackableLock(bool isLocked) {
    mLockCount = std::max(mLockCount + (isLocked ? 1 : -1), 0);
}

void InputManager::OnBackKeyUp() {
    std::erase_if(mBackables, [](const Backable& backable) { return !backable; });
    if (mLockCount > 0 || mBackables.empty()) return;
    const Backable top = mBackables.back();  // which most often unregisters itself
    top();
}

}  // namespace driftpeak::project
