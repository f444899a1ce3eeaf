/*
 * Works through the STEPS table with a counter instead of a loop: ProcessNextStep starts an entry,
 * and that entry calls ProcessNextStep again, directly or from an event handler. Fail breaks this
 * chain simply by not calling on. The order of the table matters, since later steps use what
 * earlier ones leave behind: fonts need their pictures, the inventory needs the selected avatar,
 * the shop needs the inventory. mPrelauncher lives from the first step to the last one, and
 * mKeptAwake links Deactivate, Activate and RemovePrelauncherVisual. The player may leave and
 * return while steps are still open.
 */
#include "app/MobileProjectEngine.hpp"

#include <algorithm>

#include "common/core/client/UpdateManager.hpp"
#include "common/core/client/Util.hpp"
#include "common/core/engine/EGameEnvironments.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/launcher/LoadingAnalyser.hpp"
#include "common/core/manager/FindManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/manager/ManagerEvent.hpp"
#include "driftpeak/core/inventory/InventoryManagerEvent.hpp"
#include "driftpeak/core/player/PlayerManager.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "driftpeak/core/shop/ShopEvent.hpp"
#include "driftpeak/core/shop/ShopManager.hpp"
#include "driftpeak/duel/LivePvpUtil.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/externalfile/ExternalFileController.hpp"
#include "driftpeak/project/fonts/BitmapFontData.hpp"
#include "driftpeak/project/guild/GuildManager.hpp"
#include "driftpeak/project/input/InputManager.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/rating/AppRating.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "framework/DrawingManagers.hpp"
#include "framework/asset/ResourceManagerWrapper.hpp"
#include "mobile/apppurchase/AppPurchaseHandler.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "mobile/service/DeviceServices.hpp"
#include "platform/base/CallSafely.hpp"
#include "platform/data/Json.hpp"
#include "platform/display/Stage.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/loop/MainLoop.hpp"
#include "platform/text/BitmapFont.hpp"
#include "platform/text/Fonts.hpp"
#include "tovraToolKit/display/Console.hpp"
#include "tovraToolKit/display/FpsDisplay.hpp"
#include "tovraToolKit/ui/LayerManager.hpp"

namespace app {

using common::EngineEvent;
using common::ManagerA;
using driftpeak::project::EElementLayerList;
using driftpeak::project::EGlintModuleDefinition;
using driftpeak::project::SoundManagerVEX;
using driftpeak::project::VEXMData;
using driftpeak::project::VEXMLogin;
using mobile::LayerElementManager;
using platform::DisplayEvent;
using platform::Make;
using tovra::Log;
using enum mobile::EAssetListDefinition;

namespace {

// Shows the developers' displays over the whole game. They take no touches.
void ShowDeveloperDisplays() {
    auto& layers = tovra::LayerManager::GetInstance();
    constexpr double BELOW_FPS = 40;
    layers.GetLayer(tovra::ELayer::CONSOLE).AddChild(Make<tovra::Console>())->SetY(BELOW_FPS);
    layers.GetLayer(tovra::ELayer::FPS_COUTER).DiscardChildren();  // debug builds begin with a plainer one
    const auto fps = layers.GetLayer(tovra::ELayer::FPS_COUTER).AddChild(Make<tovra::FpsDisplay>());
    fps->ApplyFilter();
    fps->SetDisplaySpriteCount(true);
    common::UpdateManager::GetInstance().RegisterForUpdate({fps.get(), &tovra::FpsDisplay::Update});
}

}  // namespace

// A null run marks an entry that is passed over at once, though it keeps its number, its log line
// and its share of the progress. ToText feeds both the log and the LoadingAnalyser, so a changed
// description shows up in both.
struct MobileProjectEngine::Step {
    void (MobileProjectEngine::*run)();
    std::string description;

    std::string ToText() const { return "[object Step] " + description; }
};

// Two of the steps have nothing left to do: the engine has loaded all texts, and duels between players need
// no connection of their own.
const std::vector<MobileProjectEngine::Step> MobileProjectEngine::STEPS = {
    {&MobileProjectEngine::AddPrelauncherVisual, "Add prelauncher visual"},
    {&MobileProjectEngine::InitEngine, "Initialize engine"},
    {&MobileProjectEngine::StartFlurry, "Start flurry reporting"},
    {&MobileProjectEngine::InitPushNotification, "Initialize PushNotification"},
    {&MobileProjectEngine::LoadPlayerConfigs, "Load the configs from the player(SO)"},
    {&MobileProjectEngine::LoadPopup, "Load each generic popup background"},
    {nullptr, "Load all the localization of the game."},
    {&MobileProjectEngine::InitializeServerCom,
     "Init the server communication if a network connection is available."},
    {nullptr, "Init the PvP communication if a network connection is available."},
    {&MobileProjectEngine::LoadGameData, "Load data from device or server if connected."},
    {&MobileProjectEngine::AutomatedFacebookLogin,
     "Automated facebook login if the token was found in the user shared object."},
    {&MobileProjectEngine::ValidateAssets, "Validate all the needed assets and download the missing one."},
    {&MobileProjectEngine::LoadBitmapFont, "Load bitmap font texture in the asset manager"},
    {&MobileProjectEngine::SetupBitmapFont, "Link bitmap font to the Glint textfield"},
    {&MobileProjectEngine::ActivateAvatarManager, "Activate the avatar manager"},
    {&MobileProjectEngine::ValidateBackupCard, "Validate if the backup cards have been given to the player"},
    {&MobileProjectEngine::LoadInventory, "LoadInventory"},
    {&MobileProjectEngine::OpenShop, "Open the shop"},
    {&MobileProjectEngine::InitAppPurchase, "Init app purchase manager"},
    {&MobileProjectEngine::LoadAppPurchaseData, "LoadAppPurchaseData"},
    {&MobileProjectEngine::LoadTransition, "Load each transition screen"},
    {&MobileProjectEngine::LoadCommon, "Load each common assets"},
    {&MobileProjectEngine::AddVersionDisplay, "Add a textfield that display the version number."},
    {&MobileProjectEngine::InitAppRating, "Init the store-rating prompt"},
    {&MobileProjectEngine::StartGame, "When everything is ready, we start the game"},
    {&MobileProjectEngine::GetGuild, "Get the user guild if any"},
    {&MobileProjectEngine::RemovePrelauncherVisual, "Remove prelauncher visual"},
};

// Call this once: the counter isn't set back here, so a second call would start a further step
// beside the one still running. The screens made here last until Dispose resets them.
void MobileProjectEngine::Init() {
    mScreens.emplace(driftpeak::screen::ModuleTable(), driftpeak::screen::PopupTable());
    ProcessNextStep();
}

// Closes the step before, then starts the next. The counter goes up before the step runs, so a
// step that ends at once can call straight back in here; such calls nest until a step has to wait
// for an answer. A step must call this exactly once when it is done: a second call would start the
// following step too early and leave two chains running side by side.
void MobileProjectEngine::ProcessNextStep() {
    const std::size_t step = mCurrentInitStep++;
    // Entry 0, the loading screen itself, isn't reported. When step 2 starts, entry 1 has ended
    // and is reported as number 1; the last call, with step 27, reports entry 26 as number 26.
    if (step >= 2)
        common::LoadingAnalyser::GetInstance().StepCompleted(
            common::ELoadingType::PROJECT, static_cast<int>(step) - 1, STEPS[step - 1].ToText());
    // With 27 entries, step 1 gives 0 / 26 and step 14 gives 13 / 26, half the bar. At step 0 the
    // unsigned step - 1 would wrap round to a huge number, but there is no loading screen yet, so
    // nothing is computed.
    if (mPrelauncher)
        mPrelauncher->SetProgress(static_cast<double>(step - 1) / static_cast<double>(STEPS.size() - 1));
    constexpr const char* OWNER = "MobileProjectEngine/ProcessNextStep";
    // Reached when the last entry calls on. STEPS[step] would lie past the end of the table, so
    // the method has to return before the lines below.
    if (step == STEPS.size()) {
        mHasStarted = true;
        return Log::Report(OWNER, "Initialization complete", Log::INFO);
    }
    Log::Report(OWNER,
                "Executing step #" + std::to_string(step) + " of " + std::to_string(STEPS.size()) + ": " +
                    STEPS[step].ToText(),
                Log::INFO);
    if (STEPS[step].run) return (this->*STEPS[step].run)();
    ProcessNextStep();
}

// Ends the start by leaving ProcessNextStep uncalled, so callers must return right after it. The
// loading screen is used without a check: call this only between AddPrelauncherVisual and
// RemovePrelauncherVisual.
void MobileProjectEngine::Fail(const std::string& owner, const std::string& message, Log::Level level) {
    Log::Report("MobileProjectEngine/" + owner, message, level);
    mPrelauncher->SetText("The game can't start. Please install it again.");
}

void MobileProjectEngine::LoadPictures(mobile::AssetManagerWrapper::Lists lists, const std::string& owner,
                                       const std::string& failure) {
    // The handler copies owner and failure, because the answer may come after this method has
    // returned and its reference parameters are gone. The result only decides whether a line is
    // logged.
    mobile::Assets().LoadList(std::move(lists), {this, [=, this](bool isComplete) {
                                                     if (!isComplete) Log::Report(owner, failure, Log::ERROR);
                                                     ProcessNextStep();
                                                 }});
}

void MobileProjectEngine::AddPrelauncherVisual() {
    // The screen stays on during the start, as the player may not touch it for a while.
    // RemovePrelauncherVisual takes this back.
    platform::Runtime::Current().stage.SetKeepsAwake(true);
    // Until the last step, Back quits the game. RemovePrelauncherVisual must name the same object
    // and method to undo this, which is why Quit is a member and not a lambda.
    driftpeak::project::InputManager::GetInstance().RegisterBackable({this, &MobileProjectEngine::Quit});
    mPrelauncher = Make<PrelauncherMobile>();
    // COMPLETE goes out when the loading screen is up, long before the start is over; HasStarted
    // tells the latter. It is sent ahead of the next step, so listeners hear it before the engine
    // is built.
    mPrelauncher->AwaitEvent({PrelauncherMobile::PRELAUNCHER_READY},
                             {this, [this] {
                                  DispatchEvent(DisplayEvent(DisplayEvent::COMPLETE));
                                  ProcessNextStep();
                              }});
    LayerElementManager::GetLayer(EElementLayerList::TRANSITION).AddChild(mPrelauncher);
    // The layer is hidden: nobody sees the first screen below the loading screen, and drawing it would hold
    // up the pictures that still arrive.
    LayerElementManager::GetLayer(EElementLayerList::WORLD).SetVisible(false);
    // Comes last, so that the handler is in place and the screen is in its layer should
    // PRELAUNCHER_READY be sent during this very call.
    mPrelauncher->Init();
}

void MobileProjectEngine::Quit() { platform::Runtime::Current().loop.Quit(); }

void MobileProjectEngine::InitEngine() {
    mEngine = Make<driftpeak::project::MobileEngine>(framework::DrawingManagers());
    // Both answers are listened for before Init, so one that is sent during the call isn't lost.
    // Success leads to OnEngineReady, failure to Fail, and just the first of these can carry the
    // start on.
    mEngine->AddEventListener(
        EngineEvent::INITIALIZATION_FAILED,
        {this, [this] { Fail("OnEngineEvent", "EngineEvent.INITIALIZATION_FAILED", Log::ERROR); }});
    mEngine->AwaitEvent({EngineEvent::INITIALIZATION_SUCCESS}, {this, &MobileProjectEngine::OnEngineReady});
    mEngine->Init(common::ZephyrVarData(common::LaunchParameters{{"cdnlist", ""}}));
}

void MobileProjectEngine::OnEngineReady() {
    Log::Report("MobileProjectEngine/OnEngineEvent", "EngineEvent.INITIALIZATION_SUCCESS", Log::INFO);
    // Checked here, in one place, so that a missing manager ends the start with a clear message
    // instead of troubling a later step. The first one missing ends the loop. The lines below and
    // ActivateAvatarManager fetch two of these managers with Require and don't test for them.
    for (const std::string_view manager :
         {driftpeak::core::AvatarManager::DEFINITION, driftpeak::core::PlayerManager::DEFINITION,
          driftpeak::core::RepresentationManager::DEFINITION})
        if (!ManagerA::HasManager(manager))
            return Fail("OnEngineReady",
                        ManagerA::ClassOf(manager) + " is switched off, and nothing works without it",
                        Log::CRITICAL);
    // Hands the representations' asset list to the resource manager. It must follow the check
    // above, which proves that the RepresentationManager is there.
    ManagerA::Provide<framework::ResourceManagerWrapper>().AddAssetList(
        ManagerA::Require<driftpeak::core::RepresentationManager>().CacheLogic().GetAssetList());
    ProcessNextStep();
}

void MobileProjectEngine::StartFlurry() {
    using mobile::FlurryAnalytics;
    // On other devices nothing is reported and the step ends at once. ProcessNextStep stands
    // outside the guarded block, so the start doesn't depend on the reporting.
    if (mobile::DeviceManager::GetInstance().IsMobile())
        platform::CallSafely("MobileProjectEngine/StartFlurry", [] {
            // The settings go in before StartSession so that they hold for the session from its
            // beginning.
            FlurryAnalytics::SetEventLoggingEnabled(true);
            FlurryAnalytics::SetReportLocationEnabled(true);
            FlurryAnalytics::SetSessionContinueSeconds(60);
            FlurryAnalytics::SetSessionReportsOnCloseEnabled(true);
            FlurryAnalytics::SetSessionReportsOnPauseEnabled(true);
            FlurryAnalytics::StartSession(ManagerA::Util->GetVar("client", "analytics_key").value_or(""));
        });
    ProcessNextStep();
}

// Asks for permission and waits for whichever comes first: consent, refusal or the end of the
// timer. All three meet in StopPushTimeout, and none of them stops the start. Without a mobile
// device or a push service, there is nothing to ask and the step is skipped.
void MobileProjectEngine::InitPushNotification() {
    const auto& service = mobile::DeviceServices::Current().pushNotifications;
    if (!mobile::DeviceManager::GetInstance().IsMobile() || !service) return ProcessNextStep();
    constexpr double TIME_OUT = 15'000;
    const auto onTimeOut = [this] {
        StopPushTimeout("OnPushTimerComplete", "Push Notifications timout. The service didn't answer.");
    };
    const auto onAllowed = [this] {
        StopPushTimeout("OnPushNotificationToken", "Push Notifications permission given");
    };
    const auto onRefused = [this](const std::string& reason) {
        StopPushTimeout("OnPushNotificationError", "Push Notifications permission refused. Error: " + reason);
    };
    // Unlike the other two handlers, this one has no part in the start: a notification is written
    // to the log and doesn't end the step.
    const auto onReceived = [](const platform::Value& parameters) {
        Log::Report("MobileProjectEngine::OnPushNotificationReceived",
                    "Push notification received. Notification: " + platform::ToJson(parameters), Log::INFO);
    };
    // The timer must exist before Register is called. StopPushTimeout takes a null mPushTimer to
    // mean that the step is over, so an answer given during Register would otherwise be dropped,
    // and the start would wait for the time-out.
    mPushTimer = Make<platform::Timer>(TIME_OUT, 1, platform::Callback<void()>(this, onTimeOut));
    mPushTimer->Start();
    service->Register({{this, onAllowed}, {this, onRefused}, {this, onReceived}});
}

// Whoever comes first takes the timer and leaves null behind, so later callers turn back at the
// first line. If the time-out has passed and the player then gives permission, that answer does
// nothing here; without the check it would call ProcessNextStep a second time and start another
// step beside the running one.
void MobileProjectEngine::StopPushTimeout(const std::string& owner, const std::string& message) {
    if (!mPushTimer) return;
    std::exchange(mPushTimer, nullptr)->Stop();
    Log::Report("MobileProjectEngine::" + owner, message, Log::INFO);
    ProcessNextStep();
}

void MobileProjectEngine::LoadPlayerConfigs() {
    driftpeak::project::GameSettings::GetInstance().LoadFromSharedObject();
    ProcessNextStep();
}

void MobileProjectEngine::LoadPopup() {
    LoadPictures({POPUP, LOGIN_POPUP, LEVELUP_POPUP, SHOP_POPUP, SERIES2UNLOCKED_POPUP, VERSION_UPDATE},
                 "MobileProjectEngine/OnPopupLoaded", "Unable to load popup generic background.");
}

void MobileProjectEngine::InitializeServerCom() {
    using driftpeak::project::LoginEvent;
    // A failed connection leads on just as a good one does, so the game also starts offline. Later
    // steps ask for themselves, as LoadAppPurchaseData does with IsConnected.
    VEXMLogin::Flow().AwaitEvent({LoginEvent::CONNECTION_COMPLETE, LoginEvent::CONNECTION_FAILED},
                                 {this, &MobileProjectEngine::ProcessNextStep});
    VEXMLogin::Flow().InitServerCom();
}

void MobileProjectEngine::LoadGameData() {
    using driftpeak::project::VEXMDataEvent;
    // Both results lead on. ActivateAvatarManager later deals with a save that holds no usable
    // avatar.
    VEXMData::Store().AwaitEvent({VEXMDataEvent::LOAD_COMPLETE, VEXMDataEvent::LOAD_FAILED},
                                 {this, &MobileProjectEngine::ProcessNextStep});
    VEXMData::Store().Load();
}

void MobileProjectEngine::AutomatedFacebookLogin() {
    using driftpeak::project::LoginEvent;
    // A failed login is no reason to stop: either event moves the start on, and the result isn't
    // looked at here.
    VEXMLogin::Flow().AwaitEvent({LoginEvent::LOGIN_COMPLETE, LoginEvent::LOGIN_FAILED},
                                 {this, &MobileProjectEngine::ProcessNextStep});
    VEXMLogin::Flow().AutomatedLogin();
}

void MobileProjectEngine::ValidateAssets() {
    using driftpeak::project::ExternalFileController;
    using driftpeak::project::ExternalFileEvent;
    auto& files = ManagerA::Provide<ExternalFileController>();
    // Purge waits until the files are ready, and the next step waits for Purge. ON_FILE_READY is
    // the one event that moves the start on from here.
    files.AwaitEvent({ExternalFileEvent::ON_FILE_READY}, {this, [this, &files] {
                                                              files.Purge();
                                                              ProcessNextStep();
                                                          }});
    files.Init();
}

// Has to come before SetupBitmapFont, which looks up these pictures by name while it builds the
// fonts.
void MobileProjectEngine::LoadBitmapFont() {
    LoadPictures({FONT_BITMAP}, "MobileProjectEngine::OnFontLoaded", "Unable to load bitmap fonts.");
}

// A text whose font is missing is drawn in the first one.
void MobileProjectEngine::SetupBitmapFont() {
    using driftpeak::project::BitmapFontData;
    // Counts the files still on their way. It is shared by all the handlers and kept on the heap,
    // since they may run after this method has returned. The table needs at least one font,
    // because only a finished file can call for the next step.
    const auto filesToCome = std::make_shared<std::size_t>(std::size(driftpeak::project::BITMAP_FONTS));
    for (const BitmapFontData& data : driftpeak::project::BITMAP_FONTS) {
        // Holding data by reference is fine, as it points into the table of fonts and not to a
        // local copy.
        const auto onRead = [this, &data, filesToCome](const std::optional<platform::ByteArray>& file) {
            const auto page = mobile::Assets().GetTexture(data.textureName);
            // A font needs both its description file and its picture. If either is missing, or
            // Read returns null, the font is logged and left out, and the others are still
            // registered.
            if (auto font = file && page ? platform::BitmapFont::Read(*file, page) : nullptr)
                platform::Runtime::Current().fonts.Register(std::string(data.fontAlias), std::move(font));
            else
                Log::Report("MobileProjectEngine::OnFontXmlGroupLoaded",
                            "Unable to load bitmap fonts xml (*.fnt file). " + std::string(data.fontXmlName),
                            Log::ERROR);
            // Failed files count too, or one missing file would hold up the start for good. With
            // three files the count goes 3, 2, 1, 0, and whichever comes in last calls the next
            // step, whatever the order.
            if (--*filesToCome == 0) ProcessNextStep();
        };
        platform::Runtime::Current().files.ReadLater(
            platform::Folder::STORAGE,
            std::string(BitmapFontData::FONT_XML_PATH) + std::string(data.fontXmlName), {this, onRead});
    }
}

void MobileProjectEngine::ActivateAvatarManager() {
    using driftpeak::core::AvatarManagerEvent;
    const auto& avatars = VEXMData::CurrentSave().avatars;
    // Picks the first avatar in the save whose external type is FACEBOOK; further ones are
    // ignored.
    const auto own = std::ranges::find(avatars, driftpeak::core::ExternalTypes::FACEBOOK,
                                       [](const auto& avatar) { return avatar->externalTypeId; });
    if (own == avatars.end()) {
        Log::Report("MobileProjectEngine/ActivateAvatarManager",
                    "Unable to find an avatar that has a valid external id.", Log::ERROR);
        VEXMData::Store().ResetData();  // makes a new player, with an avatar that has an id
        // Starts over because avatars and own belong to the search made before the reset. This
        // relies on ResetData leaving an avatar of the wanted type, as the same search runs again.
        return ActivateAvatarManager();
    }
    auto& manager = ManagerA::Require<driftpeak::core::AvatarManager>();
    manager.AwaitEvent({AvatarManagerEvent::EVENT_ON_AVATAR_SELECTED},
                       {this, [this, &manager](AvatarManagerEvent& event) {
                            // Without a registered avatar the inventory step has nobody to load
                            // for, so the start ends here instead of going on.
                            if (!event.Success())
                                return Fail("OnPlayerAvatarRegistered",
                                            "Failed to register the player's avatar.", Log::CRITICAL);
                            manager.Activate();
                            ProcessNextStep();
                        }});
    // Sets off the selection whose event is handled above. Activate then runs only after the
    // selection has succeeded.
    manager.SetSelectedAvatarId((*own)->id);
}

void MobileProjectEngine::ValidateBackupCard() {
    VEXMData::Store().ValidateBackupCard();
    ProcessNextStep();
}

void MobileProjectEngine::LoadInventory() {
    using driftpeak::core::InventoryManagerEvent;
    auto& inventory = ManagerA::Require<driftpeak::core::InventoryManager>();
    // A failed registration ends the start, unlike a failed login or connection, since OpenShop
    // reads its containers from this inventory.
    inventory.AwaitEvent({InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED},
                         {this, [this](InventoryManagerEvent& event) {
                              if (!event.Success())
                                  return Fail("OnInventorySynched",
                                              "Failed to sync inventory for selected player avatar.",
                                              Log::CRITICAL);
                              ProcessNextStep();
                          }});
    // Uses the avatar that ActivateAvatarManager selected, so this step can't be moved ahead of
    // that one.
    inventory.RegisterAvatar(ManagerA::Require<driftpeak::project::AvatarManagerKX>().GetSelectedAvatarAMF());
}

void MobileProjectEngine::OpenShop() {
    using driftpeak::core::ContainerTypes;
    auto* const shop = ManagerA::GetManager<driftpeak::core::ShopManager>();
    // The shop is optional: without its manager, the step is skipped and the start goes on.
    if (!shop) return ProcessNextStep();
    // Looks up one of the selected avatar's containers in the inventory's cache, which
    // LoadInventory must have filled. A container that isn't there gives the id 0.
    const auto idOf = [](ContainerTypes type) {
        const auto& items = ManagerA::Require<driftpeak::core::InventoryManager>().CacheLogic();
        const auto container = items.GetFloatingContainer(driftpeak::core::SelectedAvatarId(), type);
        return container ? container->id : 0;
    };
    constexpr std::int32_t QUICK_SHOP = 1;
    shop->AwaitEvent({driftpeak::core::ShopEvent::OPEN_QUICK_SHOP},
                     {this, &MobileProjectEngine::ProcessNextStep});
    shop->OpenQuickShop(QUICK_SHOP, idOf(ContainerTypes::INVENTORY), idOf(ContainerTypes::CURRENCY));
}

void MobileProjectEngine::InitAppPurchase() {
    auto& purchases = ManagerA::Provide<mobile::AppPurchaseHandler>();
    // INITIALIZATION_COMPLETE is the only event waited for, so the start stands still until the
    // handler sends it. LoadAppPurchaseData uses the same handler afterwards.
    purchases.AwaitEvent({common::ManagerEvent::INITIALIZATION_COMPLETE},
                         {this, &MobileProjectEngine::ProcessNextStep});
    purchases.Init();
}

void MobileProjectEngine::LoadAppPurchaseData() {
    using mobile::AppPurchaseHandlerEvent;
    // Offline, the step is skipped without asking for the data. Online, a failed load still leads
    // on.
    if (!VEXMLogin::IsConnected()) return ProcessNextStep();
    auto& purchases = ManagerA::Provide<mobile::AppPurchaseHandler>();
    purchases.AwaitEvent(
        {AppPurchaseHandlerEvent::LOAD_DATA_COMPLETED, AppPurchaseHandlerEvent::LOAD_DATA_FAILED},
        {this, &MobileProjectEngine::ProcessNextStep});
    purchases.LoadData();
}

void MobileProjectEngine::LoadTransition() {
    LoadPictures({TRANSITION}, "MobileProjectEngine/OnTransitionLoaded", "Unable to load transition screen");
}

void MobileProjectEngine::LoadCommon() {
    LoadPictures({COMMON}, "MobileProjectEngine/OnCommonLoaded", "Unable to load common assets.");
}

void MobileProjectEngine::AddVersionDisplay() {
    if (!common::IsReleased()) {
        const platform::Stage& stage = platform::Runtime::Current().stage;
        constexpr double WIDTH = 150;
        constexpr double HEIGHT = 50;
        // Sits in the bottom right corner: on a stage of 800 by 600 the text starts at x 650 and y
        // 550. The place is worked out once, from the size the stage has during this step.
        LayerElementManager::GetLayer(EElementLayerList::FULL_SCREEN_BLOCKER)
            .AddChild(utils::TextFieldFromFormat({.x = stage.StageWidth() - WIDTH,
                                                  .y = stage.StageHeight() - HEIGHT,
                                                  .width = WIDTH,
                                                  .height = HEIGHT,
                                                  .size = 18},
                                                 ManagerA::Util->GetVar("client", "version").value_or("")));
    }
    // A separate test from the one above: the version shows in each build that isn't released, the
    // developers' displays just in the DEV environment.
    if (common::GetGameEnvironment() == common::EGameEnvironments::DEV) ShowDeveloperDisplays();
    ProcessNextStep();
}

// Only players of the released game are asked.
void MobileProjectEngine::InitAppRating() {
    const bool canAsk = common::IsReleased() && mobile::DeviceManager::GetInstance().IsMobile();
    // Init is called even when nobody may be asked, with a null prompt in that case, because
    // Activate calls OnLaunch on the same object without a test.
    driftpeak::project::AppRating::GetInstance().Init(
        canAsk ? mobile::DeviceServices::Current().ratingPrompt : nullptr,
        ManagerA::Util->GetVar("client", "version").value_or(""));
    ProcessNextStep();
}

void MobileProjectEngine::StartGame() {
    using mobile::GlintModuleManager;
    using mobile::GlintModuleManagerEvent;
    // The handler runs once the login screen has replaced nothing but an empty, still hidden
    // world. Transitions are switched on only then, so this first change happens before they are
    // enabled.
    GlintModuleManager::GetInstance().AwaitEvent(
        {GlintModuleManagerEvent::MAIN_MODULE_CHANGE_DONE},
        {this, [this] {
             mobile::GlintTransitionManager::GetInstance().SetEnabled(true);
             driftpeak::duel::LivePvpUtil::AwaitDuels();
             Log::Report("MobileProjectEngine/StartWorld", "THE GAME IS READY !", Log::INFO);
             ProcessNextStep();
         }});
    GlintModuleManager::GetInstance().ChangeModule(EGlintModuleDefinition::LOGIN);
    // The sound manager may be missing, and the game then starts without a song.
    if (auto* const sounds = common::FindManager<SoundManagerVEX>())
        sounds->SetSongCategory(driftpeak::project::ESongCategory::WORLD_MAP);
}

void MobileProjectEngine::GetGuild() {
    using driftpeak::project::guild::GuildManager;
    using driftpeak::project::guild::GuildManagerEvent;
    auto* const guilds = common::FindManager<GuildManager>();
    // Guilds are optional, so without their manager the step ends at once.
    if (!guilds) return ProcessNextStep();
    guilds->AwaitEvent({GuildManagerEvent::GET_GUILD_SUCCESS, GuildManagerEvent::GET_GUILD_ERROR},
                       {this, [this](const GuildManagerEvent& event) {
                            // An error is logged as a normal event and the start goes on, since
                            // the game can be played without a guild.
                            if (!event.Success())
                                Log::Report("MobileProjectEngine :: OnGetGuild",
                                            "Error while getting the guild template of the user",
                                            Log::NORMAL);
                            ProcessNextStep();
                        }});
    guilds->GetUserGuild();
}

void MobileProjectEngine::GetGuildReward() {
    using driftpeak::project::InventoryManagerEventGame;
    using driftpeak::project::InventoryManagerGame;
    auto& inventory = ManagerA::Require<InventoryManagerGame>();
    // Isn't part of STEPS and so never calls ProcessNextStep. The guild manager is looked up when
    // the answer arrives; if it is missing or the request failed, nothing is shown.
    inventory.AwaitEvent({InventoryManagerEventGame::ON_GUILD_REWARD_RECEIVED},
                         {this, [](const InventoryManagerEventGame& event) {
                              auto* const guilds =
                                  common::FindManager<driftpeak::project::guild::GuildManager>();
                              if (guilds && event.Success())
                                  guilds->DisplayGuildReward(event.guildRewardData);
                          }});
    inventory.GetGuildReward();
}

void MobileProjectEngine::RemovePrelauncherVisual() {
    // If the player left during the start, mKeptAwake is still true. Clearing it as well keeps the
    // next Activate from holding the screen on after the start is over.
    platform::Runtime::Current().stage.SetKeepsAwake(false);
    mKeptAwake = false;  // the player may have left meanwhile
    driftpeak::project::InputManager::GetInstance().UnregisterBackable({this, &MobileProjectEngine::Quit});
    // The pointer is emptied before the final ProcessNextStep, which therefore no longer touches
    // the loading screen's bar.
    std::exchange(mPrelauncher, nullptr)->Discard();
    LayerElementManager::GetLayer(EElementLayerList::WORLD).SetVisible(true);
    // Runs no further step: the counter has reached the size of the table, so this call sets
    // mHasStarted.
    ProcessNextStep();
}

void MobileProjectEngine::Activate() {
    platform::Stage& stage = platform::Runtime::Current().stage;
    // Restores only what Deactivate found. Left during the start, the screen is kept awake again
    // on return; left later, with the flag false, it isn't. The exchange clears the flag, so a
    // repeated Activate changes nothing here.
    if (std::exchange(mKeptAwake, false)) stage.SetKeepsAwake(true);
    if (auto* const sounds = common::FindManager<SoundManagerVEX>()) sounds->RestoreFromSilence();
    driftpeak::popup::PopupManager::GetInstance().OnActivate();
    driftpeak::project::AppRating::GetInstance().OnLaunch();
}

void MobileProjectEngine::Deactivate() {
    // In the background, a phone may go dark again, and may take memory back from the game.
    if (mobile::DeviceManager::GetInstance().IsMobile()) {
        platform::Stage& stage = platform::Runtime::Current().stage;
        // Must be read before the next line switches it off, or the flag would always be false.
        // Expects an Activate between two calls, as the second would read the value set here.
        mKeptAwake = stage.KeepsAwake();
        stage.SetKeepsAwake(false);
        mobile::GlintTransitionManager::GetInstance().DisplayDeactivationWarning();
    }
    // Outside the test for mobile devices, so the sound goes quiet on desktops too. The managers
    // are looked up with a check because the player may leave before they exist.
    if (auto* const sounds = common::FindManager<SoundManagerVEX>()) sounds->SilenceSound();
    driftpeak::popup::PopupManager::GetInstance().OnDeactivate();
    // Saved now, as the game may end without a further frame.
    driftpeak::project::GameSettings::GetInstance().Save();
    if (auto* const store = common::FindManager<driftpeak::project::VEXMDataImpl>()) store->FinishSaving();
}

// The settings are saved first, while everything still stands. Then the screens go before the
// engine, and the base class comes last. The engine is null if the game ends before InitEngine has
// run.
void MobileProjectEngine::Dispose() {
    driftpeak::project::GameSettings::GetInstance().Save();
    mScreens.reset();
    if (mEngine) mEngine->Dispose();
    AbstractGame::Dispose();
}

}  // namespace app
