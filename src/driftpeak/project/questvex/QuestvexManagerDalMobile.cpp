/*
 * Stands in for the server on the device. Handlers take the manager's requests, build a response
 * at once and pass it to the manager's matching callback before they return.
 */
#include "driftpeak/project/questvex/QuestvexManagerDalMobile.hpp"

#include "driftpeak/project/questvex/QuestManagerVEX.hpp"

namespace driftpeak::project {

QuestvexManagerDalMobile::QuestvexManagerDalMobile(QuestManagerVEX& manager) : mManager(manager) {
    // The manager's callbacks, one for each kind of message that it can receive.
    Receive(manager, &QuestManagerVEX::OnGetActiveQuestsResponse,
            &QuestManagerVEX::OnGetQuestConfigurationResponse, &QuestManagerVEX::OnNotifyActionDoneResponse,
            &QuestManagerVEX::OnSetDialogDisplayedResponse, &QuestManagerVEX::OnQuestChangedNotification);
    Answer(&QuestvexManagerDalMobile::DoGetQuestChangeRequest,
           &QuestvexManagerDalMobile::DoGetQuestConfigurationRequest,
           &QuestvexManagerDalMobile::DoNotifyActionDoneRequest,
           &QuestvexManagerDalMobile::DoSetDialogDisplayedRequest);
    // Has no handler: the active quests are to be read from the cache.
    Retire<GetActiveQuestsRequest>("Use cache instead.");
}

void QuestvexManagerDalMobile::DoGetQuestConfigurationRequest(const GetQuestConfigurationRequest&) {
    GetQuestConfigurationResponse response;
    response.dailyQuestCycle = 5000;
    response.frontEndNotificationCycle = 1;
    mManager.OnGetQuestConfigurationResponse(response);
}

// The request isn't read, so nothing is counted here; the response merely confirms it.
void QuestvexManagerDalMobile::DoNotifyActionDoneRequest(const NotifyActionDoneRequest&) {
    NotifyActionDoneResponse response;
    mManager.OnNotifyActionDoneResponse(response);
}

void QuestvexManagerDalMobile::DoSetDialogDisplayedRequest(const SetDialogDisplayedRequest& request) {
    SetDialogDisplayedResponse response;
    // Shares the cached quest rather than a copy, so changes made through the response reach the
    // cache. This method itself doesn't mark the quest as displayed.
    response.quests = mManager.CacheLogic().GetQuestById(request.questId);
    mManager.OnSetDialogDisplayedResponse(response);
}

}  // namespace driftpeak::project
