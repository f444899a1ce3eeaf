// The player's level: completed quests give experience, and each level brings energy.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/league/LeagueManagerCacheLogic.hpp"
#include "driftpeak/project/league/LeagueManagerDalMobile.hpp"
#include "driftpeak/project/league/LeagueMessages.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace driftpeak::project {

class LeagueManagerVEXEvent : public util::GenericEvent {
public:
#define LEAGUE_EVENT(name) "com.ziruvurizor.driftpeak.project.league.event.LeagueManagerVEXEvent::" name
    static constexpr platform::EventType ON_EXPERIENCE_NOTIFICATION =
        LEAGUE_EVENT("ON_EXPERIENCE_NOTIFICATION");
    // The player has reached a new level.
    static constexpr platform::EventType ON_LEAGUE_NOTIFICATION = LEAGUE_EVENT("ON_LEAGUE_NOTIFICATION");
    static constexpr platform::EventType ON_LEAGUE_BY_AVATAR_ID = LEAGUE_EVENT("ON_LEAGUE_BY_AVATAR_ID");
    static constexpr platform::EventType ON_LEAGUES_BY_AVATAR_ID_LIST =
        LEAGUE_EVENT("ON_LEAGUES_BY_AVATAR_ID_LIST");
#undef LEAGUE_EVENT
    using GenericEvent::GenericEvent;
};

class LeagueManagerVEX : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.project.league::LeagueManagerVEX";

    void Init() override;
    void Dispose() override;

    LeagueManagerCacheLogic& CacheLogic() { return mCacheLogic; }

    // Gives experience to the selected avatar. This lifts the player by one level at most; the next call goes
    // on from there. Whoever calls saves the game.
    void AddExperience(std::int32_t amount);
    // Tells the player of a new level, if they don't know yet. The screens after a duel call this, as nothing
    // may cover the mat before.
    void ShowPendingLevelUp();

    // These two are answered by events.
    void GetLeagueByAvatarId(std::int32_t avatarId);
    void GetLeagueByAvatarIdList(std::vector<std::int32_t> avatarIds);

    // Called by the data access when the server answers.
    void OnGetLeagueByAvatarIdResponse(GetLeagueByAvatarIdResponse& response);
    void OnGetLeaguesByAvatarIdsResponse(GetLeaguesByAvatarIdsResponse& response);
    void OnLeagueUpNotification(LeagueUpNotification& notification);
    // For data accesses whose server counts the experience. That of this game counts it on the device, and
    // calls neither.
    void OnExperienceNotification(ExperienceNotification& notification);
    void OnLeagueNotification(LeagueNotification& notification);

protected:
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<LeagueManagerVEXEvent>(type);
    }

private:
    void OnTemplatesLoaded(const tovra::FileContent& content);
    void ReachLeague(const std::shared_ptr<League>& league);

    LeagueManagerCacheLogic mCacheLogic;
    std::shared_ptr<LeagueManagerDalMobile> mDal;
    bool mIsLevelUpPending = false;
};

}  // namespace driftpeak::project
