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
    // Its icon above its caption. Both are named after the button.
    std::shared_ptr<platform::Button> AddButton(mobile::Element& row, const std::string& name) const;
    void ShowObjectives();

    const platform::Callback<void()> mOnLogin;
    platform::DisplayPointer mObjectivesMark;  // there are new ones
};

}  // namespace driftpeak::screen
