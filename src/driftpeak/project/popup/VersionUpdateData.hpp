// What stands between the player and the game: an old version, a missing connection, or content to download.
// Above all other popups.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct VersionUpdateData : PopupData {
    enum class DisplayState {
        NEW_APP_UPDATE_STATE,              // answers SKIP to go on without the update
        CONNECTION_REQUIRED_STATE,         // closes when the player wants to try again
        TEST_CONNECTION_CONTINUE_OFFLINE,  // answers OK to try again, and SKIP to go on offline
        EXTRA_CONTENT_REQUIRED_STATE,      // closes by itself when the content is installed
        NOT_ENOUGH_DISK_SPACE_STATE,
        ERROR_ALERT_STATE,
        VERSION_UNAVAILABLE,  // this one never closes
    };
    static constexpr double NO_SIZE = -1;

    explicit VersionUpdateData(DisplayState state, double size = NO_SIZE)
        : PopupData(EElementLayerList::SYNC_POPUP), displayState(state), downloadSize(size) {}

    DisplayState displayState;
    double downloadSize;                        // in megabytes
    platform::Callback<void()> onStartLoading;  // called when the player wants the content
};

}  // namespace driftpeak::project
