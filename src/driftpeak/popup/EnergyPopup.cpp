/*
 * Lays the shop out from top to bottom: background, bar, the player's amounts, then a fixed number
 * of rows that are filled with the packs found in the shop. The context in the popup's data
 * decides whether the bar has a way back and whether a message about missing energy stands above
 * the rows. A tap on a pack's button goes to Buy, and a purchase that succeeds hides that message.
 */
#include "driftpeak/popup/EnergyPopup.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/common/hud/CurrencyDisplayText.hpp"
#include "driftpeak/common/hud/EnergyWidget.hpp"
#include "driftpeak/popup/Purchase.hpp"
#include "driftpeak/project/popup/EnergyPopupData.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"

namespace driftpeak::popup {

using core::ConsumableTemplate;
using core::CurrencyTypes;
using mobile::Assets;
using platform::Make;
using platform::Point;
using project::EEnergyPopupContext;
using project::ShopItemGroupEnum;
using project::ShopManagerProject;
using shared::EnergyWidget;
using utils::AnimatedButton;

namespace {

// Both the number of rows drawn and the most packs offered. Draw also works out the height of the
// rows from it, so they stay centred if it changes.
constexpr std::size_t NBR_ENERGY_SHOP_ITEMS = 3;
constexpr double ROW_DISTANCE = 136;

ShopManagerProject& Shop() { return common::ManagerA::Require<ShopManagerProject>(); }

// The packs that are on sale, the largest first.
std::vector<std::shared_ptr<ConsumableTemplate>> FindPacks() {
    auto packs =
        core::PickKind<ConsumableTemplate>(Shop().GetItemTemplateListByShopGroup(ShopItemGroupEnum::ENERGY));
    // Packs of 10, 50, 20 and 100 charges become 100, 50, 20, 10, and the last is then cut off.
    // The sort is stable, so packs of equal size keep the shop's order.
    std::ranges::stable_sort(packs, std::greater(), &ConsumableTemplate::maxChargeCount);
    // Only ever shortens the list. Resizing a shorter one would fill it up with null pointers,
    // which Draw would then dereference.
    if (packs.size() > NBR_ENERGY_SHOP_ITEMS) packs.resize(NBR_ENERGY_SHOP_ITEMS);
    return packs;
}

std::int32_t HardCurrencyPrice(const project::ShopItem& shopItem) {
    const auto& prices = shopItem.shopItemConversions;
    // An item can have prices in several currencies. Only the one in RMT is looked for, and
    // without it the result is 0.
    const auto price =
        std::ranges::find(prices, CurrencyTypes::RMT, &core::ShopItemConversion::currencyTypeId);
    return price == prices.end() ? 0 : (*price)->cost;
}

}  // namespace

mobile::ExternalAssetManager::Names EnergyPopup::ExternalAssetList() const {
    // The animation that DrawPack takes from ExternalAssets() for its buttons.
    return {std::string(AnimatedButton::ANIM_PATH) + std::string(AnimatedButton::SMALL_ANIM_NAME)};
}

void EnergyPopup::Draw() {
    constexpr double ABOVE_ROWS = 150;
    constexpr double ROW_HEIGHT = 118;
    constexpr double ROOM_FOR_BADGE = 30;
    constexpr double ROOM_FOR_TEXT = 50;
    AddFullBackground();
    AddBar(Localize("ENERGY_POPUP_TITLE"),
           GetData<project::EnergyPopupData>().context == EEnergyPopupContext::SHOP,
           {this, [this] { Close(EPopupCloseData::CLOSE); }});
    DrawAmounts();

    constexpr double ROWS = ROW_DISTANCE * (NBR_ENERGY_SHOP_ITEMS - 1) + ROW_HEIGHT;
    // Centres the rows in the space below ABOVE_ROWS. They take 136 * 2 + 118 = 390, so on a stage
    // 640 high they start at 150 + (640 - 150 - 390) / 2 = 200.
    double y = ABOVE_ROWS + (StageHeight() - ABOVE_ROWS - ROWS) / 2;
    if (GetData<project::EnergyPopupData>().context == EEnergyPopupContext::OUT_OF_ENERGY) {
        // Half the height of the message, so that message and rows together stay near the middle.
        // In the example above the rows move down to 225 and the message takes 145 to 195, which
        // leaves 30 for the badge that sticks out above the first row.
        y += ROOM_FOR_TEXT / 2;
        mOutOfEnergy = UI().AddChild(utils::TextFieldFromFormat({.x = MARGIN,
                                                                 .y = y - ROOM_FOR_BADGE - ROOM_FOR_TEXT,
                                                                 .width = StageWidth() - 2 * MARGIN,
                                                                 .height = ROOM_FOR_TEXT,
                                                                 .size = 32},
                                                                Localize("OUT_OF_ENERGY")));
    }
    const auto packs = FindPacks();
    // Every row gets its frame and icon. If the shop has fewer packs than there are rows, the last
    // ones stay without amount and button.
    for (std::size_t row = 0; row < NBR_ENERGY_SHOP_ITEMS; ++row, y += ROW_DISTANCE) {
        const Point corner = DrawRow(row, y);
        if (row < packs.size()) DrawPack(*packs[row], corner);
    }
}

void EnergyPopup::DrawAmounts() {
    constexpr double SCALE = 1.3;  // how much larger than in the HUD
    constexpr double Y = 84;
    const double middle = StageWidth() / 2;
    const auto energy = UI().AddChild(Make<EnergyWidget>(false));
    energy->SetScale(SCALE);
    // The widget ends MARGIN to the left of the middle and the money starts MARGIN to the right of
    // it. The scale is set first, because the width is needed as drawn.
    energy->SetPosition(middle - energy->Width() - MARGIN, Y);
    const auto icon = AddPicture("popup_buy_energy_dp_icon", middle + MARGIN, 0);
    // MIDDLE is measured in the unscaled widget, so it is scaled too before the icon is centred on
    // it.
    icon->SetY(Y + EnergyWidget::MIDDLE * SCALE - icon->Height() / 2);
    const auto money = UI().AddChild(Make<shared::CurrencyDisplayText>(
        CurrencyTypes::RMT, utils::GlintTextFormat{.width = 160,
                                                   .height = icon->Height(),
                                                   .size = 36,
                                                   .horizontal = platform::HorizontalAlign::LEFT}));
    money->SetPosition(icon->X() + icon->Width() + 8, icon->Y());
}

Point EnergyPopup::DrawRow(std::size_t row, double y) {
    const auto frame = AddPicture("popup_energy_frame", 0, y);
    // The frame's width is known only once the picture is there, so it is added at 0 and centred
    // afterwards.
    const double x = (StageWidth() - frame->Width()) / 2;
    frame->SetX(x);
    const auto icon = AddPicture("popup_energy_icon_" + std::to_string(row), x + 23, 0);
    icon->SetY(y + (frame->Height() - icon->Height()) / 2);
    // Only the first row goes on to get the badge. Both returns give the frame's upper left
    // corner, from which DrawPack measures its offsets.
    if (row > 0) return {x, y};
    const auto badge = AddPicture("popup_energy_bestvalue", x + 250, y - 22);
    AddText({.x = badge->X(), .y = badge->Y(), .width = badge->Width(), .height = badge->Height()},
            Localize("BEST_VALUE"));
    return {x, y};
}

void EnergyPopup::DrawPack(const ConsumableTemplate& pack, Point corner) {
    constexpr project::ButtonLook LOOK{.width = 240, .height = 84};
    AddText({.x = corner.x + 140, .y = corner.y + 20, .width = 240, .height = 78, .size = 56},
            std::to_string(pack.maxChargeCount));
    const auto shopItem =
        Shop().GetShopItemByTemplateIdAndShopItemGroupId(pack.id, ShopItemGroupEnum::ENERGY);
    const auto button = UI().AddChild(Make<utils::MediumTransactionButton>(
        Assets().GetButton(LOOK), ExternalAssets().GetMovieClip(AnimatedButton::SMALL_ANIM_NAME),
        project::EElementLayerList::DIALOG));
    ShowPrice(*button, *shopItem);
    button->SetCost(HardCurrencyPrice(*shopItem), CurrencyTypes::RMT);
    button->SetPosition(corner.x + 436, corner.y + 14);
    // The handler belongs to the button, so it holds a plain pointer to it: a shared one would
    // make the button keep itself alive. The shop item is shared, as it must outlast this method.
    // mOutOfEnergy is null unless the popup was opened for lack of energy.
    mobile::OnTap(*button, {this, [this, shopItem, button = button.get()] {
                                if (Buy(shopItem, *button) && mOutOfEnergy) mOutOfEnergy->SetVisible(false);
                            }});
}

}  // namespace driftpeak::popup
