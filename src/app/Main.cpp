/*
 * Starts the game step by step, and lets it rest while it is in the background. Init fills a queue
 * of commands, and each step but the last calls ExecuteQueue when it is done, at once or after an
 * event, which starts the next. Two flags tie this to the focus: mIsInit says that the start is
 * complete, and mIsActive that the game has the focus. Only when both hold does the main loop run
 * on after the start, whichever changes last.
 */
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

// The steps of the start. Some have nothing left to do, and stay for their lines in the log, which tell how
// far a start has come.
void Main::Init() {
    // A step that doesn't call this, directly or later, stops the start there, and the log shows
    // its name as the last one.
    const auto next = [this] { mInitQueue.ExecuteQueue(); };
    const auto findProfile = [this, next] {
        Log::Report("Main::OnContextProfileChecked:", "Profile found (" + mGpuProfile + ")", Log::INFO);
        next();
    };
    mInitQueue.AddCommand([this] { InitApplication(); }, "Init Application");
    mInitQueue.AddCommand(findProfile, "Find the stage's drawing context");
    mInitQueue.AddCommand([this] { InitGlint(); }, "Init Glint");
    mInitQueue.AddCommand([this] { InitGame(); }, "Init Game");
    mInitQueue.AddCommand(next, "Remove Splash Screen");
    mInitQueue.AddCommand([this] { OnLoadingScreenReady(); }, "Init Complete");
    // Starts the first command. The queue has to be filled by now.
    next();
}

void Main::InitApplication() {
    platform::Stage& stage = Runtime::Current().stage;
    tovra::InputManager::Listen(stage);
    driftpeak::project::InputManager::GetInstance().Listen(stage);
    stage.AddEventListener(TouchEvent::TOUCH, {this, &Main::OnTouch});
    stage.AddEventListener(DisplayEvent::ACTIVATE, {this, &Main::OnActivate});
    stage.AddEventListener(DisplayEvent::DEACTIVATE, {this, &Main::OnDeactivate});
    mInitQueue.ExecuteQueue();
}

void Main::InitGlint() {
    Log::Report("Main::OnContextCreate:", "The drawing context is created", Log::INFO);
    Runtime::Current().stage.AddChild(mGame);
    Log::Report("Main::OnGlintReady:", "Glint is ready", Log::INFO);
    mInitQueue.ExecuteQueue();
}

void Main::InitGame() {
    // Listens before Init is called, so that a COMPLETE raised during that call isn't missed. The
    // queue goes on only with this event, not when InitGame returns.
    mGame->AwaitEvent({DisplayEvent::COMPLETE}, {this, [this] { mInitQueue.ExecuteQueue(); }});
    mGame->Init();
    mGame->Activate();
}

// Going back is locked from the moment a finger touches the screen until it is lifted. Other
// phases, such as a move, leave the lock as it is.
void Main::OnTouch(TouchEvent& event) {
    const TouchPhase phase = event.TouchedPhase();
    if (phase == TouchPhase::BEGAN || phase == TouchPhase::ENDED)
        driftpeak::project::InputManager::GetInstance().SetBackableLock(phase == TouchPhase::BEGAN);
}

void Main::OnActivate() {
    // The exchange notes the new state and tells the old one, so a second event in a row does
    // nothing.
    if (std::exchange(mIsActive, true)) return;
    Log::Report("Main::OnActivate:", "Gain focus", Log::INFO);
    // During the start only the flag changes. OnLoadingScreenReady looks at it later.
    if (!mIsInit) return;
    Runtime::Current().loop.SetHalted(false);
    mGame->Activate();
}

void Main::OnDeactivate() {
    if (!std::exchange(mIsActive, false)) return;
    Log::Report("Main::OnDeactivate:", "Lost focus", Log::INFO);
    // The start isn't interrupted: halting the loop now would keep its remaining steps from
    // running.
    if (mIsInit) Rest();
}

// The player may have left the game before this.
void Main::OnLoadingScreenReady() {
    mIsInit = true;
    // Makes up for a loss of focus that OnDeactivate only noted during the start.
    if (!mIsActive) Rest();
}

// Shared by the two ways into the background. OnActivate undoes it in reverse, so the loop runs
// again before the game is activated.
void Main::Rest() {
    mGame->Deactivate();
    Runtime::Current().loop.SetHalted(true);
}

void Main::Dispose() {
    Log::Report("Main::OnExiting:", "Application is closing", Log::INFO);
    platform::Stage& stage = Runtime::Current().stage;
    // The listeners go before the game does, as OnActivate and Rest use mGame, which is empty
    // after the reset. Each is named by the same object and method as when it was added.
    stage.RemoveEventListener(TouchEvent::TOUCH, {this, &Main::OnTouch});
    stage.RemoveEventListener(DisplayEvent::ACTIVATE, {this, &Main::OnActivate});
    stage.RemoveEventListener(DisplayEvent::DEACTIVATE, {this, &Main::OnDeactivate});
    mGame->Discard();
    mGame.reset();
}

}  // namespace app
