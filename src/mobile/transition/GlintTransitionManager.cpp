#include "mobile/transition/GlintTransitionManager.hpp"

#include "driftpeak/project/input/InputManager.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/module/GlintModuleManager.hpp"

namespace mobile {

using driftpeak::project::InputManager;

void GlintTransitionManager::OnCreated() {
    GlintModuleManager& modules = GlintModuleManager::GetInstance();
    modules.AddEventListener(GlintModuleManagerEvent::MAIN_MODULE_CHANGE_START,
                             {this, &GlintTransitionManager::ForceStartTransition});
    modules.AddEventListener(GlintModuleManagerEvent::MAIN_MODULE_CHANGE_DONE,
                             {this, &GlintTransitionManager::OnScreenReady});
}

void GlintTransitionManager::ForceStartTransition() {
    if (!mIsEnabled) return;
    // It may have been about to leave, as a screen was ready. That one now gives way to another.
    if (IsScreenCovered()) return mTransition->Stay();
    // One that is still leaving lets the next screen show through, too.
    if (mTransition)
        mTransition->Discard();
    else
        InputManager::GetInstance().SetBackableLock(true);
    mTransition = LayerElementManager::GetLayer(driftpeak::project::EElementLayerList::TRANSITION)
                      .AddChild(platform::Make<GlintTransition>());
}

void GlintTransitionManager::OnScreenReady() {
    if (!mTransition) return;
    mTransition->AwaitEvent({GlintTransition::TRANSITION_DONE},
                            {this, &GlintTransitionManager::OnTransitionDone});
    mTransition->PlayOut();
}

void GlintTransitionManager::OnTransitionDone() {
    std::exchange(mTransition, nullptr)->Discard();
    InputManager::GetInstance().SetBackableLock(false);
    DispatchEvent(platform::Event(TRANSITION_COMPLETE));
}

}  // namespace mobile
