// Covers the stage while one screen gives way to another: comes in, waits, and goes out again.
#pragma once

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/MovieClip.hpp"

namespace mobile {

class GlintTransition : public platform::DisplayContainer {
public:
    // Nothing of it is left to see.
    static constexpr platform::EventType TRANSITION_DONE = "transition_done";

    // As soon as it has come in.
    void PlayOut();
    // Until the next screen begins to show through.
    bool CoversScreen() const { return mState != State::OUT; }

protected:
    void OnCreated() override;

private:
    enum class State { IN, IDLE, OUT };

    // The clip's corner lies this far left of and above the middle of the stage.
    void PlayOnce(std::string_view clip, double left, double top, platform::Callback<void()> onEnd);
    void OnCameIn();

    State mState = State::IN;
    bool mIsOutAsked = false;
    std::shared_ptr<platform::DisplayContainer> mBackground;
    std::shared_ptr<platform::DisplayContainer> mVisual;
};

}  // namespace mobile
