// A picture that can be pressed, with a text on it. Tells TRIGGERED when a touch that began on it ends near it.
#pragma once

#include <string>

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Image.hpp"
#include "platform/input/Touch.hpp"
#include "platform/text/TextField.hpp"

namespace platform {

class Button : public DisplayContainer {
public:
    // Without a picture for the pressed state, the button shrinks a little instead.
    explicit Button(TexturePointer up, std::string text = {}, TexturePointer down = nullptr);

    const std::string& Text() const { return mLabel->Text(); }
    void SetText(std::string text) { mLabel->SetText(std::move(text)); }
    TextField& Label() { return *mLabel; }

    // A disabled button is half seen and can't be pressed.
    bool IsEnabled() const { return mIsEnabled; }
    void SetEnabled(bool isEnabled);

protected:
    void OnCreated() override;

private:
    void OnTouch(TouchEvent& event);
    void ShowPressed(bool isPressed);

    TexturePointer mUp;
    TexturePointer mDown;
    std::shared_ptr<DisplayContainer> mContent = Make<DisplayContainer>();
    std::shared_ptr<Image> mBackground;
    std::shared_ptr<TextField> mLabel;
    bool mIsEnabled = true;
    bool mIsPressed = false;
};

}  // namespace platform
