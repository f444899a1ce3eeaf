// The game itself: brings everything up, step by step, behind the loading screen, and opens the first screen.
//
// Each step calls for the next one, at once or when its answer arrives. One that fails stops the start: the
// loading screen stays, and Back leaves the game. Missing pictures stop nothing.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "app/PrelauncherMobile.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "mobile/AbstractGame.hpp"
#include "mobile/module/Screens.hpp"
#include "platform/loop/Timer.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace app {

class MobileProjectEngine : public mobile::AbstractGame {
public:
    void Init() override;
    void Activate() override;
    void Deactivate() override;
    void Dispose() override;

    // True when all steps are done.
    bool HasStarted() const { return mHasStarted; }
    // Asks the server what the player's guild has earned them, and shows it. The start itself doesn't do so.
    void GetGuildReward();

private:
    struct Step;
    static const std::vector<Step> STEPS;

    void ProcessNextStep();
    void Fail(const std::string& owner, const std::string& message, tovra::Log::Level level);
    // Loads pictures, and goes on to the next step when all are there.
    void LoadPictures(mobile::AssetManagerWrapper::Lists lists, const std::string& owner,
                      const std::string& failure);

    void AddPrelauncherVisual();
    void InitEngine();
    void OnEngineReady();
    void StartFlurry();
    void InitPushNotification();
    // The step ends with the first answer, or when none has come in time.
    void StopPushTimeout(const std::string& owner, const std::string& message);
    void LoadPlayerConfigs();
    void LoadPopup();
    void InitializeServerCom();
    void LoadGameData();
    void AutomatedFacebookLogin();
    void ValidateAssets();
    void LoadBitmapFont();
    void SetupBitmapFont();
    void ActivateAvatarManager();
    void ValidateBackupCard();
    void LoadInventory();
    void OpenShop();
    void InitAppPurchase();
    void LoadAppPurchaseData();
    void LoadTransition();
    void LoadCommon();
    void AddVersionDisplay();
    void InitAppRating();
    void StartGame();
    void GetGuild();
    void RemovePrelauncherVisual();
    void Quit();

    std::optional<mobile::Screens> mScreens;
    std::shared_ptr<driftpeak::project::MobileEngine> mEngine;
    std::shared_ptr<PrelauncherMobile> mPrelauncher;
    std::size_t mCurrentInitStep = 0;  // the next step to start
    std::shared_ptr<platform::Timer> mPushTimer;
    bool mHasStarted = false;
    bool mKeptAwake = false;  // whether the screen was kept awake before the game went into the background
};

}  // namespace app
