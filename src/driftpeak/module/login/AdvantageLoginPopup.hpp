// Tells what a login brings, and logs the player in if they like.
#pragma once

#include "driftpeak/module/login/LogIn.hpp"
#include "driftpeak/popup/InfoPopup.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"

namespace driftpeak::screen {

class AdvantageLoginPopup : public popup::InfoPopup {
public:
    AdvantageLoginPopup() : InfoPopup(project::ELocalizationName::LOGIN) {}

private:
    void Draw() override;
    // Draws the list of advantages from `y` down, and gives its lower edge.
    double DrawAdvantages(double y);
    void LeaveByTap(project::ELoginCloseData answer);
    void Leave(project::ELoginCloseData answer);

    void Login();
    void OnLoggedIn(LoginResult result);
    void Finish();

    bool mIsBusy = false;  // a login is under way, and taps do nothing
};

}  // namespace driftpeak::screen
