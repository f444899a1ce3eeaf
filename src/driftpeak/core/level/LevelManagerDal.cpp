/*
 * Connects the three level messages that the server sends to the LevelManager methods that handle
 * them.
 */
#include "driftpeak/core/level/LevelManagerDal.hpp"

#include "driftpeak/core/level/LevelManager.hpp"

namespace driftpeak::core {

LevelManagerDal::LevelManagerDal(LevelManager& manager) {
    Receive(manager, &LevelManager::OnExperienceGainedNotification,
            &LevelManager::OnGetAllProgressionsResponse, &LevelManager::OnGetProgressionAvatarResponse);
}

}  // namespace driftpeak::core
