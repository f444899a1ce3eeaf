// The looks of the game's ordinary buttons.
#pragma once

namespace driftpeak::project {

enum class ECommonButton {
    DARK_BLUE_BUTTON,
    GOLD_BUTTON,
    GREEN_BUTTON,
    LIGHT_BLUE_BUTTON,
    ORANGE_BUTTON,
    PINK_BUTTON,
};

// How a button that a popup is told to have looks.
struct ButtonLook {
    ECommonButton kind = ECommonButton::GREEN_BUTTON;
    double width = 270;
    double height = 100;
};

}  // namespace driftpeak::project
