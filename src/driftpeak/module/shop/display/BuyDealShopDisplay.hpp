// A deal: several things for one price.
#pragma once

#include "driftpeak/module/shop/display/AbstractShopDisplay.hpp"

namespace driftpeak::screen::shop {

class BuyDealShopDisplay : public AbstractShopDisplay {
public:
    using AbstractShopDisplay::AbstractShopDisplay;

protected:
    void OnCreated() override;
};

}  // namespace driftpeak::screen::shop
