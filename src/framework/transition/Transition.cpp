/*
 * Loads a movie into a domain and plays its clips for the in, idle and out states inside a
 * container. Init starts the loading and OnMovie tells listeners how it went; after that PlayState
 * takes the clip of a state from the domain. A state's end is told by an event, and what follows
 * is left to the listeners. The current state, the clip and the frame callback belong together:
 * PlayState sets them up and Stop takes them down.
 */
#include "framework/transition/Transition.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/MainLoop.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/display/MovieClipMonitor.hpp"

namespace framework {

using platform::MovieClip;
using platform::Runtime;
using tovra::Log;
using tovra::MovieClipEvent;

void Transition::Init() {
    if (mPath.empty())
        Log::Report("AbstractTransition::Init", "mRessourcePath need to be overrided", Log::CRITICAL);
    if (!mContainer)
        Log::Report("AbstractTransition::Init", "mContainer need to be overrided", Log::CRITICAL);
    const bool isAccepted = common::ManagerA::LoaderManager->LoadQmv(
        mPath, {this, &Transition::OnMovie}, {.isForeground = mIsForeground}, mDomain);
    // A refused request is answered as a failed load, within this call, so listeners must be added
    // before Init to hear it.
    if (!isAccepted) OnMovie(nullptr);
}

void Transition::OnMovie(const tovra::Movie& movie) {
    mIsLoaded = movie != nullptr;
    if (!mIsLoaded) Log::Report("AbstractTransition::OnResourceLoaded", "aSuccess = false");
    DispatchEvent(TransitionEvent(
        mIsLoaded ? TransitionEvent::TRANSITION_LOADED : TransitionEvent::TRANSITION_LOAD_FAILED, Self()));
}

void Transition::PlayState(ETransitionState state) {
    using enum ETransitionState;
    Stop();
    mCurrentState = state;
    // Registered before the clip is looked up, so that a state without a clip or container still
    // gets its end from OnFrame.
    Runtime::Current().loop.AddFrameCallback({this, &Transition::OnFrame});
    const std::string& name = state == STATE_IN ? mClips.in : state == STATE_IDLE ? mClips.idle : mClips.out;
    mClip = mDomain->GetSymbol(name);
    if (!mClip) Log::Report("AbstractTransitionState::Play", "Definition not found " + name, Log::CRITICAL);
    if (!mClip || !mContainer) return;
    mClip->SetLoop(state == STATE_IDLE);
    mClip->AddEventListener(platform::DisplayEvent::COMPLETE, {this, &Transition::OnStateEnd});
    mClip->AddEventListener(MovieClipEvent::ON_FRAME_LABEL_REACH,
                            {this, [this](platform::Event& event) { DispatchEvent(event); }});
    tovra::MovieClipMonitor::RegisterMovieClip(mClip.get(), mDomain->GetLabels(name));
    mContainer->AddChild(mClip);
    mClip->Play();
}

// Ends a state whose clip is missing or no longer on the stage, where waiting for COMPLETE could
// last forever.
void Transition::OnFrame() {
    if (!mClip || !mClip->GetStage()) OnStateEnd();
}

// Needs a current state, which is read without a check.
void Transition::OnStateEnd() {
    DispatchEvent(TransitionEvent(TransitionEvent::TRANSITION_STATE_END, Self(), *mCurrentState));
}

void Transition::Stop() {
    if (!IsPlaying())
        Log::Report("AbstractTransition::RemoveCurrentTransitionState",
                    "There is no current transition to remove");
    mCurrentState.reset();
    Runtime::Current().loop.RemoveFrameCallback({this, &Transition::OnFrame});
    // The member is emptied first, so code that runs during Discard finds no clip here, while the
    // local pointer keeps it alive.
    if (const auto clip = std::exchange(mClip, nullptr)) clip->Discard();
}

void Transition::SetContainer(Container container) {
    mContainer = std::move(container);
    // A clip that is already playing moves along at once; with a null container it stays where it
    // is.
    if (mClip && mContainer) mContainer->AddChild(mClip);
}

void Transition::Dispose() {
    Stop();
    RemoveEventListeners();
}

}  // namespace framework
