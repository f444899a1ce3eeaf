/*
 * Runs the animations of a replay and keeps each alive until it is over. `PlayEffectVisual` picks
 * a class by the kind of entry, stores the new feedback in `mRunning`, starts it and then tells
 * the listeners. When the feedback ends, `OnFeedbackDone` takes it out of `mRunning`, informs the
 * owner of the effect, then the listeners, and last the caller. Since `mRunning` is a list, an
 * animation can begin while others still run.
 */
#include "driftpeak/module/cardgame/feedback/FeedbackHandler.hpp"

#include <algorithm>

#include "driftpeak/module/cardgame/feedback/VisualFeedbackEvent.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/AIChoseCardsFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/CardCollideFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/CardStateFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/CardToGraveyardFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/DelayForPlayerFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/FlipCardVisualFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/FusionFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/HealthAlteredFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/PlaceAICardFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/PlayMcFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/ResurrectFeedback.hpp"
#include "driftpeak/module/cardgame/feedback/feedbackobj/SwordAttackFeedback.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"

namespace driftpeak::screen::cardgame {

using enum ECardGameVisualFeedback;
using FeedbackPointer = std::shared_ptr<FeedbackBO>;

namespace {

// Gives all classes the same signature, so that a plain function pointer in the table can stand
// for a constructor.
template <class Feedback>
FeedbackPointer Create(DuelSession& session, const VisualFeedbackData& data) {
    return platform::Make<Feedback>(session, data);
}

// Which animation shows which event of the replay. An event without a row is only a short pause.
struct Row {
    ECardGameVisualFeedback kind;
    FeedbackPointer (*create)(DuelSession& session, const VisualFeedbackData& data);
};
// Kinds may share a class, which then tells them apart by `visualFeedback`: `CARD_COLLIDE` and
// `CARD_UNCOLLIDE` both make a `CardCollideFeedback`. A kind that is sent to `CardStateFeedback`
// also needs a row in that class's own table of looks.
constexpr Row FEEDBACKS[] = {
    {START_ROUND, Create<PlayMcFeedback>},
    {END_ROUND, Create<PlayMcFeedback>},
    {DELAY_FOR_PLAYER, Create<DelayForPlayerFeedback>},
    {AI_CHOSE_CARDS, Create<AIChoseCardsFeedback>},
    {PLACE_AI_CARDS, Create<PlaceAICardFeedback>},
    {FLIP_CARD_AROUND, Create<FlipCardVisualFeedback>},
    {FUSION_ACTIVATION, Create<FusionFeedback>},
    {CARD_COLLIDE, Create<CardCollideFeedback>},
    {CARD_UNCOLLIDE, Create<CardCollideFeedback>},
    {CARD_ACTIVATE, Create<CardStateFeedback>},
    {CARD_STATS_MODIFIED, Create<CardStateFeedback>},
    {CARD_DESTROYED, Create<CardStateFeedback>},
    {CARD_DESAPEAR, Create<CardStateFeedback>},
    {RECEIVE_IMMUNITY, Create<CardStateFeedback>},
    {BREAK_IMMUNITY, Create<CardStateFeedback>},
    {CARD_GOES_GRAVEYARD, Create<CardToGraveyardFeedback>},
    {RESURRECT_CARDS, Create<ResurrectFeedback>},
    {HIT_REACHED_PLAYER, Create<SwordAttackFeedback>},
    {PLAYER_HEALTH_ALTERED, Create<HealthAlteredFeedback>},
};

FeedbackPointer CreateFeedback(DuelSession& session, const VisualFeedbackData& data) {
    const auto* const row = std::ranges::find(FEEDBACKS, data.visualFeedback, &Row::kind);
    return row == std::end(FEEDBACKS) ? Create<FeedbackBO>(session, data) : row->create(session, data);
}

}  // namespace

void FeedbackHandler::PlayEffectVisual(const VisualFeedbackData& data,
                                       const platform::Callback<void()>& onDone) {
    // Only an entry whose effect has an owner gets this sound; the same owner is told in
    // `OnFeedbackDone`.
    if (data.effect.effectOwner) mSession.sounds->PlaySFX(ESoundEffects::DUEL_POWER_UP_GAUGE);
    const FeedbackPointer feedback = mRunning.emplace_back(CreateFeedback(mSession, data));
    // The lambda holds a plain pointer, as a shared one would let the feedback keep itself alive
    // through its own callback. `onDone` is copied, because the caller's reference need not last
    // until the animation ends.
    feedback->Start({this, [this, feedback = feedback.get(), onDone] { OnFeedbackDone(feedback, onDone); }});
    DispatchEvent(VisualFeedbackEvent(VisualFeedbackEvent::ON_FEEDBACK_START, *feedback));
}

void FeedbackHandler::OnFeedbackDone(const FeedbackBO* feedback, const platform::Callback<void()>& onDone) {
    // The feedback must still be in the list, so this may run only once for each.
    const auto place = std::ranges::find(mRunning, feedback, &FeedbackPointer::get);
    // This copy keeps the feedback alive after `erase`, for the owner and the event below.
    const FeedbackPointer done = *place;
    mRunning.erase(place);
    if (IEffectOwner* const owner = done->Data().effect.effectOwner) owner->OnEffectVisualyResolved();
    DispatchEvent(VisualFeedbackEvent(VisualFeedbackEvent::ON_FEEDBACK_DONE, *done));
    // Comes last, so that a caller who starts the next animation from here finds this one already
    // gone from `mRunning`.
    onDone();
}

// Ends all animations. Nobody is called back.
void FeedbackHandler::Dispose() {
    AbstractHandler::Dispose();
    mRunning.clear();
}

}  // namespace driftpeak::screen::cardgame
