// Sells currencies for money, over the whole screen: a tab for each, with five bundles. It stays open for
// more.
#pragma once

#include <array>

#include "driftpeak/popup/FullScreenPopup.hpp"
#include "mobile/apppurchase/EAppPurchaseProduct.hpp"
#include "mobile/display/CheckBox.hpp"
#include "utils/button/TransactionButton.hpp"

namespace driftpeak::popup {

class CurrencyPopup : public FullScreenPopup {
private:
    static constexpr std::size_t TABS = 3;
    static constexpr std::size_t BUNDLES = 5;
    struct BundleDisplay {
        std::shared_ptr<platform::MovieClip> icon;
        std::shared_ptr<platform::TextField> quantity;
        std::shared_ptr<utils::AppStoreTransactionButton> button;
    };

    mobile::ExternalAssetManager::Names ExternalAssetList() const override;
    void Draw() override;
    void DrawAmounts();
    void DrawTabs(platform::Point corner);
    void DrawBundles(platform::Point corner);
    BundleDisplay DrawBundle(std::size_t slot, platform::Point corner);
    void DrawFreeSwitch(platform::Point corner);

    // A bundle's place in the table of products, and among the pictures. The largest bundle is on top.
    std::size_t IndexOf(std::size_t slot) const { return mTab * BUNDLES + BUNDLES - 1 - slot; }
    void SelectTab(std::size_t tab);
    void RefreshTab();
    void Buy(std::size_t slot);
    void OnLoginClosed();
    void LoadPrices();
    void OnPricesLoaded(platform::Event& event);

    std::size_t mTab = 0;
    std::array<platform::DisplayPointer, TABS> mSelections;  // seen only on the current tab
    std::array<BundleDisplay, BUNDLES> mBundles;
    // Lets developers take currency for nothing; null in released games.
    std::shared_ptr<mobile::CheckBox> mFree;
};

}  // namespace driftpeak::popup
