/*
 * Computes a round in one go, then plays it back entry by entry. CalculateRoundResult runs the
 * steps on the duel's state and writes saved states, feedback, halts and end checks to mReplay;
 * PlayRound walks through that list, starting from the state before the steps. A trial runs the
 * same steps but lists no feedback, so that only its result counts. After a calculation the state
 * stays as computed until RevertToFirstState or the replay takes it back.
 */
#include "driftpeak/duel/RoundHandler.hpp"

#include <algorithm>

#include "driftpeak/duel/CheckGameEnd.hpp"
#include "driftpeak/duel/EffectHandler.hpp"
#include "driftpeak/duel/FusionUtil.hpp"
#include "driftpeak/duel/MementoBO.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/TriggerHandler.hpp"

namespace driftpeak::duel {

using project::CardTypes;
using project::EffectTriggers;
using Visual = ECardGameVisualFeedback;

namespace {

constexpr std::int32_t DIVINE_CARD_LEVEL = 12;
constexpr Side SIDES[] = {Side::LOCAL, Side::OPPONENT};

}  // namespace

// Without startState the round begins afresh. With it, the steps from there on run on top of the
// present state, replay and result; it must point into ROUND_STEPS, as the loop runs to the end of
// that array.
RoundResult RoundHandler::CalculateRoundResult(bool isActualRound, const RoundStep* startState) {
    mIsActualRound = isActualRound;
    mIsTrial = !isActualRound;
    if (!startState) PrepareRound();

    const bool isSwapped = PlayingPvpOddRound();
    const RoundStep* const end = ROUND_STEPS.data() + ROUND_STEPS.size();
    for (const RoundStep* step = startState ? startState : ROUND_STEPS.data(); step != end; ++step)
        Run(isSwapped ? Swapped(*step) : *step);

    mIsTrial = false;
    // Trials leave the count alone, so any number of them can come before the actual round.
    if (isActualRound) --mCurrentRound;
    return mRoundResult;
}

void RoundHandler::PrepareRound() {
    mReplay.clear();
    mRoundResult = {};
    mDuel.effects->OnRoundStart();
    // Emptied before saving, so the first state gets index 0 and the states of the round before
    // are overwritten.
    mDuel.memento->ClearSavedStateList();
    mFirstState = mDuel.memento->SaveState();
    // Opens the replay with the state before the steps, because the calculation leaves the duel at
    // the round's end.
    mReplay.push_back(RoundResultState{mFirstState});
}

void RoundHandler::RevertToFirstState() { mDuel.memento->RevertToState(mFirstState); }

void RoundHandler::Run(const RoundStep& step) {
    switch (step.action) {
        case StepAction::RAISE_TRIGGER:
            return RaiseTrigger(step);
        case StepAction::SHOW_START_ROUND:
            return AddVisualFeedback({.visualFeedback = Visual::START_ROUND});
        case StepAction::SHOW_END_ROUND:
            return AddVisualFeedback({.visualFeedback = Visual::END_ROUND});
        case StepAction::LOOK_AT_CARDS_DELAY:
            return AddVisualFeedback({.visualFeedback = Visual::DELAY_FOR_PLAYER});
        case StepAction::PLACE_AI_CARDS:
            return PlaceCardsOnMat();
        case StepAction::START_ROUND_CALLS:
            return OnRoundStart();
        case StepAction::ACTIVATE_CARD_LISTENING:
            return ToggleCardEventListening(true);
        case StepAction::DEACTIVATE_CARD_LISTENING:
            return ToggleCardEventListening(false);
        case StepAction::CHECK_END_GAME:
            return AddGameEndCheck();
        case StepAction::LAUNCH_POWER_UPS:
            if (mIsActualRound) mDuel.display.LaunchPowerUpEffects(mDuel);
            return;
        case StepAction::DUEL_STAR_EFFECT:
            return mDuel.star.HandleRoundStart(mDuel);
        case StepAction::FUSION_HAPPENS:
            return LaunchFusion();
        case StepAction::CLEAR_DEAD_CARDS:
            return ClearDeadCards();
        case StepAction::END_ROUND_COMPLETE:
            return OnRoundEnd();
        case StepAction::GAME_FLOW:
            if (!mIsTrial) mReplay.push_back(GameFlowHalt{step.flowEvent});
            return;
        case StepAction::CHANNEL_START:
            return AddVisualFeedback({.visualFeedback = Visual::CHANNEL_ACTIVATES, .target = step.channel});
        case StepAction::CHANNEL_COLLIDE:
            return ChannelCollides(step.channel, Visual::CARD_COLLIDE);
        case StepAction::CHANNEL_IS_ATTACKED:
            return OnChannelAttacked(step.channel);
        case StepAction::MONSTER_ATTACK_DONE:
            return mDuel.effects->LaunchTriggersOnHold();
        case StepAction::CHANNEL_COMPLETED:
            // Comes before the dead are cleared, as the feedback needs a card still in the lane to
            // point at.
            ChannelCollides(step.channel, Visual::CARD_UNCOLLIDE);
            ClearDeadCards();
            return AddVisualFeedback({.visualFeedback = Visual::CHANNEL_DEACTIVATES, .target = step.channel});
    }
}

std::array<Side, 2> RoundHandler::SidesInTurn() const {
    const Side first = PlayingPvpOddRound() ? Side::OPPONENT : Side::LOCAL;
    return {first, Opposing(first)};
}

void RoundHandler::RaiseTrigger(const RoundStep& step) {
    // Works on a copy of the step's dispatchers, in which slots give way to the cards that stand
    // there now. The step itself names only the place.
    CGTriggerEvent event{step.trigger, step.dispatchers};
    for (DuelObject& object : event.dispatcherList)
        if (object.GetKind() == DuelObject::Kind::SLOT) object = mDuel.state.CardIn(object);
    const CardBO card(mDuel, event.dispatcherList[0]);
    if (step.trigger == EffectTriggers::CARD_ATTACK && card && card.IsMonster() &&
        card.Definition().level == DIVINE_CARD_LEVEL)
        AddVisualFeedback({.visualFeedback = Visual::DIVINE_ACTIVATION, .target = card});
    mDuel.triggers->LaunchTrigger(event);
}

// Places the opponent's cards: the player laid theirs on the mat while choosing.
void RoundHandler::PlaceCardsOnMat() {
    PlayerBO& opponent = mDuel.CurrentOpponentPlayer();
    const CardPlacements placed = opponent.PlaceChosenCards(mIsActualRound);
    mRoundResult.nbrAIPlacedCards = static_cast<std::int32_t>(placed.size());
    if (!placed.empty()) AddVisualFeedback({.visualFeedback = Visual::PLACE_AI_CARDS, .cards = placed});
    // A trial keeps the choice, so that the actual round can still lay the same cards.
    if (mIsActualRound) opponent.chosenCards.clear();

    CardPlacements monsters;
    // Read from the mat, so monsters of earlier rounds are included. A base in slot 1 with a
    // partner gives two entries, both for slot 1.
    for (const CardBO card : opponent.GameMat().GetCardsOnMat(CardTypes::MONSTER_TYPE)) {
        monsters.push_back({card.Index(), card.CurrentCardSlot()});
        if (const CardBO partner = card.CardToFuseWith())
            monsters.push_back({partner.Index(), card.CurrentCardSlot()});
    }
    AddVisualFeedback({.visualFeedback = Visual::FLIP_CARD_AROUND, .cards = monsters});
    if (opponent.ai) opponent.ai->CalculateCardPlacementValue();
    SaveRoundResultState();
}

void RoundHandler::OnRoundStart() {
    DuelState& state = mDuel.state;
    state.dispatchers.clear();
    // Both devices of a live duel must let the cards listen in the same order.
    if (mDuel.pvp.PvpModeEnabled()) {
        // Rebuilt in turn order, because the local side on one device is the opponent on the
        // other: the fixed order of SIDES would differ between them.
        state.listeners.clear();
        for (const Side side : SidesInTurn())
            for (const CardBO card : mDuel.Player(side).GameMat().GetCardsOnMat())
                state.listeners.push_back({card.Definition().eventTypes, card.Index()});
    }
    for (const Side side : SIDES)
        for (CardBO card : mDuel.Player(side).GameMat().GetCardsOnMat()) card.OnStartRound();
}

void RoundHandler::ToggleCardEventListening(bool isOn) {
    for (const Side side : SIDES)
        for (CardBO card : mDuel.Player(side).GameMat().GetCardsOnMat())
            isOn ? card.ActivateTriggers() : card.DeactivateTriggers();
}

void RoundHandler::LaunchFusion() {
    SaveRoundResultState();
    for (const Side side : SidesInTurn())
        for (const CardBO card : mDuel.Player(side).GameMat().GetCardsOnMat())
            if (!card.IsDead() && card.CardToFuseWith()) Fuse(card);
    for (const Side side : SIDES)
        for (CardBO card : mDuel.Player(side).GameMat().GetCardsOnMat()) card.ActivateTriggers(false);
    SaveRoundResultState();
}

void RoundHandler::Fuse(CardBO card) {
    const CardBO partner = card.CardToFuseWith();
    const FusionRule* const fusion = FusionUtil::FindFusion(card.Definition(), partner.Definition());
    if (!fusion) return;
    const CardBO result = card.Owner().GameMat().CreateFusionCard(*fusion->result, card, partner);
    // Saved before the animation is listed, so the result already exists in the state on which the
    // display plays it.
    SaveRoundResultState();
    AddVisualFeedback(
        {.visualFeedback = Visual::FUSION_ACTIVATION, .target = card, .source = partner, .result = result});
    mDuel.triggers->LaunchTrigger({EffectTriggers::ON_FUSION, {result}});
}

// Tells the display that the two sides clash in a lane. It shows that on one monster: the player's or, when
// the player has none in that lane, the opponent's.
void RoundHandler::ChannelCollides(ECardChannel channel, Visual kind) {
    for (const Side side : SIDES) {
        const CardSlot* const slot =
            mDuel.Player(side).GameMat().GetCardSlotByIndex(FirstCardSlotIndex(channel));
        if (const CardBO card = slot->ContainedCard())
            return AddVisualFeedback({.visualFeedback = kind, .target = card});
    }
}

// Tells the cards that a side is attacked in a lane, which it is by a living monster on the other side. Where
// both sides have one, only the side that goes first this round counts as attacked.
void RoundHandler::OnChannelAttacked(ECardChannel channel) {
    for (const Side attacked : SidesInTurn()) {
        const CardList attackers = mDuel.Player(Opposing(attacked)).GameMat().GetCardsInChannel(channel);
        // The dead stay on the mat until ClearDeadCards, so they are left out here. Returning at
        // the first match keeps a lane to one trigger per step.
        if (std::ranges::any_of(attackers, [](CardBO card) { return card.IsMonster() && !card.IsDead(); }))
            return mDuel.triggers->LaunchTrigger({EffectTriggers::CHANNEL_ATTACKED, {channel, attacked}});
    }
}

void RoundHandler::ClearDeadCards() {
    bool isAnyDead = false;
    // The |= clears both sides in any case, where || would skip the second once the first had a
    // death.
    for (const Side side : SIDES) isAnyDead |= mDuel.Player(side).GameMat().SendDeadCardsToGraveyard();
    // Listed ahead of the check below, so playback judges the end on a mat without the dead cards.
    SaveRoundResultState();
    // A side that has lost its last card may have lost the duel.
    if (isAnyDead && !mIsTrial) mReplay.push_back(GameEndCheck{});
}

void RoundHandler::OnRoundEnd() {
    for (const Side side : SIDES)
        for (CardBO card : mDuel.Player(side).GameMat().GetCardsOnMat()) card.OnRoundEnd();
    // Cards that died by the end of the round leave before the values are reset. The state is
    // saved last, so the replay ends on the reset values.
    ClearDeadCards();
    for (const Side side : SIDES) mDuel.Player(side).GameMat().ResetCardValues();
    SaveRoundResultState();
}

void RoundHandler::SaveRoundResultState() {
    // A trial saves nothing here, as it needs just the first state to go back to.
    if (mIsActualRound) mReplay.push_back(RoundResultState{mDuel.memento->SaveState()});
}

void RoundHandler::AddVisualFeedback(VisualFeedbackData&& data) {
    if (!mIsTrial) mReplay.push_back(std::move(data));
}

void RoundHandler::AddGameEndCheck() {
    // This check is made during playback, on the state shown by then. The result is settled below,
    // on the state as computed now.
    if (!mIsTrial) mReplay.push_back(GameEndCheck{});
    // The first end found stands, whatever later steps do to the points.
    if (mRoundResult.playerWin || mRoundResult.aiWin) return;
    if (const auto end = CheckGameEnd(mDuel))
        (PlayerWin(*end, mDuel.duelInfo) ? mRoundResult.playerWin : mRoundResult.aiWin) = true;
}

const VisualFeedbackData* RoundHandler::CurrentVisualFeedback() const {
    for (const RoundReplayEntry& entry : mReplay)
        if (const auto* const data = std::get_if<VisualFeedbackData>(&entry)) return data;
    return nullptr;
}

bool RoundHandler::VerifyIfGameEnded(bool withRoundLimit) {
    const auto end = CheckGameEnd(mDuel, withRoundLimit);
    if (end) mDuel.display.OnGameEnd(mDuel, *end);
    return end.has_value();
}

void RoundHandler::PlayRound() {
    mReplayPosition = 0;
    PlayNextRoundResultState();
}

// The display calls this when it has shown an entry, perhaps while still inside the call that told it to.
// Then the loop below, which is still running, plays the next one.
void RoundHandler::PlayNextRoundResultState() {
    mGoesOn = true;
    if (mIsPlaying) return;
    // The display may throw; the next call then goes on behind the entry that it failed on.
    const std::unique_ptr<bool, void (*)(bool*)> playing(&(mIsPlaying = true),
                                                         [](bool* isPlaying) { *isPlaying = false; });
    while (mGoesOn) {
        // Cleared before the entry plays, because the display may call back from within it. That
        // call sets the flag again and returns, as mIsPlaying is true, and this loop takes the
        // next entry, so the call stack doesn't grow with the replay. A call made after the loop
        // has ended starts a new one.
        mGoesOn = false;
        PlayNextEntry();
    }
}

void RoundHandler::PlayNextEntry() {
    if (mReplayPosition >= mReplay.size()) return OnReplayEnd();
    const RoundReplayEntry& entry = mReplay[mReplayPosition++];
    if (const auto* const state = std::get_if<RoundResultState>(&entry)) {
        mDuel.memento->RevertToState(state->savedState);
        mDuel.display.OnStateReverted(mDuel);
        // A reverted state has no animation to wait for, so the next entry follows at once.
        // Feedback and halts wait for a call of PlayNextRoundResultState.
        mGoesOn = true;
    } else if (const auto* const data = std::get_if<VisualFeedbackData>(&entry)) {
        mDuel.display.PlayEffectVisual(mDuel, *data);
    } else if (const auto* const halt = std::get_if<GameFlowHalt>(&entry)) {
        mDuel.display.DispatchEvent(mDuel, halt->event);
    } else {
        // If the duel has ended, the flag stays false and the rest of the replay isn't played.
        mGoesOn = !VerifyIfGameEnded();
    }
}

void RoundHandler::OnReplayEnd() {
    mDuel.memento->ClearSavedStateList();
    // The round limit is applied only here, behind the last entry. The display hears of the end of
    // the game or of the round, not of both.
    if (!VerifyIfGameEnded(true)) mDuel.display.OnRoundEnd(mDuel);
}

}  // namespace driftpeak::duel
