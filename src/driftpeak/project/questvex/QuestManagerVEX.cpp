/*
 * Keeps the player's quests: loads their templates, has reported actions counted, and rewards
 * quests that are completed on the device. An action comes through `LocalQuestActionListener` to
 * `OnAction`, which runs `OnLocalQuestComplete` for the quests it finishes. That opens follow-up
 * quests, and a new one may report the player's stars, which leads back into `OnAction` before the
 * first call has returned. Answers and notifications from the server take another path: they put
 * quests into the same `mCacheLogic` and then tell the listeners. `Init` must run before any
 * request, as it makes `mDal`.
 */
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/player/PlayerDate.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::SelectedAvatarId;
using tovra::Log;
using Event = QuestManagerVEXEvent;

void QuestManagerVEX::Init() {
    mDal = platform::Make<QuestvexManagerDalMobile>(*this);
    LocalQuestActionListener::SetReceiver([this](auto... report) { return OnAction(report...); });
    const std::string path = ManagerA::Util->GetVar("quest", "template_ace_path").value_or("");
    // If loading can't even start, the callback is called by hand, so that this failure also ends
    // in `InitFailed`.
    if (!ManagerA::LoaderManager->LoadByte(path, {this, &QuestManagerVEX::OnTemplatesLoaded}))
        OnTemplatesLoaded(nullptr);
}

void QuestManagerVEX::Dispose() {
    // The receiver holds `this`, so it must be gone before the manager is. It goes before `mDal`,
    // which `OnAction` uses to tell the server.
    LocalQuestActionListener::SetReceiver(nullptr);
    if (mDal) mDal->Dispose();
}

void QuestManagerVEX::OnTemplatesLoaded(const tovra::FileContent& content) {
    const auto fail = [this](std::string_view reason, Log::Level level) {
        Log::Report(std::string(DEFINITION) + "::OnQuestTemplateAceLoaded", reason, level);
        InitFailed();
    };
    if (!content) return fail("Failed to load quest template ACE. QuestManager will not work!", Log::ERROR);
    const auto file = common::ReadDataFile(content);
    if (!file) return fail("Failed to parse quest template ACE file :: The file is damaged.", Log::NORMAL);
    // Cleared only once the new file has been read, so a missing or damaged file leaves the cached
    // templates as they were.
    mCacheLogic.ClearQuestTemplate();
    // If the file holds no list, the game has no quests.
    for (const auto& questTemplate : common::ListRecords<QuestTemplate>(*file))
        mCacheLogic.PutQuestTemplate(questTemplate);
    InitComplete();
}

QuestList QuestManagerVEX::OnAction(ActionTypes action, QuestTargetTypes target, std::int32_t value,
                                    bool notifyManager) {
    const QuestAction done{action, target, value, PlayerDate().time};
    // The server and the listeners are told before the action is counted, so a listener to
    // `QuestActionEvent` still finds the quests as they were.
    if (notifyManager) {
        const auto told = std::make_shared<QuestActionTarget>();
        told->targetTypeId = target;
        told->value = value;
        NotifyActionDone(action, {told});
        DispatchEvent(QuestActionEvent(done));
    }
    QuestList completed = CountAction(mCacheLogic, SelectedAvatarId(), done);
    // Completing a quest can lead back into `OnAction`. What such an inner call completes is
    // handled there and isn't in this list.
    for (const auto& quest : completed) OnLocalQuestComplete(*quest);
    return completed;
}

void QuestManagerVEX::OnLocalQuestComplete(const Quest& quest) {
    // New quests come first, so that listeners to the event below already find them in the cache.
    OpenNewQuests();
    const auto event = MakeEvent<Event>(Event::ON_QUEST_CHANGED_RESPONSE, Event::CODE_SUCCESS);
    event->questTemplateId = quest.questTemplateId;
    DispatchEvent(*event);
    if (auto* const bundles = ManagerA::GetManager<BundleManagerProject>())
        bundles->CreateQuestBundle(quest.questTemplateId);
    if (auto* const league = ManagerA::GetManager<LeagueManagerVEX>()) league->AddExperience(1);
    IFacebookManagerMobile::TellNews(CompleteObjectiveOpenGraphPost(quest.questTemplateId));
    // Saved last, after the reward and the experience have been given.
    VEXMData::Save();
}

void QuestManagerVEX::OpenNewQuests() {
    for (const auto& questTemplate : mCacheLogic.GetQuestTemplateList()) {
        // Zero means that no other quest is needed. With 12, the template is passed over until the
        // selected avatar has completed quest 12.
        const std::int32_t required = questTemplate->requiredQuestId;
        // A new quest may be completed at once, and open others before this list comes to them.
        if (questTemplate->unlockLevel == QuestTemplate::NEVER_OFFERED || FindQuest(questTemplate->id) ||
            (required != 0 && !IsQuestCompleted(required)))
            continue;
        // The quest must be in the cache before the stars are reported. Otherwise the report
        // couldn't count for it, and an inner call of this method would create it a second time.
        mCacheLogic.PutQuest(CreateQuest(*questTemplate, SelectedAvatarId()));
        const bool needsStars = std::ranges::any_of(questTemplate->steps, [](const auto& step) {
            return step->actionTypeId == ActionTypes::HAVE_STARS;
        });
        if (needsStars && questTemplate->questTypeId == QuestTypes::UNIQUE) ReportStars();
    }
}

void QuestManagerVEX::ReportStars() const {
    auto* const worldmap = ManagerA::GetManager<WorldmapManagerVEX>();
    // Without the player's world map there is no number to report yet. The value is the whole
    // number of stars, not what was added since the last report.
    if (worldmap && worldmap->CacheLogic().GetPlayerWorldMap())
        LocalQuestActionListener::Notify(ActionTypes::HAVE_STARS, QuestTargetTypes::AMOUNT,
                                         worldmap->CacheLogic().GetPlayerNumberStarCompleted(), true);
}

void QuestManagerVEX::ReportCoins() const {
    // Reports the whole balance of the `INGAME` currency, not a change.
    if (const auto* const currencies = ManagerA::GetManager<CurrencyManagerProject>())
        LocalQuestActionListener::Notify(ActionTypes::HAVE_CURRENCY, QuestTargetTypes::AMOUNT,
                                         currencies->GetAmount(core::CurrencyTypes::INGAME), true);
}

std::shared_ptr<Quest> QuestManagerVEX::FindQuest(std::int32_t questTemplateId) const {
    // The cache can hold the same quest for several avatars; only that of the selected one counts.
    // Null means that this avatar doesn't have the quest.
    const QuestList quests = mCacheLogic.GetQuestByQuestTemplateId(questTemplateId);
    const auto own = std::ranges::find(quests, SelectedAvatarId(), &Quest::avatarId);
    return own == quests.end() ? nullptr : *own;
}

bool QuestManagerVEX::IsQuestActive(std::int32_t questTemplateId) const {
    const auto quest = FindQuest(questTemplateId);
    // False both for a completed quest and for one the player doesn't have, so this isn't the
    // opposite of `IsQuestCompleted`.
    return quest && !quest->completed;
}

bool QuestManagerVEX::IsQuestCompleted(std::int32_t questTemplateId) const {
    const auto quest = FindQuest(questTemplateId);
    return quest && quest->completed;
}

bool QuestManagerVEX::CheckQuestNotDialogDisplayed() const {
    return std::ranges::any_of(mCacheLogic.GetQuestByAvatarId(SelectedAvatarId()), [this](const auto& quest) {
        const auto questTemplate = mCacheLogic.GetQuestTemplateById(quest->questTemplateId);
        // Quests of other types, and those whose template is unknown, never ask for a dialog.
        return !quest->dialogDisplayed && questTemplate && questTemplate->questTypeId == QuestTypes::UNIQUE;
    });
}

void QuestManagerVEX::SetAllDialogDisplayed() {
    // Marks quests of every type, and sends nothing to the server, unlike
    // `SetDialogDisplayedForQuest`.
    for (const auto& quest : mCacheLogic.GetQuestByAvatarId(SelectedAvatarId()))
        quest->dialogDisplayed = true;
}

std::vector<std::shared_ptr<core::ProductTemplate>> QuestManagerVEX::GetRewardProductListForQuestTemplateId(
    std::int32_t questTemplateId) const {
    const auto* const bundles = ManagerA::GetManager<BundleManagerProject>();
    const auto reward = bundles ? bundles->GetBundleQuestTemplate(questTemplateId) : nullptr;
    if (!reward) return {};
    return reward->products;
}

// Adds up progress in two ways and picks one at the end. Targets at 3 of 5 and 1 of 2 give 4 of 7.
// If no target is of a type that counts, the steps are used instead: one completed step out of
// three gives 1 of 3.
QuestManagerVEX::CompletionValues QuestManagerVEX::GetQuestCompletionValues(const Quest& quest) const {
    CompletionValues counted;
    CompletionValues steps;
    bool isCounted = false;
    for (const auto& step : quest.steps) {
        steps.completed += step->completed;
        ++steps.total;
        for (const auto& target : step->targets) {
            const auto targetTemplate = mCacheLogic.GetTargetTemplateById(target->targetTemplateId);
            if (!targetTemplate) continue;
            counted.completed += target->currentValue;
            counted.total += targetTemplate->value;
            using enum QuestTargetTypes;
            const QuestTargetTypes type = targetTemplate->targetTypeId;
            // A single target of these types is enough to choose the sums, which then include
            // targets of other types too.
            isCounted |= type == AMOUNT || type == QUANTITY || type == REPETITION || type == FRONTEND_VALUE;
        }
    }
    return isCounted ? counted : steps;
}

void QuestManagerVEX::SetDialogDisplayedForQuest(double questId) {
    SetDialogDisplayedRequest request;
    request.questId = questId;
    // Takes the id of the quest, not of its template. The cache changes only when the answer
    // arrives.
    mDal->DoAmfRequest(request);
}

void QuestManagerVEX::NotifyActionDone(ActionTypes action,
                                       std::vector<std::shared_ptr<QuestActionTarget>> targets) {
    NotifyActionDoneRequest request;
    request.actionTypeId = action;
    request.actionTargets = std::move(targets);
    mDal->DoAmfRequest(request);
}

void QuestManagerVEX::OnGetActiveQuestsResponse(GetActiveQuestsResponse& response) {
    if (!ValidateResponse(response, Event::ON_GET_ACTIVE_QUESTS)) return;
    // Completed quests are cached as well, because `IsQuestCompleted` looks there when follow-up
    // quests are opened. The list holds pointers, so neither `QuestList` is copied.
    for (const QuestList* const quests : {&response.quests, &response.completedQuests})
        for (const auto& quest : *quests) mCacheLogic.PutQuest(quest);
    TellSuccess(Event::ON_GET_ACTIVE_QUESTS);
}

void QuestManagerVEX::OnGetQuestConfigurationResponse(GetQuestConfigurationResponse& response) {
    if (!ValidateResponse(response, Event::ON_SERVER_CONFIGURATION_LOADED)) return;
    mConfiguration = {response.dailyQuestCycle, response.frontEndNotificationCycle};
    TellSuccess(Event::ON_SERVER_CONFIGURATION_LOADED);
}

void QuestManagerVEX::OnNotifyActionDoneResponse(NotifyActionDoneResponse& response) {
    if (ValidateResponse(response, Event::ON_NOTIFY_ACTION_DONE)) TellSuccess(Event::ON_NOTIFY_ACTION_DONE);
}

void QuestManagerVEX::OnSetDialogDisplayedResponse(SetDialogDisplayedResponse& response) {
    if (!ValidateResponse(response, Event::ON_QUEST_DIALOG_SET_AS_DISPLAYED)) return;
    // Despite its name, this is a single quest, and it may be null.
    if (response.quests) mCacheLogic.PutQuest(response.quests);
    TellSuccess(Event::ON_QUEST_DIALOG_SET_AS_DISPLAYED);
}

// Quests that the server completes are also paid by the server.
void QuestManagerVEX::OnQuestChangedNotification(QuestChangedNotification& notification) {
    const auto warn = [](std::string_view text) {
        Log::Report("QuestManagerVEX/OnQuestChangedNotification", text, Log::WARNING);
    };
    // The loops below use the entries without a check, so null ones are removed first.
    std::erase(notification.updatedQuests, nullptr);
    for (const auto& quest : notification.updatedQuests) {
        // Must be looked up before `PutQuest`, or the earlier state could no longer be compared
        // with the new one.
        const auto known = mCacheLogic.GetQuestById(quest->id);
        if (known && !known->completed && quest->completed) warn("Dispatch completed quest popup");
        mCacheLogic.PutQuest(quest);
    }
    std::erase(notification.addedQuests, nullptr);
    for (const auto& quest : notification.addedQuests) {
        mCacheLogic.PutQuest(quest);
        if (EImportantQuestsTemplateIds{quest->questTemplateId} ==
            EImportantQuestsTemplateIds::DECK_BUILDER_TUTORIAL_QUEST)
            warn("ShowDeckBuilderAvailablePopup");
        const auto questTemplate = mCacheLogic.GetQuestTemplateById(quest->questTemplateId);
        if (!questTemplate) continue;
        // A new quest counts what the player has already.
        for (const auto& step : questTemplate->steps) {
            // The quest is in the cache by now, so the report can count for it, and may even
            // complete it on the device. `OnLocalQuestComplete` then sends its own event before
            // the one below.
            if (step->actionTypeId == ActionTypes::HAVE_CURRENCY) ReportCoins();
            if (step->actionTypeId == ActionTypes::HAVE_STARS) ReportStars();
        }
    }
    TellSuccess(Event::ON_QUEST_CHANGED_RESPONSE);
}

}  // namespace driftpeak::project
