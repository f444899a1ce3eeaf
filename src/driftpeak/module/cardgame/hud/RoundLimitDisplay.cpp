/*
 * Slides in a banner when four rounds are left, then steps its picture and caption as the rounds
 * run out. The first appearance runs as a chain: OnChangeRound starts the slide, its end calls
 * ShowCaption, and the end of the caption's fade calls the handler given at construction. One
 * caption exists at a time, since SetCaption discards the former one.
 */
#include "driftpeak/module/cardgame/hud/RoundLimitDisplay.hpp"

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/ClippedSprite.hpp"

namespace driftpeak::screen::cardgame {

using platform::Ease;
namespace tween = platform::tween;

namespace {

constexpr std::int32_t DEFAULT_APPEAR_ROUND = 4;
constexpr double MASK_HEIGHT = 63;
constexpr platform::Color DARK_BLUE = 0x063754;
constexpr utils::GlintTextFormat ROUNDS_LEFT{
    .x = 15, .y = 54, .width = 145, .height = 25, .size = 16, .color = DARK_BLUE};
constexpr utils::GlintTextFormat LAST_ROUND{
    .x = 50, .y = 22, .width = 75, .height = 42, .size = 19, .color = DARK_BLUE};
constexpr utils::GlintTextFormat NO_MORE_ROUND{
    .x = 38, .y = 22, .width = 98, .height = 42, .size = 19, .color = project::ETextColor::RED};

}  // namespace

void RoundLimitDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    mMask = AddChild(platform::Make<mobile::ClippedSprite>(175, MASK_HEIGHT));
    mBanner = mMask->AddChild(mobile::Assets().GetMovieClip("cardgamecommon_round_limit"));
    // Puts the banner just below the visible area of the mask, so that it is hidden until Appear
    // moves it up.
    mBanner->SetY(MASK_HEIGHT);
    mHighlight = mMask->AddChild(mobile::Assets().GetImage("cardgamecommon_round_limit_text_highlight"));
    mHighlight->SetPosition(10, 48);
    mHighlight->SetAlpha(0);
}

void RoundLimitDisplay::OnChangeRound(std::int32_t roundsLeft) {
    if (roundsLeft > DEFAULT_APPEAR_ROUND) return;
    // Frames count from the start of the warning: four rounds left give frame 0, three give 1, one
    // gives 3. The check above keeps the number from going below zero.
    mBanner->SetCurrentFrame(static_cast<std::size_t>(DEFAULT_APPEAR_ROUND - roundsLeft));
    if (roundsLeft == DEFAULT_APPEAR_ROUND) Appear();
    if (roundsLeft != 1) return;
    mHighlight->SetVisible(false);
    SetCaption("LAST_ROUND", LAST_ROUND);
}

void RoundLimitDisplay::Appear() {
    tween::To(mBanner, 0.35, {{tween::Y, 7}},
              {.ease = Ease::ELASTIC_OUT, .onComplete = {this, &RoundLimitDisplay::ShowCaption}});
}

// The loop ends because AddChild takes each child out of the mask; taking the first one each time
// keeps the banner below its highlight.
void RoundLimitDisplay::ShowCaption() {
    // The banner has come in, so it needs no mask any more.
    while (mMask->NumChildren() > 0) AddChild(mMask->GetChildAt(0));
    tween::To(mHighlight, 0.3, {{tween::ALPHA, 1}, {tween::Y, 41}}, {.ease = Ease::QUAD_OUT});
    SetCaption("ROUNDS_LEFT", ROUNDS_LEFT);
    mCaption->SetAlpha(0);
    tween::To(mCaption, 0.3, {{tween::ALPHA, 1}, {tween::Y, 47}},
              {.ease = Ease::QUAD_OUT, .onComplete = mOnAppeared});
}

void RoundLimitDisplay::DisplayGameEndedTimeOut() { SetCaption("NO_MORE_ROUND", NO_MORE_ROUND); }

void RoundLimitDisplay::SetCaption(std::string_view textId, const utils::GlintTextFormat& format) {
    if (mCaption) mCaption->Discard();
    mCaption = AddChild(
        utils::TextFieldFromFormat(format, project::Localize(project::ELocalizationName::CARD_GAME, textId)));
}

}  // namespace driftpeak::screen::cardgame
