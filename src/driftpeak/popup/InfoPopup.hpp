// A title, a text and an OK button. The base of most popups that tell something.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

class InfoPopup : public Popup {
public:
    using Popup::Popup;

protected:
    void Draw() override;
    virtual void DisplayBackground() { AddSmallBackground(); }
    virtual void DisplayContentText(std::string text);
    // With the close button.
    virtual void AddButtons();

    // In the middle of its part of the bottom: of the whole, or of the left and right half.
    std::shared_ptr<platform::Button> AddBottomButton(const project::ButtonLook& look, std::string text,
                                                      platform::Callback<void()> onTap, int part = 0,
                                                      int parts = 1);
};

}  // namespace driftpeak::popup
