/*
 * Carries out the effects that wait in a duel. AddEffect gathers them in a batch, and
 * ManageEffectList sorts the batch into a queue and resolves it one by one. What an effect changes
 * raises trigger events; their dispatch after each effect can bring in a new batch, which joins
 * the end of the queue, until the queue runs out. Normal attacks hold their events back until
 * LaunchTriggersOnHold. Every change goes to the shared state in mDuel and is reported to its
 * round handler.
 */
#include "driftpeak/duel/EffectHandler.hpp"

#include <algorithm>

#include "driftpeak/duel/EffectOrder.hpp"
#include "driftpeak/duel/OperatorUtil.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/duel/TargetRetreiver.hpp"
#include "tovraToolKit/collection/StableSort.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::duel {

using enum project::EffectTriggers;
using Visual = ECardGameVisualFeedback;

namespace {

// Cards can set each other off for ever. In one round, so many effects may be set off by others: enough for
// two sides to hurt each other to the end, and for an attack to grow to its limit.
constexpr std::size_t MAX_CHAINED_EFFECTS = 1000;

bool Contains(const std::vector<EffectInPlay>& effects, const EffectInPlay& effect) {
    return std::ranges::count(effects, effect) > 0;
}

}  // namespace

void EffectHandler::AddEffect(const EffectInPlay& effect) {
    // Switches off the trigger of an effect with single activation while it waits. Resolve
    // switches it on again if the effect doesn't act.
    SetTriggerActive(effect, false);
    mBatch.push_back(effect);
}

void EffectHandler::ManageEffectList() {
    QueueBatch();
    // The queue grows while the loop runs, so this goes by index and asks for the size each time;
    // iterators would not survive the growth. Chained effects stand behind all that already wait,
    // whatever their priority.
    for (std::size_t next = 0; next < mQueue.size(); ++next) {
        // Each effect starts with an empty list, so that only its own events are dispatched after
        // it.
        mTriggerQueue.clear();
        Resolve(mQueue[next]);
        // Past the limit, the effects already queued still act, but the events they raise are
        // dropped.
        if (mChainedEffects < MAX_CHAINED_EFFECTS) QueueChainedEffects();
    }
    mQueue.clear();
}

void EffectHandler::QueueChainedEffects() {
    for (const CGTriggerEvent& event : mTriggerQueue) mDuel.triggers->Dispatch(event);
    // The whole batch is counted and still queued, even if it crosses the limit: with 990 effects
    // so far, a batch of 20 brings the count to 1010 and acts in full, and only then does the
    // chain stop.
    mChainedEffects += mBatch.size();
    if (mChainedEffects >= MAX_CHAINED_EFFECTS)
        tovra::Log::Report("EffectHandler::QueueChainedEffects", "Stopped an endless chain of effects",
                           tovra::Log::WARNING);
    QueueBatch();
}

void EffectHandler::LaunchTriggersOnHold() {
    // The held events move to the other list, which is empty by now, before any is launched.
    // Events held during the launch therefore don't disturb the list in use, but wait for the next
    // call.
    mLaunchedTriggers.swap(mNormalAttackTriggerQueue);
    mDuel.triggers->LaunchTriggerQueue(mLaunchedTriggers);
    mLaunchedTriggers.clear();
}

// Slaves stand right behind each master of their card. Those whose card has no master in the batch are
// ordered like any effect.
void EffectHandler::QueueBatch() {
    if (mBatch.empty()) return;
    // An effect with both numbers above 0 counts as a slave, not as a master.
    const auto isMaster = [](const EffectInPlay& effect) {
        return effect.effect->masterActivation > 0 && effect.effect->slaveActivation <= 0;
    };
    mMasters.clear();
    mSlaves.clear();
    std::ranges::copy_if(mBatch, std::back_inserter(mMasters), isMaster);
    const auto hasMaster = [this](const EffectInPlay& effect) {
        return effect.effect->slaveActivation > 0 &&
               std::ranges::any_of(mMasters,
                                   [&](const EffectInPlay& master) { return master.HasSameOwner(effect); });
    };
    if (!mMasters.empty()) {
        for (const EffectInPlay& effect : mBatch)
            if (hasMaster(effect) && !Contains(mSlaves, effect)) mSlaves.push_back(effect);
        // The slaves must be copied out before this removes them, and must be gone before the
        // sort, or their own priority would pull them away from their master.
        std::erase_if(mBatch, hasMaster);
    }

    tovra::StableSort(mBatch, EffectSorter(mDuel));
    for (const EffectInPlay& effect : mBatch) {
        mQueue.push_back(effect);
        // A master may stand in the batch twice, but its slaves follow only once.
        if (isMaster(effect) && std::erase(mMasters, effect) > 0) QueueSlavesOf(effect);
    }
    mBatch.clear();
}

// Slaves are matched by owner only, not by the number of their master. Resolve checks that number
// later, when it asks the card which masters have acted.
void EffectHandler::QueueSlavesOf(const EffectInPlay& master) {
    // Kept as an offset, because appending may move the queue's memory and invalidate iterators.
    const auto begin = std::ssize(mQueue);
    std::ranges::copy_if(mSlaves, std::back_inserter(mQueue),
                         [&](const EffectInPlay& slave) { return slave.HasSameOwner(master); });
    // Only the new tail is sorted; what stood in the queue before keeps its place.
    tovra::StableSort(std::ranges::subrange(mQueue.begin() + begin, mQueue.end()), EffectSorter(mDuel));
}

void EffectHandler::Resolve(const EffectInPlay& effect) {
    const EffectBO& rules = *effect.effect;
    const CardBO card(mDuel, effect.card);
    // An effect without a card can't lack a master, since there is no card to ask.
    const bool lacksMaster =
        rules.slaveActivation > 0 && card && !card.HasLaunchedMaster(rules.slaveActivation);
    if (lacksMaster || (rules.isOncePerGame && Contains(mOncePerGameDispatched, effect))) {
        SetTriggerActive(effect, true);
        return;
    }
    // Apply returns false if the effect found nothing to do. Then it doesn't count as used: its
    // trigger opens again, and it is not noted as spent for the game.
    if (MayAct(effect) && Apply(effect))
        OnEffectResolved(effect);
    else
        SetTriggerActive(effect, true);
    // The effect's causes are dropped whether or not it acted, but only now, so they still stand
    // while Apply looks for targets.
    std::erase_if(mDuel.state.causes, [&](const DuelState::Cause& cause) {
        return cause.card == effect.card && cause.effect == effect.effect;
    });
}

// Dead monsters still strike back, and answer their own destruction.
bool EffectHandler::MayAct(const EffectInPlay& effect) const {
    const CardBO card(mDuel, effect.card);
    // The order of the tests matters: an effect without a card passes at once, and the card's
    // definition is read only for a card that exists and is dead.
    return !card || !card.IsDead() || effect.effect->kind == EffectKind::NORMAL_ATTACK ||
           card.Definition().triggers[effect.trigger].eventType == CARD_DESTROYED;
}

bool EffectHandler::Apply(const EffectInPlay& effect) {
    switch (effect.effect->kind) {
        case EffectKind::CARD_STAT_MODIFIER:
            return ChangeStats(effect);
        case EffectKind::HEALTH_EFFECT:
            return ChangeHealth(effect);
        case EffectKind::DESTROY_CARD_EFFECT:
            return DestroyCards(effect);
        case EffectKind::GRANT_IMMUNITY_EFFECT:
            return ChangeImmunity(effect, true);
        case EffectKind::BREAK_IMMUNITY_EFFECT:
            return ChangeImmunity(effect, false);
        case EffectKind::RESURRECT_EFFECT:
            return Resurrect(effect);
        case EffectKind::NORMAL_ATTACK:
            return Attack(effect);
    }
    return false;
}

// Whoever stands in the way takes its own attack off the damage, and dies if that is no more than what is
// left. Damage wears nobody down. The rest reaches the side.
bool EffectHandler::Attack(const EffectInPlay& effect) {
    const CardBO attacker(mDuel, effect.card);
    std::int32_t damage = attacker.AttackPower();
    for (const DuelObject object : mDuel.targets->GetEffectTarget(effect)) {
        if (damage <= 0) break;
        CardBO target(mDuel, object);
        // A card with no attack neither blocks nor dies; the strike passes it by.
        if (!target || target.IsDead() || target.AttackPower() <= 0) continue;
        // An invincible card stops the strike altogether, and nothing reaches the cards behind it
        // or the side.
        if (target.IsInvincible()) {
            damage = 0;
            break;
        }
        // These events are held, not raised, so the answers to a strike don't join the queue that
        // is being worked off.
        Hold(CARD_DEAL_DAMAGE, attacker);
        Hold(CARD_RECEIVE_DAMAGE, target);
        if (target.AttackPower() <= damage) {
            Hold(CARD_DESTROYED, target);
            mDuel.rounds->CurrentRoundResult().AddCardDied(target.OwnerSide());
            target.SetDead();
            target.PlayCardDestroyed(effect);
        }
        // With 500 damage against attacks of 300 and 400, the first target dies and leaves 200.
        // The second survives, as 400 is more than 200, and 200 - 400 = -200 ends the strike
        // before it reaches the side.
        damage -= target.AttackPower();
        mDuel.rounds->SaveRoundResultState();
    }

    PlayerBO& player = mDuel.Player(Opposing(effect.playerOwner));
    // A strike that was stopped still counts as having acted, so Resolve treats it as done.
    if (damage <= 0 || player.IsInvincible()) return true;
    player.SetHP(player.HP() - damage);
    mDuel.rounds->SaveRoundResultState();
    Hold(LP_LOST, player);
    mDuel.rounds->AddVisualFeedback(
        {.visualFeedback = Visual::HIT_REACHED_PLAYER, .target = player, .source = attacker});
    mDuel.rounds->AddVisualFeedback({.visualFeedback = Visual::PLAYER_HEALTH_ALTERED,
                                     .target = player,
                                     .effect = effect,
                                     .value = -damage});
    mDuel.rounds->AddGameEndCheck();
    mDuel.rounds->CurrentRoundResult().AddPlayerHealthModified(player.GetSide(), -damage);
    return true;
}

bool EffectHandler::ChangeStats(const EffectInPlay& effect) {
    const DuelObjects targets = mDuel.targets->GetEffectTarget(effect);
    // An effect made from a record that changes only the defense ends here, as its amount is 0.
    if (!HasAliveTarget(targets) || effect.effect->modifier == 0) return false;
    // Worked out once before the loop, so that all targets get the same amount.
    const double modifier = GetModifier(effect);
    bool isLaunched = false;
    for (const DuelObject object : targets) {
        CardBO card(mDuel, object);
        // An attack of -1 must be skipped here, as the lower limit of 0 below would otherwise turn
        // it into a real value.
        if (!card || card.IsDead() || card.AttackPower() == -1) continue;
        if (card.IsInvincible() && !effect.effect->IsEffectPositive()) continue;
        // The launch is announced once, before the first change, and not at all if no target
        // qualifies. The other loops over targets do the same.
        if (!isLaunched) OnEffectLaunched(effect);
        isLaunched = true;

        const std::int32_t before = card.AttackPower();
        // Attack stops at 0: taking 500 from 300 leaves 0, and the change reported is -300, not
        // -500.
        card.SetAttackPower(
            std::max(OperatorUtil::ApplyOperator(effect.effect->operatorId, before, modifier), 0));
        const std::int32_t change = card.AttackPower() - before;
        if (change > 0) Raise(CARD_ATK_INCREASE, card);
        if (change < 0) Raise(CARD_ATK_DECREASE, card);
        // Dead cards were skipped above, so a card that is dead here died of this very change.
        if (card.IsDead()) Raise(CARD_DESTROYED, card);
        mDuel.rounds->SaveRoundResultState();
        mDuel.rounds->AddVisualFeedback({.visualFeedback = Visual::CARD_STATS_MODIFIED,
                                         .target = card,
                                         .source = effect.Owner(),
                                         .effect = effect,
                                         .value = change});
        if (card.IsDead()) card.PlayCardDestroyed(effect);
    }
    return isLaunched;
}

bool EffectHandler::ChangeHealth(const EffectInPlay& effect) {
    const DuelObjects targets = mDuel.targets->GetEffectTarget(effect);
    // Life belongs to a side, so only the first target counts, and it must be a player. An empty
    // list has no living target, which makes front() valid here.
    if (!HasAliveTarget(targets) || !targets.front().IsPlayer()) return false;
    PlayerBO& player = mDuel.Player(targets.front().AsPlayer());
    if (player.IsInvincible() && !effect.effect->IsEffectPositive()) return false;

    OnEffectLaunched(effect);
    const std::int32_t before = player.HP();
    player.SetHP(OperatorUtil::ApplyOperator(effect.effect->operatorId, before, GetModifier(effect)));
    // Read back from the player, so the feedback shows what really changed. A change of 0 raises
    // no event, yet the effect counts as having acted.
    const std::int32_t change = player.HP() - before;
    mDuel.rounds->SaveRoundResultState();
    mDuel.rounds->AddVisualFeedback({.visualFeedback = Visual::PLAYER_HEALTH_ALTERED,
                                     .target = player,
                                     .source = effect.Owner(),
                                     .effect = effect,
                                     .value = change});
    mDuel.rounds->CurrentRoundResult().AddPlayerHealthModified(player.GetSide(), change);
    mDuel.rounds->AddGameEndCheck();
    if (change > 0) Raise(LP_GAINED, player);
    if (change < 0) Raise(LP_LOST, player);
    return true;
}

bool EffectHandler::DestroyCards(const EffectInPlay& effect) {
    const DuelObjects targets = mDuel.targets->GetEffectTarget(effect);
    // One living target is enough to start; after that, dead cards in the list are handled too.
    if (!HasAliveTarget(targets)) return false;
    bool isLaunched = false;
    for (const DuelObject object : targets) {
        CardBO card(mDuel, object);
        if (!card || card.IsInvincible()) continue;
        if (!isLaunched) OnEffectLaunched(effect);
        isLaunched = true;

        // Asked before SetDead, so a card that was dead already raises no second event.
        if (!card.IsDead()) Raise(CARD_DESTROYED, card);
        card.SetDead();
        mDuel.rounds->SaveRoundResultState();
        card.PlayCardDestroyed(effect);
        // The death is counted again even if the card was dead already.
        mDuel.rounds->CurrentRoundResult().AddCardDied(card.OwnerSide());
    }
    return isLaunched;
}

bool EffectHandler::ChangeImmunity(const EffectInPlay& effect, bool isImmune) {
    const DuelObjects targets = mDuel.targets->GetEffectTarget(effect);
    // Only granting needs a living target; immunity can also be broken on a dead card.
    if (isImmune && !HasAliveTarget(targets)) return false;
    bool isLaunched = false;
    for (const DuelObject target : targets) {
        const CardBO card(mDuel, target);
        const bool isTooLate = isImmune && card && card.IsDead();
        // Targets that are already in the wanted state are passed over, so nothing is announced
        // without a change.
        if (!CanBeImmune(target) || IsImmune(target) == isImmune || isTooLate) continue;
        if (!isLaunched) OnEffectLaunched(effect);
        isLaunched = true;

        SetImmune(target, isImmune);
        mDuel.rounds->SaveRoundResultState();
        mDuel.rounds->AddVisualFeedback(
            {.visualFeedback = isImmune ? Visual::RECEIVE_IMMUNITY : Visual::BREAK_IMMUNITY,
             .target = target,
             .source = effect.Owner(),
             .effect = effect});
        Raise(isImmune ? ON_IMMUNITY_GAIN : ON_IMMUNITY_BREAK, target);
    }
    return isLaunched;
}

bool EffectHandler::Resurrect(const EffectInPlay& effect) {
    DuelObjects candidates = mDuel.targets->GetEffectTarget(effect);
    // Leaves only cards that lie in the graveyard and have not been brought back yet.
    RemoveIf(candidates, [this](DuelObject object) {
        const CardBO card(mDuel, object);
        return !card || !card.IsInGraveyard() || card.IsRez();
    });
    if (candidates.empty()) return false;
    // Both bounds are included, so three candidates give 0, 1 or 2. The empty list must be ruled
    // out first, or the range would run from 0 to -1.
    const auto chosen = mRandomSeed.IntegerInclusive(0, static_cast<double>(candidates.size()) - 1);
    CardBO card(mDuel, candidates[static_cast<std::size_t>(chosen)]);

    OnEffectLaunched(effect);
    card.SetRez();
    mDuel.rounds->SaveRoundResultState();
    mDuel.rounds->AddVisualFeedback({.visualFeedback = Visual::RESURRECT_CARDS,
                                     .target = card,
                                     .source = effect.Owner(),
                                     .effect = effect});
    // The owner's side travels along as the second object of the event.
    Raise(ON_RESURRECT, card, card.OwnerSide());
    return true;
}

void EffectHandler::OnEffectLaunched(const EffectInPlay& effect) {
    if (CardBO card(mDuel, effect.card); card) card.OnEffectLaunched(effect);
}

void EffectHandler::OnEffectResolved(const EffectInPlay& effect) {
    SetTriggerActive(effect, false);
    if (effect.effectOwner) effect.effectOwner->OnEffectResolved();
    CardBO card(mDuel, effect.card);
    if (!card) return;
    card.OnEffectResolved(effect);
    // Use is noted only while an actual round plays; at other times the effect acts without being
    // spent. Effects without a card returned above and are never noted.
    if (effect.effect->isOncePerGame && mDuel.rounds->IsActualRoundPlaying())
        mOncePerGameDispatched.push_back(effect);
}

// Forgets that the card's effects were spent, so Resolve lets them act again. Triggers that were
// switched off stay as they are.
void EffectHandler::RenewEffectsOf(CardBO card) {
    std::erase_if(mOncePerGameDispatched,
                  [card](const EffectInPlay& effect) { return effect.card == card.Index(); });
}

// Does nothing for effects without a card or without single activation. CardBO works on the duel's
// state, so the switch lasts although the object here is temporary and const.
void EffectHandler::SetTriggerActive(const EffectInPlay& effect, bool isActive) {
    if (const CardBO card(mDuel, effect.card); card && effect.effect->isSingleActivation)
        card.Trigger(effect.trigger).isActive = isActive;
}

double EffectHandler::GetModifier(const EffectInPlay& effect) const {
    const double modifier = effect.effect->modifier;
    if (!effect.effect->isNecro && !effect.effect->isNecroOpponent) return modifier;
    // Without a card, the graveyard is not asked and the amount is simply doubled.
    if (effect.card == NO_CARD) return modifier * 2;
    const Side side = effect.effect->isNecro ? effect.playerOwner : Opposing(effect.playerOwner);
    const PlayerState& player = mDuel.state[side];
    // An amount of 100 with three cards in the graveyard, one of them resurrected, gives 100 + 100
    // * 2 = 300; an empty graveyard leaves 100. The sizes are unsigned, so there must never be
    // more resurrected cards than cards in the graveyard.
    return modifier + modifier * static_cast<double>(player.graveyard.size() - player.resurrected.size());
}

// One living target is enough, and an empty list has none. The list may still hold dead cards, so
// a caller that wants to spare them has to check each one itself.
bool EffectHandler::HasAliveTarget(const DuelObjects& targets) const {
    return std::ranges::any_of(targets, [this](DuelObject object) {
        if (object.IsPlayer()) return mDuel.state[object.AsPlayer()].hp > 0;
        return object.IsCard() && !mDuel.state[object.AsCard()].isDead;
    });
}

bool EffectHandler::IsImmune(DuelObject object) const {
    if (object.IsPlayer()) return mDuel.state[object.AsPlayer()].isInvincible;
    return object.IsCard() && mDuel.state[object.AsCard()].isInvincible;
}

// Whatever is not a player is taken for a card, so ChangeImmunity sorts out unfit objects with
// CanBeImmune first.
void EffectHandler::SetImmune(DuelObject object, bool isImmune) {
    if (object.IsPlayer())
        mDuel.Player(object.AsPlayer()).SetImmune(isImmune);
    else
        CardBO(mDuel, object).SetImmune(isImmune);
}

// Only notes the event. It is dispatched after the current effect has finished, so no answer cuts
// in halfway through its targets.
void EffectHandler::Raise(project::EffectTriggers type, DuelObject dispatcher, DuelObject second) {
    mTriggerQueue.push_back({type, {dispatcher, second}});
}

// Goes to a list of its own, which the clearing between effects in ManageEffectList doesn't touch.
void EffectHandler::Hold(project::EffectTriggers type, DuelObject dispatcher) {
    mNormalAttackTriggerQueue.push_back({type, {dispatcher}});
}

}  // namespace driftpeak::duel
