// Covers the stage while one screen gives way to another: comes in, waits, and goes out again.
#pragma once

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/MovieClip.hpp"

namespace mobile {

class GlintTransition : public platform::DisplayContainer {
public:
    // Told when nothing of the transition is left to see.
    static constexpr platform::EventType TRANSITION_DONE = "transition_done";
    static constexpr const char* DEACTIVATION_WARNING =
        "You went into background mode.\nThe game might become unstable.";

    // Lets the transition go out again, as soon as it has come in.
    void PlayOut();
    // Takes `PlayOut` back, as long as the transition still covers the screen.
    void Stay() { mIsOutAsked = false; }
    // Tells the player that the game has been in the background, until the transition is over.
    void DisplayDeactivationWarning();
    void HideDeactivationWarning();
    // True until the next screen begins to show through.
    bool CoversScreen() const { return mState != State::OUT; }

protected:
    void OnCreated() override;

private:
    enum class State { IN, IDLE, OUT };

    // Plays a clip, whose corner lies this far to the left of the middle of the stage, and above it.
    void PlayOnce(std::string_view clip, double left, double top, platform::Callback<void()> onEnd);
    void OnCameIn();

    State mState = State::IN;
    bool mIsOutAsked = false;
    std::shared_ptr<platform::DisplayContainer> mBackground;
    std::shared_ptr<platform::DisplayContainer> mVisual;
    platform::DisplayPointer mDeactivationWarning;
};

}  // namespace mobile
