#include "driftpeak/popup/Purchase.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"

namespace driftpeak::popup {

using project::ShopManagerProject;

bool Buy(const ShopManagerProject::ShopItemPointer& shopItem, utils::AnimatedButton& button) {
    shopItem->quantity = 1;  // somebody may have bought more
    const auto result = common::ManagerA::Require<ShopManagerProject>().BuyShopItem(shopItem);
    if (result == ShopManagerProject::Purchase::SUCCESS) {
        project::VEXMData::Save();
        return true;
    }
    button.RemoveAnimation();
    if (result == ShopManagerProject::Purchase::NOT_ENOUGH_CURRENCY)
        project::PopupManagerUtil::ShowCurrencyPopup(project::ECurrencyPopupContext::SHOP);
    return false;
}

}  // namespace driftpeak::popup
