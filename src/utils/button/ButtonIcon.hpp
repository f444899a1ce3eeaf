// What stands on a button: a label that keeps clear of the plate's rim, and a picture before it.
#pragma once

#include <algorithm>

#include "platform/display/Button.hpp"

namespace utils {

inline constexpr double BUTTON_RIM = 14;  // free beside a label
inline constexpr double BUTTON_FOOT = 6;  // what the plate stands on: nothing is written there

// Gives the label the room from `left` to the rim.
inline void PlaceLabel(platform::Button& button, double left = BUTTON_RIM) {
    const double width = button.Width();
    const double height = button.Height();
    button.Label().SetPosition(left, 0);
    button.Label().SetWidth(std::max(width - left - BUTTON_RIM, 0.0));
    button.Label().SetHeight(height - BUTTON_FOOT);
}

// In the middle of a strip of this width at the button's left. The label has the rest.
inline void AddIcon(platform::Button& button, const platform::DisplayPointer& icon, double strip) {
    const double height = button.Height();
    icon->SetPosition((strip - icon->Width()) / 2, (height - BUTTON_FOOT - icon->Height()) / 2);
    icon->SetTouchable(false);
    button.Content().AddChildAt(icon, button.Content().GetChildIndex(&button.Label()));
    PlaceLabel(button, strip);
}

inline constexpr platform::Color DISABLED_SHADE = 0x8890B0;

// For buttons over a picture: what lies behind them doesn't show through, though they are faded. The plate
// is an image like the button's own.
template <typename Plate>
void DisableSolidly(platform::Button& button, const std::shared_ptr<Plate>& plate) {
    button.SetEnabled(false);
    plate->SetColor(DISABLED_SHADE);
    button.AddChildAt(plate, 0);
}

}  // namespace utils
