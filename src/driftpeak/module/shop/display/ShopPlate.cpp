/*
 * Puts the common parts of a shop tile on the container it is given: background, bar, texts and
 * price button. It keeps no state. Each call adds children in front of the earlier ones, so the
 * plate has to be added before anything that lies on it.
 */
#include "driftpeak/module/shop/display/ShopPlate.hpp"

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"

namespace driftpeak::screen::shop {

using mobile::Assets;
using project::EScale9Definition;

void ShopPlate::Add(platform::DisplayContainer& display, bool hasTopBar, double y, double height) {
    display.AddChild(Assets().GetScale9Image(EScale9Definition::SHOP_ITEM_BACKGROUND, WIDTH, height))
        ->SetY(y);
    if (!hasTopBar) return;
    constexpr double RIM = 7;
    // The rim is left free on both sides, which makes the bar 291 - 14 = 277 wide.
    display.AddChild(Assets().GetScale9Image(EScale9Definition::SHOP_ITEM_TOPBAR, WIDTH - 2 * RIM, TOP_BAR))
        ->SetPosition(RIM, y + RIM);
}

void ShopPlate::AddTexts(platform::DisplayContainer& display, double nameId, double descriptionId, double y) {
    constexpr double MARGIN = 22;
    const auto addText = [&](const utils::GlintTextFormat& format, double id) {
        display.AddChild(
            utils::TextFieldFromFormat(format, project::Localize(project::ELocalizationName::INVENTORY, id)));
    };
    // Covers the height of the bar as it lies on a plate that starts at 0.
    addText({.x = MARGIN, .y = 7, .width = WIDTH - 2 * MARGIN, .height = TOP_BAR, .size = 30}, nameId);
    // Fills the space down to the button's usual place at 427 - 66 - 14 = 347: a description at
    // 246 gets a height of 101. `y` must stay below 347.
    addText({.x = MARGIN, .y = y, .width = WIDTH - 2 * MARGIN, .height = BUTTON_Y - y, .size = 26},
            descriptionId);
}

std::shared_ptr<utils::TransactionButton> ShopPlate::AddButton(platform::DisplayContainer& display,
                                                               const project::CommonButton& kind,
                                                               std::shared_ptr<platform::MovieClip> clip,
                                                               double y) {
    auto button = display.AddChild(platform::Make<utils::TransactionButton>(
        Assets().GetButton({.kind = kind, .width = BUTTON.width, .height = BUTTON.height}), std::move(clip),
        project::EElementLayerList::WORLD));
    // With a button 244 wide, the left edge is at (291 - 244) / 2 = 23.5.
    Center(*button, y);
    return button;
}

}  // namespace driftpeak::screen::shop
