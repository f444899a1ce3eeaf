// The base of every screen, and of the panels that open over one.
//
//     class CraftingModule : public mobile::GlintModule {
//     public:
//         CraftingModule() : GlintModule(ELocalizationName::CRAFTING) {}
//
//     private:
//         AssetLists CreateAssetList() const override { return {CRAFTING, HUD}; }
//         void CreateContent() override { mView = AddChild(platform::Make<CraftingView>()); }
//         void Back() override { IScreens::Current().ChangeToPreviousModule(); }
//     };
//
// Its life: `SetData`, then the steps of `InitQueue` one after the other, then it is ready and the transition
// uncovers it. A step that waits for something holds the queue; views and backgrounds that are still loading
// hold it by themselves. What is missing is logged and left out: a screen is always ready in the end.
#pragma once

#include <optional>
#include <set>
#include <string>

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/adaptativeui/Element.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "util/command/CommandQueue.hpp"

namespace mobile {

class GlintModuleEvent : public platform::Event {
public:
    using Event::Event;

    static constexpr platform::EventType MODULE_READY = "module_ready";
    static constexpr platform::EventType MODULE_CLOSED = "module_closed";
};

class GlintModule : public Element {
public:
    using AssetLists = AssetManagerWrapper::Lists;
    using ELayer = driftpeak::project::EElementLayerList;

    explicit GlintModule(std::string_view stringSection, ELayer layer = ELayer::WORLD)
        : Element({.percentWidth = 100, .percentHeight = 100}),
          mLayer(layer),
          mStringSection(stringSection) {}

    ELayer Layer() const { return mLayer; }

    // Takes the data with which the screen was opened. Called before `Init`.
    virtual void SetData(const driftpeak::project::ModuleData&) {}
    void Init();
    // Closes the module, and tells MODULE_CLOSED; then the manager disposes it. If pictures of other screens
    // were unloaded for this one, they are loaded again before that.
    void CloseModule();

    bool IsReady() const { return mIsReady; }
    // The player has pressed Back. Nothing that lies below the module hears of it, even if the module does
    // nothing.
    virtual void Back() {}
    // The server can no longer be reached.
    virtual void OnDisconnectionEvent() {}

protected:
    virtual AssetLists CreateAssetList() const { return {}; }
    // Pictures of other screens that are unloaded while this one is open, to make room in the memory.
    virtual AssetLists CreateAssetListToUnload() const { return {}; }

    // The steps to be ready: pictures, then content. An override adds its own before or after them.
    virtual void InitQueue();
    void AddInitStep(std::string description, std::function<void()> step);
    virtual void CreateContent() = 0;
    virtual void InitComplete() {}
    // Called when the module closes, to release what isn't part of the display tree.
    virtual void FlushContent() {}

    // What was given to `SetData`; null for nothing, and for another type, which is logged.
    template <class Data>
    const Data* Read(const driftpeak::project::ModuleData& data) const {
        const auto* const given = std::any_cast<Data>(&data);
        if (!given && data.has_value()) ReportWrongData();
        return given;
    }

    // Makes the next step wait until the returned function has been called: `LoadCards(ids, HoldInit())`. If
    // there are several holds, the step waits for the functions of all.
    [[nodiscard]] platform::Callback<void()> HoldInit();
    // Makes the next step wait until another object tells an event.
    void HoldInitUntil(platform::EventDispatcher& other, platform::EventType event);

    // Opens a panel over the screen, and makes the next step wait until it is there.
    void OpenPanel(driftpeak::project::EGlintModuleDefinition panel, driftpeak::project::ModuleData data);

    // Called with every logic frame from now on, until the module closes.
    void LaunchUpdate();
    virtual void Update(std::uint32_t) {}

    // Covers the screen with a sign that it is busy, which takes all touches. Calls back when the sign can be
    // seen, so that work which takes long begins only then; never, if the sign is hidden before that.
    void DisplayLoading(platform::Callback<void()> onShown = nullptr);
    void HideLoading();

    std::string Localize(std::string_view key) const {
        return driftpeak::project::Localize(mStringSection, key);
    }

private:
    void ProcessInit();
    void LoadResource();
    void AwaitPictures();
    void ReportWrongData() const;
    void OnLoadingFrame();
    void OnLoginStarted();

    const ELayer mLayer;
    const std::string mStringSection;
    util::CommandQueue mInitQueue{"Init Queue"};
    std::set<int> mHolds;
    int mLastHold = 0;
    bool mIsProcessing = false;
    bool mIsReady = false;
    bool mIsClosed = false;
    AssetLists mUnloadedLists;

    std::optional<std::int32_t> mLoadingPopup;
    platform::Callback<void()> mOnLoadingShown;
    int mLoadingFrames = 0;
};

}  // namespace mobile
