// What the main menu shows, and where its buttons lead.
#pragma once

#include "mobile/display/AbstractView.hpp"
#include "platform/display/Button.hpp"

namespace driftpeak::screen {

class MainMenuView : public mobile::AbstractView {
public:
    explicit MainMenuView(platform::Callback<void()> onLogin)
        : AbstractView(project::ELocalizationName::MAIN_MENU), mOnLogin(std::move(onLogin)) {}

private:
    void CreateContent() override;
    void AddRowForOne(double y);
    void AddObjectives(mobile::Element& row);
    void AddRowForMany(double y);
    std::shared_ptr<mobile::Element> AddRow(double y);
    // Adds a button with an icon above its caption. The picture and the text are named after the button.
    std::shared_ptr<platform::Button> AddButton(mobile::Element& row, const std::string& name) const;
    void ShowObjectives();

    const platform::Callback<void()> mOnLogin;
    platform::DisplayPointer mObjectivesMark;  // shown while there are objectives that the player hasn't seen
};

}  // namespace driftpeak::screen
