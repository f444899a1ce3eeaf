#include "platform/display/Button.hpp"

namespace platform {

namespace {

constexpr double SHRUNK = 0.9;
constexpr double DISABLED_ALPHA = 0.5;
// How far a finger may slip off before it lets the button go.
constexpr double SLIP = 50;

}  // namespace

Button::Button(TexturePointer up, std::string text, TexturePointer down)
    : mUp(up ? std::move(up) : PlaceholderTexture()),
      mDown(std::move(down)),
      mBackground(Make<Image>(mUp)),
      mLabel(Make<TextField>(mUp->Width(), mUp->Height(), std::move(text))) {}

void Button::OnCreated() {
    DisplayContainer::OnCreated();
    AddChild(mContent);
    mContent->AddChild(mBackground);
    mContent->AddChild(mLabel);
    mLabel->SetTouchable(false);
    AddEventListener(TouchEvent::TOUCH, {this, &Button::OnTouch});
}

void Button::SetEnabled(bool isEnabled) {
    if (isEnabled == mIsEnabled) return;
    mIsEnabled = isEnabled;
    mContent->SetAlpha(isEnabled ? 1 : DISABLED_ALPHA);
    ShowPressed(false);
}

void Button::OnTouch(TouchEvent& event) {
    if (!mIsEnabled) return;
    const TouchPhase phase = event.TouchedPhase();
    if (phase == TouchPhase::BEGAN) return ShowPressed(true);
    if (!mIsPressed) return;
    const Rectangle bounds = GetBounds(this);
    const Rectangle reach{bounds.x - SLIP, bounds.y - SLIP, bounds.width + 2 * SLIP, bounds.height + 2 * SLIP};
    const bool isNear = reach.Contains(event.GetTouch().GetLocation(*this));
    if (phase == TouchPhase::ENDED || !isNear) ShowPressed(false);
    if (phase == TouchPhase::ENDED && isNear) DispatchEvent(DisplayEvent(DisplayEvent::TRIGGERED, true));
}

void Button::ShowPressed(bool isPressed) {
    mIsPressed = isPressed;
    if (mDown) return mBackground->SetTexture(isPressed ? mDown : mUp);
    const double scale = isPressed ? SHRUNK : 1;
    mContent->SetScale(scale);
    mContent->SetPosition(mUp->Width() * (1 - scale) / 2, mUp->Height() * (1 - scale) / 2);
}

}  // namespace platform
