// A title, a text and an OK button. The base of most popups that tell something.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

class InfoPopup : public Popup {
public:
    using Popup::Popup;

protected:
    void Draw() override;
    virtual void DisplayBackground();
    virtual void DisplayContentText(std::string text);
    // Adds the close button, too.
    virtual void AddButtons();
};

}  // namespace driftpeak::popup
