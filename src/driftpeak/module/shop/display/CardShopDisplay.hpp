// A card in the shop's long lists, with how many the player has outside of decks. A tap on it shows it in
// full size.
#pragma once

#include "driftpeak/module/shop/display/ShopPlate.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "utils/card/CardScroller.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace driftpeak::screen::shop {

class CardShopDisplay : public utils::ScrollableCard {
public:
    void RefreshRender() override;
    void SoftRefresh() override { mQuantity->SetQuantity(CardData().quantity); }
    void DisplayCardVisual() override { mFace->DisplayCardVisual(); }

protected:
    // Adds the button that buys or sells the card, below it. Called once.
    virtual void AddButton() = 0;
    // Shows what the card costs or brings. Takes null for a card that the shop doesn't know.
    virtual void ShowPrice(const project::ShopItem* shopItem) = 0;
    virtual bool ShowsQuantityInFullSize() const { return false; }

    std::int32_t CardTemplateId() const { return CardData().cardTemplate->id; }
    project::ShopManagerProject::ShopItemPointer ShopItem() const;

private:
    void CreateParts();

    std::shared_ptr<utils::DetailedCardFace> mFace;
    std::shared_ptr<utils::QuantityPanel> mQuantity;
};

}  // namespace driftpeak::screen::shop
