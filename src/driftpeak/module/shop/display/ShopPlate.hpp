// What everything in the shop's lists lies on, with the button that buys it at the foot.
#pragma once

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "utils/button/TransactionButton.hpp"

namespace driftpeak::screen::shop {

class ShopPlate {
public:
    ShopPlate() = delete;

    static constexpr double WIDTH = 291;
    static constexpr double HEIGHT = 427;
    static constexpr double TOP_BAR = 50;
    static constexpr project::ButtonLook BUTTON{.width = 244, .height = 66};
    static constexpr double BUTTON_Y = HEIGHT - BUTTON.height - 14;

    // Adds the plate. With `hasTopBar`, it has a bar along its top for a name.
    static void Add(platform::DisplayContainer& display, bool hasTopBar, double y = 0,
                    double height = HEIGHT);
    // Puts a part at this height, in the middle of the plate.
    static void Center(platform::DisplayObject& part, double y) {
        part.SetPosition((WIDTH - part.Width()) / 2, y);
    }
    // Writes a name into the bar, and a description between `y` and the button. Both are texts of the section
    // "inventory".
    static void AddTexts(platform::DisplayContainer& display, double nameId, double descriptionId, double y);
    // Adds a button that shows a price.
    static std::shared_ptr<utils::TransactionButton> AddButton(platform::DisplayContainer& display,
                                                               const project::CommonButton& kind,
                                                               std::shared_ptr<platform::MovieClip> clip,
                                                               double y = BUTTON_Y);
};

}  // namespace driftpeak::screen::shop
