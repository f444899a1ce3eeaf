/*
 * Carries one popup from its entry into a display layer to its removal, and supplies the pieces
 * that subclasses draw with. The manager calls Init and then Show, which puts the blocker and the
 * UI container into the record's layer and has Draw run at once, or later when external pictures
 * must load first. mOnClosed doubles as the sign that the popup is open, as Close and Dispose both
 * empty it. The Add helpers work in the background's coordinates, and several measure it, so
 * AddBackground must have run before them.
 */
#include "driftpeak/popup/Popup.hpp"

#include "driftpeak/popup/PopupManager.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/CenterOnScreen.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/base/CallSafely.hpp"
#include "platform/display/Stage.hpp"
#include "platform/tween/Tween.hpp"
#include "utils/blocker/Blocker.hpp"

namespace driftpeak::popup {

namespace tween = platform::tween;
using mobile::Assets;
using platform::Make;
using project::EScale9Definition;

namespace {

// Shared by the header picture and the title's text box, so that both change together.
constexpr double TITLE_HEIGHT = 70;

}  // namespace

void Popup::Init(std::int32_t id, std::shared_ptr<project::PopupData> data, ClosedHandler onClosed) {
    mId = id;
    mData = std::move(data);
    mOnClosed = std::move(onClosed);
}

void Popup::Show() {
    mobile::Element& layer = mobile::LayerElementManager::GetLayer(mData->layer);
    // Children are stacked in the order they are added: the blocker has to go in before the
    // container, or it would lie over the popup's own buttons.
    mBlocker = layer.AddChild(CreateBlocker());
    layer.AddChild(mUiContainer);
    // False means that there is nothing to wait for. Drawing then happens inside this call, where
    // the manager's ShowWaiting guards it; the delayed way needs the guard in
    // OnExternalAssetsLoaded.
    if (!LoadExternalAssets({this, &Popup::OnExternalAssetsLoaded})) return DrawAndTell();
    mLoadingText = layer.AddChild(utils::TextFieldFromFormat(
        {.width = StageWidth(), .height = StageHeight(), .size = 40},
        project::Localize(project::ELocalizationName::POPUP, "popup_loading_text")));
    // Most pictures are there sooner than the text could be read.
    mLoadingText->SetAlpha(0);
    tween::To(mLoadingText, 0.2, {{tween::ALPHA, 1}}, {.delay = 0.3});
}

void Popup::OnExternalAssetsLoaded() {
    mLoadingText->Discard();
    // If drawing fails, the popup closes: half a popup may have no button for that.
    if (!platform::CallSafely("Popup", [this] { DrawAndTell(); }))
        project::IScreens::Current().DismissPopup(mId);
}

void Popup::DrawAndTell() {
    Draw();
    // A subclass that hid its container in Draw is skipped here and calls TellOpened itself.
    if (mUiContainer->Visible()) TellOpened();
}

void Popup::TellOpened() const {
    const bool isOpen{mOnClosed};  // it may have closed meanwhile
    if (isOpen) PopupManager::GetInstance().OnPopupOpened(*this);
}

platform::DisplayPointer Popup::MakeBlocker(platform::Color color, double alpha) {
    return Make<utils::Blocker>(StageWidth(), StageHeight(), color, alpha);
}

double Popup::StageWidth() { return platform::Runtime::Current().stage.StageWidth(); }
double Popup::StageHeight() { return platform::Runtime::Current().stage.StageHeight(); }

void Popup::Close(std::optional<EPopupCloseData> choice) {
    // The member is emptied before the handler runs. If Draw itself closes the popup, the
    // TellOpened that follows finds no handler and stays silent. The local copy keeps the handler
    // alive during the call, although Dispose clears the member again.
    const ClosedHandler onClosed = std::exchange(mOnClosed, nullptr);
    onClosed({.popupId = mId, .choice = choice, .customData = mData->customData});
}

void Popup::CloseWith(std::any customData) {
    // This must come before Close, which copies customData into the answer.
    mData->customData = std::move(customData);
    Close();
}

// Also runs for popups that never went through Close, such as those the manager dismisses, and for
// queued ones that were never shown. Those have no blocker or loading text yet, hence the null
// check.
void Popup::Dispose() {
    mOnClosed = nullptr;
    for (const platform::DisplayPointer& shown :
         {mBlocker, mLoadingText, platform::DisplayPointer(mUiContainer)})
        if (shown) shown->Discard();
    DropExternalAssets();
}

void Popup::AddBackground(const platform::DisplayPointer& background) {
    mBackground = UI().AddChild(background);
    // Centring is done while the background is the only thing drawn, before texts and buttons that
    // may stick out of it are added.
    mobile::CenterOnScreen(UI());
}

void Popup::AddBigBackground(BackgroundColor color) {
    const bool isGold = color == BackgroundColor::GOLD;
    const auto frame = Make<platform::DisplayContainer>();
    frame->AddChild(Assets().GetScale9Image(
        isGold ? EScale9Definition::POPUP_GOLD_BACKGROUND : EScale9Definition::POPUP_SILVER_BACKGROUND, 900,
        600));
    frame->AddChild(Assets().GetImage("popup_whiteline_motif"))->SetPosition(2.95, 38.4);
    // 893 wide from x = 3 ends at 896, just inside the 900 of the frame.
    frame->AddChild(Assets().GetScale9Image(EScale9Definition::POPUP_HEADER, 893, TITLE_HEIGHT))
        ->SetPosition(3, 3);
    AddBackground(frame);
}

void Popup::AddSmallBackground(bool hasHeader) {
    const auto frame = Make<platform::DisplayContainer>();
    frame->AddChild(Assets().GetScale9Image(EScale9Definition::POPUP_SILVER_BACKGROUND, 800, 540));
    const auto motif = frame->AddChild(Assets().GetImage("popup_whiteline_motif"));
    motif->SetPosition(3.75, 38.4);
    motif->SetWidth(793);
    motif->SetHeight(494);
    if (hasHeader)
        frame->AddChild(Assets().GetScale9Image(EScale9Definition::POPUP_HEADER, 793, TITLE_HEIGHT))
            ->SetPosition(4, 3.8);
    AddBackground(frame);
}

// Keeps the close button's width free on both sides, not just on the right, so that the text box
// stays in the middle. On a background 900 wide it runs from 80 to 820.
void Popup::AddTitle(std::string text) {
    constexpr double CLOSE_BUTTON = 80;
    AddText({.x = CLOSE_BUTTON,
             .y = 4,
             .width = BackgroundWidth() - 2 * CLOSE_BUTTON,
             .height = TITLE_HEIGHT,
             .size = 44},
            std::move(text));
}

void Popup::AddText(const utils::GlintTextFormat& format, std::string text) {
    UI().AddChild(utils::TextFieldFromFormat(format, std::move(text)));
}

// The format is a copy whose y serves as the cursor; its size and height are replaced for each
// line. From y = 100, a line of size 40 takes 52 and ends at 152. A second one of size 20 with a
// gap of 10 starts at 162, takes 26, and 188 is returned. Without lines the result is the format's
// own y.
double Popup::AddLines(utils::GlintTextFormat format, const std::vector<Line>& lines) {
    constexpr double LINE_HEIGHT = 1.3;  // times the letters' size
    for (const Line& line : lines) {
        format.y += line.gap;
        format.size = line.size;
        format.height = line.size * LINE_HEIGHT;
        AddText(format, line.text);
        format.y += format.height;
    }
    return format.y;
}

// Two parts of widths 100 and 200 with a gap of 20 take 320. On a background 900 wide they start
// at x = 290 and x = 410. Each part is centred on y by its own height, so parts of different
// heights still line up.
void Popup::AddRow(double y, const std::vector<platform::DisplayPointer>& parts, double gap) {
    double width = gap * static_cast<double>(parts.size() - 1);
    for (const auto& part : parts) width += part->Width();
    double x = (BackgroundWidth() - width) / 2;
    for (const auto& part : parts) {
        UI().AddChild(part)->SetPosition(x, y - part->Height() / 2);
        x += part->Width() + gap;
    }
}

std::shared_ptr<platform::Image> Popup::AddPicture(std::string_view name, double x, double y) {
    auto picture = UI().AddChild(Assets().GetImage(name));
    picture->SetPosition(x, y);
    // Pictures are decoration: one that overlaps a button must not take its taps.
    picture->SetTouchable(false);
    return picture;
}

void Popup::AddCloseButton(platform::Callback<void()> onTap) {
    if (!onTap) onTap = {this, [this] { Close(); }};
    const auto button = UI().AddChild(Assets().GetBaseButton("popup_close_btn"));
    // A quarter of the button sticks out over the background's right edge and a quarter over its
    // top.
    button->SetPosition(BackgroundWidth() - button->Width() * 0.75, -button->Height() * 0.25);
    mobile::OnTap(*button, std::move(onTap));
}

std::shared_ptr<platform::Button> Popup::AddButton(const project::ButtonLook& look, double x, double y,
                                                   std::string text, platform::Callback<void()> onTap) {
    auto button = UI().AddChild(Assets().GetButton(look, std::move(text), {.size = 40}));
    button->SetPosition(x, y);
    mobile::OnTap(*button, std::move(onTap));
    return button;
}

// Parts count from 0. With a background of 900 by 600, a button of 244 by 76 as part 1 of 2 has
// 450 of room, so x = 450 + 103 = 553 and y = 600 - 76 - 20 = 504.
std::shared_ptr<platform::Button> Popup::AddBottomButton(const project::ButtonLook& look, std::string text,
                                                         platform::Callback<void()> onTap, int part,
                                                         int parts) {
    constexpr double MARGIN = 20;
    const double room = BackgroundWidth() / parts;
    return AddButton(look, room * part + (room - look.width) / 2, BackgroundHeight() - look.height - MARGIN,
                     std::move(text), std::move(onTap));
}

}  // namespace driftpeak::popup
