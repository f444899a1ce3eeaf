// The base of the two long lists of cards, for buying and for selling, with the player's filters below them.
#pragma once

#include "driftpeak/common/filterdisplay/SelectedFilterDisplay.hpp"
#include "driftpeak/module/shop/view/AbstractShopView.hpp"
#include "driftpeak/project/inventory/CardTemplateListUtil.hpp"
#include "utils/card/CardScroller.hpp"

namespace driftpeak::screen::shop {

class ShopCardListView : public AbstractShopView {
public:
    void Dispose() override;

protected:
    using AbstractShopView::AbstractShopView;
    using CardPointer = std::shared_ptr<const project::CardTemplate>;

    // Finds the cards that pass the filters, in any order.
    virtual project::CardTemplateList FindCards(std::span<const project::Filter> filters) const = 0;
    virtual std::shared_ptr<utils::CardScrollerData> CreateEntry(CardPointer card, std::int32_t owned) = 0;
    // Tells the filter screen which cards it must count.
    virtual project::FilterModuleData FilterData() const = 0;

    void CreateContent() override;
    void UpdateList();

private:
    void AddFooter(double y);

    std::shared_ptr<utils::CardScroller> mList;
    std::shared_ptr<shared::SelectedFilterDisplay> mFilters;
    std::shared_ptr<platform::TextField> mCardCount;
};

}  // namespace driftpeak::screen::shop
