// What stands on a button: a label that keeps clear of the plate's rim, and a picture before it.
#pragma once

#include <algorithm>

#include "platform/display/Button.hpp"
#include "platform/display/Image.hpp"
#include "platform/display/SlicedImage.hpp"

namespace utils {

inline constexpr double BUTTON_RIM = 14;  // the room that stays free beside a label
inline constexpr double BUTTON_FOOT = 6;  // what the plate stands on: nothing is written there

// Gives the label the space from `left` to the button's right rim.
inline void PlaceLabel(platform::Button& button, double left = BUTTON_RIM) {
    const double width = button.Width();
    const double height = button.Height();
    button.Label().SetPosition(left, 0);
    button.Label().SetWidth(std::max(width - left - BUTTON_RIM, 0.0));
    button.Label().SetHeight(height - BUTTON_FOOT);
}

// Puts an icon into the middle of a strip of this width, at the button's left. The label gets the rest.
inline void AddIcon(platform::Button& button, const platform::DisplayPointer& icon, double strip) {
    const double height = button.Height();
    icon->SetPosition((strip - icon->Width()) / 2, (height - BUTTON_FOOT - icon->Height()) / 2);
    icon->SetTouchable(false);
    button.Content().AddChildAt(icon, button.Content().GetChildIndex(&button.Label()));
    PlaceLabel(button, strip);
}

inline constexpr platform::Color DISABLED_SHADE = 0x8890B0;

// For buttons over a picture: they are shaded, not faded, so that nothing shows through.
inline void DisableSolidly(platform::Button& button) {
    button.SetAlphaWhenDisabled(1);
    button.SetEnabled(false);
    for (std::size_t i = 0; i < button.Content().NumChildren(); ++i) {
        const platform::DisplayPointer part = button.Content().GetChildAt(i);
        if (auto* const picture = dynamic_cast<platform::Image*>(part.get()))
            picture->SetColor(DISABLED_SHADE);
        else if (auto* const plate = dynamic_cast<platform::SlicedImage*>(part.get()))
            plate->SetColor(DISABLED_SHADE);
    }
    button.Label().SetAlpha(0.6);
}

}  // namespace utils
