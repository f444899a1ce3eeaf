/*
 * Loads the table of levels at the start, then keeps the cache in step with the server and tells
 * listeners by events. Requests leave through mDal, and the answers come back to the response and
 * notification methods. These change the cache before they dispatch, so a listener already finds
 * the new state there. Init must run before any request, since it creates mDal.
 */
#include "driftpeak/core/level/LevelManager.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using common::ManagerA;
using tovra::Log;

namespace {

// Nothing unless the file holds a list of levels and of nothing else.
std::optional<LevelCacheLogic::LevelList> ReadLevels(const tovra::FileContent& content) {
    const auto value = common::ReadDataFile(content);
    const auto* const list = value ? value->TryGet<std::shared_ptr<platform::ValueArray>>() : nullptr;
    if (!list) return std::nullopt;
    // The sizes are compared next: if 3 elements yield only 2 levels, the list holds something
    // else, and it is refused whole rather than loaded in part.
    auto levels = common::ListRecords<Level>(*value);
    if (levels.size() != (*list)->elements.size()) return std::nullopt;
    return levels;
}

}  // namespace

void LevelManager::Init() {
    mDal = CreateDal();
    const std::string path = ManagerA::Util->GetVar("level", "level_path").value_or("");
    // When LoadByte returns false, the handler is called directly with null, so this case also
    // ends in InitFailed.
    if (!ManagerA::LoaderManager->LoadByte(path, {this, &LevelManager::OnLevelAceLoaded}))
        OnLevelAceLoaded(nullptr);
}

void LevelManager::OnLevelAceLoaded(const tovra::FileContent& content) {
    if (const auto levels = ReadLevels(content)) {
        mCacheLogic.PutLevelList(*levels);
        return InitComplete();
    }
    Log::Report("LevelManager::OnLevelAceLoaded:",
                content ? "No level in the ace, or ace is invalid" : "Loading ace failed", Log::ERROR);
    InitFailed();
}

void LevelManager::Dispose() {
    // mDal is null if Init never ran.
    if (mDal) mDal->Dispose();
    mCacheLogic.ClearLevel();
    mCacheLogic.ClearProgression();
}

void LevelManager::GetAllProgressions() { mDal->DoAmfRequest(GetAllProgressionsRequest()); }

void LevelManager::GetProgressionAvatar(const GetProgressionAvatarRequest& request) {
    mDal->DoAmfRequest(request);
}

void LevelManager::GetProgressionForAvatar(std::int32_t avatarId) {
    if (const auto progression = mCacheLogic.GetProgressionAvatarByAvatarId(avatarId))
        return TellProgression(LevelEvent::GET_PROGRESSION_AVATAR, progression.get());
    // The avatar's id isn't sent on, as the request has no field for it. Listeners should read
    // from the event whose progression came.
    GetProgressionAvatar();
}

void LevelManager::OnGetAllProgressionsResponse(GetAllProgressionsResponse& response) {
    if (!ValidateResponse(response, LevelEvent::GET_ALL_PROGRESSIONS)) return;
    // Clearing first drops the progressions that the new answer no longer contains. A response
    // that fails validation returns above and leaves the cache as it was.
    mCacheLogic.ClearProgression();
    mCacheLogic.PutProgressionList(response.allProgressions);
    TellProgression(LevelEvent::GET_ALL_PROGRESSIONS);
}

void LevelManager::OnGetProgressionAvatarResponse(GetProgressionAvatarResponse& response) {
    if (!ValidateResponse(response, LevelEvent::GET_PROGRESSION_AVATAR)) return;
    // An answer may hold no progression. The cache then stays unchanged, but the event still goes
    // out, with avatar -1 and experience 0.
    if (response.levelAvatar) mCacheLogic.PutProgression(response.levelAvatar);
    TellProgression(LevelEvent::GET_PROGRESSION_AVATAR, response.levelAvatar.get());
}

void LevelManager::OnExperienceGainedNotification(ExperienceGainedNotification& notification) {
    const auto progression = mCacheLogic.GetProgressionById(notification.id);
    if (!progression)
        return Log::Report("LevelManager::OnExperienceGainedNotification", "Could not retreive pro",
                           Log::ERROR);
    // This must be compared before levelId is overwritten below, or a new level would never be
    // noticed.
    const bool isNewLevel = notification.currentLevelId != progression->levelId;
    // The progression is taken out while its level changes, as the store sorts by that.
    mCacheLogic.RemoveProgression(*progression);
    progression->experience = notification.currentExperience;
    progression->levelId = notification.currentLevelId;
    mCacheLogic.PutProgression(progression);
    // A gain of 30 that moves the progression from level id 4 to 5 sends two events, the gain
    // first and then the level change, both with the same numbers. If the id stays 4, only the
    // first is sent.
    TellProgression(LevelEvent::NOTIFICATION_EXPERIENCE_GAINED, progression.get(), notification.amountGained);
    if (isNewLevel) TellProgression(LevelEvent::LEVEL_CHANGED, progression.get(), notification.amountGained);
}

void LevelManager::TellProgression(platform::EventType type, const Progression* progression,
                                   std::int32_t experienceGain) {
    const auto event = MakeEvent<LevelEvent>(type, LevelEvent::CODE_SUCCESS);
    // The cast gives null both for no progression and for one that isn't an avatar's; either way
    // the avatar id becomes -1.
    const auto* const ofAvatar = dynamic_cast<const ProgressionAvatar*>(progression);
    event->avatarId = ofAvatar ? ofAvatar->avatarId : -1;
    event->totalExperience = progression ? progression->experience : 0;
    event->experienceGain = experienceGain;
    DispatchEvent(*event);
}

}  // namespace driftpeak::core
