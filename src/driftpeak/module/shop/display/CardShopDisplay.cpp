/*
 * Fills a tile that the list can use for one card after another. The parts are made on the first
 * RefreshRender; later calls give the same face another template. Price and quantity are renewed
 * in both cases.
 */
#include "driftpeak/module/shop/display/CardShopDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/popup/FullCardPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/display/OnTap.hpp"

namespace driftpeak::screen::shop {

using platform::Make;
using utils::QuantityPanel;

void CardShopDisplay::RefreshRender() {
    if (mFace)
        mFace->DisplayCardTemplate(CardTemplateId());
    else
        CreateParts();
    // Must follow CreateParts, which makes the quantity panel and lets the subclass add the button
    // that shows the price.
    ShowPrice(ShopItem().get());
    SoftRefresh();
}

void CardShopDisplay::CreateParts() {
    constexpr double TOP = 12;
    constexpr double SCALE = 0.58;
    ShopPlate::Add(*this, false);
    mFace = AddChild(Make<utils::DetailedCardFace>(CardTemplateId(), utils::EDetailedCard::FULL, SCALE));
    ShopPlate::Center(*mFace, TOP);
    // The card's id is asked for at the moment of the tap, so the handler stays right when the
    // tile gets another card.
    mobile::OnTap(*mFace, {this, [this] {
                               project::IScreens::Current().ShowPopup(
                                   std::make_shared<project::FullCardPopupData>(CardTemplateId(),
                                                                                ShowsQuantityInFullSize()),
                                   nullptr, false);
                           }});
    mQuantity = AddChild(Make<QuantityPanel>(utils::EQuantityPanel::OWNED));
    // The tag with the number sticks out of the plate: only this much lies inside.
    constexpr double TAG_INSIDE = 54;
    // The panel's left edge is at 291 - 54 = 237.
    mQuantity->SetPosition(ShopPlate::WIDTH - TAG_INSIDE, TOP + QuantityPanel::DIST_FROM_FULL_CARD.y);
    AddButton();
}

project::ShopManagerProject::ShopItemPointer CardShopDisplay::ShopItem() const {
    return common::ManagerA::Require<project::ShopManagerProject>().GetCardShopItem(CardTemplateId());
}

}  // namespace driftpeak::screen::shop
