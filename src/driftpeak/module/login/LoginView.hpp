// What the first screen draws: two entry buttons, or the menu that leads into the game.
#pragma once

#include "mobile/display/AbstractView.hpp"
#include "platform/display/Button.hpp"
#include "platform/display/Image.hpp"

namespace driftpeak::screen {

class LoginView : public mobile::AbstractView {
public:
    LoginView(platform::Callback<void()> onLogin, platform::Callback<void()> onPlayOffline)
        : AbstractView(project::ELocalizationName::LOGIN),
          mOnLogin(std::move(onLogin)),
          mOnPlayOffline(std::move(onPlayOffline)) {}

    void DisplayLoginScreen();
    // Shows the menu in place of the entry buttons. From then on it stays.
    void DisplayLoginMenu();

private:
    void CreateContent() override;
    std::shared_ptr<platform::Button> AddMenuButton(const std::string& name);
    void FadeIn(const platform::DisplayPointer& object) const;

    const platform::Callback<void()> mOnLogin;
    const platform::Callback<void()> mOnPlayOffline;
    std::shared_ptr<platform::Image> mBackground;
    std::shared_ptr<mobile::Element> mEntryRow;
    std::shared_ptr<mobile::Element> mMenu;
};

}  // namespace driftpeak::screen
