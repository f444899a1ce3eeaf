// Opens the popups that the game needs again and again, with their texts.
#pragma once

#include <cstdint>
#include <string>

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

// Each shows its popup at once, on top of others, unless it may queue.
class PopupManagerUtil {
public:
    PopupManagerUtil() = delete;

    static std::int32_t ShowInfo(std::string title, std::string content, bool queue = false);
    static std::int32_t ShowWarning(std::string title, std::string content, bool queue = false);
    // Stays until its opener is done: `IScreens::Current().DismissPopup(id)`.
    static std::int32_t ShowLoading(double alpha = 0.6, std::string text = {});

    // What the player wants needs the server: tells whether the connection is lost or was never there.
    static void ShowConnectionWarningPopup();
    // The server could no longer be reached.
    static void ShowDisconnectionWarning();
};

}  // namespace driftpeak::project
