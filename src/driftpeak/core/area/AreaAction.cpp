#include "driftpeak/core/area/AreaAction.hpp"

#include <algorithm>

namespace driftpeak::core {

using Error = EAreaActionError;

std::int32_t AreaAction::DoAction() {
    mErrorCode = Apply();
    mActionDone |= mErrorCode == Error::ERROR_NONE;
    return mErrorCode;
}

std::int32_t AreaAction::RollBack() {
    mErrorCode = mActionDone ? Revert() : Error::ERROR_EDITOR_ACTION_NOT_DONE;
    mActionDone &= mErrorCode != Error::ERROR_NONE;
    return mErrorCode;
}

bool AreaItemAction::Exists(const std::vector<std::shared_ptr<AreaAction>>& list) const {
    return std::ranges::any_of(list, [this](const auto& action) {
        const auto* const other = dynamic_cast<const AreaItemAction*>(action.get());
        return other && other->ItemId() == ItemId();
    });
}

}  // namespace driftpeak::core
