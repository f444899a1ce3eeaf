/*
 * Runs one animation of the replay from `Start` to its callback, and gives the derived animations
 * their common tools. `Start` keeps the callback, marks the card that is the cause and calls the
 * virtual `Play`, which has to lead to `OnFeedbackComplete` later, by a wait, the end of a clip or
 * a tween. That takes the mark away and calls back.
 */
#include "driftpeak/module/cardgame/feedback/feedbackobj/FeedbackBO.hpp"

#include "driftpeak/common/eventcentralizer/EventCentralizer.hpp"
#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/feedback/EffectSpark.hpp"
#include "driftpeak/module/cardgame/feedback/FeedbackHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "platform/Runtime.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

using platform::Callback;
using platform::Point;

FeedbackBO::FeedbackBO(DuelSession& session, const VisualFeedbackData& data)
    : mSession(session), mData(data) {}

void FeedbackBO::Start(Callback<void()> onDone) {
    mOnDone = std::move(onDone);
    MarkSource(true);
    Play();
}

void FeedbackBO::OnFeedbackComplete() {
    MarkSource(false);
    // The animation is given up once it is done, so no member should be used after this call.
    mOnDone();
}

// A sword on its way to a side shows no effect yet, so its card is not marked.
void FeedbackBO::MarkSource(bool isActive) const {
    if (mData.source.IsCard() && mData.effect.effect)
        Skin(mData.source.AsCard())->DisplayEffectActivating(isActive);
}

int FeedbackBO::Speed() const { return mSession.hud->ChosenAccelerationSpeed(); }

void FeedbackBO::CallLater(double milliseconds, Callback<void()> next) {
    platform::Runtime::Current().loop.CallLater(milliseconds, std::move(next));
}

void FeedbackBO::ShowClip(const std::shared_ptr<FeedbackClip>& clip, Point position, Callback<void()> onEnd) {
    // Kept before the clip plays, so that `Clip()` returns it by the time a label is reached. Of
    // several clips at once, only the last stays here.
    mClip = clip;
    clip->SetPosition(position.x, position.y);
    FeedbackLayer().AddChild(clip);
    clip->PlayOnce(mSession.feedback->Labels().Get(clip->TextureName()), Speed(),
                   {this, &FeedbackBO::OnAnimReachLabel}, std::move(onEnd));
}

std::shared_ptr<CardSkin> FeedbackBO::Skin(CardIndex card) const { return mSession.cards->Get(card); }

Point FeedbackBO::GetAbsoluteCardPosition(CardIndex card) const {
    // The card's origin goes through the transforms between it and the layer, so a card that is
    // moving or scaled gives its place of this moment.
    return Skin(card)->TransformTo(&FeedbackLayer()).Apply(Point{});
}

platform::DisplayContainer& FeedbackBO::FeedbackLayer() const {
    return mSession.layers->GetLayer(ECGLayerList::VISUAL_FEEDBACK_LAYER);
}

void FeedbackBO::ShowCause(Point target) const {
    if (const platform::DisplayPointer cause = FindCause()) {
        const platform::Rectangle bounds = cause->GetBounds(&FeedbackLayer());
        // The light starts at the middle of the cause: bounds at an x of 100 with a width of 60
        // give 130.
        EffectSpark::Send(FeedbackLayer(), {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2},
                          target);
    }
}

// A power-up lies on what it hits already, and friends help before the round.
platform::DisplayPointer FeedbackBO::FindCause() const {
    if (mData.source.IsCard()) {
        const auto skin = Skin(mData.source.AsCard());
        return skin->Parent() ? skin : nullptr;
    }
    const EffectInPlay& effect = mData.effect;
    // An effect with neither a card nor an owner gets its light from the star, but only while a
    // round is played.
    const bool isByRule = effect.effect && effect.card == NO_CARD && !effect.effectOwner &&
                          mSession.CurrentState() == ECardGameState::PLAY_ROUND;
    return isByRule ? mSession.hud->StarDisplay() : nullptr;
}

void FeedbackBO::Shake(platform::DisplayObject& object) {
    constexpr double STEP = 0.045;  // seconds
    double delay = 0;
    // Each step starts as the one before ends: 7 at 0 s, -6 at 0.045 s, and the way back to 0 from
    // 0.18 s to 0.225 s, at any speed of the replay.
    for (const double x : {7, -6, 4, -2, 0}) {
        platform::tween::To(&object, STEP, {{platform::tween::X, x}}, {.delay = delay});
        delay += STEP;
    }
}

void FeedbackBO::TellNecroUpdate(Side side) const {
    shared::NecroEvent event(shared::NecroEvent::NECRO_UPDATE);
    event.graveyardCount = static_cast<std::int32_t>(mSession.duel->state[side].graveyard.size());
    event.isAIPlayer = side == Side::OPPONENT;
    shared::EventCentralizer::GetInstance().DispatchEvent(event);
}

}  // namespace driftpeak::screen::cardgame
