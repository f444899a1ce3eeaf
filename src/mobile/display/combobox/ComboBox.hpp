// Shows one text of a list, and a button that opens the list to choose another. The text itself may be
// edited.
//
//     const auto decks = AddChild(Make<ComboBox>(ComboBoxSettings{
//         .width = 565, .button = "deckbuilder_combobox_button", .buttonPosition = {499, 0}, …}));
//     decks->PassData({"Storm", "Sheep"}, 0);
//     decks->AddEventListener(ComboBoxEvent::SELECTION_CHANGED, {this, &DeckBuilder::OnDeckChosen});
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "mobile/adaptativeui/ElementScroller.hpp"
#include "platform/text/TextInput.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace mobile {

// The looks of a box. Pictures are given by their names.
struct ComboBoxSettings {
    double width = 0;
    std::string_view button;
    platform::Point buttonPosition;
    std::string_view list;  // the picture behind the list, which gives the list its size
    std::string_view slider;
    std::string_view gradient = {};  // the picture that covers both ends of the list
    bool mainTextIsEditable = false;

    // The text that is shown, placed from the corner of the box.
    utils::GlintTextFormat mainText = {
        .x = 2, .y = 11, .width = 496, .height = 42, .size = 28, .color = 0x001C37};
    std::size_t maxChars = 17;
    // The format of the list's texts. They are as wide as the list.
    utils::GlintTextFormat listText = {
        .height = 42, .size = 30, .color = driftpeak::project::ETextColor::BROWN};
    double listTextGap = 26;
    double borderOffset = 4;                 // free space at both ends of the list's picture
    double contentHorizontalPadding = 0;     // free space at both sides of the list's picture
    double mainTextBlockerPadding = 22;      // stays free around an edited text, half above and half below
    platform::Point sliderStart = {544, 5};  // where the slider stands at the list's beginning
    double sliderEnd = 410;
    platform::Point listOffset = {3, -5};  // from the lower left corner of the box
};

class ComboBoxEvent : public platform::Event {
public:
#define COMBO_BOX_EVENT(name) "com.ziruvurizor.mobile.display.combobox.event.ComboBoxEvent::" name
    static constexpr platform::EventType SELECTION_CHANGED = COMBO_BOX_EVENT("SELECTION_CHANGED");
    static constexpr platform::EventType MAIN_TEXT_EDIT_START = COMBO_BOX_EVENT("MAIN_TEXT_EDIT_START");
    static constexpr platform::EventType MAIN_TEXT_EDIT_END = COMBO_BOX_EVENT("MAIN_TEXT_EDIT_END");
#undef COMBO_BOX_EVENT

    ComboBoxEvent(platform::EventType type, std::size_t which, std::string what)
        : Event(type), index(which), text(std::move(what)) {}

    const std::size_t index;  // of the chosen text
    const std::string text;   // as it is now
};

class ComboBox : public Element {
public:
    explicit ComboBox(const ComboBoxSettings& settings)
        : Element(ElementLayout{.width = settings.width}), mSettings(settings) {}
    void Dispose() override;

    // An index without a text is logged, and leaves the main text as it is.
    void PassData(std::vector<std::string> texts, std::size_t selected);
    void AddTextToList(std::string text);
    // Sorts the texts. What was chosen stays chosen.
    void SortText(const std::function<bool(const std::string& a, const std::string& b)>& isBefore);
    // True if the list has this text besides the chosen one, in whatever letter case.
    bool IsStringExistent(const std::string& text) const;

    // For boxes whose main text can be edited: begins to edit it.
    void SetFocusToMainText();
    // For the Back key: closes the list, or ends the typing with the text as it was before. False if there is
    // neither.
    bool Back();
    // Texts that the function refuses are not taken over. The function also tells the player why.
    void SetInputVerification(std::function<bool(const std::string& text)> isAccepted) {
        mIsAccepted = std::move(isAccepted);
    }

protected:
    void OnCreated() override;

private:
    void AddMainText();
    void CreateList();
    void ToggleList();
    void CloseList();
    void OnStageTouched(const platform::TouchEvent& event);
    void ShowTexts();
    void SetMainText(std::size_t index);
    void OnTextTapped(const ScrollerEvent& event);

    void OnEditStart();
    void OnEditEnd();

    const ComboBoxSettings mSettings;
    std::vector<std::string> mTexts;
    std::size_t mSelected = 0;
    std::shared_ptr<platform::TextInput> mMainText;
    std::shared_ptr<Element> mList;
    std::shared_ptr<ElementScroller> mScroller;
    std::vector<platform::DisplayPointer> mFields;  // the visuals of the texts, one for each
    // Takes all touches outside of the main text, while that is edited.
    platform::DisplayPointer mBlocker;
    std::function<bool(const std::string& text)> mIsAccepted;
};

}  // namespace mobile
