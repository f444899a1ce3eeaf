// Tells what a login brings, and logs the player in if he likes.
#pragma once

#include "driftpeak/popup/InfoPopup.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"

namespace driftpeak::screen {

class AdvantageLoginPopup : public popup::InfoPopup {
public:
    AdvantageLoginPopup() : InfoPopup(project::ELocalizationName::LOGIN) {}

private:
    void Draw() override;
    // Gives its lower edge.
    double DrawAdvantages(double y);
    void Leave(project::ELoginCloseData answer);

    void Login();
    void OnLoginAnswered(platform::Event& event);
    void OnSaveLoaded(platform::Event& event);
    void Finish();

    bool mIsBusy = false;  // from then on, taps do nothing
};

}  // namespace driftpeak::screen
