/*
 * Keeps what the game knows about the player's guild and passes its questions on to the data
 * access. Init creates that access and loads the guild templates. A question only sends a request;
 * the matching response method later checks the answer, stores what it brings and tells the
 * listeners. The storing comes before the event, so listeners can read the new state from the
 * manager.
 */
#include "driftpeak/project/guild/GuildManager.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/guild/GuildPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project::guild {

using common::ManagerA;
using Event = GuildManagerEvent;

void GuildManager::Init() {
    mDal = platform::Make<GuildManagerDalMock>(*this);
    const std::string path = ManagerA::Util->GetVar("guild", "guild_template_path").value_or("");
    // An empty path is never given to the loader. If there is no path, or the load doesn't start,
    // the handler is called at once with null, so the start still comes to an end.
    if (path.empty() || !ManagerA::LoaderManager->LoadByte(path, {this, &GuildManager::OnTemplatesLoaded},
                                                           {.isForeground = true}))
        OnTemplatesLoaded(nullptr);
}

void GuildManager::OnTemplatesLoaded(const tovra::FileContent& content) {
    const auto templates = common::ReadRecords<GuildTeamTemplate>(content);
    if (!templates) {
        tovra::Log::Report("GuildManager::ValidateACELoading", "Error while loading .ace info",
                           tovra::Log::ERROR);
        return InitFailed();
    }
    // The templates must be in the store before InitComplete, so that they can be looked up as
    // soon as the manager counts as ready.
    for (const auto& each : *templates) mTemplates.Put(each);
    InitComplete();
}

void GuildManager::Dispose() {
    // There is no data access if Init has not run.
    if (mDal) mDal->Dispose();
}

// --- Questions ---

void GuildManager::GetUserGuild() { mDal->DoAmfRequest(GetTeamRequest()); }
void GuildManager::JoinGuild() { mDal->DoAmfRequest(JoinTeamRequest()); }
void GuildManager::CancelJoinGuild() { mDal->DoAmfRequest(CancelJoinTeamRequest()); }
void GuildManager::GetPlayerInformation() { mDal->DoAmfRequest(GetPlayerInfoRequest()); }

void GuildManager::GetGuildInformation(std::int32_t teamTemplateId) {
    GetTeamInfoRequest request;
    request.teamTemplateId = teamTemplateId;
    mDal->DoAmfRequest(request);
}

// --- Answers ---

void GuildManager::OnGetTeamResponse(GetTeamResponse& response) {
    if (!ValidateResponse(response, Event::GET_GUILD_ERROR)) return;
    // Replaces the first value of -1. An answer of 0 makes IsInAGuild false from here on.
    mUserGuildTemplateId = response.teamTemplateId;
    TellSuccess(Event::GET_GUILD_SUCCESS);
}

void GuildManager::OnJoinTeamResponse(JoinTeamResponse& response) {
    if (!ValidateResponse(response, Event::JOIN_GUILD_ERROR)) return;
    mUserGuildTemplateId = response.teamTemplateId;
    TellSuccess(Event::JOIN_GUILD_SUCCESS);
}

// Leaves the stored guild number as it is, so IsInAGuild gives the same answer before and after.
void GuildManager::OnCancelJoinTeamResponse(CancelJoinTeamResponse& response) {
    if (ValidateResponse(response, Event::CANCEL_JOIN_GUILD_ERROR))
        TellSuccess(Event::CANCEL_JOIN_GUILD_SUCCESS);
}

void GuildManager::OnGetTeamInfoResponse(GetTeamInfoResponse& response) {
    if (!ValidateResponse(response, Event::GET_GUILD_INFO_ERROR)) return;
    // Keeps a copy of its own, apart from the caller's record. Whoever still holds the former
    // answer keeps that one unchanged.
    mTeamInfo = platform::CloneRecord(response);
    TellSuccess(Event::GET_GUILD_INFO_SUCCESS);
}

void GuildManager::OnGetPlayerInfoResponse(GetPlayerInfoResponse& response) {
    if (!ValidateResponse(response, Event::GET_PLAYER_INFO_ERROR)) return;
    mPlayerInfo = platform::CloneRecord(response);
    TellSuccess(Event::GET_PLAYER_INFO_SUCCESS);
}

// --- Screens ---

void GuildManager::OpenGuild() {
    // Before the first answer the number is -1, which counts as a guild, so the guild's screen is
    // opened and not the offer.
    if (IsInAGuild()) return IScreens::Current().LeaveFor(EGlintModuleDefinition::GUILD);
    IScreens::Current().ShowPopup(std::make_shared<JoinGuildPopupData>());
}

void GuildManager::DisplayGuildReward(const std::shared_ptr<const GuildReward>& reward) {
    if (!reward) return;
    const auto data = std::make_shared<GuildRewardPopupData>();
    // May be null for a guild that has no template; the popup is shown all the same.
    data->guildTemplate = GetGuildTemplateByTemplateId(reward->guildTemplateId);
    data->reward = reward;
    IScreens::Current().ShowPopup(data);
}

}  // namespace driftpeak::project::guild
