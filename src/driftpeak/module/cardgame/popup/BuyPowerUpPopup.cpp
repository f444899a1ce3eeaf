/*
 * Lays out the sale of one power-up: picture, description, price button and the number the player
 * has left. The template id of the shop item ties it together, as both the description and the
 * picture are looked up by it. Draw builds everything once, and a purchase afterwards changes
 * nothing but the number.
 */
#include "driftpeak/module/cardgame/popup/BuyPowerUpPopup.hpp"

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/project/shop/EPowerup.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using platform::Point;

namespace {

constexpr Point PICTURE{90, 150};
constexpr double GLOW_MARGIN = 55;  // how far the glow reaches beyond the picture
constexpr double QUANTITY_SCALE = 1.3;
constexpr Point BUY_BUTTON_PLACE{280, 410};

}  // namespace

void BuyPowerUpPopup::Draw() {
    AddSmallBackground();
    AddTitle(Localize("buy_powerup_popup"));
    AddPicture();
    const auto& data = GetData<BuyPowerUpPopupData>();
    const auto powerUp = DuelSession::GetTemplateById(data.shopItem->itemTemplateId);
    AddText({.x = 430,
             .y = 130,
             .width = 330,
             .height = 230,
             .size = 38,
             .color = project::ETextColor::BROWN,
             .horizontal = platform::HorizontalAlign::LEFT},
            project::Localize(project::ELocalizationName::INVENTORY, powerUp->resourceDescriptionId));
    AddBuyButton(data.shopItem, BUY_BUTTON_PLACE.x, BUY_BUTTON_PLACE.y);
    AddCloseButton();
    AddCornerIcon("duelpopup_buy_powerup_icon");
}

void BuyPowerUpPopup::AddPicture() {
    const auto& data = GetData<BuyPowerUpPopupData>();
    // Added before the picture so that it lies behind it. Its corner is moved out by the margin on
    // both axes, to (35, 95).
    UI().AddChild(Assets().GetImage("duelpopup_buy_powerup_glow_back"))
        ->SetPosition(PICTURE.x - GLOW_MARGIN, PICTURE.y - GLOW_MARGIN);
    const auto* const row = project::EPowerup::GetEPowerupByTemplateId(data.shopItem->itemTemplateId);
    const auto picture = UI().AddChild(
        Assets().GetImage("duelpopup_buy_powerup_powerup_icon", static_cast<std::size_t>(row->visualFrame)));
    picture->SetPosition(PICTURE.x, PICTURE.y);
    UI().AddChild(mQuantity)->SetScale(QUANTITY_SCALE);
    mQuantity->SetQuantity(data.countLeft());
    // Sits at the picture's right edge, centred on its height and then 10 lower: a picture 100
    // high and a panel 40 high give y = 150 + 30 + 10 = 190.
    mQuantity->SetPosition(PICTURE.x + picture->Width(),
                           PICTURE.y + (picture->Height() - mQuantity->Height()) / 2 + 10);
}

// countLeft is a function, not a stored number, so calling it again gives the count after the
// purchase.
void BuyPowerUpPopup::OnBought() { mQuantity->SetQuantity(GetData<BuyPowerUpPopupData>().countLeft()); }

}  // namespace driftpeak::screen::cardgame
