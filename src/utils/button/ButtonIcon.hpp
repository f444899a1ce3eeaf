// A picture on a button.
#pragma once

#include "platform/display/Button.hpp"

namespace utils {

// In the middle of a strip of this width at the button's left. The label has the rest.
inline void AddIcon(platform::Button& button, const platform::DisplayPointer& icon, double strip) {
    platform::TextField& label = button.Label();
    const double width = button.Width();
    const double height = button.Height();
    icon->SetPosition((strip - icon->Width()) / 2, (height - icon->Height()) / 2);
    icon->SetTouchable(false);
    button.Content().AddChildAt(icon, button.Content().GetChildIndex(&label));
    label.SetPosition(strip, 0);
    label.SetWidth(width - strip);
    label.SetHeight(height);
}

}  // namespace utils
