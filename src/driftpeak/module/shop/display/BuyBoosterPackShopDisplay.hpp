// A booster on sale, with how many of its cards the player has. A tap on its cover turns it to what a pack
// promises, and back.
#pragma once

#include "driftpeak/module/shop/display/AbstractShopDisplay.hpp"
#include "driftpeak/module/shop/display/PackGauge.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::screen::shop {

class BuyBoosterPackShopDisplay : public AbstractShopDisplay {
public:
    BuyBoosterPackShopDisplay(const project::EBoosterPackInfo& pack, ShopItemPointer shopItem,
                              std::shared_ptr<platform::MovieClip> buyClip,
                              platform::Callback<void()> onShowCollection)
        : AbstractShopDisplay(std::move(shopItem), std::move(buyClip)),
          mPack(pack),
          mOnShowCollection(std::move(onShowCollection)) {}

protected:
    void OnCreated() override;
    void Buy() override;

private:
    void CreateOffer();
    void CreatePreview();
    void AddCover(platform::DisplayContainer& mode, bool isLarge, double y);
    void ChangeViewMode();
    void OnOpened(const project::PopupAnswer& answer);

    const project::EBoosterPackInfo& mPack;
    const platform::Callback<void()> mOnShowCollection;
    std::shared_ptr<platform::DisplayContainer> mOffer;
    std::shared_ptr<platform::DisplayContainer> mPreview;
    std::shared_ptr<PackGauge> mGauge;
};

}  // namespace driftpeak::screen::shop
