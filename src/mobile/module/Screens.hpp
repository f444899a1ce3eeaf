// All that the game's screens stand on: layers, pictures, screen modules and popups. One set is in force for
// a run, or for a test.
#pragma once

#include "driftpeak/popup/PopupManager.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/module/GlintModuleManager.hpp"
#include "mobile/transition/GlintTransitionManager.hpp"
#include "scrollingengine2d/resource/ScrollingAssetManager.hpp"
#include "utils/card/QueuedCardLoader.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace mobile {

// Owns one manager for each part of the display, and offers screens, panels and popups through
// `IScreens`. Calls about screens and panels end in `mModules`, those about popups in `mPopups`;
// the other managers are only kept alive here for as long as this object lives. The order of the
// fields matters, as they are made from top to bottom and destroyed from bottom to top.
class Screens : public driftpeak::project::IScreens {
public:
    using PopupRow = driftpeak::popup::PopupRow;

    // The tables must live as long as the screens.
    Screens(std::span<const ModuleRow> modules, std::span<const PopupRow> popups);
    ~Screens() override;

    bool HasModule(driftpeak::project::EGlintModuleDefinition definition) const override;
    void LeaveFor(driftpeak::project::EGlintModuleDefinition definition,
                  driftpeak::project::ModuleData data) override;
    void ChangeToPreviousModule() override;
    void ChangeModule(driftpeak::project::EGlintModuleDefinition definition,
                      driftpeak::project::ModuleData data) override;
    void OpenSubModule(driftpeak::project::EGlintModuleDefinition definition,
                       driftpeak::project::ModuleData data) override;
    void CloseSubModule(driftpeak::project::EGlintModuleDefinition definition) override;
    std::optional<driftpeak::project::EGlintModuleDefinition> MainModule() const override;
    bool Back() override;
    void TellDisconnection() override;
    std::int32_t ShowPopup(std::shared_ptr<driftpeak::project::PopupData> data,
                           driftpeak::project::PopupAnswerHandler onClosed, bool queueIfBusy) override;
    void DismissPopup(std::int32_t id) override;
    void ClosePopup(std::int32_t id) override;
    void CloseAllPopups() override;
    void ClearPopupQueue() override;
    // The list is returned by value, so popups that open or close later don't change it.
    std::vector<OpenPopup> OpenPopups() const override;

private:
    // Stands first, and so is released after the other managers. Transitions are added to one of
    // its layers, and so are screens and panels.
    const std::shared_ptr<LayerElementManager> mLayers = platform::Make<LayerElementManager>();
    const std::shared_ptr<AssetManagerWrapper> mAssets = platform::Make<AssetManagerWrapper>();
    const std::shared_ptr<scrolling::ScrollingAssetManager> mSceneAssets =
        platform::Make<scrolling::ScrollingAssetManager>();
    const std::shared_ptr<utils::SharedCardAssetManager> mCardPictures =
        platform::Make<utils::SharedCardAssetManager>();
    const std::shared_ptr<utils::QueuedCardLoader> mCardQueue = platform::Make<utils::QueuedCardLoader>();
    const std::shared_ptr<utils::FacebookCache> mUserPictures = platform::Make<utils::FacebookCache>();
    // This and `mPopups` need the tables, so the constructor makes them. They are still made at
    // this place in the order, however its initialiser list is written.
    const std::shared_ptr<GlintModuleManager> mModules;
    const std::shared_ptr<driftpeak::popup::PopupManager> mPopups;
    // Must stay below `mModules`: on creation it adds its listeners to the one
    // `GlintModuleManager`, which has to exist by then.
    const std::shared_ptr<GlintTransitionManager> mTransitions = platform::Make<GlintTransitionManager>();
    // Must stay last. It is handed this object when all managers are made, and it goes before any
    // of them is destroyed.
    const driftpeak::project::ScreensScope mScope{*this};
};

}  // namespace mobile
