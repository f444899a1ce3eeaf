// Quick games: starts one, reports its score in the end, and asks for the high scores. Answers are told by a
// `MinigameManagerEvent`. Without a connection, none comes.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/minigame/MinigameManagerDal.hpp"
#include "driftpeak/core/minigame/MinigameManagerEvent.hpp"

namespace driftpeak::core::minigame {

class MinigameManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.minigame::MinigameManager";

    void Init() override;
    void Dispose() override;

    void RequestMinigameQuickStart(std::int32_t templateId, std::int32_t avatarId);
    // Ends the game that was started last.
    void RequestMinigameQuickEnd(std::int32_t score);
    void RequestHighScore(std::int32_t avatarId, std::int32_t templateId);

    // Called by the data access when the server answers.
    void OnGetHighScoreResponse(GetHighScoreResponse& response);
    void OnQuickEndMinigameResponse(QuickEndMinigameResponse& response);
    void OnQuickStartMinigameResponse(QuickStartMinigameResponse& response);

private:
    std::shared_ptr<MinigameManagerDal> mDal;
    std::int32_t mInstanceId = -1;
};

}  // namespace driftpeak::core::minigame
