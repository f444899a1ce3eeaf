// Shows what stands between the player and the game: an old version, a missing connection, or content to
// download.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/popup/VersionUpdateData.hpp"
#include "mobile/display/ProgressionSprite.hpp"

namespace driftpeak::popup {

class VersionUpdatePopup : public Popup {
public:
    VersionUpdatePopup() : Popup(project::ELocalizationName::LOGIN) {}

private:
    struct Look;
    enum class Action { CLOSE, OK, SKIP, OPEN_STORE, DOWNLOAD };
    struct Button;
    static const Look LOOKS[];

    void Draw() override;
    void Back() override {}
    void DrawSize(bool isDownload);
    void DrawButtons(const Look& look);
    void Do(Action action);

    void Download();
    void OnProgress(platform::Event& event);

    // The parts that give way to the progress of the download.
    std::vector<platform::DisplayPointer> mOffer;
    std::shared_ptr<mobile::ProgressionSprite> mBar;
    double mProgress = 0;  // from 0 to 1
};

}  // namespace driftpeak::popup
