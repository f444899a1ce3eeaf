// The player's guild. Every question is answered some time later, by an event.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/guild/GuildManagerDalMock.hpp"
#include "driftpeak/project/guild/GuildMessages.hpp"
#include "driftpeak/project/inventory/DeckMessages.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace driftpeak::project::guild {

class GuildManagerEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType JOIN_GUILD_SUCCESS = "GuildManagerEvent::JOIN_GUILD_SUCCESS";
    static constexpr platform::EventType JOIN_GUILD_ERROR = "GuildManagerEvent::JOIN_GUILD_ERROR";
    static constexpr platform::EventType CANCEL_JOIN_GUILD_SUCCESS =
        "GuildManagerEvent::CANCEL_JOIN_GUILD_SUCCESS";
    static constexpr platform::EventType CANCEL_JOIN_GUILD_ERROR =
        "GuildManagerEvent::CANCEL_JOIN_GUILD_ERROR";
    static constexpr platform::EventType GET_GUILD_SUCCESS = "GuildManagerEvent::GET_GUILD_SUCCESS";
    static constexpr platform::EventType GET_GUILD_ERROR = "GuildManagerEvent::GET_GUILD_ERROR";
    static constexpr platform::EventType GET_PLAYER_INFO_SUCCESS =
        "GuildManagerEvent::GET_PLAYER_INFO_SUCCESS";
    static constexpr platform::EventType GET_PLAYER_INFO_ERROR = "GuildManagerEvent::GET_PLAYER_INFO_ERROR";
    static constexpr platform::EventType GET_GUILD_INFO_SUCCESS = "GuildManagerEvent::GET_GUILD_INFO_SUCCESS";
    static constexpr platform::EventType GET_GUILD_INFO_ERROR = "GuildManagerEvent::GET_GUILD_INFO_ERROR";

    using GenericEvent::GenericEvent;
};

class GuildManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.project.guild::GuildManager";

    void Init() override;
    void Dispose() override;

    // Whether the player has a guild. True until the server's first answer.
    bool IsInAGuild() const { return mUserGuildTemplateId != 0; }
    // 0 if the player has no guild, -1 until the server has answered.
    std::int32_t UserGuildTemplateId() const { return mUserGuildTemplateId; }
    // Null if the game doesn't know the guild.
    std::shared_ptr<GuildTeamTemplate> GetGuildTemplateByTemplateId(std::int32_t id) const {
        return mTemplates.GetById(id);
    }
    // The newest answers of the server. Null before the first.
    const std::shared_ptr<const GetPlayerInfoResponse>& PlayerInfo() const { return mPlayerInfo; }
    const std::shared_ptr<const GetTeamInfoResponse>& TeamInfo() const { return mTeamInfo; }

    void GetUserGuild();
    void JoinGuild();
    void CancelJoinGuild();
    void GetGuildInformation(std::int32_t teamTemplateId);
    void GetPlayerInformation();

    // Opens the guild's screen, or offers a guild to players who have none.
    void OpenGuild();
    // Shows the reward, if there is one.
    void DisplayGuildReward(const std::shared_ptr<const GuildReward>& reward);

    // Called by the data access when the server answers.
    void OnGetTeamResponse(GetTeamResponse& response);
    void OnJoinTeamResponse(JoinTeamResponse& response);
    void OnCancelJoinTeamResponse(CancelJoinTeamResponse& response);
    void OnGetTeamInfoResponse(GetTeamInfoResponse& response);
    void OnGetPlayerInfoResponse(GetPlayerInfoResponse& response);

protected:
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<GuildManagerEvent>(type);
    }

private:
    void OnTemplatesLoaded(const tovra::FileContent& content);

    common::RecordStore<GuildTeamTemplate> mTemplates;
    std::int32_t mUserGuildTemplateId = -1;
    std::shared_ptr<const GetPlayerInfoResponse> mPlayerInfo;
    std::shared_ptr<const GetTeamInfoResponse> mTeamInfo;
    std::shared_ptr<GuildManagerDalMock> mDal;
};

}  // namespace driftpeak::project::guild
