/*
 * Shows a change of life points in two parts: a clip over the plate, and a number that the clip's
 * label "startTextAnim" sets off. Each part reports to `OnPartDone` when it ends, and the second
 * report updates the life points on the screen and completes the animation. A clip without the
 * label shows the number at its end instead, so that both reports still come.
 */
#include "driftpeak/module/cardgame/feedback/feedbackobj/HealthAlteredFeedback.hpp"

#include "driftpeak/module/cardgame/feedback/FlyingNumber.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

using platform::Ease;
using platform::Point;
namespace tween = platform::tween;

namespace {

struct Look {
    const char* clip;
    Point offset;  // from the plate's corner
    ESoundEffects sound;
};
constexpr Look HURT{"cardbattleanim_hurt", {5, -4}, ESoundEffects::DUEL_HP_LOST};
constexpr Look HEAL{"cardbattleanim_heal", {-10, -21}, ESoundEffects::DUEL_HP_GAINED};

constexpr Point NUMBER{PlayerTag::SIZE.x / 2, 121};  // the number's middle, from the plate's corner

}  // namespace

void HealthAlteredFeedback::Play() {
    // The sign picks the look; a change of 0 counts as healing.
    const bool isLoss = mData.value < 0;
    const Look& look = isLoss ? HURT : HEAL;
    const Point plate = PlatePosition();
    PlayClip(platform::Make<FeedbackClip>(look.clip), {plate.x + look.offset.x, plate.y + look.offset.y},
             &HealthAlteredFeedback::OnClipEnded);
    ShowCause({plate.x + PlayerTag::SIZE.x / 2, plate.y + PlayerTag::SIZE.y / 2});
    if (isLoss) Shake(mSession.hud->GetPlayerTag(mData.target.AsPlayer()));
    mSession.sounds->PlaySFX(look.sound);
}

Point HealthAlteredFeedback::PlatePosition() const {
    return mSession.layers->positioner.PositionOf(PlacesOf(mData.target.AsPlayer()).picture);
}

void HealthAlteredFeedback::OnAnimReachLabel(std::string_view label) {
    if (label == "startTextAnim") ShowNumber();
}

void HealthAlteredFeedback::ShowNumber() {
    // Set at once, so that the end of the clip doesn't show a second number. A third report would
    // complete the animation twice.
    mIsNumberShown = true;
    const auto number = FeedbackLayer().AddChild(platform::Make<platform::DisplayContainer>());
    const auto glow = number->AddChild(mobile::Assets().GetImage("cardbattleanim_health_effect_glow"));
    glow->SetPosition(NUMBER.x - glow->Width() / 2, NUMBER.y - glow->Height() / 2);
    number->AddChild(platform::Make<FlyingNumber>(mData.value))->SetPosition(NUMBER.x, NUMBER.y);

    const Point plate = PlatePosition();
    number->SetPosition(plate.x, plate.y);
    number->SetAlpha(0);
    const double appears = 0.13 / Speed();
    const double rises = 0.3 / Speed();
    // Three tweens in a row. At a speed of 1 the number fades in and rises by 45 until 0.13 s,
    // reaches 103 at 0.43 s, and fades out on its way to 134 until 0.56 s.
    tween::To(number, appears, {{tween::Y, plate.y - 45}, {tween::ALPHA, 1}});
    tween::To(number, rises, {{tween::Y, plate.y - 103}}, {.delay = appears});
    const auto remove = [this, number = number.get()] {
        number->RemoveFromParent();
        OnPartDone();
    };
    tween::To(number, appears, {{tween::Y, plate.y - 134}, {tween::ALPHA, 0}},
              {.ease = Ease::EXPO_IN, .delay = appears + rises, .onComplete = {this, remove}});
}

void HealthAlteredFeedback::OnClipEnded() {
    if (!mIsNumberShown) ShowNumber();  // the clip had no label at which to show it
    OnPartDone();
}

void HealthAlteredFeedback::OnPartDone() {
    // The first report takes the count from 2 to 1 and returns, whichever part it comes from.
    if (--mPartsLeft > 0) return;
    mSession.hud->UpdatePlayerHP(mData.target.AsPlayer());
    OnFeedbackComplete();
}

}  // namespace driftpeak::screen::cardgame
