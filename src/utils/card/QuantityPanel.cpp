/*
 * Draws a number of copies on a background, in one of three looks chosen by the panel's kind. Each
 * call of SetQuantity throws the old children away and builds new ones; until the first call the
 * panel is empty.
 */
#include "utils/card/QuantityPanel.hpp"

#include <algorithm>

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace utils {

namespace {

constexpr platform::Color NONE_OWNED = 0xFEE178;

struct Look {
    std::string_view background;  // a clip, whose second frame stands for "none"
    std::string_view suffix;
    platform::Color color;
    double size;
};
// Indexed by the value of EQuantityPanel, so the rows must keep the order of that enum.
constexpr Look LOOKS[] = {
    {"common_card_quantity_panel", " x", 0x001C37, 22},
    {"crafting_card_number_container", " / 1", 0x000000, 20},
    {"common_quantity_display", " X", 0x001C37, 22},
};

}  // namespace

void QuantityPanel::SetQuantity(std::int32_t quantity) {
    const Look& look = LOOKS[static_cast<std::size_t>(mKind)];
    // Crafting shows a negative quantity as 0. The other kinds keep it, and show it in the look
    // for "none".
    mQuantity = mKind == EQuantityPanel::CRAFTING ? std::max(quantity, 0) : quantity;
    DiscardChildren();
    const bool isAny = mQuantity > 0;
    const auto background = AddChild(mobile::Assets().GetImage(look.background, isAny ? 0 : 1));
    // In the look for crafting, the number stands at the panel's foot.
    const double top = mKind == EQuantityPanel::CRAFTING ? background->Height() - 34 : 0;
    // Centring and height follow the background: in crafting, the text gets just its lowest 34
    // units.
    AddChild(TextFieldFromFormat({.y = top,
                                  .width = background->Width(),
                                  .height = background->Height() - top,
                                  .size = look.size,
                                  .color = isAny ? look.color : NONE_OWNED},
                                 std::to_string(mQuantity) + std::string(look.suffix)));
}

}  // namespace utils
