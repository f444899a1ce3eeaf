// Logs the player in and loads their save: one way for all screens that offer it.
#pragma once

#include <string>

#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::screen {

enum class LoginResult {
    FAILED,
    WITHOUT_SAVE,  // logged in, but the player's save couldn't be loaded
    // Logged in, and the save is loaded; the server may hold another one: see
    // `VEXMDataImpl::CheckIfShouldDoSync`.
    COMPLETE,
};

// Logs the player in, and loads their save. The screen's name is for the log. If the screen has been left
// meanwhile, nothing is loaded.
void LogIn(const std::string& screen, const platform::Callback<void(LoginResult result)>& onDone);

// Leaves for a screen that needs the game server. A player who isn't logged in is asked to log in instead,
// which leads to the main menu.
void LeaveOnlineFor(project::EGlintModuleDefinition screen, project::PopupAnswerHandler onAsked = nullptr);

}  // namespace driftpeak::screen
