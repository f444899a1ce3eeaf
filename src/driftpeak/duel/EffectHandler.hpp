// The queue of effects. Those that are set off together form a batch, which is put in order and joins the end
// of the queue. The effects act one after the other; what one sets off forms the next batch.
#pragma once

#include <vector>

#include "driftpeak/duel/CardBO.hpp"
#include "driftpeak/duel/TriggerHandler.hpp"
#include "tovraToolKit/math/RandomSeed.hpp"

namespace driftpeak::duel {

class EffectHandler {
public:
    EffectHandler(Duel& duel, std::uint32_t seed) : mDuel(duel), mRandomSeed(seed) {}

    void OnRoundStart() { mChainedEffects = 0; }
    // Adds an effect to the batch that waits.
    void AddEffect(const EffectInPlay& effect);
    // Lets the effects of the batch act, and all that follow from them.
    void ManageEffectList();
    // Raises the events of the monsters' attacks. These wait until both monsters of a lane have struck.
    void LaunchTriggersOnHold();
    // Effects that a card can use only once can be used again, as the card comes onto the mat anew.
    void RenewEffectsOf(CardBO card);

private:
    void QueueBatch();
    // Queues the effects that the last one has set off.
    void QueueChainedEffects();
    void QueueSlavesOf(const EffectInPlay& master);

    void Resolve(const EffectInPlay& effect);
    bool MayAct(const EffectInPlay& effect) const;
    // Each of these says whether the effect found something to act on.
    bool Apply(const EffectInPlay& effect);
    bool Attack(const EffectInPlay& effect);
    bool ChangeStats(const EffectInPlay& effect);
    bool ChangeHealth(const EffectInPlay& effect);
    bool DestroyCards(const EffectInPlay& effect);
    bool ChangeImmunity(const EffectInPlay& effect, bool isImmune);
    bool Resurrect(const EffectInPlay& effect);

    void OnEffectLaunched(const EffectInPlay& effect);
    void OnEffectResolved(const EffectInPlay& effect);
    void SetTriggerActive(const EffectInPlay& effect, bool isActive);

    // The amount of an effect. Some amounts grow with a graveyard.
    double GetModifier(const EffectInPlay& effect) const;
    bool HasAliveTarget(const DuelObjects& targets) const;
    bool CanBeImmune(DuelObject object) const { return object.IsCard() || object.IsPlayer(); }
    bool IsImmune(DuelObject object) const;
    void SetImmune(DuelObject object, bool isImmune);

    void Raise(project::EffectTriggers type, DuelObject dispatcher, DuelObject second = {});
    void Hold(project::EffectTriggers type, DuelObject dispatcher);

    Duel& mDuel;
    tovra::RandomSeed mRandomSeed;  // never undone, not even by a trial

    std::vector<EffectInPlay> mBatch;
    std::vector<EffectInPlay> mQueue;
    std::vector<CGTriggerEvent> mTriggerQueue;              // the events that the acting effect has raised
    std::vector<CGTriggerEvent> mNormalAttackTriggerQueue;  // the events of attacks, which wait
    // Effects of cards that act once a game and have done so; they stay here as long as their card lies on
    // the mat. A power-up acts only once anyway.
    std::vector<EffectInPlay> mOncePerGameDispatched;
    std::size_t mChainedEffects = 0;  // how many effects were set off by other effects in this round

    // These are members only to reuse their memory.
    std::vector<EffectInPlay> mMasters;
    std::vector<EffectInPlay> mSlaves;
    std::vector<CGTriggerEvent> mLaunchedTriggers;
};

}  // namespace driftpeak::duel
