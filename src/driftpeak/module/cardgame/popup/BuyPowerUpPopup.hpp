// Sells a power-up of which the player has none left, as often as they like, without leaving the duel.
#pragma once

#include "driftpeak/popup/SalePopup.hpp"
#include "utils/card/QuantityPanel.hpp"

namespace driftpeak::screen::cardgame {

struct BuyPowerUpPopupData : project::PopupData {
    project::ShopManagerProject::ShopItemPointer shopItem;
    std::function<std::int32_t()> countLeft;  // how many are in the tray
};

class BuyPowerUpPopup : public popup::SalePopup {
protected:
    void Draw() override;
    void OnBought() override;

private:
    void AddPicture();

    const std::shared_ptr<utils::QuantityPanel> mQuantity =
        platform::Make<utils::QuantityPanel>(utils::EQuantityPanel::OWNED);
};

}  // namespace driftpeak::screen::cardgame
