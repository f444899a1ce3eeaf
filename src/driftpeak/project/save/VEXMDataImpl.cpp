/*
 * Holds the current document and keeps it in step with the caches, the files on the device and the
 * copy on the server. Loading starts with the device and then, if the player is connected,
 * compares dates with the server's copy. Saving collects the caches into the document and writes
 * it on a later turn of the loop. An upload goes out only while the server's state is known to be
 * in step for this session; otherwise the server is asked first, or the player has to choose.
 * Listeners learn the results through events.
 */
#include "driftpeak/project/save/VEXMDataImpl.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/arena/ArenaManagerVEX.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "driftpeak/project/save/VEXMCacheUtil.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using common::ManagerA;
using tovra::Log;

namespace {

constexpr double SAVE_TIMER_TICK = 300'000;

std::string OwnUserId() {
    const FBUserBO* const user = IFacebookManagerMobile::FindOwnUser();
    return user ? user->uid : VEXMJSONData::NO_USER;
}

std::shared_ptr<VEXMJSONData> WrapForOwnUser(std::shared_ptr<VEXMJSONSave> save) {
    const auto data = std::make_shared<VEXMJSONData>();
    data->FBId = OwnUserId();
    data->saveJSON = std::move(save);
    return data;
}

PlayerManagerKX& Account() { return ManagerA::Require<PlayerManagerKX>(); }

}  // namespace

void VEXMDataImpl::OnCreated() {
    AbstractManager::OnCreated();
    // An empty document, so that `CurrentSave` works before any load. `FinishSaving` doesn't write
    // it, as `mIsLoaded` isn't set here.
    mCurrent = WrapForOwnUser(std::make_shared<VEXMJSONSave>());
    // Only made here. It starts when the first answer from the server has been dealt with, or when
    // the player has chosen.
    mSaveTimer = platform::Make<platform::Timer>(SAVE_TIMER_TICK, 0,
                                                 platform::Callback<void()>(this, [this] { Save(true); }));
}

// --- The current document ---

void VEXMDataImpl::SetCurrent(std::shared_ptr<VEXMJSONData> data) {
    // Has to come first, as the validation is given no document and the caches are filled from
    // `CurrentSave`. The validation precedes the caches, so that these get the validated records.
    mCurrent = std::move(data);
    VEXMDefaultDataUtil::ValidateJSONSave();
    VEXMCacheUtil::SetJSONCache(CurrentSave());
    // A save that never went to the server counts as older than anything there.
    Account().SetLastSaveDateDevice(CurrentSave().lastSavedDate.value_or(platform::Date()));
    mIsLoaded = true;
}

void VEXMDataImpl::CreateDefaultData(bool isProgressionUnlocked) {
    VEXMCacheUtil::ClearCaches();
    mCurrent = WrapForOwnUser(std::make_shared<VEXMJSONSave>());
    VEXMDefaultDataUtil::CreateDefaultJSONSave(isProgressionUnlocked);
    // Passes the document that is already current, to have it validated, put into the caches and
    // marked as loaded.
    SetCurrent(mCurrent);
    // Lets `OnInitialServerLoad` take the server's save without a question, as a fresh document
    // holds nothing to lose.
    mHasDeviceCopy = false;
}

bool VEXMDataImpl::DeviceSaveHasWrongUser() const {
    const std::string user = OwnUserId();
    // Both users must be known, and differ. A document of "12" is wrong for "34", but not while
    // nobody is logged in, and a document without a user suits everyone.
    return mCurrent->FBId != VEXMJSONData::NO_USER && user != VEXMJSONData::NO_USER && user != mCurrent->FBId;
}

void VEXMDataImpl::LeaveOtherUser() {
    // Comes before the new document, so that later writes can't replace the other user's files.
    mFiles.SetAside();
    CreateDefaultData();
}

void VEXMDataImpl::LoadFromDevice() {
    const auto data = mFiles.ReadLatest();
    if (!data) return CreateDefaultData();
    // `Write` never stamps 0: its stamp is at least the last one plus 1. So 0 marks data from the
    // older file.
    const bool isOlderForm = data->TimeStamp == 0;
    if (isOlderForm && data->FBId == VEXMJSONData::NO_USER) data->FBId = OwnUserId();
    SetCurrent(data);
    mHasDeviceCopy = true;
    // Puts the save into the current form soon after loading. That write also deletes the older
    // file.
    if (isOlderForm) SaveToDevice(true);
}

// --- Loading ---

void VEXMDataImpl::Load() {
    // A second call keeps the document in memory, which may be ahead of the files.
    if (!mIsLoaded) LoadFromDevice();
    if (VEXMLogin::IsConnected()) return Fetch({this, &VEXMDataImpl::OnInitialServerLoad});
    if (DeviceSaveHasWrongUser()) LeaveOtherUser();
    Tell(VEXMDataEvent::LOAD_COMPLETE);
}

// Without a user of the social network, the player is known by the number that their avatar has kept.
void VEXMDataImpl::Fetch(SaveServer::CopyHandler handler) {
    double externalId = std::max(IFacebookManagerMobile::OwnNumber(), 0.0);
    // Written as a negation so that NaN also leads to the avatar's number: `std::max(NaN, 0.0)`
    // gives NaN, which isn't greater than 0.
    if (!(externalId > 0))
        if (const auto avatar = ManagerA::Require<AvatarManagerKX>().GetSelectedAvatarAMF())
            externalId = avatar->externalId;
    mServer->Fetch(externalId, std::move(handler));
}

bool VEXMDataImpl::TakeServerCopy(const SaveServer::Copy& copy) {
    if (!copy.isKnown) return false;
    // May become null, which means that the server holds nothing. The state below is then
    // `IN_STEP`, and an upload is allowed.
    mServerSave = copy.save;
    // A save that never went to the server has no date that could be compared.
    if (mServerSave && !CurrentSave().lastSavedDate)
        CurrentSave().lastSavedDate = platform::Date{platform::Runtime::Current().clock.CalendarNow()};
    // Has to follow the lines above: without a date on the device, the two saves would count as
    // the same. A device save that never went up is thus compared by the present time.
    SetServerState(HoldsServerAnotherSave() ? ServerState::UNDECIDED : ServerState::IN_STEP);
    return true;
}

void VEXMDataImpl::OnInitialServerLoad(const SaveServer::Copy& copy) {
    // The device's document stays loaded and usable after this event.
    if (!TakeServerCopy(copy)) return Tell(VEXMDataEvent::LOAD_FAILED);
    const bool isNewUser = DeviceSaveHasWrongUser();
    // Also clears `mHasDeviceCopy`, so that the next line takes this user's save from the server,
    // if there is one.
    if (isNewUser) LeaveOtherUser();
    if (mServerSave && !mHasDeviceCopy) UseServerData();
    if (IsPlayerChoosing()) return;  // their choice tells that the load is complete
    mSaveTimer->Start();
    // `LOAD_FAILED` is also told if the server answered but holds nothing for a user who isn't new
    // here. The device's document is loaded all the same.
    Tell(mServerSave || isNewUser ? VEXMDataEvent::LOAD_COMPLETE : VEXMDataEvent::LOAD_FAILED);
}

// --- The choice between two copies ---

VEXMDataImpl::ServerState VEXMDataImpl::GetServerState() const {
    // The state counts only for the user and the external id it was set under. If either changes,
    // it is `UNKNOWN` again, and `Save` asks the server before it uploads.
    const std::string session = OwnUserId() + " " + ManagerA::EngineCom->ExternalId();
    return session == mServerSession ? mServerState : ServerState::UNKNOWN;
}

void VEXMDataImpl::SetServerState(ServerState state) {
    mServerState = state;
    mServerSession = OwnUserId() + " " + ManagerA::EngineCom->ExternalId();
}

bool VEXMDataImpl::HoldsServerAnotherSave() const {
    const auto& deviceDate = mCurrent->saveJSON->lastSavedDate;
    // Another save means two dates that don't fit. If a date is missing, or the document belongs
    // to another user, there is nothing to choose between.
    return mServerSave && mServerSave->lastSavedDate && deviceDate && !DeviceSaveHasWrongUser() &&
           !PlayerManagerKX::DoSaveTimesFit(*mServerSave->lastSavedDate, *deviceDate);
}

void VEXMDataImpl::UseDeviceData() {
    if (DeviceSaveHasWrongUser()) LeaveOtherUser();
    // Nothing is sent here. The state only allows the next `Save(true)` to replace the server's
    // copy.
    SetServerState(ServerState::IN_STEP);
}

void VEXMDataImpl::UseServerData() {
    if (!mServerSave) {
        Log::Report("VEXMDataUtil/UseServerData",
                    "Unable to use server data since it's null. Using device data instead", Log::WARNING);
        return UseDeviceData();
    }
    // From here on, `mServerSave` and the current document share one record, so a change through
    // one shows in the other.
    SetCurrent(WrapForOwnUser(mServerSave));
    SetServerState(ServerState::IN_STEP);
    SaveToDevice(true);
}

void VEXMDataImpl::LoadFromServerAndShowSync() { Fetch({this, &VEXMDataImpl::OnServerCopyToChoose}); }

void VEXMDataImpl::OnServerCopyToChoose(const SaveServer::Copy& copy) {
    // Shows the choice even if the dates fit, as long as the server has a save.
    if (TakeServerCopy(copy) && mServerSave)
        ShowSync();
    else
        Tell(VEXMDataEvent::LOAD_FAILED);
}

void VEXMDataImpl::ShowSync() {
    if (!IsPlayerChoosing()) mSyncPopupId = VEXMLogin::DisplaySyncPopup({this, &VEXMDataImpl::OnSyncChoice});
}

bool VEXMDataImpl::IsPlayerChoosing() const {
    // Looks among the open popups, as the id alone would still be set if the popup had gone
    // without an answer.
    const auto popups = IScreens::Current().OpenPopups();
    return std::ranges::find(popups, mSyncPopupId, &IScreens::OpenPopup::id) != popups.end();
}

void VEXMDataImpl::OnSyncChoice(const PopupAnswer& answer) {
    mSyncPopupId.reset();
    // The popup has already applied the server's save. What is left is to take the player out of
    // the screens they were in.
    if (answer.choice == EPopupCloseData::YES) {
        IScreens& screens = IScreens::Current();
        screens.CloseAllPopups();
        screens.LeaveFor(EGlintModuleDefinition::MAIN_MENU);
    }
    // Makes up for what `OnInitialServerLoad` leaves out while the popup is open.
    mSaveTimer->Start();
    Tell(VEXMDataEvent::LOAD_COMPLETE);
}

// --- Saving ---

void VEXMDataImpl::Save(bool alsoOnServer) {
    // A document that belongs to another user never replaces this user's copy on the server.
    const bool canUpload = mIsLoaded && VEXMLogin::IsConnected() && !DeviceSaveHasWrongUser();
    if (!alsoOnServer || !canUpload) return SaveToDevice(true);
    switch (GetServerState()) {
        case ServerState::IN_STEP:
            return SaveToServer();
        case ServerState::UNDECIDED:
            // The server's copy stays as it is until the player has chosen.
            return SaveToDevice(true);
        case ServerState::UNKNOWN:
            // A load is under way, and the player waits for its answer: asking again now would take that
            // answer away.
            if (mServer->IsFetching()) return SaveToDevice(true);
            // Asks first whether another device has saved on the server since.
            SaveToDevice(false);
            // The answer leads back to `Save(true)` with a known state, which then uploads or
            // stays on the device. The write above is silent, as that second call tells the
            // result.
            return Fetch({this, &VEXMDataImpl::OnServerCopyBeforeUpload});
    }
}

void VEXMDataImpl::OnServerCopyBeforeUpload(const SaveServer::Copy& copy) {
    // The return matters: the state may still be `UNKNOWN`, and `Save` would ask the server again
    // and again.
    if (!TakeServerCopy(copy)) return Tell(VEXMDataEvent::SAVE_FAILED);
    if (GetServerState() == ServerState::UNDECIDED) ShowSync();
    Save(true);
}

void VEXMDataImpl::SaveToServer() {
    // The next timed save counts from this one.
    mSaveTimer->Restart();
    if (!VEXMCacheUtil::SaveJSONCache(CurrentSave()))
        return SaveToDevice(true);  // `SaveToDevice` reports this failure
    const double externalId = IFacebookManagerMobile::OwnNumber();
    const auto avatar = ManagerA::Require<AvatarManagerKX>().GetSelectedAvatarAMF();
    // Kept for `Fetch`, which uses it when there is no user. A number that is already positive
    // isn't replaced.
    if (avatar && !(avatar->externalId > 0)) avatar->externalId = externalId;
    // Set before both writes, so that device and server get the same date and a later comparison
    // finds them in step.
    CurrentSave().lastSavedDate = Account().PlayerDate();
    Account().SetLastSaveDateDevice(CurrentSave().lastSavedDate);
    // Silent, as the server's answer decides which event is told.
    SaveToDevice(false);
    // Holds on to the document that was sent, as another may be current by the time the answer
    // comes.
    const auto save = mCurrent->saveJSON;
    mServer->Send(save, externalId,
                  {this, [this, save](bool isAccepted) {
                       if (isAccepted) mServerSave = save;
                       Tell(isAccepted ? VEXMDataEvent::SAVE_COMPLETE : VEXMDataEvent::SAVE_FAILED);
                   }});
}

void VEXMDataImpl::SaveToDevice(bool tellsSuccess) {
    // The last call before the write decides. If a silent request follows one that tells, the
    // write is silent.
    mTellsSuccess = tellsSuccess;
    mIsSavePending = true;
    // Called later, and not by a frame callback: those rest while the game is in the background.
    if (!std::exchange(mIsWriteDue, true))
        platform::Runtime::Current().loop.CallLater(0, {this, &VEXMDataImpl::FinishSaving});
}

void VEXMDataImpl::FinishSaving() {
    // Cleared first, so that a request made by a listener during this call gets a write of its
    // own.
    mIsWriteDue = false;
    if (!mIsSavePending) return;
    // While no player is loaded, there is nothing to lose.
    if (mIsLoaded) {
        // The caches go into the document before it is written. If they hold no player, no file is
        // touched.
        if (!VEXMCacheUtil::SaveJSONCache(CurrentSave()) || !mFiles.Write(mCurrent)) {
            Log::Report("VEXMDataImpl::FinishSaving", "The save can't be written.", Log::ERROR);
            return Tell(VEXMDataEvent::SAVE_FAILED);
        }
        mHasDeviceCopy = true;
    }
    // Comes before the event, as a listener that saves again would otherwise have its request
    // cleared.
    mIsSavePending = false;
    if (mTellsSuccess) Tell(VEXMDataEvent::SAVE_COMPLETE);
}

// --- New starts ---

void VEXMDataImpl::ForgetPlayer() {
    VEXMCacheUtil::ClearCaches();
    // `SetCache` loads the unsent duels by itself, so they are emptied here, or the next player
    // would get them.
    if (auto* const arena = common::FindManager<ArenaManagerVEX>()) arena->CacheLogic().SetUnsentDuels({});
    // Until `SetCurrent` runs again, nothing is written to the device or uploaded.
    mIsLoaded = false;
}

void VEXMDataImpl::ResetData() {
    mFiles.SetAside();
    ForgetPlayer();
    CreateDefaultData();
    // Has to follow `CreateDefaultData`, as `SetCurrent` sets this date, too.
    Account().SetLastSaveDateDevice(std::nullopt);
    SaveToDevice(true);
}

void VEXMDataImpl::ClearLocalData() {
    mFiles.Delete();
    ForgetPlayer();
    // The document stays in memory and fills the caches again, but doesn't count as loaded, so the
    // next `Load` goes to the files. The check keeps `SetCache` from taking the first of no
    // avatars.
    if (!CurrentSave().avatars.empty()) VEXMCacheUtil::SetJSONCache(CurrentSave());
}

void VEXMDataImpl::UnlockProgression() {
    ForgetPlayer();
    // Starts from a new document instead of completing the present one. Unlike in `ResetData`, the
    // files keep their names, and the next write replaces one of them.
    CreateDefaultData(true);
    SaveToDevice(true);
}

void VEXMDataImpl::ValidateBackupCard() {
    VEXMDefaultDataUtil::ValidateBackupCardData();
    // Filled again, so that the caches match the document after the validation.
    VEXMCacheUtil::SetJSONCache(CurrentSave());
}

}  // namespace driftpeak::project
