// The base of the lists of boosters, power-ups, decks and deals.
#pragma once

#include "driftpeak/module/shop/view/AbstractShopView.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "mobile/adaptativeui/ElementScroller.hpp"
#include "platform/display/MovieClip.hpp"

namespace driftpeak::screen::shop {

class ShopItemListView : public AbstractShopView {
protected:
    using ShopItemPointer = project::ShopManagerProject::ShopItemPointer;

    using AbstractShopView::AbstractShopView;

    // The entries of the shop that the list shows, in this order.
    virtual std::vector<ShopItemPointer> FindItems() const = 0;
    // Makes the display of an entry. Null for an entry that can't be shown. The clip plays over its button.
    virtual platform::DisplayPointer CreateDisplay(const ShopItemPointer& shopItem,
                                                   std::shared_ptr<platform::MovieClip> buyClip) = 0;

private:
    Names ExternalAssetList() const override;
    void CreateContent() override;
};

}  // namespace driftpeak::screen::shop
