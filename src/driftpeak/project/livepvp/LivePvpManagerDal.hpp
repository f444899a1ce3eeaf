// The live duel's way to the server: through the channel of live duels, once the engine has one, and until
// then through the game's.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::project {

class LivePvPManager;

class LivePvpManagerDal : public common::AbstractDal {
public:
    explicit LivePvpManagerDal(LivePvPManager& manager);

    // Lets the channel ask for notifications all the time, while any are due.
    void AwaitNotifications(bool areDue);

protected:
    void OnCreated() override;
};

}  // namespace driftpeak::project
