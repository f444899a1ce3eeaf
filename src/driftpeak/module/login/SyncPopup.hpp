// The device and the server hold different saves: shows both, and keeps the one that the player taps.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/save/VEXMProgressData.hpp"

namespace driftpeak::screen {

class SyncPopup : public popup::Popup {
public:
    SyncPopup() : Popup(project::ELocalizationName::LOGIN) {}

private:
    struct Panel {
        std::string name;  // the name of the panel's button
        std::string_view icon;
        std::string heading;
        const project::VEXMProgressData& progress;
    };

    void Draw() override;
    void AddPanel(const Panel& panel, double x, platform::Callback<void()> onChosen);
    void UseDeviceData();
    void UseServerData();
};

}  // namespace driftpeak::screen
