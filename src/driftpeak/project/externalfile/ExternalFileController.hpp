// Sees to it that every asset package is there, in the version that belongs to this game: downloads what is
// missing, with the player's consent, and installs it.
//
// The game comes with its packages, so that usually everything is ready at once, and no server is needed.
#pragma once

#include <deque>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/externalfile/AssetPackage.hpp"
#include "driftpeak/project/externalfile/EExternalAsset.hpp"
#include "driftpeak/project/screen/PopupData.hpp"
#include "platform/loop/Timer.hpp"
#include "platform/net/Network.hpp"

namespace driftpeak::project {

// Tells how far the packages are. Each one makes two pieces of work: its download, and its installation.
struct ExternalFileEvent : platform::Event {
    static constexpr platform::EventType ON_FILE_READY = "ExternalFileEvent::ON_FILE_READY";
    static constexpr platform::EventType ON_FILE_PROGRESS = "ExternalFileEvent::ON_FILE_PROGRESS";

    using Event::Event;
    std::int32_t TotalInstallationPiece = 0;
    std::int32_t CurrentInstallationProgress = 0;  // how many pieces are done
    double ProcessProgress = 0;                    // how many pieces were done since the event before
};

class ExternalFileController : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.project.externalfile::ExternalFileController";

    // Ends with `ON_FILE_READY`, perhaps before this returns. Without its packages nobody can play: then it
    // does not end.
    void Init() override;
    // Downloads and installs what is missing, by the catalogue that is known already.
    void UpdateLocalAsset() { ValidatePackages(); }
    // Releases what the installation needed.
    void Purge();

protected:
    void OnCreated() override;

private:
    struct Download {
        const EExternalAsset* asset;
        std::shared_ptr<platform::NetworkCall> call;
        double progress = 0;
    };
    struct PendingPackage {
        const EExternalAsset* asset;
        AssetPackage content;
        std::size_t installedFiles = 0;
    };
    using Step = void (ExternalFileController::*)();

    void OnCatalogue(platform::Event& event);
    void ValidatePackages();

    void CheckConnection(Step onSuccess, Step onFailure);
    void OnConnectionChecked(platform::Event& event);
    void FindHost();
    void OnHostFound();
    void CheckSpace();
    void AskForConsent(double size);

    void StartLoading();
    void LoadNextPackage();
    void OnDownloadProgress(const EExternalAsset& asset, double progress);
    void OnDownloaded(const EExternalAsset& asset, platform::ByteArray archive);
    void OnOpened(const EExternalAsset& asset, std::optional<AssetPackage> package);
    // Installs files for a part of a frame.
    void InstallForAWhile();
    // Installs a file. False if nothing is left to install for now.
    bool InstallNextFile();
    static bool Install(const PendingPackage& package, const AssetPackage::File& file);
    void OnInstalled();

    void OnFailure();
    void Retry();
    void StopWork();
    void TellProgress(double progress);
    void TellNowOrLater(const ExternalFileEvent& event);
    void TellNextHeldEvent();

    std::vector<const EExternalAsset*> mMissing;
    std::deque<const EExternalAsset*> mToLoad;
    std::vector<Download> mLoading;
    std::deque<PendingPackage> mLoaded;              // the first of these is being installed
    std::shared_ptr<platform::Timer> mInstallation;  // goes on while the game is in the background
    std::deque<ExternalFileEvent> mQueueEvent;       // what happened in the background
    int mRun = 0;  // counts the attempts: what belongs to an earlier one is ignored
    int mTotalProgressPiece = 0;
    int mCurrentProgressPiece = 0;

    Step mOnConnection = nullptr;
    Step mOnNoConnection = nullptr;
    int mInitCounter = 0;
};

}  // namespace driftpeak::project
