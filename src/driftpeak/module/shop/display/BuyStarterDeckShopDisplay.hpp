// A ready-made deck on sale, which waits for the player to come far enough.
#pragma once

#include "driftpeak/module/shop/display/AbstractShopDisplay.hpp"
#include "driftpeak/project/shop/EStarterPack.hpp"

namespace driftpeak::screen::shop {

class BuyStarterDeckShopDisplay : public AbstractShopDisplay {
public:
    // The base class takes over the item and the clip; the deck and the callback stay here.
    BuyStarterDeckShopDisplay(const project::EStarterPack& deck, ShopItemPointer shopItem,
                              std::shared_ptr<platform::MovieClip> buyClip,
                              platform::Callback<void()> onShowCards)
        : AbstractShopDisplay(std::move(shopItem), std::move(buyClip)),
          mDeck(deck),
          mOnShowCards(std::move(onShowCards)) {}

protected:
    void OnCreated() override;
    void Buy() override;

private:
    // Uses only the cover's position, not its size.
    void AddLock(const platform::DisplayObject& cover);

    // A reference, not a copy: the deck must outlive this display.
    const project::EStarterPack& mDeck;
    // Runs on a tap on the upper button, which is disabled while the deck is locked.
    const platform::Callback<void()> mOnShowCards;
};

}  // namespace driftpeak::screen::shop
