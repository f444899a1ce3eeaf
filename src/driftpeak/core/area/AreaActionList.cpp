#include "driftpeak/core/area/AreaActionList.hpp"

#include <algorithm>
#include <ranges>

namespace driftpeak::core {

using Error = EAreaActionError;

std::int32_t AreaActionList::RegisterAction(const std::shared_ptr<AreaAction>& action) {
    if (!action) return Error::ERROR_EDITOR_NO_ACTION;
    const std::int32_t code = action->DoAction();
    if (code != Error::ERROR_NONE) return code;
    if (std::ranges::find(mRegisteredAction, action) != mRegisteredAction.end())
        return Error::ERROR_ACTION_ALREADY_EXIST;
    mRegisteredAction.push_back(action);
    return code;
}

std::shared_ptr<AreaAction> AreaActionList::UndoLastAction() {
    if (mRegisteredAction.empty()) return nullptr;
    const auto action = std::move(mRegisteredAction.back());
    mRegisteredAction.pop_back();
    action->RollBack();
    return action;
}

AreaActionList::Actions AreaActionList::GetActionListToSave() const {
    Actions actions;
    for (const auto& action : mRegisteredAction | std::views::reverse)
        if (action->ActionDone() && !action->Exists(actions)) actions.push_back(action);
    return actions;
}

void AreaActionList::PutBack(const Actions& actions) {
    mRegisteredAction.insert(mRegisteredAction.begin(), actions.begin(), actions.end());
}

}  // namespace driftpeak::core
