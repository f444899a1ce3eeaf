// Sell one thing at the moment when the player can use it.
#pragma once

#include "driftpeak/popup/SalePopup.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/shop/EStarterPack.hpp"

namespace driftpeak::screen {

struct ContextualCardPopupData : project::PopupData {
    explicit ContextualCardPopupData(std::int32_t id) : cardTemplateId(id) {}

    std::int32_t cardTemplateId;  // the card that is offered
};

struct ContextualDeckPopupData : project::PopupData {
    explicit ContextualDeckPopupData(const project::EStarterPack& deck) : starterPackInfo(deck) {}

    const project::EStarterPack& starterPackInfo;  // the deck that is offered
};

// Null for a deck that the shop doesn't have.
project::ShopManagerProject::ShopItemPointer FindShopItem(const project::EStarterPack& deck);

class ContextualPopup : public popup::SalePopup {
protected:
    mobile::ExternalAssetManager::Names ExternalAssetList() const override;
};

// Offers copies of one card, as many as the player likes.
class ContextualCardPopup : public ContextualPopup {
private:
    void Draw() override;
    void OnBought() override { ShowQuantity(); }
    void ShowQuantity();

    std::shared_ptr<platform::TextField> mQuantity;
};

// Offers one starter deck, with some energy as a gift. A player who buys it duels with it from then on.
class ContextualDeckPopup : public ContextualPopup {
private:
    void Draw() override;
    void Buy(const ShopItemPointer& shopItem, utils::AnimatedButton& button) override;
    void OnBought() override;
};

}  // namespace driftpeak::screen
