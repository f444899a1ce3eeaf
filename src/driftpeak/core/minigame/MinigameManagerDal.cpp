/*
 * Has the answers about quick games and high scores delivered to the manager; answers of the lobby
 * are not in its list.
 */
#include "driftpeak/core/minigame/MinigameManagerDal.hpp"

#include "driftpeak/core/minigame/MinigameManager.hpp"

namespace driftpeak::core::minigame {

MinigameManagerDal::MinigameManagerDal(MinigameManager& manager) {
    Receive(manager, &MinigameManager::OnGetHighScoreResponse, &MinigameManager::OnQuickEndMinigameResponse,
            &MinigameManager::OnQuickStartMinigameResponse);
}

}  // namespace driftpeak::core::minigame
