#include "app/Main.hpp"

#include "driftpeak/project/input/InputManager.hpp"
#include "platform/display/Stage.hpp"
#include "platform/loop/MainLoop.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/io/InputManager.hpp"

namespace app {

using platform::DisplayEvent;
using platform::Runtime;
using platform::TouchEvent;
using platform::TouchPhase;
using tovra::Log;

void Main::Init() {
    platform::Stage& stage = Runtime::Current().stage;
    tovra::InputManager::Listen(stage);
    driftpeak::project::InputManager::GetInstance().Listen(stage);
    stage.AddEventListener(TouchEvent::TOUCH, {this, &Main::OnTouch});
    stage.AddEventListener(DisplayEvent::ACTIVATE, {this, &Main::OnActivate});
    stage.AddEventListener(DisplayEvent::DEACTIVATE, {this, &Main::OnDeactivate});

    stage.AddChild(mGame);
    mGame->AddEventListener(DisplayEvent::COMPLETE, {this, &Main::OnLoadingScreenReady});
    mGame->Init();
    mGame->Activate();
}

void Main::OnTouch(TouchEvent& event) {
    const TouchPhase phase = event.TouchedPhase();
    if (phase == TouchPhase::BEGAN || phase == TouchPhase::ENDED)
        driftpeak::project::InputManager::GetInstance().SetBackableLock(phase == TouchPhase::BEGAN);
}

void Main::OnActivate() {
    if (std::exchange(mIsActive, true)) return;
    Log::Report("Main::OnActivate:", "Gain focus", Log::INFO);
    if (!mIsInit) return;
    Runtime::Current().loop.SetHalted(false);
    mGame->Activate();
}

void Main::OnDeactivate() {
    if (!std::exchange(mIsActive, false)) return;
    Log::Report("Main::OnDeactivate:", "Lost focus", Log::INFO);
    if (mIsInit) Rest();
}

// The player may have left the game before this.
void Main::OnLoadingScreenReady() {
    mIsInit = true;
    if (!mIsActive) Rest();
}

void Main::Rest() {
    mGame->Deactivate();
    Runtime::Current().loop.SetHalted(true);
}

void Main::Dispose() {
    Log::Report("Main::OnExiting:", "Application is closing", Log::INFO);
    platform::Stage& stage = Runtime::Current().stage;
    stage.RemoveEventListener(TouchEvent::TOUCH, {this, &Main::OnTouch});
    stage.RemoveEventListener(DisplayEvent::ACTIVATE, {this, &Main::OnActivate});
    stage.RemoveEventListener(DisplayEvent::DEACTIVATE, {this, &Main::OnDeactivate});
    mGame->Discard();
    mGame.reset();
}

}  // namespace app
