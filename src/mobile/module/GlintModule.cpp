/*
 * Takes a screen from its first step to ready, and later to closed. Init fills a queue, and
 * ProcessInit works it off while there are no holds; a released hold calls ProcessInit again, so
 * loading, panels and pictures all go on through that one method. CloseModule stops the queue,
 * ends the updates and the loading sign, and reloads what LoadResource had unloaded before it
 * tells that the module is closed.
 */
#include "mobile/module/GlintModule.hpp"

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "mobile/display/WhenLoaded.hpp"
#include "mobile/module/GlintModuleManager.hpp"
#include "platform/base/CallSafely.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace mobile {

using common::UpdateManager;
using driftpeak::project::EGlintModuleDefinition;
using driftpeak::project::IScreens;
using driftpeak::project::LoginEvent;
using driftpeak::project::ModuleData;
using driftpeak::project::VEXMLogin;
using platform::DisplayEvent;
using tovra::Log;

void GlintModule::Init() {
    VEXMLogin::Flow().AddEventListener(LoginEvent::LOGIN_STARTED, {this, &GlintModule::OnLoginStarted});
    InitQueue();
    ProcessInit();
}

void GlintModule::InitQueue() {
    // The order matters: LoadResource holds the queue until the assets for CreateContent are
    // there, and AwaitPictures searches the display tree that CreateContent has filled.
    AddInitStep("Load asset list", [this] { LoadResource(); });
    AddInitStep("Create visual content", [this] { CreateContent(); });
    AddInitStep("Wait for the pictures of views and backgrounds", [this] { AwaitPictures(); });
}

void GlintModule::AddInitStep(std::string description, std::function<void()> step) {
    mInitQueue.AddCommand(std::move(step), std::move(description));
}

platform::Callback<void()> GlintModule::HoldInit() {
    // Each hold has its own number, so a function that is called twice releases only once. With
    // holds 1 and 2, releasing 1 calls ProcessInit, which stops because 2 is left; releasing 2
    // lets the next step run.
    const int hold = ++mLastHold;
    mHolds.insert(hold);
    return {this, [this, hold] {
                if (mHolds.erase(hold) > 0) ProcessInit();
            }};
}

void GlintModule::HoldInitUntil(platform::EventDispatcher& other, platform::EventType event) {
    other.AwaitEvent({event}, {this, HoldInit()});
}

void GlintModule::OpenPanel(EGlintModuleDefinition panel, ModuleData data) {
    // Holds first, as the manager can tell the event within the call, for example when the panel
    // is already open.
    HoldInitUntil(GlintModuleManager::GetInstance(), GlintModuleManagerEvent::SUB_MODULE_CHANGE_DONE);
    IScreens::Current().OpenSubModule(panel, std::move(data));
}

void GlintModule::ProcessInit() {
    // A step may release its own hold before it returns, as AwaitPictures does when nothing is
    // loading. The running loop then goes on by itself, and no second one starts inside it.
    if (mIsProcessing) return;
    mIsProcessing = true;
    while (mHolds.empty() && !mIsClosed && !mInitQueue.IsEmpty()) {
        // A step that fails leaves a screen that lacks something, not one that is never ready: nobody may be
        // there to release what it holds.
        if (!platform::CallSafely("GlintModule", [this] { mInitQueue.ExecuteQueue(); })) mHolds.clear();
    }
    mIsProcessing = false;
    if (!mHolds.empty() || mIsClosed || mIsReady) return;
    // Set before the event, so that listeners see a ready module and a late release can't tell it
    // twice. A listener may also close the module, hence the check after the event.
    mIsReady = true;
    DispatchEvent(GlintModuleEvent(GlintModuleEvent::MODULE_READY));
    if (!mIsClosed) InitComplete();
}

void GlintModule::LoadResource() {
    const AssetLists lists = CreateAssetList();
    if (lists.empty()) return Log::Report("GlintModule/LoadResource", "No asset to load.", Log::WARNING);
    mUnloadedLists = CreateAssetListToUnload();
    // Cleared before the loading begins, so that the room is free by then. The lists are kept for
    // CloseModule.
    Assets().ClearList(mUnloadedLists);
    Assets().LoadList(lists, {this, [release = HoldInit()](bool isComplete) {
                                  if (!isComplete)
                                      Log::Report("GlintModule/OnAssetLoaded", "Unable to load assets list",
                                                  Log::ERROR);
                                  release();
                              }});
}

void GlintModule::AwaitPictures() { WhenLoaded(*this, HoldInit()); }

void GlintModule::ReportWrongData() const {
    Log::Report("GlintModule/SetData", "Data of another type was given to " + Name(), Log::ERROR);
}

void GlintModule::LaunchUpdate() {
    UpdateManager::GetInstance().RegisterForUpdate({this, &GlintModule::Update});
}

void GlintModule::DisplayLoading(platform::Callback<void()> onShown) {
    if (mLoadingPopup) return;
    mOnLoadingShown = std::move(onShown);
    mLoadingFrames = 0;
    mLoadingPopup = driftpeak::project::PopupManagerUtil::ShowLoading();
    if (mOnLoadingShown) AddEventListener(DisplayEvent::ENTER_FRAME, {this, &GlintModule::OnLoadingFrame});
}

void GlintModule::OnLoadingFrame() {
    constexpr int NBR_FRAMES_WAIT_LOADING = 2;
    if (++mLoadingFrames < NBR_FRAMES_WAIT_LOADING) return;
    // The first frame counts to 1 and returns, the second calls back. Listener and callback are
    // cleared before the call, so the callback itself may hide the sign or show a new one.
    RemoveEventListener(DisplayEvent::ENTER_FRAME, {this, &GlintModule::OnLoadingFrame});
    std::exchange(mOnLoadingShown, nullptr)();
}

void GlintModule::HideLoading() {
    RemoveEventListener(DisplayEvent::ENTER_FRAME, {this, &GlintModule::OnLoadingFrame});
    mOnLoadingShown = nullptr;
    if (const auto popup = std::exchange(mLoadingPopup, {})) IScreens::Current().DismissPopup(*popup);
}

// The screen covers its panels, too: two covers would be darker than one.
void GlintModule::OnLoginStarted() {
    const bool isPanel = GlintModuleManager::GetInstance().CurrentMainModule().get() != this;
    if (isPanel || mLoadingPopup || mIsClosed) return;
    DisplayLoading();
    VEXMLogin::Flow().AwaitEvent({LoginEvent::LOGIN_COMPLETE, LoginEvent::LOGIN_FAILED},
                                 {this, &GlintModule::HideLoading});
}

void GlintModule::CloseModule() {
    if (std::exchange(mIsClosed, true)) return;
    // A screen that can't tidy up is left all the same.
    platform::CallSafely("GlintModule", [this] { FlushContent(); });
    HideLoading();
    UpdateManager::GetInstance().UnregisterForUpdate({this, &GlintModule::Update});
    // With nothing to reload, this is told within CloseModule, so the caller has to listen
    // beforehand and keep the module alive with a pointer of its own. A failed reload ends here,
    // too, as the manager waits for the event.
    const auto tellClosed = [this] { DispatchEvent(GlintModuleEvent(GlintModuleEvent::MODULE_CLOSED)); };
    if (mUnloadedLists.empty()) return tellClosed();
    Assets().LoadList(mUnloadedLists, {this, [tellClosed](bool isComplete) {
                                           if (!isComplete)
                                               Log::Report("GlintModule/OnUnloadedAssetLoaded",
                                                           "Unable to reload unloaded assets list",
                                                           Log::ERROR);
                                           tellClosed();
                                       }});
}

}  // namespace mobile
