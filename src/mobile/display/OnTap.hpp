// Lets the player tap whatever is shown: a picture, a row of a list, a check box.
//
//     mobile::OnTap(*star, {this, &CardGameHUD::ShowStarRule});
//
// It feels like a button: the pointer is a hand over it, and it gives way under the finger.
#pragma once

#include "platform/base/Callback.hpp"
#include "platform/display/DisplayObject.hpp"

namespace mobile {

void OnTap(platform::DisplayObject& object, platform::Callback<void()> onTap);

// Lies a little lower than its place while it is pressed.
void ShowPressed(platform::DisplayObject& object, bool isPressed);

}  // namespace mobile
