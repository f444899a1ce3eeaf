#include "driftpeak/module/cardgame/speech/SpeechHandler.hpp"

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/wallposting/CardGameWallPostText.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/Stage.hpp"
#include "utils/blocker/Blocker.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using platform::Make;

namespace {

constexpr platform::Color MASK_COLOR = 0x000033;
constexpr platform::Point MASK_WINDOW{550, 180};  // from the corner of the opponent's tag
constexpr utils::GlintTextFormat TEXT{.x = 27,
                                      .y = 12,
                                      .width = 433,
                                      .height = 125,
                                      .size = 30,
                                      .horizontal = platform::HorizontalAlign::LEFT,
                                      .vertical = platform::VerticalAlign::TOP};

}  // namespace

void SpeechHandler::OnVisualCreated() {
    mBubble = Make<platform::DisplayContainer>();
    mBubble->AddChild(Assets().GetImage("cardgamecommon_speech_bubble"));
    mText = mBubble->AddChild(utils::TextFieldFromFormat(TEXT, ""));
    mNextButton = mBubble->AddChild(
        Assets().GetButton({.kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .width = 184, .height = 62}));
    mNextButton->SetName("speech_next");
    mNextButton->SetPosition(290, 137);
    mNextButton->Label().SetFormat(utils::GlintTextFormat{.size = 37, .isBold = true}.ToTextFormat());
    mNextButton->AddEventListener(platform::DisplayEvent::TRIGGERED, {this, &SpeechHandler::OnNextTouched});

    const platform::Stage& stage = platform::Runtime::Current().stage;
    const auto& tag = mSession.layers->GetContainer(ECardGameContainer::AI_PLAYER_PICTURE);
    mMask = Make<utils::BlockerWithViewport>(
        stage.StageWidth(), stage.StageHeight(),
        platform::Rectangle{tag.X(), tag.Y(), MASK_WINDOW.x, MASK_WINDOW.y}, MASK_COLOR);
}

std::uint32_t SpeechHandler::DisplayText(const std::string& text, SpeechOptions options) {
    platform::tween::Stop(mBubble);
    mBubble->SetAlpha(1);
    mSession.layers->GetLayer(ECGLayerList::POPUP_LAYER).AddChildAt(mMask, 0);
    mSession.layers->GetContainer(ECardGameContainer::SPEECH_BUBBLE).AddChild(mBubble);
    const auto& friendInfo = mSession.info.friendInfo;
    mText->SetText(CardGameWallPostText::FormatTextToAddPlayerAndFriendName(
        text, friendInfo ? std::optional(friendInfo->FirstName) : std::nullopt));

    mNextButton->SetVisible(options.showNext);
    mNextButton->SetEnabled(options.showNext);
    mNextButton->Label().SetText(options.nextLabel.empty() ? Localize("next_button")
                                                           : std::move(options.nextLabel));
    mMask->SetVisible(options.showNext && options.showMask);
    mOnNext = std::move(options.onNext);
    return ++mNumber;
}

void SpeechHandler::OnNextTouched() {
    const auto onNext = std::move(mOnNext);
    CloseBubble(mNumber);
    onNext();
}

void SpeechHandler::CloseBubble(std::uint32_t text, double fadeSeconds) {
    if (text != mNumber || !mBubble || !mBubble->Parent()) return;
    mOnNext = nullptr;
    mNextButton->SetEnabled(false);
    if (fadeSeconds == 0) return RemoveFromScreen();
    platform::tween::To(mBubble, fadeSeconds, {{platform::tween::ALPHA, 0.01}},
                        {.onComplete = {this, &SpeechHandler::RemoveFromScreen}});
}

void SpeechHandler::RemoveFromScreen() {
    platform::tween::Stop(mBubble);
    mBubble->RemoveFromParent();
    mMask->RemoveFromParent();
}

bool SpeechHandler::CurrentlyDisplayed() const { return mBubble->Parent() && mBubble->Alpha() >= 1; }

void SpeechHandler::HideNextButtonMask() { mMask->SetVisible(false); }

void SpeechHandler::Dispose() {
    AbstractHandler::Dispose();
    if (!mBubble) return;
    mOnNext = nullptr;
    mBubble->RemoveFromParent(true);
    mMask->RemoveFromParent(true);
}

}  // namespace driftpeak::screen::cardgame
