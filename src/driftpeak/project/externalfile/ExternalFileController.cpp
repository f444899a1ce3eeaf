#include "driftpeak/project/externalfile/ExternalFileController.hpp"

#include <algorithm>
#include <filesystem>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/connection/ConnectionManager.hpp"
#include "driftpeak/project/externalfile/VersionController.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/popup/VersionUpdateData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/loop/Workers.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/math/MathUtil.hpp"

namespace driftpeak::project {

using common::ManagerA;
using platform::Folder;
using platform::Runtime;
using tovra::Log;
using DisplayState = VersionUpdateData::DisplayState;

namespace {

constexpr int MAX_INIT = 2;
constexpr std::size_t MAX_SIMULTANEOUS_LOADING_PACKAGE = 4;
// How long a frame may install files, in milliseconds: in the background, nothing else needs the time.
constexpr double INSTALL_TIME_LIMIT = 15;
constexpr double INSTALL_TIME_LIMIT_BACKGROUND_MODE = 30;
constexpr double FRAME = 1000.0 / 60;
constexpr std::chrono::seconds DOWNLOAD_TIME_OUT{30};
// A file with this name and text tells programs for backups to leave its folder out.
constexpr const char* NO_BACKUP = "asset/CACHEDIR.TAG";
constexpr std::string_view NO_BACKUP_TEXT = "Signature: 8a477f597d28d172789f06886806bc55\n";

constexpr platform::EventType CATALOGUE_ANSWERS[] = {VersionControllerEvent::INIT_SUCCESS,
                                                     VersionControllerEvent::INIT_FAILED};
constexpr platform::EventType CONNECTION_ANSWERS[] = {ConnectionManagerEvent::CONNECTION_AVAILABLE,
                                                      ConnectionManagerEvent::CONNECTION_AVAILABLE_NO_VERSION,
                                                      ConnectionManagerEvent::CONNECTION_UNAVAILABLE};

VersionController& Catalogue() { return ManagerA::Provide<VersionController>(); }
const platform::FileSystem& Files() { return Runtime::Current().files; }

std::string VersionFileOf(const EExternalAsset& asset) {
    return std::string(asset.path) + std::string(asset.name) + "_version";
}
// The archive of a package that lies beside the program, if there is one.
std::string LocalArchiveOf(const EExternalAsset& asset) {
    return VersionController::LOCAL_PACKAGES + std::string(asset.name) + ".zip";
}
const VersionnedAssetData* FindCurrentData(const EExternalAsset& asset) {
    return Catalogue().GetVersionnedAssetData(Catalogue().CurrentGameVersion(), asset.name);
}
std::string CurrentVersionOf(const EExternalAsset& asset) {
    return Catalogue().GetAssetVersion(Catalogue().CurrentGameVersion(), asset.name);
}
std::string ReadVersion(Folder folder, const std::string& path) {
    const auto version = Files().Read(folder, path);
    return version ? std::string(platform::AsText(*version)) : "";
}
bool IsCurrent(const EExternalAsset& asset) {
    return ReadVersion(Folder::STORAGE, VersionFileOf(asset)) == CurrentVersionOf(asset);
}
bool IsShipped(const EExternalAsset& asset) {
    return ReadVersion(Folder::APPLICATION, VersionController::SHIPPED + VersionFileOf(asset)) ==
           CurrentVersionOf(asset);
}

// Deletes a folder with all that it holds.
void DeleteFolder(const std::string& path) {
    for (const std::string& name : Files().List(Folder::STORAGE, path))
        if (name.ends_with('/'))
            DeleteFolder(path + name);
        else
            Files().Delete(path + name);
    Files().Delete(path);
}

// Downloads hide what comes with the game. After an update, that is newer.
void RemoveOutdatedDownloads() {
    constexpr const char* OUTDATED = "outdated/";
    for (const EExternalAsset& asset : EXTERNAL_ASSETS) {
        const auto isShipped = [&asset](const EExternalAsset& other) {
            return other.path != asset.path || IsShipped(other);
        };
        if (IsCurrent(asset) || !std::ranges::all_of(EXTERNAL_ASSETS, isShipped)) continue;
        // Deleted at once, as the game may end at any moment.
        DeleteFolder(OUTDATED);
        Files().Rename(std::string(asset.path), OUTDATED);
        DeleteFolder(OUTDATED);
    }
}

bool HasLocalArchive(const EExternalAsset* asset) {
    return Files().Exists(Folder::APPLICATION, LocalArchiveOf(*asset));
}

double ToMegabytes(double bytes) {
    constexpr double MEGABYTE = 1 << 20;
    return tovra::MathUtil::ToPrecision(bytes / MEGABYTE, 2);
}

std::int32_t Show(DisplayState state, double size = VersionUpdateData::NO_SIZE,
                  PopupAnswerHandler onClosed = {}) {
    return IScreens::Current().ShowPopup(std::make_shared<VersionUpdateData>(state, size),
                                         std::move(onClosed), false);
}

}  // namespace

void ExternalFileController::OnCreated() {
    AbstractManager::OnCreated();
    mInstallation = platform::Make<platform::Timer>(
        FRAME, 0, platform::Callback<void()>(this, &ExternalFileController::InstallForAWhile));
}

// --- What is missing ---

void ExternalFileController::Init() {
    if (++mInitCounter > MAX_INIT) {
        constexpr std::string_view SECTION = ELocalizationName::POPUP;
        PopupManagerUtil::ShowWarning(Localize(SECTION, "ANDROID_TRANSACTION_FAILED_TITLE"),
                                      Localize(SECTION, "ANDROID_TRANSACTION_FAILED_DESC"));
        return;
    }
    for (const auto type : CATALOGUE_ANSWERS)
        Catalogue().AddEventListener(type, {this, &ExternalFileController::OnCatalogue});
    Catalogue().Init();
}

void ExternalFileController::OnCatalogue(platform::Event& event) {
    for (const auto type : CATALOGUE_ANSWERS)
        Catalogue().RemoveEventListener(type, {this, &ExternalFileController::OnCatalogue});
    if (event.Type() == VersionControllerEvent::INIT_SUCCESS) return ValidatePackages();
    CheckConnection(&ExternalFileController::Init, &ExternalFileController::Init);
}

void ExternalFileController::ValidatePackages() {
    RemoveOutdatedDownloads();
    mMissing.clear();
    for (const EExternalAsset& asset : EXTERNAL_ASSETS)
        if (!IsCurrent(asset)) mMissing.push_back(&asset);
    if (mMissing.empty()) return DispatchEvent(ExternalFileEvent(ExternalFileEvent::ON_FILE_READY));

    mToLoad.assign(mMissing.begin(), mMissing.end());
    mTotalProgressPiece = 2 * static_cast<int>(mMissing.size());
    mCurrentProgressPiece = 0;
    if (VersionController::IsHostOptional() && std::ranges::all_of(mMissing, HasLocalArchive))
        return AskForConsent(VersionUpdateData::NO_SIZE);
    CheckConnection(Catalogue().CurrentVersionAvailableOnServer() ? &ExternalFileController::CheckSpace
                                                                  : &ExternalFileController::FindHost,
                    &ExternalFileController::Retry);
}

// --- What a download needs ---

void ExternalFileController::CheckConnection(Step onSuccess, Step onFailure) {
    mOnConnection = onSuccess;
    mOnNoConnection = onFailure;
    auto& connection = ManagerA::Provide<ConnectionManager>();
    for (const auto type : CONNECTION_ANSWERS)
        connection.AddEventListener(type, {this, &ExternalFileController::OnConnectionChecked});
    connection.CheckConnection();
}

void ExternalFileController::OnConnectionChecked(platform::Event& event) {
    for (const auto type : CONNECTION_ANSWERS)
        ManagerA::Provide<ConnectionManager>().RemoveEventListener(
            type, {this, &ExternalFileController::OnConnectionChecked});
    const bool isConnected = event.Type() != ConnectionManagerEvent::CONNECTION_UNAVAILABLE;
    (this->*(isConnected ? mOnConnection : mOnNoConnection))();
}

// The server may have named the packages' host just now.
void ExternalFileController::FindHost() {
    Catalogue().AddEventListener(VersionControllerEvent::INIT_SUCCESS,
                                 {this, &ExternalFileController::OnHostFound});
    Catalogue().CheckIfCurrentVersionIsAvailableOnServer();
}

void ExternalFileController::OnHostFound() {
    Catalogue().RemoveEventListener(VersionControllerEvent::INIT_SUCCESS,
                                    {this, &ExternalFileController::OnHostFound});
    if (Catalogue().CurrentVersionAvailableOnServer())
        CheckSpace();
    else
        Show(DisplayState::VERSION_UNAVAILABLE);
}

void ExternalFileController::CheckSpace() {
    double installedSize = 0;
    double downloadSize = 0;
    for (const EExternalAsset* const asset : mMissing) {
        const auto* const data = FindCurrentData(*asset);
        if (!data) continue;
        installedSize += data->uncompressedSize;
        downloadSize += data->compressedSize;
    }
    std::error_code error;
    const auto space = std::filesystem::space(*Files().Locate(Folder::STORAGE, ""), error);
    if (error || installedSize <= static_cast<double>(space.available))
        return AskForConsent(ToMegabytes(downloadSize));
    Show(DisplayState::NOT_ENOUGH_DISK_SPACE_STATE, ToMegabytes(installedSize),
         {this, &ExternalFileController::Retry});
}

void ExternalFileController::AskForConsent(double size) {
    const auto data = std::make_shared<VersionUpdateData>(DisplayState::EXTRA_CONTENT_REQUIRED_STATE, size);
    data->onStartLoading = {this, &ExternalFileController::StartLoading};
    IScreens::Current().ShowPopup(data, {}, false);
}

// --- Downloads ---

void ExternalFileController::StartLoading() {
    Files().Write(NO_BACKUP, platform::AsBytes(NO_BACKUP_TEXT));  // packages can be downloaded again
    while (!mToLoad.empty() && mLoading.size() < MAX_SIMULTANEOUS_LOADING_PACKAGE) LoadNextPackage();
}

void ExternalFileController::LoadNextPackage() {
    const EExternalAsset& asset = *mToLoad.front();
    mToLoad.pop_front();
    Log::Report("ExternalFileController/LoadPackage",
                "Loading external package for " + std::string(asset.name), Log::INFO);
    mLoading.push_back({.asset = &asset});
    const int run = mRun;
    if (HasLocalArchive(&asset)) {
        const auto onFile = [this, run, &asset](const std::optional<platform::ByteArray>& archive) {
            if (run == mRun) OnDownloaded(asset, archive.value_or(platform::ByteArray()));
        };
        return Files().ReadLater(Folder::APPLICATION, LocalArchiveOf(asset), {this, onFile});
    }
    const auto onProgress = [this, &asset](std::uint64_t received, std::uint64_t total) {
        if (total > 0) OnDownloadProgress(asset, static_cast<double>(received) / static_cast<double>(total));
    };
    const auto onComplete = [this, &asset](const platform::HttpResponse& response) {
        OnDownloaded(asset, response.IsOk() ? response.body : platform::ByteArray());
    };
    const auto url =
        VersionController::FindUrl(Catalogue().CurrentGameVersion() + "/" + std::string(asset.name) + ".zip");
    mLoading.back().call =
        Runtime::Current().network.Send({.url = url.value_or(""), .timeout = DOWNLOAD_TIME_OUT},
                                        {.onComplete = {this, onComplete}, .onProgress = {this, onProgress}});
}

void ExternalFileController::OnDownloadProgress(const EExternalAsset& asset, double progress) {
    Download& download = *std::ranges::find(mLoading, &asset, &Download::asset);
    TellProgress(progress - std::exchange(download.progress, progress));
}

// An empty archive is a failed download.
void ExternalFileController::OnDownloaded(const EExternalAsset& asset, platform::ByteArray archive) {
    OnDownloadProgress(asset, 1);
    const auto* const data = FindCurrentData(asset);
    const std::string sha256 = data ? data->sha256 : "";
    const auto open = [archive = std::move(archive), sha256]() mutable {
        return AssetPackage::Open(std::move(archive), sha256);
    };
    const auto onOpened = [this, run = mRun, &asset](std::optional<AssetPackage> package) {
        if (run == mRun) OnOpened(asset, std::move(package));
    };
    Runtime::Current().workers.Run(open, {this, onOpened});
}

void ExternalFileController::OnOpened(const EExternalAsset& asset, std::optional<AssetPackage> package) {
    if (!package) return OnFailure();
    std::erase_if(mLoading, [&asset](const Download& download) { return download.asset == &asset; });
    ++mCurrentProgressPiece;
    mLoaded.push_back({&asset, std::move(*package)});
    if (!mInstallation->IsRunning()) mInstallation->Start();
    if (!mToLoad.empty()) LoadNextPackage();
}

// --- Installation ---

void ExternalFileController::InstallForAWhile() {
    const platform::Clock& clock = Runtime::Current().clock;
    const bool isInBackground = Runtime::Current().loop.IsHalted();
    const double end =
        clock.Now() + (isInBackground ? INSTALL_TIME_LIMIT_BACKGROUND_MODE : INSTALL_TIME_LIMIT);
    do {
        const bool hasMore = InstallNextFile();
        if (!mInstallation->IsRunning()) return;  // the installation has failed
        if (hasMore) continue;
        mInstallation->Stop();
        return OnInstalled();
    } while (clock.Now() < end);
}

bool ExternalFileController::Install(const PendingPackage& package, const AssetPackage::File& file) {
    const auto content = package.content.archive.Read(file.entry);
    return content && Files().Write(std::string(package.asset->path) + file.name, *content);
}

// The version comes last: a package that was cut off is missing at the next start.
bool ExternalFileController::InstallNextFile() {
    PendingPackage& package = mLoaded.front();
    if (package.installedFiles == 0)
        Log::Report("ExternalFileController :: SetupNextPackage",
                    "Installing package : " + std::string(package.asset->name), Log::INFO);
    const std::vector<AssetPackage::File>& files = package.content.files;
    const bool isComplete = package.installedFiles == files.size();
    const bool isWritten =
        isComplete ? Files().Write(VersionFileOf(*package.asset), platform::AsBytes(package.content.version))
                   : Install(package, files[package.installedFiles]);
    if (!isWritten) {
        OnFailure();
        return false;
    }
    ++package.installedFiles;
    TellProgress(1.0 / static_cast<double>(files.size() + 1));
    if (!isComplete) return true;
    mLoaded.pop_front();
    ++mCurrentProgressPiece;
    return !mLoaded.empty();
}

void ExternalFileController::OnInstalled() {
    if (mCurrentProgressPiece < mTotalProgressPiece) return;  // more packages are on their way
    mMissing.clear();
    TellNowOrLater(ExternalFileEvent(ExternalFileEvent::ON_FILE_READY));
}

void ExternalFileController::TellProgress(double progress) {
    ExternalFileEvent event(ExternalFileEvent::ON_FILE_PROGRESS);
    event.TotalInstallationPiece = mTotalProgressPiece;
    event.CurrentInstallationProgress = mCurrentProgressPiece;
    event.ProcessProgress = progress;
    TellNowOrLater(event);
}

// What happens in the background is told after the return, one event a frame. All progress waits as one.
void ExternalFileController::TellNowOrLater(const ExternalFileEvent& event) {
    platform::MainLoop& loop = Runtime::Current().loop;
    if (!loop.IsHalted() && mQueueEvent.empty()) return DispatchEvent(ExternalFileEvent(event));
    constexpr platform::EventType PROGRESS = ExternalFileEvent::ON_FILE_PROGRESS;
    if (mQueueEvent.empty()) loop.AddFrameCallback({this, &ExternalFileController::TellNextHeldEvent});
    if (event.Type() == PROGRESS && !mQueueEvent.empty() && mQueueEvent.front().Type() == PROGRESS)
        mQueueEvent.front().ProcessProgress += event.ProcessProgress;
    else
        mQueueEvent.push_back(event);
}

// Frame callbacks rest in the background, and this one with them.
void ExternalFileController::TellNextHeldEvent() {
    ExternalFileEvent event = mQueueEvent.front();
    mQueueEvent.pop_front();
    if (mQueueEvent.empty())
        Runtime::Current().loop.RemoveFrameCallback({this, &ExternalFileController::TellNextHeldEvent});
    DispatchEvent(event);
}

// --- Failures ---

void ExternalFileController::OnFailure() {
    StopWork();
    IScreens& screens = IScreens::Current();
    screens.ClearPopupQueue();
    screens.CloseAllPopups();
    Show(DisplayState::ERROR_ALERT_STATE, VersionUpdateData::NO_SIZE, {this, &ExternalFileController::Retry});
}

// Packages that were installed meanwhile aren't missing any more.
void ExternalFileController::Retry() {
    StopWork();
    ValidatePackages();
}

void ExternalFileController::StopWork() {
    ++mRun;
    for (const Download& download : mLoading)
        if (download.call) download.call->Cancel();
    mLoading.clear();
    mLoaded.clear();
    mToLoad.clear();
    mInstallation->Stop();
}

void ExternalFileController::Purge() {
    StopWork();
    mMissing.clear();
    mQueueEvent.clear();
    Runtime::Current().loop.RemoveFrameCallback({this, &ExternalFileController::TellNextHeldEvent});
    mInitCounter = 0;
}

}  // namespace driftpeak::project
