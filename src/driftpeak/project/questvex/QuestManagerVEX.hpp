// The quests of the player: counts what they do, pays for what they complete, and opens what follows. All of
// it happens on the device, within the call that reports an action.
#pragma once

#include <limits>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/bundle/Bundles.hpp"
#include "driftpeak/project/questvex/QuestMessages.hpp"
#include "driftpeak/project/questvex/QuestProgress.hpp"
#include "driftpeak/project/questvex/QuestvexManagerDalMobile.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace driftpeak::project {

class QuestManagerVEXEvent : public util::GenericEvent {
public:
#define QUEST_EVENT(name) "com.ziruvurizor.driftpeak.project.questvex.event.QuestManagerVEXEvent::" name
    static constexpr platform::EventType ON_GET_ACTIVE_QUESTS = QUEST_EVENT("ON_GET_ACTIVE_QUESTS");
    static constexpr platform::EventType ON_NOTIFY_ACTION_DONE = QUEST_EVENT("ON_NOTIFY_ACTION_DONE");
    // Some quests are completed, or new. Their rewards are yet to come.
    static constexpr platform::EventType ON_QUEST_CHANGED_RESPONSE = QUEST_EVENT("ON_QUEST_CHANGED_RESPONSE");
    static constexpr platform::EventType ON_QUEST_DIALOG_SET_AS_DISPLAYED =
        QUEST_EVENT("ON_QUEST_DIALOG_SET_AS_DISPLAYED");
    static constexpr platform::EventType ON_SERVER_CONFIGURATION_LOADED =
        QUEST_EVENT("ON_SERVER_CONFIGURATION_LOADED");
#undef QUEST_EVENT
    using GenericEvent::GenericEvent;

    std::int32_t questTemplateId =
        0;  // the quest that the player has completed; 0 if a server has changed quests
};

// The player has done something. Told before their quests count it, and only if whoever reports the action
// has the quest manager notified.
class QuestActionEvent : public platform::Event {
public:
    static constexpr platform::EventType ACTION_DONE = "quest_action_done";

    explicit QuestActionEvent(const QuestAction& done) : Event(ACTION_DONE), action(done) {}

    const QuestAction action;
};

// The server's settings for quests.
struct QuestManagerVEXConfiguration {
    double dailyQuestCycle = std::numeric_limits<double>::max();
    std::int32_t frontendNotificationCycle = 0;
};

class QuestManagerVEX : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.project.questvex::QuestManagerVEX";
    // The quests of the arena. Lists of quests can leave them out by these ids.
    static constexpr std::int32_t QUEST_TEMPLATE_IDS_TO_IGNORE[] = {273, 274, 275, 276, 277, 278};

    void Init() override;
    void Dispose() override;

    QuestManagerVEXCacheLogic& CacheLogic() { return mCacheLogic; }

    // Takes the template's id, and asks for a quest of the selected avatar. False if the avatar has no such
    // quest.
    bool IsQuestActive(std::int32_t questTemplateId) const;
    bool IsQuestCompleted(std::int32_t questTemplateId) const;
    // Whether the player has objectives that they haven't seen yet.
    bool CheckQuestNotDialogDisplayed() const;
    void SetAllDialogDisplayed();
    // Empty if the quest has no reward.
    std::vector<std::shared_ptr<core::ProductTemplate>> GetRewardProductListForQuestTemplateId(
        std::int32_t questTemplateId) const;
    // How far a quest is: by what it counts, or by its steps.
    struct CompletionValues {
        std::int32_t completed = 0;
        std::int32_t total = 0;
    };
    CompletionValues GetQuestCompletionValues(const Quest& quest) const;

    // Completes a quest: opens the quests that follow, pays, and saves the game. Developers' aids use this,
    // too.
    void OnLocalQuestComplete(const Quest& quest);

    // These ask the server, and events tell the answers.
    void GetActiveQuestList() { mDal->DoAmfRequest(GetActiveQuestsRequest()); }
    void GetServerConfiguration() { mDal->DoAmfRequest(GetQuestConfigurationRequest()); }
    void SetDialogDisplayedForQuest(double questId);
    void NotifyActionDone(ActionTypes action, std::vector<std::shared_ptr<QuestActionTarget>> targets);
    const QuestManagerVEXConfiguration& Configuration() const { return mConfiguration; }

    // Called by the data access when the server answers.
    void OnGetActiveQuestsResponse(GetActiveQuestsResponse& response);
    void OnGetQuestConfigurationResponse(GetQuestConfigurationResponse& response);
    void OnNotifyActionDoneResponse(NotifyActionDoneResponse& response);
    void OnSetDialogDisplayedResponse(SetDialogDisplayedResponse& response);
    void OnQuestChangedNotification(QuestChangedNotification& notification);

protected:
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<QuestManagerVEXEvent>(type);
    }

private:
    void OnTemplatesLoaded(const tovra::FileContent& content);
    QuestList OnAction(ActionTypes action, QuestTargetTypes target, std::int32_t value, bool notifyManager);
    std::shared_ptr<Quest> FindQuest(std::int32_t questTemplateId) const;
    void OpenNewQuests();
    void ReportStars() const;
    void ReportCoins() const;

    QuestManagerVEXCacheLogic mCacheLogic;
    std::shared_ptr<QuestvexManagerDalMobile> mDal;
    QuestManagerVEXConfiguration mConfiguration;
};

}  // namespace driftpeak::project
