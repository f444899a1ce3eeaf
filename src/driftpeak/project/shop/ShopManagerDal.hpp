// The game shop's way to the server, and the variant that the game plays with: it sells and buys on the
// device, within the request. Carts and catalogues are of no use to it.
#pragma once

#include "driftpeak/core/shop/ShopManagerDal.hpp"
#include "driftpeak/core/shop/ShopMessages.hpp"
#include "driftpeak/project/shop/ShopItems.hpp"

namespace driftpeak::project {

class ShopManagerProject;

class ShopManagerDal : public core::ShopManagerDal {
public:
    explicit ShopManagerDal(ShopManagerProject& manager);
};

class ShopManagerDalMobile : public ShopManagerDal {
public:
    explicit ShopManagerDalMobile(ShopManagerProject& manager);

private:
    void DoQuickShopRequest(const QuickShopRequest& request);
    void DoQuickShopSellRequest(const QuickShopSellRequest& request);
    void DoCloseCatalogRequest(const core::CloseCatalogRequest& request);

    ShopManagerProject& mManager;
};

}  // namespace driftpeak::project
