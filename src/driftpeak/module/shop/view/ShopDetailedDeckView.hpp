// What is in a starter deck, before it is bought.
#pragma once

#include "driftpeak/module/shop/display/CardPreview.hpp"
#include "driftpeak/module/shop/view/AbstractShopView.hpp"
#include "driftpeak/project/shop/EStarterPack.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "utils/button/TransactionButton.hpp"
#include "utils/card/HeldCardPictures.hpp"

namespace driftpeak::screen::shop {

// Tied to one deck and one shop item for its whole life. The item must not be null, since its
// price is read while the content is made.
class ShopDetailedDeckView : public AbstractShopView {
public:
    ShopDetailedDeckView(const project::EStarterPack& deck,
                         project::ShopManagerProject::ShopItemPointer shopItem)
        : AbstractShopView("shop_view_deck_btn", "shop_starter_deck_menu_back"),
          mDeck(deck),
          mShopItem(std::move(shopItem)) {}

    void Back() override;
    void Dispose() override;

private:
    Names ExternalAssetList() const override;
    void CreateContent() override;
    void AddCards();
    void AddOffer();
    void Buy();

    // Kept as a reference, so the deck's data must outlive the view.
    const project::EStarterPack& mDeck;
    const project::ShopManagerProject::ShopItemPointer mShopItem;
    std::shared_ptr<utils::ExtendedTransactionButton> mBuyButton;
    // Empty until AddCards fills it, and again after Dispose. The cards' pictures depend on it in
    // between, so don't reset it while they are shown.
    std::optional<utils::HeldCardPictures> mPictures;
};

}  // namespace driftpeak::screen::shop
