/*
 * Shows a released or a pressed look and turns touches into TRIGGERED. The pictures and the label
 * lie in one inner container, which is shrunk, sunk and faded as a whole. Touches, new pictures
 * and enabling or disabling all end in ShowPressed, which derives the look from the button's
 * flags.
 */
#include "platform/display/Button.hpp"

#include "platform/display/Image.hpp"

namespace platform {

namespace {

constexpr double SHRUNK = 0.9;
// How far, in points of the stage, a finger may slip off a button before the button is let go.
constexpr double SLIP = 50;

bool IsNear(const Rectangle& area, Point point) {
    return point.x >= area.x - SLIP && point.x <= area.Right() + SLIP && point.y >= area.y - SLIP &&
           point.y <= area.Bottom() + SLIP;
}

}  // namespace

// Members are set in the order of their declaration: the label measures mUp, and the scale asks
// the member mDown because the parameter has been moved from by then.
Button::Button(DisplayPointer up, std::string text, DisplayPointer down)
    : mUp(up ? std::move(up) : Make<Image>(nullptr)),
      mDown(std::move(down)),
      mLabel(Make<TextField>(mUp->Width(), mUp->Height(), std::move(text), TextFormat{.shrinksToFit = true})),
      mScaleWhenDown(mDown ? 1 : SHRUNK) {}

void Button::OnCreated() {
    DisplayContainer::OnCreated();
    SetUseHandCursor(true);
    AddChild(mContent);
    mContent->AddChild(mUp);
    if (mDown) mContent->AddChild(mDown)->SetVisible(false);
    mContent->AddChild(mLabel)->SetTouchable(false);
    AddEventListener(TouchEvent::TOUCH, {this, &Button::OnTouch});
}

void Button::SetUpState(DisplayPointer up) { Replace(mUp, up ? std::move(up) : Make<Image>(nullptr)); }
void Button::SetDownState(DisplayPointer down) { Replace(mDown, std::move(down)); }

void Button::Replace(DisplayPointer& state, DisplayPointer picture) {
    if (state) state->Discard();
    state = std::move(picture);
    // Index 0 puts the new picture behind the label and any icons.
    if (state) mContent->AddChildAt(state, 0);
    // Gives the new picture the visibility and position that fit the current state.
    ShowPressed(mIsPressed);
}

void Button::SetEnabled(bool isEnabled) {
    if (isEnabled == mIsEnabled) return;
    mIsEnabled = isEnabled;
    mContent->SetAlpha(isEnabled ? 1 : mAlphaWhenDisabled);
    // Lets go of a button that is being pressed, without TRIGGERED.
    ShowPressed(false);
}

void Button::OnTouch(TouchEvent& event) {
    const TouchPhase phase = event.TouchedPhase();
    if (phase == TouchPhase::BEGAN && mIsEnabled && !mIsLockedInUp) return ShowPressed(true);
    if (!mIsPressed) return;
    // Slipping off cancels the press. Coming back doesn't renew it, as only BEGAN presses.
    if (phase == TouchPhase::MOVED && !IsNear(GetBounds(nullptr), event.GetTouch().StagePoint()))
        return ShowPressed(false);
    if (phase != TouchPhase::ENDED) return;
    // Comes before the event, so that listeners find the button released.
    ShowPressed(false);
    DispatchEvent(DisplayEvent(DisplayEvent::TRIGGERED, true));
}

void Button::ShowPressed(bool isPressed) {
    mIsPressed = isPressed;
    if (mDown) {
        const bool isDown = isPressed || (!mIsEnabled && mIsDownWhenDisabled);
        mUp->SetVisible(!isDown);
        mDown->SetVisible(isDown);
    }
    const double scale = isPressed ? mScaleWhenDown : 1;
    const double depth = isPressed && mDown ? mDepth : 0;
    mContent->SetScale(scale);
    // Keeps the content centred: at a width of 100 and a scale of 0.9 it moves right by 5.
    mContent->SetPosition(mUp->Width() * (1 - scale) / 2, mUp->Height() * (1 - scale) / 2 + depth);
    // Cancels the sinking for the pressed picture: with a depth of 4 the content goes down by 4
    // and this picture up by 4, so only what stands on it seems to sink.
    if (mDown) mDown->SetY(-depth);
}

}  // namespace platform
