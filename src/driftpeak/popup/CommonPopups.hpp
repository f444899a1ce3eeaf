// The popups that every part of the game uses, as their records describe them
// (`driftpeak/project/popup/CommonPopupData.hpp`).
#pragma once

#include "driftpeak/popup/InfoPopup.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"

namespace driftpeak::popup {

// Declares popups that differ in how much they take over from their base: some replace only the
// buttons, others the whole drawing.
class TwoChoicePopup : public InfoPopup {
protected:
    void AddButtons() override;
};

class ContactUsPopup : public InfoPopup {
protected:
    void AddButtons() override;
};

class WarningPopup : public Popup {
protected:
    void Draw() override;
};

class LoadingBlockerPopup : public Popup {
protected:
    void Draw() override;
    // Does nothing, so that going back cannot dismiss the popup while something is loading.
    void Back() override {}
    platform::DisplayPointer CreateBlocker() const override {
        // The record sets how dark the stage behind the text becomes.
        return MakeBlocker(0, GetData<project::LoadingBlockerPopupData>().blockerAlpha);
    }
};

class LoginWarningPopup : public InfoPopup {
public:
    LoginWarningPopup() : InfoPopup(project::ELocalizationName::LOGIN) {}

protected:
    void Draw() override;

private:
    void Leave(project::ELoginCloseData answer);
};

}  // namespace driftpeak::popup
