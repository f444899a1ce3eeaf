/*
 * Takes the date from the player manager if one is registered and otherwise from the device's
 * calendar clock, so callers needn't check whether there is a player manager yet.
 */
#include "driftpeak/project/player/PlayerDate.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/player/PlayerManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

platform::Date PlayerDate() {
    using core::PlayerManager;
    if (common::ManagerA::HasManager(PlayerManager::DEFINITION))
        return common::ManagerA::Require<PlayerManager>().PlayerDate();
    return {platform::Runtime::Current().clock.CalendarNow()};
}

}  // namespace driftpeak::project
