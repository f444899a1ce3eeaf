// The buttons in the corners of the first screen and of the main menu: options, logging in later than at the
// start, and the developers' aids.
#pragma once

#include "mobile/display/AbstractView.hpp"
#include "platform/display/Button.hpp"

namespace driftpeak::screen {

class CornerButtons : public mobile::AbstractView {
public:
    explicit CornerButtons(platform::Callback<void()> onLogin)
        : AbstractView(project::ELocalizationName::LOGIN), mOnLogin(std::move(onLogin)) {}

private:
    void CreateContent() override;
    void Add(const mobile::ElementLayout& corner, const std::shared_ptr<platform::Button>& button,
             platform::Callback<void()> onTap);
    // It is there for players who aren't logged in.
    void ShowLogin();

    const platform::Callback<void()> mOnLogin;
    std::shared_ptr<platform::Button> mLogin;
};

}  // namespace driftpeak::screen
