// Tells the cards on the mats what happens, and hands the effects that this sets off to the effect queue.
#pragma once

#include <span>

#include "driftpeak/duel/CardBO.hpp"

namespace driftpeak::duel {

// Something that triggers listen to. It names who did it, or to whom it was done.
struct CGTriggerEvent {
    project::EffectTriggers type{};
    std::array<DuelObject, 2> dispatcherList;

    bool Names(DuelObject object) const {
        return object && (object == dispatcherList[0] || object == dispatcherList[1]);
    }
};

class TriggerHandler {
public:
    explicit TriggerHandler(Duel& duel) : mDuel(duel) {}

    // Queues the effects that the event sets off.
    void Dispatch(const CGTriggerEvent& event);
    // Queues the effects that the event sets off, and lets them act.
    void LaunchTrigger(const CGTriggerEvent& event);
    // Queues the effects that several events set off, puts them into one order, and lets them act.
    void LaunchTriggerQueue(std::span<const CGTriggerEvent> events);

private:
    void OnTriggerDispatched(CardBO card, std::size_t index, const CGTriggerEvent& event);
    bool DispatchersFit(CardBO card, const TriggerBO& trigger, std::span<const DuelObject> dispatchers,
                        const CGTriggerEvent& event) const;
    // Whether as many cards are there as the trigger asks for: above 0 at least so many, below 0 at most so
    // many, 99 none, and 0 any number.
    bool TriggerValueFits(const TriggerBO& trigger, std::span<const DuelObject> dispatchers) const;
    std::int64_t GetGameValue(const TriggerBO& trigger, std::span<const DuelObject> dispatchers) const;

    void AddCause(const DuelState::Cause& cause);

    Duel& mDuel;
};

}  // namespace driftpeak::duel
