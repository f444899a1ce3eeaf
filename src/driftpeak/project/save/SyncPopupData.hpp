// Shows both saves if the device and the server hold different ones, and lets the player choose.
#pragma once

#include "driftpeak/project/save/VEXMProgressData.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

// The popup applies the choice before it closes: YES for the server's save, NO for the device's.
struct SyncPopupData : PopupData {
    SyncPopupData() : PopupData(EElementLayerList::SYNC_POPUP) {}

    std::string Title;
    std::string Text;
    std::string TextSaveServer;
    std::string TextSaveDevice;
    std::string TextDateServer;
    std::string TextDateDevice;
    std::string TextNoDateFound;
    VEXMProgressData DataServer;
    VEXMProgressData DataDevice;
};

}  // namespace driftpeak::project
