/*
 * Shows one text at a time in a speech bubble, with an optional Next button and a dark mask behind
 * it. `OnVisualCreated` builds the pieces once; `DisplayText` puts them on their layers, fills
 * them and gives out a number, and `CloseBubble` takes them off again if that number is still the
 * current one. The same pieces serve every text, so what one text changes stays until a later call
 * sets it again.
 */
#include "driftpeak/module/cardgame/speech/SpeechHandler.hpp"

#include <algorithm>

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/wallposting/CardGameWallPostText.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/display/Stage.hpp"
#include "utils/blocker/Blocker.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using platform::Make;

namespace {

constexpr platform::Color MASK_COLOR = 0x000033;
constexpr double MASK_ALPHA = 0.8;
// The parts of the opponent's place that their plate doesn't cover. They stay as dark as the rest of the
// screen.
constexpr platform::Rectangle FREE_PLACES[] = {{0, 27, 12, 68}, {104, 27, 14, 68}, {112, 0, 6, 27}};
constexpr double BUBBLE_X = 48;  // the opponent's plate covers the left edge of the bubble's place
constexpr platform::Rectangle BUBBLE_GRID{28, 28, 420, 156};
constexpr platform::Point TAIL{-16, 24};  // where the bubble's tail points: beside the opponent's head
constexpr double MIN_WIDTH = 240;
constexpr double MIN_HEIGHT = 76;
constexpr double LOWEST_EDGE = 122;  // the bubble ends above the opponent's monsters
constexpr double MARGIN = 24;
constexpr platform::Point NEXT_BUTTON{184, 62};
constexpr utils::GlintTextFormat TEXT{.x = MARGIN,
                                      .y = 15,
                                      .width = 433,
                                      .height = 125,
                                      .size = 30,
                                      .horizontal = platform::HorizontalAlign::LEFT,
                                      .vertical = platform::VerticalAlign::TOP};

}  // namespace

void SpeechHandler::OnVisualCreated() {
    mBubble = Make<platform::DisplayContainer>();
    mBubble->SetX(BUBBLE_X);
    mContent = mBubble->AddChild(Make<platform::DisplayContainer>());
    mBackground = mContent->AddChild(
        Assets().GetScale9Image({.textureId = "cardgamecommon_speech_bubble", .grid = BUBBLE_GRID}));
    // The tail hangs on the bubble itself, not on `mContent`, so it stays put when `FitBubble`
    // moves the content up.
    mBubble->AddChild(Assets().GetImage("cardgamecommon_speech_tail"))->SetPosition(TAIL.x, TAIL.y);
    mText = mContent->AddChild(utils::TextFieldFromFormat(TEXT, ""));
    mNextButton = mContent->AddChild(Assets().GetButton({.kind = project::ECommonButton::LIGHT_BLUE_BUTTON,
                                                         .width = NEXT_BUTTON.x,
                                                         .height = NEXT_BUTTON.y}));
    mNextButton->SetName("speech_next");
    utils::ApplyFormat(mNextButton->Label(), {.size = 37, .isBold = true});
    mNextButton->Label().SetText(Localize("next_button"));
    mobile::OnTap(*mNextButton, {this, &SpeechHandler::OnNextTouched});

    const platform::Stage& stage = platform::Runtime::Current().stage;
    const platform::Rectangle plate = mSession.hud->GetTagHitZone(Side::OPPONENT);
    const auto mask = Make<utils::BlockerWithViewport>(stage.StageWidth(), stage.StageHeight(), plate,
                                                       MASK_COLOR, MASK_ALPHA);
    // The places count from the plate's corner: with the plate at x 20, the strip at 104 lies at
    // 124. They share the mask's colour and alpha, so that they look like part of it.
    for (const platform::Rectangle& place : FREE_PLACES) {
        const auto quad = mask->AddChild(Make<platform::Quad>(place.width, place.height, MASK_COLOR));
        quad->SetPosition(plate.x + place.x, plate.y + place.y);
        quad->SetAlpha(MASK_ALPHA);
        quad->SetTouchable(false);
    }
    mMask = mask;
}

std::uint32_t SpeechHandler::DisplayText(const std::string& text, SpeechOptions options) {
    // A fade begun by `CloseBubble` would go on to dim the new text and take it off the screen.
    platform::tween::Stop(mBubble);
    mBubble->SetAlpha(1);
    mSession.layers->GetLayer(ECGLayerList::POPUP_LAYER).AddChildAt(mMask, 0);
    mSession.layers->GetContainer(ECardGameContainer::SPEECH_BUBBLE).AddChild(mBubble);
    const auto& friendInfo = mSession.info.friendInfo;
    mText->SetText(CardGameWallPostText::FormatTextToAddPlayerAndFriendName(
        text, friendInfo ? std::optional(friendInfo->FirstName) : std::nullopt));

    // Measures the text field, so the new text must be set by now.
    FitBubble(options.showNext);
    mNextButton->SetVisible(options.showNext);
    mNextButton->SetEnabled(options.showNext);
    if (!options.nextLabel.empty()) mNextButton->Label().SetText(std::move(options.nextLabel));
    mMask->SetVisible(options.showNext && options.showMask);
    mOnNext = std::move(options.onNext);
    return ++mNumber;
}

// Sizes the background to the text and puts the button in its lower right corner. A text 300 wide
// and 40 high, with bounds from y 0, gives a width of 348 and, with the button, a height of 15 +
// 40 + 62 + 24 = 141. The content then moves to y 122 - 141 = -19. Without the button the height
// is 79, and y stays 0.
void SpeechHandler::FitBubble(bool hasButton) {
    const platform::Rectangle text = mText->TextBounds();
    const double width = std::max(text.width + 2 * MARGIN, MIN_WIDTH);
    const double height =
        std::max(TEXT.y + text.y + text.height + (hasButton ? NEXT_BUTTON.y : 0) + MARGIN, MIN_HEIGHT);
    mBackground->SetWidth(width);
    mBackground->SetHeight(height);
    mNextButton->SetPosition(width - NEXT_BUTTON.x - MARGIN / 2, height - NEXT_BUTTON.y - MARGIN / 2);
    mContent->SetY(std::min(LOWEST_EDGE - height, 0.0));
}

void SpeechHandler::OnNextTouched() {
    // Taken out first, as `CloseBubble` clears `mOnNext`. With the bubble closed before the call,
    // the callback can show the next text without having it closed again.
    const auto onNext = std::move(mOnNext);
    CloseBubble(mNumber);
    onNext();
}

void SpeechHandler::CloseBubble(std::uint32_t text, double fadeSeconds) {
    // Nothing to do for an outdated number, before the visuals exist, or when the bubble is off
    // the screen.
    if (text != mNumber || !mBubble || !mBubble->Parent()) return;
    mOnNext = nullptr;
    // During a fade the button is still on the screen, but its callback is gone.
    mNextButton->SetEnabled(false);
    if (fadeSeconds == 0) return RemoveFromScreen();
    platform::tween::To(mBubble, fadeSeconds, {{platform::tween::ALPHA, 0.01}},
                        {.onComplete = {this, &SpeechHandler::RemoveFromScreen}});
}

void SpeechHandler::RemoveFromScreen() {
    // Needed when an immediate close cuts a fade short.
    platform::tween::Stop(mBubble);
    mBubble->RemoveFromParent();
    mMask->RemoveFromParent();
}

bool SpeechHandler::CurrentlyDisplayed() const { return mBubble->Parent() && mBubble->Alpha() >= 1; }

// Lasts only until the next `DisplayText`, which sets the mask's visibility anew, so call it after
// showing the text.
void SpeechHandler::HideNextButtonMask() { mMask->SetVisible(false); }

void SpeechHandler::Dispose() {
    AbstractHandler::Dispose();
    // The visuals may never have been created.
    if (!mBubble) return;
    mOnNext = nullptr;
    mBubble->Discard();
    mMask->Discard();
}

}  // namespace driftpeak::screen::cardgame
