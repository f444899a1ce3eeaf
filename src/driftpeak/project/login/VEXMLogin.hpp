// The player's connection, as the other domains see it.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

class VEXMLoginImpl;

class VEXMLogin {
public:
    VEXMLogin() = delete;

    // True if the game server can be used and knows the player, by a user of the social network. That user
    // may be remembered from an earlier run.
    static bool IsConnected();
    // Shows the saves of device and server side by side, and gives the popup's id. The popup applies what the
    // player chooses.
    static std::int32_t DisplaySyncPopup(PopupAnswerHandler onClosed);

    // The service that connects and logs in.
    static VEXMLoginImpl& Flow();
};

}  // namespace driftpeak::project
