/*
 * Puts a priced button into a popup and runs the purchase behind it. A tap goes to the virtual
 * Buy, so a subclass can step in before paying, and OnBought follows only if the purchase
 * succeeds.
 */
#include "driftpeak/popup/SalePopup.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/popup/Purchase.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "utils/button/TransactionButton.hpp"

namespace driftpeak::popup {

using project::ShopManagerProject;
using utils::AnimatedButton;

ShopManagerProject& SalePopup::Shop() { return common::ManagerA::Require<ShopManagerProject>(); }

// AddBuyButton takes this clip from the external assets, so a subclass with a list of its own must
// keep the name in it.
mobile::ExternalAssetManager::Names SalePopup::ExternalAssetList() const {
    return {std::string(AnimatedButton::ANIM_PATH) + std::string(AnimatedButton::SMALL_ANIM_NAME)};
}

void SalePopup::AddBuyButton(const ShopItemPointer& shopItem, double x, double y) {
    if (!shopItem) return;  // the shop has changed while the popup waited for its turn
    const auto button = UI().AddChild(platform::Make<utils::MediumTransactionButton>(
        mobile::Assets().GetButton(BUY_BUTTON),
        ExternalAssets().GetMovieClip(AnimatedButton::SMALL_ANIM_NAME), project::EElementLayerList::DIALOG));
    ShowPrice(*button, *shopItem);
    button->SetPosition(x, y);
    // The button is captured as a raw pointer, since a shared one kept in its own handler would
    // keep it alive.
    mobile::OnTap(*button, {this, [this, shopItem, button = button.get()] { Buy(shopItem, *button); }});
}

void SalePopup::Buy(const ShopItemPointer& shopItem, AnimatedButton& button) {
    // The prefix is needed: inside the class, a bare Buy would find only the member.
    if (popup::Buy(shopItem, button)) OnBought();
}

}  // namespace driftpeak::popup
