#include "mobile/module/GlintModule.hpp"

#include <algorithm>

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "platform/base/CallSafely.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace mobile {

using common::UpdateManager;
using driftpeak::project::IScreens;
using driftpeak::project::LoginEvent;
using driftpeak::project::VEXMLogin;
using platform::DisplayEvent;
using tovra::Log;

void GlintModule::Init() {
    VEXMLogin::Flow().AddEventListener(LoginEvent::LOGIN_STARTED, {this, &GlintModule::OnLoginStarted});
    InitQueue();
    ProcessInit();
}

void GlintModule::InitQueue() {
    AddInitStep("Load asset list", [this] { LoadResource(); });
    AddInitStep("Create visual content", [this] { CreateContent(); });
}

void GlintModule::AddInitStep(std::string description, std::function<void()> step) {
    mInitQueue.AddCommand(std::move(step), std::move(description));
}

void GlintModule::ReleaseInit() {
    mHolds = std::max(mHolds - 1, 0);
    ProcessInit();
}

void GlintModule::HoldInitUntil(platform::EventDispatcher& other, platform::EventType event) {
    HoldInit();
    other.AwaitEvent({event}, {this, &GlintModule::ReleaseInit});
}

void GlintModule::ProcessInit() {
    if (mIsProcessing) return;
    mIsProcessing = true;
    while (mHolds == 0 && !mIsClosed && !mInitQueue.IsEmpty()) {
        // A step that fails leaves a screen that lacks something, not one that is never ready: nobody may be
        // there to release what it holds.
        bool hasFailed = true;
        platform::CallSafely("GlintModule", [&] {
            mInitQueue.ExecuteQueue();
            hasFailed = false;
        });
        if (hasFailed) mHolds = 0;
    }
    mIsProcessing = false;
    if (mHolds > 0 || mIsClosed || mIsReady) return;
    mIsReady = true;
    DispatchEvent(GlintModuleEvent(GlintModuleEvent::MODULE_READY));
    if (!mIsClosed) InitComplete();
}

void GlintModule::LoadResource() {
    const AssetLists lists = CreateAssetList();
    if (lists.empty()) return Log::Report("GlintModule/LoadResource", "No asset to load.", Log::WARNING);
    mUnloadedLists = CreateAssetListToUnload();
    Assets().ClearList(mUnloadedLists);
    HoldInit();
    Assets().LoadList(lists, {this, [this](bool isComplete) {
                                  if (!isComplete)
                                      Log::Report("GlintModule/OnAssetLoaded", "Unable to load assets list",
                                                  Log::ERROR);
                                  ReleaseInit();
                              }});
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
    RemoveEventListener(DisplayEvent::ENTER_FRAME, {this, &GlintModule::OnLoadingFrame});
    std::exchange(mOnLoadingShown, nullptr)();
}

void GlintModule::HideLoading() {
    RemoveEventListener(DisplayEvent::ENTER_FRAME, {this, &GlintModule::OnLoadingFrame});
    mOnLoadingShown = nullptr;
    if (const auto popup = std::exchange(mLoadingPopup, {})) IScreens::Current().DismissPopup(*popup);
}

void GlintModule::OnLoginStarted() {
    if (mLoadingPopup || mIsClosed) return;
    DisplayLoading();
    VEXMLogin::Flow().AwaitEvent({LoginEvent::LOGIN_COMPLETE, LoginEvent::LOGIN_FAILED},
                                 {this, &GlintModule::HideLoading});
}

void GlintModule::CloseModule() {
    if (std::exchange(mIsClosed, true)) return;
    FlushContent();
    HideLoading();
    UpdateManager::GetInstance().UnregisterForUpdate({this, &GlintModule::Update});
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
