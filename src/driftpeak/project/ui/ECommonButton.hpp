// The looks of the game's ordinary buttons.
#pragma once

#include "driftpeak/project/ui/EScale9Definition.hpp"

namespace driftpeak::project {

// Pairs the two pictures of a button, one at rest and one pressed, and lists the pairs by colour.
// ButtonLook adds a size to such a pair, to which the stretchable pictures are drawn.
struct CommonButton {
    Scale9 up;
    Scale9 down;
};

struct ECommonButton {
    // The grids are x, y, width, height. At rest the band that stretches runs from y 30 to 33,
    // pressed from 17 to 33: it begins higher but ends at the same line.
    static constexpr CommonButton DARK_BLUE_BUTTON{{"Korvo_btn_frame_DarkBlue", {11, 30, 30, 3}},
                                                   {"Korvo_btn_frame_DarkBlue_down", {11, 17, 30, 16}}};
    static constexpr CommonButton GOLD_BUTTON{{"Korvo_btn_frame_gold", {11, 30, 30, 3}},
                                              {"Korvo_btn_frame_gold_down", {11, 17, 30, 16}}};
    static constexpr CommonButton GREEN_BUTTON{{"Korvo_btn_frame_green", {11, 30, 30, 3}},
                                               {"Korvo_btn_frame_green_down", {11, 17, 30, 16}}};
    static constexpr CommonButton LIGHT_BLUE_BUTTON{{"Korvo_btn_frame_LightBlue", {11, 30, 30, 3}},
                                                    {"Korvo_btn_frame_LightBlue_down", {11, 17, 30, 16}}};
    // At rest only x 23 to 28 stretches here, against 11 to 41 for the blue, gold and green
    // frames; the pressed picture has their usual grid.
    static constexpr CommonButton ORANGE_BUTTON{{"Korvo_btn_frame_orange", {23, 30, 5, 3}},
                                                {"Korvo_btn_frame_orange_down", {11, 17, 30, 16}}};
    // The pressed grid starts one unit further left but is one wider, so it still ends at 41.
    static constexpr CommonButton PINK_BUTTON{{"Korvo_btn_frame_pink", {23, 30, 8, 3}},
                                              {"Korvo_btn_frame_pink_down", {10, 17, 31, 16}}};
};

// A look built without arguments is a green button of 270 by 100; a caller needs to name only what
// differs.
struct ButtonLook {
    CommonButton kind = ECommonButton::GREEN_BUTTON;
    double width = 270;
    double height = 100;
};

}  // namespace driftpeak::project
