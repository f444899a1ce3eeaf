/*
 * Shows the banner at the end of a duel and, for a win with a star, the star's animation next to
 * it. The banner is built small when the object is created, and PlayAnimation makes it grow, stand
 * and shrink. Banner and star run independently of each other, and a shared count of the parts
 * still to come decides when both are over. Only then are they removed and the caller told.
 */
#include "driftpeak/module/cardgame/gameend/GameEndFeedback.hpp"

#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "platform/tween/Tween.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
namespace tween = platform::tween;

namespace {

constexpr double SMALL_SCALE = 0.7;
constexpr double GROW_TIME = 0.2;  // seconds
constexpr double HOLD_TIME = 1.2;

constexpr utils::GlintTextFormat WORD{
    .x = 110, .y = 170, .width = 480, .height = 104, .size = 84, .isBold = true};

// Lets a picture stand and grow around its middle, whatever its size.
template <class Image>
void Center(Image& image, platform::Point middle) {
    // The pivot moves to the middle of the picture and is then placed on the given point, so that
    // scaling spreads evenly to all sides.
    image.SetPivot(image.Width() / 2, image.Height() / 2);
    image.SetPosition(middle.x, middle.y);
}

}  // namespace

void GameEndFeedback::OnCreated() {
    DisplayContainer::OnCreated();
    const bool isLost = mKind == Kind::LOSE;
    mBanner = AddChild(platform::Make<DisplayContainer>());
    mBanner->AddChild(Assets().GetImage(isLost ? "cardbattleanim_loseanimation" : "cardbattleanim_youwin"));
    const platform::Stage& stage = platform::Runtime::Current().stage;
    // Done while the banner holds only its picture and is not yet scaled, so that neither the text
    // nor the scale has a part in finding the middle.
    Center(*mBanner, {stage.StageWidth() / 2, stage.StageHeight() / 2});
    mBanner->SetScale(SMALL_SCALE);
    mBanner->AddChild(
        utils::TextFieldFromFormat(WORD, project::Localize(project::ELocalizationName::CARD_GAME,
                                                           isLost ? "GAME_END_TITLE" : "GAME_WON_TITLE")));
}

void GameEndFeedback::PlayAnimation(platform::Callback<void()> onEnd) {
    mOnEnd = std::move(onEnd);
    mSession.sounds->PlaySFX(mKind == Kind::LOSE ? ESoundEffects::BIG_YOU_LOSE
                                                 : ESoundEffects::ACHIEVEMENT_BIG);
    // Comes before the tweens, so that the star is counted before the banner can finish.
    if (mKind == Kind::WIN_STAR) PlayStar();
    tween::To(mBanner, GROW_TIME, {{tween::SCALE_X, 1}, {tween::SCALE_Y, 1}});
    // Growing ends at 0.2 s, the delay of 1.4 s lets the banner stand for 1.2 s, and it is small
    // again at 1.6 s. Only this second tween reports an end, so the banner counts as one part.
    tween::To(mBanner, GROW_TIME, {{tween::SCALE_X, SMALL_SCALE}, {tween::SCALE_Y, SMALL_SCALE}},
              {.delay = GROW_TIME + HOLD_TIME, .onComplete = {this, &GameEndFeedback::OnPartPlayed}});
}

void GameEndFeedback::PlayStar() {
    const auto& sign = mSession.hud->StarDisplay();
    // Without a sign in the HUD nothing is counted, and the banner ends the show alone.
    if (!sign) return;
    ++mPartsToCome;
    sign->SetVisible(false);
    mStar = mSession.layers->GetContainer(ECardGameContainer::DUEL_STAR_ANIMATION)
                .AddChild(Assets().GetMovieClip("cardgamestar_youwin_star_anim"));
    Center(*mStar, {sign->Width() / 2, sign->Height() / 2});
    // The clip must play just once, as its end is what reports the star as done. The listener is
    // added before Play so that it cannot miss that end.
    mStar->SetLoop(false);
    mStar->AddEventListener(platform::DisplayEvent::COMPLETE, {this, &GameEndFeedback::OnPartPlayed});
    mStar->Play();
}

void GameEndFeedback::OnPartPlayed() {
    // Whichever part ends last gets past this line, so the order in which banner and star finish
    // does not matter.
    if (--mPartsToCome > 0) return;
    if (mStar) mStar->RemoveFromParent();
    RemoveFromParent();
    // Called last, when both pictures are off the screen, so that whatever follows does not share
    // it with them.
    mOnEnd();
}

}  // namespace driftpeak::screen::cardgame
