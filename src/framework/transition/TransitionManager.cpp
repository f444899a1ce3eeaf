/*
 * Leads one transition at a time through its clips: it comes in, idles until an end is asked for,
 * and goes out. `StartTransition` plays the first clip; from then on each clip's end reaches
 * `OnTransitionStateEnd`, which picks the next clip and swaps in a waiting transition where one
 * may take over. The manager listens only to `mCurrentTransition`, so `StopListening` must run
 * before that pointer changes, and `Listen` before the new one is waited for.
 */
#include "framework/transition/TransitionManager.hpp"

#include "common/core/client/UpdateManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace framework {

using common::UpdateManager;
using tovra::Log;

void TransitionManager::Activate() {
    if (IsActive())
        return Log::Report("TransitionManager :: Activate", "TransitionManager is already activated.",
                           Log::WARNING);
    UpdateManager::GetInstance().RegisterForUpdate({this, &TransitionManager::Update});
    AbstractManager::Activate();
}

void TransitionManager::Deactivate() {
    if (!IsActive())
        return Log::Report("TransitionManager :: Deactivate", "TransitionManager is already deactivated.",
                           Log::WARNING);
    UpdateManager::GetInstance().UnregisterForUpdate({this, &TransitionManager::Update});
    AbstractManager::Deactivate();
}

void TransitionManager::Update(std::uint32_t frames) {
    // The copy keeps the transition alive during its own `Update`, even if that call makes the
    // manager forget it.
    const TransitionPointer transition = mCurrentTransition;
    if (transition && transition->IsPlaying()) transition->Update(frames);
}

void TransitionManager::StartTransition(const TransitionPointer& transition) {
    constexpr const char* OWNER = "TransitionManager :: StartTransition";
    // Checked before anything changes, so a refused transition leaves no blocker behind. The
    // pointer itself must not be null.
    if (!transition->IsLoaded()) return Log::Report(OWNER, "Transition is not loaded", Log::CRITICAL);
    CreateBlocker();
    mNextTransition = transition;
    if (!mCurrentTransition || !mUsesBranching) {
        Log::Report(OWNER, "There is no current transition so the next transition will be used",
                    Log::WARNING);
        // Without branching the old transition is dropped here and the new one comes in itself.
        // With it, the old one A plays in, and the new one B goes on with the idle clip.
        if (mCurrentTransition && mCurrentTransition != transition) ClearCurrentTransitionReference();
        mCurrentTransition = mNextTransition;
    }
    // One that plays already has its listener and isn't started again. If A idles when B is asked
    // for, B waits in `mNextTransition` until an end is asked for, and then plays the out clip in
    // A's place.
    if (mCurrentTransition->IsPlaying()) return;
    mIsEndAsked = false;  // somebody may have asked for an end while there was no transition
    Listen();
    mCurrentTransition->PlayIn();
}

void TransitionManager::Listen() {
    mCurrentTransition->AddEventListener(TransitionEvent::TRANSITION_STATE_END,
                                         {this, &TransitionManager::OnTransitionStateEnd});
}

void TransitionManager::StopListening() {
    mCurrentTransition->RemoveEventListener(TransitionEvent::TRANSITION_STATE_END,
                                            {this, &TransitionManager::OnTransitionStateEnd});
}

void TransitionManager::OnTransitionStateEnd(TransitionEvent& event) {
    // The copy holds its own pointer to the transition, so the events below can still name it
    // after the manager has moved on to another.
    const TransitionEvent ended = event;
    switch (ended.state) {
        case ETransitionState::STATE_IN:
            TakeOver();
            mCurrentTransition->PlayIdle();
            break;
        case ETransitionState::STATE_IDLE:
            // The idle clip tells its end with each round. Rounds that nobody asked to be the last
            // are not passed on, and `exchange` uses up the request, so it can't end a later
            // transition too.
            if (!std::exchange(mIsEndAsked, false)) return;
            TakeOver();
            mNextTransition.reset();
            mCurrentTransition->PlayOut();
            break;
        case ETransitionState::STATE_OUT:
            // The swap comes after the listener is removed and before the event is told, so
            // whoever hears of the completion finds the manager settled. This event stands in for
            // TRANSITION_STATE_END, which isn't told for the out clip.
            StopListening();
            mCurrentTransition->Stop();
            if (mNextTransition) mCurrentTransition = std::exchange(mNextTransition, nullptr);
            DispatchEvent(
                TransitionEvent(TransitionEvent::TRANSITION_COMPLETED, ended.transition, ended.state));
            return RemoveBlocker();
    }
    DispatchEvent(TransitionEvent(TransitionEvent::TRANSITION_STATE_END, ended.transition, ended.state));
}

// The transition that was asked for last goes on in place of the one before.
void TransitionManager::TakeOver() {
    if (!mNextTransition || mNextTransition == mCurrentTransition) return;
    StopListening();
    mCurrentTransition->Stop();
    mCurrentTransition = mNextTransition;
    Listen();
}

void TransitionManager::EndTransition(bool isImmediate) {
    // An end that isn't immediate is only noted; asked for during the in clip, it waits for the
    // end of the first idle round.
    mIsEndAsked = !isImmediate;
    if (isImmediate && mCurrentTransition && mCurrentTransition->IsPlaying()) mCurrentTransition->PlayOut();
}

void TransitionManager::ClearCurrentTransitionReference() {
    if (!mCurrentTransition)
        return Log::Report("TransitionManager :: ClearCurrentTransitionReference",
                           "There is no current transition");
    // `mNextTransition` is left alone, as `StartTransition` makes it the current one right after
    // this call.
    StopListening();
    mCurrentTransition->Stop();
    mCurrentTransition.reset();
}

void TransitionManager::LoadTransitionList(const std::vector<TransitionPointer>& transitions) {
    // The full count must stand before the first `Init`, or a movie that came at once would be
    // counted wrongly. With three transitions it goes 3, 2, 1, 0, and the last step tells the
    // event.
    mTransitionToLoadCount = transitions.size();
    for (const TransitionPointer& transition : transitions) {
        transition->AddEventListener(TransitionEvent::TRANSITION_LOADED,
                                     {this, &TransitionManager::OnTransitionLoaded});
        transition->Init();
    }
}

void TransitionManager::OnTransitionLoaded(TransitionEvent& event) {
    event.transition->RemoveEventListener(TransitionEvent::TRANSITION_LOADED,
                                          {this, &TransitionManager::OnTransitionLoaded});
    if (--mTransitionToLoadCount == 0)
        DispatchEvent(TransitionEvent(TransitionEvent::TRANSITION_LIST_LOADED));
}

}  // namespace framework
