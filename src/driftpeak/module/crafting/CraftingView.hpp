// All cards that can be crafted, those first for which the player has the ingredients, and the recipe of the
// one that they have tapped.
#pragma once

#include "driftpeak/common/cardlist/CardListFooter.hpp"
#include "driftpeak/common/trade/TradeView.hpp"
#include "driftpeak/module/crafting/CraftingRecipeDisplay.hpp"

namespace driftpeak::screen::crafting {

class CraftingView : public shared::TradeView {
public:
    CraftingView();
    void Dispose() override;

private:
    Names ExternalAssetList() const override;
    void CreateContent() override;
    void AddFooter();
    void AddTutorial();

    void UpdateList();
    void OnCardTapped(const mobile::ScrollerEvent& event);
    void OnCardsChanged();

    std::shared_ptr<shared::CardListFooter> mFooter;
    std::shared_ptr<CraftingRecipeDisplay> mRecipe;
    // These two cover the empty recipe until the player taps a card.
    platform::DisplayPointer mVeil;
    platform::DisplayPointer mTutorial;
};

}  // namespace driftpeak::screen::crafting
