/*
 * Changes a card's state in the duel's shared lists, where a handle finds it by index, so that all
 * handles to one card see the same values. A card leaves in two steps: `SetDead` marks it and
 * switches off most of its triggers, and `SendToGraveyard` later takes it off the mat. In between,
 * triggers for its own destruction can still act. Effects report back through `OnEffectLaunched`
 * and `OnEffectResolved`, whose counts and flags decide when a single-use card is used up. What
 * the player sees is handed to the round handler as visual feedback.
 */
#include "driftpeak/duel/CardBO.hpp"

#include <algorithm>
#include <numeric>

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/duel/TargetRetreiver.hpp"

namespace driftpeak::duel {

using project::EffectTriggers;
using enum ECardGameVisualFeedback;

bool CardBO::IsInGraveyard() const {
    return std::ranges::count(mDuel->state[OwnerSide()].graveyard, mIndex) > 0;
}

CardList CardBO::IngredientCardList() const {
    CardList ingredients;
    // The ingredients form a chain through their own states, so a card can be in only one such
    // chain at a time.
    for (CardIndex card = State().firstIngredient; card != NO_CARD; card = mDuel->state[card].nextIngredient)
        ingredients.emplace_back(*mDuel, card);
    return ingredients;
}

void CardBO::SetIngredientCardList(const CardList& ingredients) {
    State().isFusionResult = true;
    // `next` is the link to write. For the ingredients 5 and 9, `firstIngredient` becomes 5, the
    // link of 5 becomes 9, and that of 9 ends the chain. An empty list ends it at once.
    CardIndex* next = &State().firstIngredient;
    for (const CardBO ingredient : ingredients) {
        *next = ingredient.mIndex;
        next = &ingredient.State().nextIngredient;
    }
    *next = NO_CARD;
}

void CardBO::SetAttackPower(std::int32_t value) {
    value = std::min(value, MAX_VALUE);
    // Only the top is limited: 120000 becomes 99900, but a monster set to -50 dies and keeps -50.
    // A higher value later doesn't bring it back to life; `ResetCardValue` does.
    if (value <= 0 && IsMonster()) SetDead();
    State().attackPower = value;
}

void CardBO::SetDead() {
    State().isDead = true;
    DeactivateTriggers(false);
}

bool CardBO::IsRez() const { return std::ranges::count(mDuel->state[OwnerSide()].resurrected, mIndex) > 0; }

void CardBO::SetRez() { mDuel->state[OwnerSide()].resurrected.push_back(mIndex); }

void CardBO::ActivateTriggers(bool activate) {
    // Otherwise the triggers that `SetDead` switched off would come on again.
    if (IsDead()) return;
    auto& dispatchers = mDuel->state.dispatchers;
    for (std::size_t i = 0; i < CountTriggers(); ++i) {
        TriggerState& trigger = Triggers()[i];
        if (activate) trigger.isActive = true;
        const DuelObjects watched = mDuel->targets->GetTriggerDispatcher(*this, Definition().triggers[i]);
        // A trigger holds a range of positions in the shared list, with the end left out. If the
        // list has 10 entries and 3 objects are watched, the range is 10 to 13. Positions stay
        // valid when the list grows, as pointers would not. A later call appends a new range and
        // leaves the old entries unused.
        trigger.dispatchersBegin = static_cast<std::uint32_t>(dispatchers.size());
        dispatchers.insert(dispatchers.end(), watched.begin(), watched.end());
        trigger.dispatchersEnd = static_cast<std::uint32_t>(dispatchers.size());
    }
}

void CardBO::DeactivateTriggers(bool all) {
    for (std::size_t i = 0; i < CountTriggers(); ++i)
        if (all || Definition().triggers[i].eventType != EffectTriggers::CARD_DESTROYED)
            Triggers()[i].isActive = false;
}

// The slot, the ingredients and the mark of a fusion result stay as they are.
void CardBO::ResetCardValue() {
    CardState& state = State();
    state.attackPower = state.definition->attack;
    state.nbrLaunchedEffects = 0;
    state.isDead = state.isInvincible = state.isDestroyPlayed = false;
    std::fill_n(Triggers(), CountTriggers(), TriggerState{});
    std::erase_if(mDuel->state.causes,
                  [this](const DuelState::Cause& cause) { return cause.card == mIndex; });
}

void CardBO::OnStartRound() {
    State().nbrLaunchedEffects = 0;
    for (std::size_t i = 0; i < CountTriggers(); ++i)
        Triggers()[i].isEffectDispatched = Triggers()[i].isEffectLaunched = false;
}

void CardBO::OnRoundEnd() {
    // One launched effect is enough here, so this also ends cards that `OnEffectResolved` spares,
    // such as those with a defense. It needs the count before `OnStartRound` clears it.
    if (Definition().isSingleUse && State().nbrLaunchedEffects > 0) SetDead();
}

void CardBO::OnEffectLaunched(const EffectInPlay& effect) {
    ++State().nbrLaunchedEffects;
    Triggers()[effect.trigger].isEffectLaunched = true;
    mDuel->rounds->AddVisualFeedback({.visualFeedback = FLIP_CARD_AROUND, .target = *this});
    // A card whose only use is to destroy itself leaves without an animation.
    const bool destroysItself =
        effect.effect->kind == EffectKind::DESTROY_CARD_EFFECT &&
        effect.effect->targetSpec.targetType == project::TargetTypes::ACTIVE_CARD &&
        Definition().triggers[effect.trigger].eventType == EffectTriggers::ON_CARD_PLAYED;
    if (!destroysItself) mDuel->rounds->AddVisualFeedback({.visualFeedback = CARD_ACTIVATE, .target = *this});
}

void CardBO::OnEffectResolved(const EffectInPlay& effect) {
    const bool isAttack = effect.effect->kind == EffectKind::NORMAL_ATTACK;
    // An attack never uses up a monster at once. A single-use monster whose last effect is its
    // attack lives on until `OnRoundEnd`.
    if (isAttack && IsMonster()) return;
    if (!isAttack) mDuel->rounds->AddVisualFeedback({.visualFeedback = CARD_DEACTIVATE, .target = *this});
    if (Definition().isSingleUse && HasUsedAllEffects()) {
        SetDead();
        PlayCardDestroyed({}, CARD_DESAPEAR);
    }
}

bool CardBO::HasLaunchedMaster(std::int32_t masterActivation) const {
    for (std::size_t i = 0; i < CountTriggers(); ++i) {
        const auto& effects = Definition().triggers[i].effectList;
        // All effects of a trigger come from one record, and share its number.
        if (Triggers()[i].isEffectLaunched && effects.front().masterActivation == masterActivation)
            return true;
    }
    return false;
}

// A card with a defense has never used all its effects, as the defense counts as an effect that does not act.
bool CardBO::HasUsedAllEffects() const {
    // With two triggers of 1 and 2 effects, it takes 3 launches and both triggers dispatched. The
    // count alone doesn't tell from which triggers the launches came.
    return Definition().defense == 0 &&
           State().nbrLaunchedEffects >= static_cast<std::int32_t>(Definition().CountEffects()) &&
           std::all_of(Triggers(), Triggers() + CountTriggers(),
                       [](const TriggerState& trigger) { return trigger.isEffectDispatched; });
}

void CardBO::PlayCardDestroyed(const EffectInPlay& cause, ECardGameVisualFeedback kind) {
    if (State().isDestroyPlayed) return;
    State().isDestroyPlayed = true;
    mDuel->rounds->AddVisualFeedback(
        {.visualFeedback = kind, .target = *this, .source = cause.Owner(), .effect = cause});
}

void CardBO::PlayCardGoesToGraveyard() {
    mDuel->rounds->AddVisualFeedback({.visualFeedback = CARD_GOES_GRAVEYARD, .target = *this});
}

void CardBO::SendToGraveyard() {
    // A card in a hand, a deck or the graveyard stays where it is.
    if (CurrentCardSlot() < 0) return;
    GameMatBO& mat = Owner().GameMat();
    mat.RemoveCardOnMat(*this);
    for (const CardBO ingredient : IngredientCardList()) mat.PlaceCardInGraveyard(ingredient);
    if (const CardBO partner = CardToFuseWith()) mat.PlaceCardInGraveyard(partner);
    // A fusion result made from 5 and 9, on which 12 waits, sends 5, 9 and 12 to the graveyard,
    // but not itself.
    if (!IsFusionResult()) mat.PlaceCardInGraveyard(*this);
    // The links are cleared last, as the steps above still read them.
    State().firstIngredient = State().cardToFuseWith = NO_CARD;
}

CardList ToCards(Duel& duel, std::span<const CardIndex> cards) {
    CardList list;
    for (const CardIndex card : cards) list.emplace_back(duel, card);
    return list;
}

std::int64_t SumAttackPower(const CardList& cards) {
    // An attack of 500 and a card that never attacks give 499.
    return std::accumulate(cards.begin(), cards.end(), std::int64_t{0},
                           [](std::int64_t sum, CardBO card) { return sum + card.AttackPower(); });
}

}  // namespace driftpeak::duel
