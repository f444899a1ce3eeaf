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
    // Into the batch that waits.
    void AddEffect(const EffectInPlay& effect);
    // Lets the batch act, and all that follows from it.
    void ManageEffectList();
    // Raises what the monsters' attacks brought about: it waits until both of a lane have struck.
    void LaunchTriggersOnHold();
    // What the card can do once, it can do again: it comes onto the mat as new.
    void RenewEffectsOf(CardBO card);

private:
    void QueueBatch();
    // What the effect that has just acted set off.
    void QueueChainedEffects();
    void QueueSlavesOf(const EffectInPlay& master);

    void Resolve(const EffectInPlay& effect);
    bool MayAct(const EffectInPlay& effect) const;
    // Each says whether the effect found something to act on.
    bool Apply(const EffectInPlay& effect);
    bool Attack(const EffectInPlay& effect);
    bool ChangeStats(const EffectInPlay& effect);
    bool ChangeHealth(const EffectInPlay& effect);
    bool DestroyCards(const EffectInPlay& effect);
    bool GrantImmunity(const EffectInPlay& effect);
    bool BreakImmunity(const EffectInPlay& effect);
    bool Resurrect(const EffectInPlay& effect);

    void OnEffectLaunched(const EffectInPlay& effect);
    void OnEffectResolved(const EffectInPlay& effect);
    void SetTriggerActive(const EffectInPlay& effect, bool isActive);

    // The amount, grown by a graveyard where the effect says so.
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
    std::vector<CGTriggerEvent> mTriggerQueue;              // raised by the effect that acts
    std::vector<CGTriggerEvent> mNormalAttackTriggerQueue;  // on hold
    std::vector<EffectInPlay> mOncePerGameDispatched;       // spent, as long as the card lies
    std::size_t mChainedEffects = 0;                        // set off by other effects, this round

    // Kept for their memory.
    std::vector<EffectInPlay> mMasters;
    std::vector<EffectInPlay> mSlaves;
    std::vector<CGTriggerEvent> mLaunchedTriggers;
};

}  // namespace driftpeak::duel
