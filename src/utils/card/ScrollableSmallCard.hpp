// Small cards in a list: with the number of copies below, or for crafting, with a sign that tells whether the
// player has what it takes.
#pragma once

#include "utils/card/CardFace.hpp"
#include "utils/card/CardScroller.hpp"
#include "utils/card/QuantityPanel.hpp"

namespace utils {

class ScrollableSmallCard : public ScrollableCard {
public:
    const std::shared_ptr<CardFace>& SmallCardRef() const { return mFace; }

    void RefreshRender() override;
    void SoftRefresh() override;
    void DisplayCardVisual() override { mFace->DisplayCardVisual(); }

protected:
    virtual void ShowState() { mQuantity->SetQuantity(CardData().quantity); }

    const std::shared_ptr<QuantityPanel> mQuantity = platform::Make<QuantityPanel>(EQuantityPanel::LIST);

private:
    std::shared_ptr<CardFace> mFace;
};

class CraftingScrollableSmallCard : public ScrollableSmallCard {
protected:
    void ShowState() override;

private:
    std::shared_ptr<platform::Image> mCraftableIcon;
};

}  // namespace utils
