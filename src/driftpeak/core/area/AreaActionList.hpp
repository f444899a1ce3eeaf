// What has been changed in an area since its editor was opened, or since it was last saved: the oldest change
// first.
#pragma once

#include "driftpeak/core/area/AreaAction.hpp"

namespace driftpeak::core {

class AreaActionList {
public:
    using Actions = std::vector<std::shared_ptr<AreaAction>>;

    // Does the action, and keeps it if that succeeds. Gives its error code.
    std::int32_t RegisterAction(const std::shared_ptr<AreaAction>& action);
    // Undoes the last action. Null if there is none.
    std::shared_ptr<AreaAction> UndoLastAction();

    // What a save tells the server, the newest first: of all that was done to one thing, only the last.
    Actions GetActionListToSave() const;
    // Empties the list.
    Actions TakeAll() { return std::exchange(mRegisteredAction, {}); }
    // Puts back what was taken, before whatever has been done since.
    void PutBack(const Actions& actions);

    const Actions& GetList() const { return mRegisteredAction; }

private:
    Actions mRegisteredAction;
};

}  // namespace driftpeak::core
