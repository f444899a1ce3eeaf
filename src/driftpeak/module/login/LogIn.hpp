// Logs the player in and loads their save: one way for all screens that offer it.
#pragma once

#include <string>

#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::screen {

enum class LoginResult {
    FAILED,
    WITHOUT_SAVE,  // logged in, but the save couldn't be loaded
    COMPLETE,      // the server may hold another save: see `VEXMDataImpl::CheckIfShouldDoSync`
};

// The screen's name is for the log. Nothing is loaded for a screen that has gone meanwhile.
void LogIn(const std::string& screen, const platform::Callback<void(LoginResult result)>& onDone);

// Leaves for a screen that needs the game server. Who isn't logged in is asked to do so first, and is where
// they were when the popup has closed.
void LeaveOnlineFor(project::EGlintModuleDefinition screen, project::PopupAnswerHandler onAsked = nullptr);

}  // namespace driftpeak::screen
