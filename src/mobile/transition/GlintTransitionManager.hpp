// Shows a transition from the moment at which another screen is asked for until it is ready.
#pragma once

#include "mobile/transition/GlintTransition.hpp"
#include "mobile/util/OneInstance.hpp"

namespace mobile {

class GlintTransitionManager : public platform::EventDispatcher, public OneInstance<GlintTransitionManager> {
public:
    static constexpr platform::EventType TRANSITION_COMPLETE =
        "com.ziruvurizor.mobile.transition.GlintTransitionManagerEvent::TRANSITION_COMPLETE";

    // While this is off, screens change at once. So the first screen comes out from under the start screen.
    void SetEnabled(bool isEnabled) { mIsEnabled = isEnabled; }
    // Starts the transition before another screen is asked for, to cover what must be waited for until then.
    void ForceStartTransition();
    // Warns the player, if they have left the game while a screen was being made.
    void DisplayDeactivationWarning() {
        if (mTransition) mTransition->DisplayDeactivationWarning();
    }
    bool IsTransitionCurrentlyDisplayed() const { return mTransition != nullptr; }
    // False as soon as the next screen shows through.
    bool IsScreenCovered() const { return mTransition && mTransition->CoversScreen(); }

protected:
    void OnCreated() override;

private:
    void OnScreenReady();
    void OnTransitionDone();

    bool mIsEnabled = false;
    std::shared_ptr<GlintTransition> mTransition;
};

}  // namespace mobile
