// All cards that can be in one booster, with how many of each the player has, and the booster itself.
#pragma once

#include "driftpeak/module/shop/display/PackGauge.hpp"
#include "driftpeak/module/shop/view/AbstractShopView.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "utils/button/TransactionButton.hpp"
#include "utils/card/CardScroller.hpp"

namespace driftpeak::screen::shop {

// Tied to one booster and one shop item for its whole life; another booster needs a new view.
class ShopCollectionView : public AbstractShopView {
public:
    ShopCollectionView(const project::EBoosterPackInfo& pack,
                       project::ShopManagerProject::ShopItemPointer shopItem)
        : AbstractShopView("shop_collection_title", "shop_booster_menu_back"),
          mPack(pack),
          mShopItem(std::move(shopItem)) {}

    void Back() override;

private:
    Names ExternalAssetList() const override;
    void CreateContent() override;
    void AddBooster();
    void AddCardList();
    void UpdateCards();
    void Buy();

    // Kept as a reference and not copied, so the booster's data must outlive the view. ChangeView
    // needs std::cref for it.
    const project::EBoosterPackInfo& mPack;
    const project::ShopManagerProject::ShopItemPointer mShopItem;
    // This pointer and the two below are null until CreateContent has run. Buy and UpdateCards use
    // them without a check.
    std::shared_ptr<utils::ExtendedTransactionButton> mBuyButton;
    std::shared_ptr<PackGauge> mGauge;
    std::shared_ptr<utils::CardScroller> mCards;
};

}  // namespace driftpeak::screen::shop
