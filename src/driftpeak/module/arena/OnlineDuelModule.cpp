/*
 * Lets a screen begin an online duel only after the connection has reported that the game's
 * version is current. CheckVersion keeps the caller's callback, covers the screen and sends the
 * question; OnVersionEvent uncovers it and either runs the callback or leaves for the main menu.
 */
#include "driftpeak/module/arena/OnlineDuelModule.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/connection/ConnectionManager.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"

namespace driftpeak::screen::arena {

using project::ConnectionManagerEvent;
using project::EGlintModuleDefinition;
using project::IScreens;

void OnlineDuelModule::OnDisconnectionEvent() {
    IScreens::Current().LeaveFor(EGlintModuleDefinition::MAIN_MENU);
}

void OnlineDuelModule::LeaveWithoutConnection() {
    IScreens::Current().LeaveFor(EGlintModuleDefinition::MAIN_MENU);
    project::PopupManagerUtil::ShowConnectionWarningPopup();
}

void OnlineDuelModule::CheckVersion(platform::Callback<void()> onCurrent) {
    // Without a connection the callback is neither kept nor run.
    if (!project::VEXMLogin::IsConnected()) return LeaveWithoutConnection();
    mOnCurrent = std::move(onCurrent);
    DisplayLoading({this, [this] {
                        auto& connection = common::ManagerA::Provide<project::ConnectionManager>();
                        // The listener is set before the question is asked, so that an answer
                        // given at once is not missed.
                        connection.AwaitEvent({ConnectionManagerEvent::VERSION_IS_CURRENT,
                                               ConnectionManagerEvent::VERSION_UNAVAILABLE,
                                               ConnectionManagerEvent::VERSION_UPDATED,
                                               ConnectionManagerEvent::VERSION_NOT_UPDATED},
                                              {this, &OnlineDuelModule::OnVersionEvent});
                        connection.CheckVersion();
                    }});
}

void OnlineDuelModule::OnVersionEvent(const platform::Event& event) {
    HideLoading();
    // The member is emptied before the callback runs, so the callback may call CheckVersion again
    // without its new callback being wiped afterwards.
    if (event.Type() == ConnectionManagerEvent::VERSION_IS_CURRENT) return std::exchange(mOnCurrent, {})();
    if (event.Type() == ConnectionManagerEvent::VERSION_UNAVAILABLE) return LeaveWithoutConnection();
    // Reached for VERSION_UPDATED and VERSION_NOT_UPDATED.
    IScreens::Current().LeaveFor(EGlintModuleDefinition::MAIN_MENU);
}

}  // namespace driftpeak::screen::arena
