// What the first screen draws: two entry buttons, or the menu that leads into the game.
#pragma once

#include "mobile/display/AbstractView.hpp"
#include "platform/display/Button.hpp"
#include "platform/display/Image.hpp"

namespace driftpeak::screen {

class LoginView : public mobile::AbstractView {
public:
    using ButtonPointer = std::shared_ptr<platform::Button>;

    LoginView();

    // Null until they are shown.
    ButtonPointer btnLogin;
    ButtonPointer btnOffline;
    ButtonPointer btnStory;
    ButtonPointer btnArena;
    ButtonPointer btnFriendDuel;
    ButtonPointer btnSettings;
    ButtonPointer btnLoginMini;
    ButtonPointer cheatButton;  // for developers

    void DisplayLoginScreen();
    // In place of the entry buttons. Shown once, it stays.
    void DisplayLoginMenu();
    bool IsMenuDisplayed() const { return btnStory != nullptr; }
    // The small login button is there for players who aren't logged in.
    void UpdateFacebookDisplay();

private:
    void CreateContent() override;
    ButtonPointer MakeMenuButton(const std::string& name) const;
    void FadeIn(const platform::DisplayPointer& object) const;

    std::shared_ptr<platform::Image> mBackground;
    std::shared_ptr<mobile::Element> mEntryRow;
};

}  // namespace driftpeak::screen
