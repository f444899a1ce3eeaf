// Brings a transition in, holds it for as long as somebody needs the stage covered, and lets it go out again.
//
// A transition that is asked for after another one takes over from it: the one before comes in, and the new
// one goes on from there. So two of them can lead from one scenery into the other.
#pragma once

#include <vector>

#include "common/core/manager/AbstractManager.hpp"
#include "framework/transition/Transition.hpp"

namespace framework {

// The transitions that a game has for different occasions; null for those it hasn't.
struct TransitionList {
    std::shared_ptr<Transition> defaultTransition;
    std::shared_ptr<Transition> gameTransition;
    std::shared_ptr<Transition> screenShotTransition;
};

class TransitionManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.transition::TransitionManager";
    using TransitionPointer = std::shared_ptr<Transition>;

    void Init() override { InitComplete(); }
    // Only while the manager is active are the transitions' `Update` functions called.
    void Activate() override;
    void Deactivate() override;

    // Brings in a transition, which must be loaded. TRANSITION_STATE_END tells that the stage is covered.
    void StartTransition(const TransitionPointer& transition);
    // Lets the transition go out: when its present clip ends, or at once.
    void EndTransition(bool isImmediate = false);
    // Stops the transition and forgets it, so that the next one doesn't take over from it.
    void ClearCurrentTransitionReference();
    void SetUseBranchingTransition(bool usesBranching) { mUsesBranching = usesBranching; }
    // The transition that plays now, or the last one that did.
    const TransitionPointer& CurrentTransition() const { return mCurrentTransition; }

    TransitionList& TransitionsList() { return mTransitionList; }
    // Loads transitions. TRANSITION_LIST_LOADED tells when all have come. They are not put into
    // `TransitionsList`.
    void LoadTransitionList(const std::vector<TransitionPointer>& transitions);

protected:
    // These two are called before and after each transition, for games that block touches meanwhile.
    virtual void CreateBlocker() {}
    virtual void RemoveBlocker() {}

private:
    void Listen();
    void StopListening();
    void OnTransitionStateEnd(TransitionEvent& event);
    void TakeOver();
    void OnTransitionLoaded(TransitionEvent& event);
    void Update(std::uint32_t frames);

    TransitionPointer mCurrentTransition;
    TransitionPointer mNextTransition;
    TransitionList mTransitionList;
    bool mIsEndAsked = false;
    bool mUsesBranching = true;
    std::size_t mTransitionToLoadCount = 0;
};

}  // namespace framework
