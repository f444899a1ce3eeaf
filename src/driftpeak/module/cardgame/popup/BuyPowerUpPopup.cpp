#include "driftpeak/module/cardgame/popup/BuyPowerUpPopup.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/project/currency/ECurrencyTypeToCurrencyFrame.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/shop/EPowerup.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using platform::Point;
using project::ShopManagerProject;

namespace {

constexpr Point PICTURE{90, 150};
constexpr double GLOW_MARGIN = 55;  // around the picture
constexpr double QUANTITY_SCALE = 1.3;
constexpr Point BUY_BUTTON{280, 410};

}  // namespace

void BuyPowerUpPopup::Draw() {
    AddSmallBackground();
    AddTitle(Localize("buy_powerup_popup"));
    AddPicture();
    const auto powerUp =
        DuelSession::GetTemplateById(GetData<BuyPowerUpPopupData>().shopItem->itemTemplateId);
    AddText({.x = 370,
             .y = 150,
             .width = 387,
             .height = 213,
             .size = 38,
             .horizontal = platform::HorizontalAlign::LEFT},
            project::Localize(project::ELocalizationName::INVENTORY, powerUp->resourceDescriptionId));
    AddBuyButton();
    AddCloseButton();
}

void BuyPowerUpPopup::AddPicture() {
    const auto& data = GetData<BuyPowerUpPopupData>();
    UI().AddChild(Assets().GetImage("duelpopup_buy_powerup_glow_back"))
        ->SetPosition(PICTURE.x - GLOW_MARGIN, PICTURE.y - GLOW_MARGIN);
    const auto* const row = project::EPowerup::GetEPowerupByTemplateId(data.shopItem->itemTemplateId);
    const auto picture = UI().AddChild(
        Assets().GetImage("duelpopup_buy_powerup_powerup_icon", static_cast<std::size_t>(row->visualFrame)));
    picture->SetPosition(PICTURE.x, PICTURE.y);
    UI().AddChild(mQuantity)->SetScale(QUANTITY_SCALE);
    mQuantity->SetQuantity(data.countLeft());
    mQuantity->SetPosition(PICTURE.x + picture->Width(),
                           PICTURE.y + (picture->Height() - mQuantity->Height()) / 2 + 10);
}

void BuyPowerUpPopup::AddBuyButton() {
    const auto& price = *GetData<BuyPowerUpPopupData>().shopItem->shopItemConversions.front();
    const auto button =
        AddButton({.kind = project::ECommonButton::GREEN_BUTTON, .width = 240, .height = 84}, BUY_BUTTON.x,
                  BUY_BUTTON.y, std::to_string(price.cost), {this, &BuyPowerUpPopup::Buy});
    const auto icon = button->Content().AddChild(Assets().GetImage(
        "common_currencies_icon",
        project::ECurrencyTypeToCurrencyFrame::GetFrameByCurrencyTypeId(price.currencyTypeId)));
    icon->SetPosition(16, (button->Height() - icon->Height()) / 2);
    button->Label().SetX(icon->X() + icon->Width());
    button->Label().SetWidth(button->Width() - button->Label().X() - 16);
}

void BuyPowerUpPopup::Buy() {
    const auto& data = GetData<BuyPowerUpPopupData>();
    const auto answer = common::ManagerA::GetManager<ShopManagerProject>()->BuyShopItem(data.shopItem);
    if (answer == ShopManagerProject::Purchase::NOT_ENOUGH_CURRENCY)
        project::PopupManagerUtil::ShowNotEnoughCurrency();
    else
        mQuantity->SetQuantity(data.countLeft());
}

}  // namespace driftpeak::screen::cardgame
