// The player's connection, as the other domains see it.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

class VEXMLoginImpl;

class VEXMLogin {
public:
    VEXMLogin() = delete;

    // To the game server, and known there by a user of the social network. That user may be remembered from
    // an earlier run.
    static bool IsConnected();
    // Shows the saves of device and server side by side. The popup applies the player's choice.
    static void DisplaySyncPopup(PopupAnswerHandler onClosed);

    // Connects and logs in.
    static VEXMLoginImpl& Flow();
};

}  // namespace driftpeak::project
