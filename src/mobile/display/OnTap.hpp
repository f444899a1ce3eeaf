// Lets the player tap whatever is shown: a button, a picture, a row of a list, a check box.
//
//     mobile::OnTap(*star, {this, &CardGameHUD::ShowStarRule});
//
// What is no button feels like one: the pointer is a hand over it, it gives way under the finger, and it
// tells TRIGGERED. Lists swallow that event when the finger has dragged them.
#pragma once

#include "platform/base/Callback.hpp"
#include "platform/display/DisplayObject.hpp"

namespace mobile {

void OnTap(platform::DisplayObject& object, platform::Callback<void()> onTap);

// Shows whether an object is pressed: it lies a little lower then.
void ShowPressed(platform::DisplayObject& object, bool isPressed);

}  // namespace mobile
