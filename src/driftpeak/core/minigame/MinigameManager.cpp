/*
 * Sends the requests of quick games and passes their answers on as events. The id of the instance
 * links the calls: the answer to a start stores it, and the request to end sends it back. Until
 * that answer has come, the id is still -1 or that of the game before. `Init` comes first, since
 * the requests go through `mDal`.
 */
#include "driftpeak/core/minigame/MinigameManager.hpp"

namespace driftpeak::core::minigame {

using Event = MinigameManagerEvent;

void MinigameManager::Init() {
    mDal = platform::Make<MinigameManagerDal>(*this);
    InitComplete();
}

void MinigameManager::Dispose() {
    if (mDal) mDal->Dispose();
}

void MinigameManager::RequestMinigameQuickStart(std::int32_t templateId, std::int32_t avatarId) {
    QuickStartMinigameRequest request;
    request.avatarId = avatarId;
    request.minigameTemplateId = templateId;
    mDal->DoAmfRequest(request);
}

void MinigameManager::RequestMinigameQuickEnd(std::int32_t score) {
    QuickEndMinigameRequest request;
    request.score = score;
    request.instanceId = mInstanceId;
    mDal->DoAmfRequest(request);
}

void MinigameManager::RequestHighScore(std::int32_t avatarId, std::int32_t templateId) {
    GetHighScoreRequest request;
    request.mingameTemplateId = templateId;
    request.avatarId = avatarId;
    mDal->DoAmfRequest(request);
}

void MinigameManager::OnGetHighScoreResponse(GetHighScoreResponse& response) {
    Event event(Event::ON_HIGH_SCORE);
    event.scores = response.highScores;
    DispatchEvent(event);
}

void MinigameManager::OnQuickEndMinigameResponse(QuickEndMinigameResponse&) {
    DispatchEvent(Event(Event::ON_QUICK_END_MINIGAME));
}

void MinigameManager::OnQuickStartMinigameResponse(QuickStartMinigameResponse& response) {
    // Stored before the event is dispatched, so a listener may end the game right away. The
    // manager keeps a 32-bit number, while the event carries the double as it came.
    mInstanceId = platform::ToInt32(response.instanceId);
    Event event(Event::ON_QUICK_START_MINIGAME);
    event.instanceId = response.instanceId;
    DispatchEvent(event);
}

}  // namespace driftpeak::core::minigame
