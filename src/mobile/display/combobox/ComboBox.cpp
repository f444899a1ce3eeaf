/*
 * Keeps the texts, the index of the chosen one and a visual for each text in step. The box itself
 * holds the main text and the button; the list is made once and lies in a layer of its own while
 * it is open, so it has to be placed, closed and disposed by hand. A tap on a text turns the
 * visual's place into the index, and typing writes the new text back to that index. Whatever
 * changes the texts calls ShowTexts afterwards.
 */
#include "mobile/display/combobox/ComboBox.hpp"

#include <algorithm>
#include <numbers>

#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/display/Stage.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "utils/blocker/Blocker.hpp"

namespace mobile {

using driftpeak::project::EElementLayerList;
using platform::DisplayEvent;
using platform::Make;
using platform::TextInputEvent;
using platform::TouchEvent;

namespace {

// True for letters of the English alphabet, digits, spaces and hyphens.
bool TravelsWell(char32_t letter) {
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
           (letter >= '0' && letter <= '9') || letter == ' ' || letter == '-';
}

}  // namespace

void ComboBox::OnCreated() {
    Element::OnCreated();
    AddMainText();
    const auto button = AddChild(Assets().GetBaseButton(mSettings.button));
    button->SetPosition(mSettings.buttonPosition.x, mSettings.buttonPosition.y);
    button->AddEventListener(DisplayEvent::TRIGGERED, {this, &ComboBox::ToggleList});
    CreateList();
}

void ComboBox::AddMainText() {
    const utils::GlintTextFormat& format = mSettings.mainText;
    mMainText = AddChild(Make<platform::TextInput>(format.width, format.height, "", format.ToTextFormat()));
    mMainText->SetPosition(format.x, format.y);
    mMainText->SetMaxLength(mSettings.maxChars);
    // Decides whether a tap can begin the typing. SetFocusToMainText doesn't look at this setting.
    mMainText->SetTouchable(mSettings.mainTextIsEditable);
    mMainText->SetRestrict(TravelsWell);
    mMainText->AddEventListener(TextInputEvent::KEYBOARD_OPENING, {this, &ComboBox::OnEditStart});
    mMainText->AddEventListener(TextInputEvent::KEYBOARD_CLOSED, {this, &ComboBox::OnEditEnd});
    // Whoever leaves the game has ended typing. This comes before all else, as the game is saved then.
    platform::Runtime::Current().stage.AddEventListener(
        DisplayEvent::DEACTIVATE, {mMainText.get(), &platform::TextInput::ReleaseFocus}, INT32_MAX);
}

// --- The list ---

void ComboBox::CreateList() {
    const auto background = Assets().GetImage(mSettings.list);
    const double width = background->Width();
    const double height = background->Height();
    const double border = mSettings.borderOffset;
    const double padding = mSettings.contentHorizontalPadding;
    const auto slider = Assets().GetImage(mSettings.slider);
    slider->SetPosition(mSettings.sliderStart.x, mSettings.sliderStart.y);

    mList = Make<Element>(ElementLayout{.width = width, .height = height});
    mList->SetBackground(background);
    // The slider stops at sliderEnd, or earlier if it would leave the picture: in a list 400 high,
    // a slider 60 high stops at 340 and not at 410.
    mScroller = mList->AddChild(
        Make<ElementScroller>(ElementLayout{.width = width - 2 * padding,
                                            .height = height - 2 * border,
                                            .left = padding,
                                            .top = border,
                                            .align = EElementAlign::TOP,
                                            .gap = mSettings.listTextGap},
                              ScrollBar{slider, mSettings.sliderStart.y,
                                        std::min(mSettings.sliderEnd, height - slider->Height())}));
    mScroller->AddHitZoneQuad();
    mScroller->AddEventListener(ScrollerEvent::CHILD_TAPPED, {this, &ComboBox::OnTextTapped});
    if (!mSettings.gradient.empty()) {
        constexpr double GRADIENT = 12;  // more would hide the first text
        constexpr double CORNER = 18;    // as the list has round corners
        constexpr double RIM = 6;
        const auto top = mList->AddChild(Assets().GetImage(mSettings.gradient));
        const auto bottom = mList->AddChild(Assets().GetImage(mSettings.gradient));
        for (const auto& gradient : {top, bottom}) {
            gradient->SetWidth(width - 2 * CORNER);
            gradient->SetHeight(GRADIENT);
            gradient->SetTouchable(false);
        }
        top->SetPosition(CORNER, RIM);
        // Half a turn makes the picture reach left and up from its position, so it is placed by
        // what is now its lower right corner. It covers the list from height - 18 to height - 6.
        bottom->SetRotation(std::numbers::pi);
        bottom->SetPosition(width - CORNER, height - RIM);
    }
    // Added last, so that the gradients don't cover it.
    mList->AddChild(slider);
}

void ComboBox::ToggleList() {
    if (mList->Parent()) return CloseList();
    // The list isn't a child of the box, so the box's lower left corner is needed in the stage's
    // coordinates. It is computed at each opening, as the box may have moved.
    const platform::Point corner = LocalToGlobal({0, Height()});
    mList->SetPosition(corner.x + mSettings.listOffset.x, corner.y + mSettings.listOffset.y);
    LayerElementManager::GetLayer(EElementLayerList::COMBOBOX).AddChild(mList);
    platform::Runtime::Current().stage.AddEventListener(TouchEvent::TOUCH, {this, &ComboBox::OnStageTouched});
}

void ComboBox::CloseList() {
    mList->RemoveFromParent();
    platform::Runtime::Current().stage.RemoveEventListener(TouchEvent::TOUCH,
                                                           {this, &ComboBox::OnStageTouched});
}

// Whoever touches something else no longer wants to choose.
void ComboBox::OnStageTouched(const TouchEvent& event) {
    if (event.TouchedPhase() != platform::TouchPhase::BEGAN) return;
    const platform::DisplayPointer target = event.GetTouch().Target();
    // A touch on the box itself doesn't count: if it closed the list when it began, the button
    // would open the list again once it is triggered.
    if (!Contains(target.get()) && !mList->Contains(target.get())) CloseList();
}

// Builds all visuals anew, in the order of the texts. OnTextTapped relies on that order: the third
// visual stands for index 2.
void ComboBox::ShowTexts() {
    for (const platform::DisplayPointer& field : mFields) field->Discard();
    mFields.clear();
    utils::GlintTextFormat format = mSettings.listText;
    format.width = mScroller->Width();
    for (const std::string& text : mTexts) {
        const auto field = utils::TextFieldFromFormat(format, text);
        field->SetTouchable(true);
        field->SetUseHandCursor(true);
        mFields.push_back(mScroller->AddChild(field));
    }
}

void ComboBox::OnTextTapped(const ScrollerEvent& event) {
    const auto field = std::ranges::find(mFields, event.activeChild);
    if (field == mFields.end()) return;
    SetMainText(static_cast<std::size_t>(field - mFields.begin()));
    ToggleList();
    DispatchEvent(ComboBoxEvent(ComboBoxEvent::SELECTION_CHANGED, mSelected, mTexts[mSelected]));
}

void ComboBox::PassData(std::vector<std::string> texts, std::size_t selected) {
    mTexts = std::move(texts);
    // The texts must be in place first, as the index is checked against them. If it is refused,
    // mSelected keeps its old value, which may lie beyond the new texts.
    SetMainText(selected);
    ShowTexts();
}

void ComboBox::AddTextToList(std::string text) {
    mTexts.push_back(std::move(text));
    ShowTexts();
}

void ComboBox::SortText(const std::function<bool(const std::string&, const std::string&)>& isBefore) {
    // The choice is remembered by its text, as sorting moves the indices: Storm, Sheep with index
    // 0 becomes Sheep, Storm with index 1. Of equal texts, the first counts as chosen.
    const std::string selected = mSelected < mTexts.size() ? mTexts[mSelected] : "";
    std::ranges::stable_sort(mTexts, isBefore);
    const auto place = std::ranges::find(mTexts, selected);
    if (place != mTexts.end()) mSelected = static_cast<std::size_t>(place - mTexts.begin());
    ShowTexts();
}

// The chosen text is left out, so that an edited text isn't compared with its own older form. With
// Storm chosen beside Sheep, SHEEP is found and storm isn't.
bool ComboBox::IsStringExistent(const std::string& text) const {
    for (std::size_t i = 0; i < mTexts.size(); ++i)
        if (i != mSelected && platform::ToLower(mTexts[i]) == platform::ToLower(text)) return true;
    return false;
}

void ComboBox::SetMainText(std::size_t index) {
    if (index >= mTexts.size())
        return tovra::Log::Report("ComboBox/SetMainText", "Invalid text index selected", tovra::Log::ERROR);
    mSelected = index;
    mMainText->SetText(mTexts[index]);
}

// --- Editing ---

void ComboBox::SetFocusToMainText() {
    mMainText->SetFocus();
    mMainText->SelectAll();
}

bool ComboBox::Back() {
    // Read before CloseList, as the parent is the only sign that the list is open.
    const bool isListOpen = mList->Parent();
    CloseList();
    if (!mMainText->HasFocus()) return isListOpen;
    // Giving up the focus can lead to OnEditEnd, which would take over the typed text. A function
    // that refuses everything stands in for the real one meanwhile, so neither the texts change
    // nor MAIN_TEXT_EDIT_END is told. Then the real one returns, and the old text is shown again.
    const auto isAccepted = std::exchange(mIsAccepted, [](const std::string&) { return false; });
    mMainText->ReleaseFocus();
    mIsAccepted = isAccepted;
    SetMainText(mSelected);
    return true;
}

void ComboBox::OnEditStart() {
    CloseList();
    const double padding = mSettings.mainTextBlockerPadding;
    const platform::Stage& stage = platform::Runtime::Current().stage;
    const platform::Rectangle text = mMainText->GetBounds(nullptr);
    DispatchEvent(ComboBoxEvent(ComboBoxEvent::MAIN_TEXT_EDIT_START, mSelected, mMainText->Text()));
    if (mBlocker) mBlocker->Discard();
    // Half of the padding goes above the text: with 22, a text at y 100 that is 42 high leaves a
    // gap from 89 to 153.
    mBlocker = LayerElementManager::GetLayer(EElementLayerList::FULL_SCREEN_BLOCKER)
                   .AddChild(Make<utils::BlockerWithViewport>(
                       stage.StageWidth(), stage.StageHeight(),
                       platform::Rectangle{text.x, text.y - padding / 2, text.width, text.height + padding}));
}

void ComboBox::OnEditEnd() {
    // Goes before the checks, as the return below would otherwise leave the screen blocked.
    if (mBlocker) std::exchange(mBlocker, nullptr)->Discard();
    const std::string& text = mMainText->Text();
    // The list may have become shorter since the text was chosen, so the choice may no longer exist.
    if (mSelected >= mTexts.size() || (mIsAccepted && !mIsAccepted(text))) return;
    mTexts[mSelected] = text;
    ShowTexts();
    DispatchEvent(ComboBoxEvent(ComboBoxEvent::MAIN_TEXT_EDIT_END, mSelected, text));
}

// The list and the blocker lie in layers outside the box, so Element::Dispose alone wouldn't reach
// them. The blocker is null unless a text is being edited.
void ComboBox::Dispose() {
    for (const platform::DisplayPointer& part : {platform::DisplayPointer(mList), mBlocker}) {
        if (!part) continue;
        part->RemoveFromParent();
        part->Dispose();
    }
    Element::Dispose();
}

}  // namespace mobile
