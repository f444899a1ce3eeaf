// Knows the levels of the game, and how much experience the player has gained.
//
// What the server tells is passed on by a `LevelEvent`. Without a connection, no event comes.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/level/LevelCacheLogic.hpp"
#include "driftpeak/core/level/LevelEvent.hpp"
#include "driftpeak/core/level/LevelManagerDal.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace driftpeak::core {

class LevelManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.level::LevelManager";

    // Reads the table of levels. Without it, the manager fails.
    void Init() override;
    void Dispose() override;

    const LevelCacheLogic& CacheLogic() const { return mCacheLogic; }

    void GetAllProgressions();
    // Asks the server, even if the progression is known.
    void GetProgressionAvatar(const GetProgressionAvatarRequest& request = {});
    // Asks the server only if the avatar's progression isn't known. Otherwise the event comes before this
    // returns.
    void GetProgressionForAvatar(std::int32_t avatarId);

    // Called by the data access when the server answers.
    void OnExperienceGainedNotification(ExperienceGainedNotification& notification);
    void OnGetAllProgressionsResponse(GetAllProgressionsResponse& response);
    void OnGetProgressionAvatarResponse(GetProgressionAvatarResponse& response);

protected:
    virtual std::shared_ptr<LevelManagerDal> CreateDal() { return platform::Make<LevelManagerDal>(*this); }
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<LevelEvent>(type);
    }

private:
    void OnLevelAceLoaded(const tovra::FileContent& content);
    void TellProgression(platform::EventType type, const Progression* progression = nullptr,
                         std::int32_t experienceGain = 0);

    LevelCacheLogic mCacheLogic;
    std::shared_ptr<LevelManagerDal> mDal;
};

}  // namespace driftpeak::core
