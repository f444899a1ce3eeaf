// What the screen draws on which decks are chosen and named.
#pragma once

#include "driftpeak/common/deckdisplay/FullDeckDisplay.hpp"
#include "mobile/display/AbstractView.hpp"
#include "mobile/display/CheckBox.hpp"
#include "mobile/display/combobox/ComboBox.hpp"
#include "platform/display/Button.hpp"

namespace driftpeak::screen::deckbuilder {

class ChooseDeckScreenUI : public mobile::AbstractView {
public:
    // The handler is called by those buttons of the bar that leave the screen.
    explicit ChooseDeckScreenUI(platform::Callback<void()> onLeave)
        : AbstractView(project::ELocalizationName::DECK_BUILDER), mOnLeave(std::move(onLeave)) {}

    std::shared_ptr<platform::TextField> lifePoints;
    std::shared_ptr<mobile::CheckBox> selectedDeckCheckBox;
    std::shared_ptr<platform::Button> editButton;
    std::shared_ptr<mobile::ComboBox> selectDeckComboBox;
    std::shared_ptr<shared::FullDeckDisplay> deckDisplay;

private:
    void CreateContent() override;
    void AddComboBox();
    void AddBottomBar();

    const platform::Callback<void()> mOnLeave;
};

}  // namespace driftpeak::screen::deckbuilder
