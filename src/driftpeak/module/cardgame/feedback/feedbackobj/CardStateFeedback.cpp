/*
 * Shows a change of a card with a clip, a sound and sometimes a number, all chosen by the kind of
 * entry. `GetLook` finds the row, and `Play` starts what it names. The skin changes later:
 * `ShowState` runs when the clip reaches the label "Covered", and again when the feedback ends, so
 * a clip without that label still leaves the right looks behind. A card that isn't on the screen
 * gets no clip, only a log entry and the base class's `Play`.
 */
#include "driftpeak/module/cardgame/feedback/feedbackobj/CardStateFeedback.hpp"

#include "driftpeak/module/cardgame/feedback/FlyingNumber.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::screen::cardgame {

using enum ECardGameVisualFeedback;
using project::ESoundEffects;

namespace {

struct Look {
    ECardGameVisualFeedback kind;
    const char* clip;
    platform::Point offset;  // from the card's corner
    // Empty if the kind has no sound, as for `CARD_ACTIVATE`.
    std::optional<ESoundEffects> sound;
    const char* logName;
};
// Every kind that `FeedbackHandler` sends to this class must have a row here, because `GetLook`
// uses the result of its search without a test.
constexpr Look LOOKS[] = {
    {CARD_DESTROYED,
     "cardbattleanim_carddeath",
     {-26, -0.5},
     ESoundEffects::DUEL_MONSTER_DESTROYED,
     "CardDestroyedFeedback"},
    {CARD_DESAPEAR,
     "cardbattleanim_disappear",
     {-16.7, -19.1},
     ESoundEffects::DUEL_MONSTER_DESTROYED,
     "CardDestroyedFeedback"},
    {RECEIVE_IMMUNITY,
     "cardbattleanim_cardimmunity",
     {-20, -13.5},
     ESoundEffects::DUEL_MONSTER_IMMUNE,
     "CardImmunityFeedback"},
    {BREAK_IMMUNITY,
     "cardbattleanim_breakimmunity",
     {-46.55, -28.3},
     ESoundEffects::MAP_LOCK_BROKEN,
     "CardBreakImmunityFeedback"},
    {CARD_STATS_MODIFIED,
     "cardbattleanim_cardboost",
     {-101.5, -100.5},
     ESoundEffects::DUEL_MONSTER_BOOSTED,
     "StatModifiedFeedback"},
    {CARD_ACTIVATE, "cardbattleanim_effecttrigger", {-45.2, -44.05}, {}, "EffectActivationFeedback"},
};
// Stands apart from `LOOKS` because it shares its kind with the boost, and a search by kind finds
// only the first match.
constexpr Look WEAKENED = {CARD_STATS_MODIFIED,
                           "cardbattleanim_cardnegativeboost",
                           {-140.9, -137.5},
                           ESoundEffects::DUEL_MONSTER_CRIPPLED,
                           "StatModifiedFeedback"};

// A change of -200 gives `WEAKENED`, one of 200 or 0 the boost. The result must stay a reference
// to the constant itself, since `Play` compares its address.
constexpr const Look& GetLook(const VisualFeedbackData& data) {
    if (data.visualFeedback == CARD_STATS_MODIFIED && data.value < 0) return WEAKENED;
    return *std::ranges::find(LOOKS, data.visualFeedback, &Look::kind);
}

void ReportUnseen(const Look& look, CardBO card) {
    const std::string name = card ? std::to_string(card.CardTemplateId()) : "null";
    tovra::Log::Report(std::string("com.ziruvurizor.driftpeak.module.cardgame.feedback.feedbackobj.") +
                           look.logName + "::Play",
                       "The activated card had something null. The card : " + name +
                           ", the skin : " + (card ? "not on the screen" : "null"),
                       tovra::Log::ERROR);
}

}  // namespace

void CardStateFeedback::Play() {
    const Look& look = GetLook(mData);
    // Nothing is shown if a side becomes immune, or if a card in a deck grows.
    const bool isSeen = mData.target.IsCard() && Skin(mData.target.AsCard())->Parent();
    const bool isEnd = mData.visualFeedback == CARD_DESTROYED || mData.visualFeedback == CARD_DESAPEAR;
    // The end of a card is heard even if the card can't be seen; the other sounds need a visible
    // card.
    if (look.sound && (isSeen || isEnd)) mSession.sounds->PlaySFX(*look.sound);
    if (!isSeen) {
        ReportUnseen(look, Card(mData.target));
        return FeedbackBO::Play();
    }

    const platform::Point card = GetAbsoluteCardPosition(mData.target.AsCard());
    const platform::Point middle{card.x + CARD_SIZE / 2, card.y + CARD_SIZE / 2};
    PlayClip(platform::Make<FeedbackClip>(look.clip), {card.x + look.offset.x, card.y + look.offset.y});
    if (mData.source != mData.target) ShowCause(middle);
    // A change of attack rises from the card's own number, below the clip's sign.
    const double numberY = mData.visualFeedback == CARD_STATS_MODIFIED ? card.y + 104 : middle.y;
    // 0 stands for no number, so a change by 0 shows the clip alone.
    if (const std::int32_t number = GetNumber())
        FlyingNumber::Show(FeedbackLayer(), {middle.x, numberY}, number);
    // Only a destroyed or weakened card shakes; a boost has the same kind as a weakening, so the
    // row tells them apart.
    if (mData.visualFeedback == CARD_DESTROYED || &look == &WEAKENED) Shake(*Skin(mData.target.AsCard()));
}

// A monster with 1200 attack that destroys the target in a normal attack gives -1200, which
// `FlyingNumber` shows as a loss. A card destroyed by any other effect gives 0.
std::int32_t CardStateFeedback::GetNumber() const {
    if (mData.visualFeedback == CARD_STATS_MODIFIED) return mData.value;
    const bool isBlow = mData.visualFeedback == CARD_DESTROYED && mData.effect.effect &&
                        mData.effect.effect->kind == EffectKind::NORMAL_ATTACK;
    return isBlow && mData.source.IsCard() ? -Card(mData.source).AttackPower() : 0;
}

void CardStateFeedback::OnAnimReachLabel(std::string_view label) {
    if (label == "Covered") ShowState();
}

// Sets the looks outright instead of adding to them, so it can run twice for one entry. The
// attack, too, is read from the card and not reckoned from `value`.
void CardStateFeedback::ShowState() {
    const CardBO card = Card(mData.target);
    // The target can be a side, which has no skin to change.
    if (!card) return;
    const auto skin = Skin(card.Index());
    switch (mData.visualFeedback) {
        case CARD_DESTROYED:
        case CARD_DESAPEAR:
            return skin->DisplayLimboState();
        case RECEIVE_IMMUNITY:
        case BREAK_IMMUNITY:
            return skin->DisplayImmune(mData.visualFeedback == RECEIVE_IMMUNITY);
        case CARD_STATS_MODIFIED:
            return skin->UpdateAttack(card.AttackPower());
        default:
            return;
    }
}

// The skin gets its final looks before the base class ends the feedback.
void CardStateFeedback::OnFeedbackComplete() {
    ShowState();
    FeedbackBO::OnFeedbackComplete();
}

}  // namespace driftpeak::screen::cardgame
