// What the main menu draws.
#pragma once

#include "mobile/display/AbstractView.hpp"
#include "platform/display/Button.hpp"

namespace driftpeak::screen {

class MainMenuView : public mobile::AbstractView {
public:
    using ButtonPointer = std::shared_ptr<platform::Button>;

    MainMenuView() : AbstractView(project::ELocalizationName::MAIN_MENU) {}

    ButtonPointer storyButton;
    ButtonPointer objectiveButton;
    ButtonPointer editDeckButton;
    ButtonPointer shopButton;
    ButtonPointer craftingButton;
    ButtonPointer arenaButton;
    ButtonPointer friendsButton;
    ButtonPointer optionButton;
    ButtonPointer loginButton;
    ButtonPointer cheatButton;  // for developers, else null

    void SetNewObjectiveVisible(bool isVisible) { mObjectivesMark->SetVisible(isVisible); }
    // The login button is there for players who aren't logged in.
    void UpdateFacebookDisplay();

private:
    void CreateContent() override;
    void AddTopBar();
    void AddRows();
    void AddBottomRow();
    // Its icon above its caption. Both are named after the button.
    ButtonPointer MakeMenuButton(const std::string& name) const;

    platform::DisplayPointer mObjectivesMark;
};

}  // namespace driftpeak::screen
