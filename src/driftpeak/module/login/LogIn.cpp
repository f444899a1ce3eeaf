/*
 * Chains two requests that answer by event, the login and then the loading of the save, into one
 * callback that gets a single LoginResult. In both steps the handler is registered before the
 * request starts, so an answer that comes during the call isn't missed. The second function is a
 * gate for online screens: it leaves at once when connected, and otherwise shows the login popup.
 */
#include "driftpeak/module/login/LogIn.hpp"

#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::screen {

using platform::Event;
using platform::UNOWNED;
using project::LoginEvent;
using project::VEXMData;
using project::VEXMDataEvent;
using project::VEXMLogin;
using tovra::Log;

// Both handlers capture by value, because the events can come after this function has returned and
// its reference parameters are gone.
void LogIn(const std::string& screen, const platform::Callback<void(LoginResult)>& onDone) {
    const auto onLoaded = [=](const Event& event) {
        if (event.Type() == VEXMDataEvent::LOAD_COMPLETE) return onDone(LoginResult::COMPLETE);
        Log::Report(screen + "/OnLoadHandler", "Unable to load any data.", Log::ERROR);
        onDone(LoginResult::WITHOUT_SAVE);
    };
    const auto onLoggedIn = [=](const Event& event) {
        if (event.Type() == LoginEvent::LOGIN_FAILED) return onDone(LoginResult::FAILED);
        // An empty callback means that nobody waits for the result, so the load isn't started.
        if (!onDone) return;
        VEXMData::Store().AwaitEvent({VEXMDataEvent::LOAD_COMPLETE, VEXMDataEvent::LOAD_FAILED},
                                     {UNOWNED, onLoaded});
        VEXMData::Store().Load();
    };
    VEXMLogin::Flow().AwaitEvent({LoginEvent::LOGIN_COMPLETE, LoginEvent::LOGIN_FAILED},
                                 {UNOWNED, onLoggedIn});
    VEXMLogin::Flow().Login();
}

void LeaveOnlineFor(project::EGlintModuleDefinition screen, project::PopupAnswerHandler onAsked) {
    if (VEXMLogin::IsConnected()) return project::IScreens::Current().LeaveFor(screen);
    project::PopupManagerUtil::ShowLoginRequiredPopup(std::move(onAsked));
}

}  // namespace driftpeak::screen
