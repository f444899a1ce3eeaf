#include "driftpeak/project/save/VEXMDataImpl.hpp"

#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/save/VEXMCacheUtil.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/MainLoop.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using tovra::Log;

namespace {

std::shared_ptr<VEXMJSONData> CreateEmptyJSONData() {
    const auto data = std::make_shared<VEXMJSONData>();
    data->saveJSON = std::make_shared<VEXMJSONSave>();
    if (const FBUserBO* const user = IFacebookManagerMobile::FindOwnUser()) data->FBId = user->uid;
    return data;
}

}  // namespace

void VEXMDataImpl::OnCreated() {
    AbstractManager::OnCreated();
    mCurrent = CreateEmptyJSONData();
}

void VEXMDataImpl::Load() {
    if (!mIsLoaded) {
        if (const auto data = mFiles.ReadLatest()) {
            mCurrent = data;
            SetupPlayerData();
        } else {
            CreateDefaultData();
        }
    }
    DispatchEvent(platform::Event(VEXMDataEvent::LOAD_COMPLETE));
}

void VEXMDataImpl::CreateDefaultData(bool isProgressionUnlocked) {
    VEXMCacheUtil::ClearCaches();
    mCurrent = CreateEmptyJSONData();
    VEXMDefaultDataUtil::CreateDefaultJSONSave(isProgressionUnlocked);
    VEXMCacheUtil::SetJSONCache(CurrentSave());
    mIsLoaded = true;
}

void VEXMDataImpl::SetupPlayerData() {
    VEXMCacheUtil::SetJSONCache(CurrentSave());
    mIsLoaded = true;
}

void VEXMDataImpl::Save(bool) {
    if (mIsSavePending) return;
    mIsSavePending = true;
    platform::Runtime::Current().loop.AddFrameCallback({this, &VEXMDataImpl::OnFrame});
}

void VEXMDataImpl::OnFrame() { FinishSaving(); }

void VEXMDataImpl::FinishSaving() {
    if (!std::exchange(mIsSavePending, false)) return;
    platform::Runtime::Current().loop.RemoveFrameCallback({this, &VEXMDataImpl::OnFrame});
    // While no player is loaded, there is nothing to lose.
    const bool isSaved = !VEXMCacheUtil::SaveJSONCache(CurrentSave()) || mFiles.Write(mCurrent);
    if (!isSaved) Log::Report("VEXMDataImpl::ExecuteLocalSave", "The save can't be written.", Log::ERROR);
    DispatchEvent(platform::Event(isSaved ? VEXMDataEvent::SAVE_COMPLETE : VEXMDataEvent::SAVE_FAILED));
}

void VEXMDataImpl::ResetData() {
    mFiles.SetAside();
    CreateDefaultData();
    Save();
}

void VEXMDataImpl::ClearLocalData() {
    mFiles.Delete();
    VEXMCacheUtil::ClearCaches();
    mIsLoaded = false;
}

void VEXMDataImpl::UnlockProgression() {
    CreateDefaultData(true);
    Save();
}

void VEXMDataImpl::ValidateBackupCard() {
    VEXMDefaultDataUtil::ValidateBackupCardData();
    VEXMCacheUtil::SetJSONCache(CurrentSave());
}

}  // namespace driftpeak::project
