// Buy and sell one kind of card, which they show in full size.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "utils/button/TransactionButton.hpp"

namespace driftpeak::popup {

class CardTransactionPopup : public Popup {
public:
    CardTransactionPopup() : Popup(project::ELocalizationName::SHOP) {}

protected:
    using ShopItemPointer = project::ShopManagerProject::ShopItemPointer;

    // Draws what can be done with the card, in the right half of the stage.
    virtual void DrawOffer(const ShopItemPointer& shopItem, double x) = 0;

    mobile::ExternalAssetManager::Names ExternalAssetList() const override;
    std::int32_t CardTemplateId() const;
    void AddPanel(double x, double height);
    std::shared_ptr<utils::ExtendedTransactionButton> AddTransactionButton(const project::CommonButton& kind,
                                                                           double x, double y);
    // Call this when the card was bought or sold.
    void Complete();

private:
    void Draw() override;
};

class BuyCardPopup : public CardTransactionPopup {
private:
    void DrawOffer(const ShopItemPointer& shopItem, double x) override;
    // Says where else the player can get the card, as the key of a text.
    std::string_view FindOtherSource() const;
};

class SellCardPopup : public CardTransactionPopup {
private:
    void DrawOffer(const ShopItemPointer& shopItem, double x) override;
    void ChangeQuantity(std::int32_t change);
    void Sell();

    std::int32_t mQuantity = 1;
    std::int32_t mMaximum = 0;
    std::int32_t mUnitPrice = 0;
    std::shared_ptr<utils::ExtendedTransactionButton> mSellButton;
    std::shared_ptr<platform::Button> mPlus;
    std::shared_ptr<platform::Button> mMinus;
    std::shared_ptr<platform::TextField> mQuantityText;
};

}  // namespace driftpeak::popup
