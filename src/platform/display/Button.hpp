// What can be pressed: a picture with a text on it. Tells TRIGGERED when the touch that pressed it ends.
#pragma once

#include <string>

#include "platform/display/DisplayContainer.hpp"
#include "platform/input/Touch.hpp"
#include "platform/text/TextField.hpp"

namespace platform {

class Button : public DisplayContainer {
public:
    // Takes a picture of any kind for the released button, and one for the pressed button. Without the
    // second, a pressed button shrinks a little.
    explicit Button(DisplayPointer up, std::string text = {}, DisplayPointer down = nullptr);

    // Replace the pictures of the released and of the pressed button.
    void SetUpState(DisplayPointer up);
    void SetDownState(DisplayPointer down);
    // A locked button can't be pressed, and looks released. In a row of tabs, the open one is locked.
    void SetLockInUp(bool isLocked) { mIsLockedInUp = isLocked; }
    // Whether the button looks pressed while it is disabled. In a row of tabs, those that are not open do.
    void SetDownWhenDisabled(bool isDown) { mIsDownWhenDisabled = isDown; }

    // The text is as large as the button, and shrinks if it does not fit.
    TextField& Label() { return *mLabel; }
    // What shrinks and fades with the button: the looks, the label, and any icons.
    DisplayContainer& Content() { return *mContent; }

    void SetScaleWhenDown(double scale) { mScaleWhenDown = scale; }
    // How far the pressed look lies deeper: what stands on the button goes down with it.
    void SetDepth(double depth) { mDepth = depth; }
    // A disabled button is faded and can't be pressed.
    bool IsEnabled() const { return mIsEnabled; }
    void SetEnabled(bool isEnabled);
    void SetAlphaWhenDisabled(double alpha) { mAlphaWhenDisabled = alpha; }
    bool UseHandCursor() const override { return mIsEnabled && DisplayContainer::UseHandCursor(); }

protected:
    void OnCreated() override;

private:
    void OnTouch(TouchEvent& event);
    void ShowPressed(bool isPressed);
    void Replace(DisplayPointer& state, DisplayPointer picture);

    std::shared_ptr<DisplayContainer> mContent = Make<DisplayContainer>();
    DisplayPointer mUp;
    DisplayPointer mDown;
    std::shared_ptr<TextField> mLabel;
    double mScaleWhenDown;
    double mDepth = 0;
    double mAlphaWhenDisabled = 0.5;
    bool mIsEnabled = true;
    bool mIsLockedInUp = false;
    bool mIsDownWhenDisabled = false;
    bool mIsPressed = false;
};

}  // namespace platform
