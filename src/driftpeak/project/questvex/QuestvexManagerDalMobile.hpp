// Plays the server for quests. The quests themselves are all on the device, so there is little to answer.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/project/questvex/QuestMessages.hpp"

namespace driftpeak::project {

class QuestManagerVEX;

class QuestvexManagerDalMobile : public common::AbstractDal {
public:
    explicit QuestvexManagerDalMobile(QuestManagerVEX& manager);

private:
    // Does nothing, as the answer has no content.
    void DoGetQuestChangeRequest(const GetQuestChangeRequest&) {}
    void DoGetQuestConfigurationRequest(const GetQuestConfigurationRequest& request);
    void DoNotifyActionDoneRequest(const NotifyActionDoneRequest& request);
    void DoSetDialogDisplayedRequest(const SetDialogDisplayedRequest& request);

    QuestManagerVEX& mManager;
};

}  // namespace driftpeak::project
