// A power-up on sale, with how many the player has.
#pragma once

#include "driftpeak/module/shop/display/AbstractShopDisplay.hpp"
#include "utils/card/QuantityPanel.hpp"

namespace driftpeak::screen::shop {

class BuyPowerupShopDisplay : public AbstractShopDisplay {
public:
    using AbstractShopDisplay::AbstractShopDisplay;

protected:
    void OnCreated() override;
    void Buy() override;

private:
    std::shared_ptr<utils::QuantityPanel> mQuantity;
};

}  // namespace driftpeak::screen::shop
