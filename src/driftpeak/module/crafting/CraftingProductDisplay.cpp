/*
 * Shows the card that a recipe makes, with a button that states the price and starts the craft.
 * DisplayRecipe sets mRecipe, on which ShowPrice and Craft rely, so it has to come before a tap.
 * Craft checks the recipe again, sends it off and waits for the event; OnCrafted then saves and
 * celebrates or stops the button's animation, and tells the parents in either case.
 */
#include "driftpeak/module/crafting/CraftingProductDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/popup/PopupManager.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/display/Quad.hpp"
#include "platform/tween/Tween.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen::crafting {

using common::ManagerA;

namespace {

constexpr project::ButtonLook BUTTON{.kind = project::ECommonButton::PINK_BUTTON, .width = 244, .height = 66};
constexpr platform::Point CARD_POSITION{21, 12};
constexpr double CELEBRATION = 1200;  // milliseconds, until the button's clip has played

project::CraftingManagerKX& Crafting() { return ManagerA::Require<project::CraftingManagerKX>(); }
project::InventoryManagerGame& Inventory() { return ManagerA::Require<project::InventoryManagerGame>(); }

}  // namespace

CraftingProductDisplay::CraftingProductDisplay(std::shared_ptr<platform::MovieClip> clip)
    : CraftingItemDisplay("crafting_result_background", utils::EDetailedCard::FULL, CARD_POSITION),
      mButton(platform::Make<utils::TransactionButton>(mobile::Assets().GetButton(BUTTON), std::move(clip),
                                                       project::EElementLayerList::WORLD)) {}

void CraftingProductDisplay::OnCreated() {
    CraftingItemDisplay::OnCreated();
    // The button is 2 wider than the place, so x is (242 - 244) / 2 = -1, and y is 400 - 66 + 1 =
    // 335: it juts out by 1 at both sides and at the bottom.
    AddChild(mButton)->SetPosition((WIDTH - BUTTON.width) / 2, HEIGHT - BUTTON.height + 1);
    mButton->SetName("craft");
    mButton->SetVisible(false);
    // Otherwise the rim of the card's place would shine through.
    mButton->GlintButton().SetAlphaWhenDisabled(1);

    // The shade covers the price, too, but not the foot on which the button stands.
    constexpr double RIM = 2;
    // A rim of 2 stays free at the left and right, which makes the shade 244 - 4 = 240 wide.
    mShade = mButton->AddChild(platform::Make<platform::Quad>(
        BUTTON.width - 2 * RIM, BUTTON.height - utils::BUTTON_FOOT - 2 * RIM, 0x000000));
    mShade->SetPosition(RIM, RIM);
    mShade->SetAlpha(0.5);
    // The shade lies on top of the button and must not catch its taps.
    mShade->SetTouchable(false);
    mobile::OnTap(*mButton, {this, &CraftingProductDisplay::Craft});
}

void CraftingProductDisplay::DisplayRecipe(const std::shared_ptr<const core::Recipe>& recipe) {
    mRecipe = recipe;
    // Only the first product is shown, so the recipe needs at least one.
    const std::int32_t id = recipe->products.front()->itemTemplateId;
    DisplayCard(id, Inventory().GetCardQuantityFromCache(id));
    ShowPrice();
}

void CraftingProductDisplay::ShowPrice() {
    // Hidden until a currency is found among the ingredients; the first one gives the price, and
    // the rest are not looked at.
    mButton->SetVisible(false);
    for (const auto& ingredient : mRecipe->ingredients) {
        const auto currency =
            Inventory().CacheLogic().FindTemplate<core::CurrencyTemplate>(ingredient->itemTemplateId);
        if (!currency) continue;
        mButton->SetCost(ingredient->quantity, currency->currencyTypeId);
        mButton->SetVisible(true);
        break;
    }
    // This check sets the look of the button. Where it passes but the one with true in Craft
    // fails, the tap leads to the currency popup instead of a craft.
    const bool hasCards = Crafting().ValidateCraftForRecipe(*mRecipe, false);
    mButton->GlintButton().SetEnabled(hasCards);
    mShade->SetVisible(!hasCards);
}

void CraftingProductDisplay::Craft() {
    if (!Crafting().ValidateCraftForRecipe(*mRecipe, true)) {
        mButton->RemoveAnimation();
        project::PopupManagerUtil::ShowCurrencyPopup(project::ECurrencyPopupContext::HUD);
        return;
    }
    // Set up before CraftRecipe is called, so that even an immediate answer is heard.
    Crafting().AwaitEvent({project::CraftingEventKX::ON_CRAFTING_DONE},
                          {this, &CraftingProductDisplay::OnCrafted});
    // The craft may fulfil an objective, whose popup would hide the new card.
    popup::PopupManager::GetInstance().HoldFor(CELEBRATION);
    Crafting().CraftRecipe(mRecipe->id);
}

void CraftingProductDisplay::OnCrafted(const project::CraftingEventKX& event) {
    if (event.Success()) {
        project::VEXMData::Save();
        Celebrate();
    } else {
        mButton->RemoveAnimation();
    }
    TellCardsChanged();
}

// Lets the new card jump out of its place. Meanwhile the button takes no taps, so that a double tap makes
// only one card.
void CraftingProductDisplay::Celebrate() {
    constexpr double LARGER = 1.25;
    constexpr double SECONDS = 0.8;
    constexpr platform::Point SIZE{200, 280};
    namespace tween = platform::tween;
    Card()->SetScale(LARGER);
    // Shifted by half the growth, so that the card swells around its centre: x is 21 - 25 = -4 and
    // y is 12 - 35 = -23. The tween brings it back to (21, 12) at scale 1.
    Card()->SetPosition(CARD_POSITION.x - SIZE.x * (LARGER - 1) / 2,
                        CARD_POSITION.y - SIZE.y * (LARGER - 1) / 2);
    mButton->SetTouchable(false);
    tween::To(
        Card(), SECONDS,
        {{tween::X, CARD_POSITION.x}, {tween::Y, CARD_POSITION.y}, {tween::SCALE_X, 1}, {tween::SCALE_Y, 1}},
        {.ease = platform::Ease::BACK_OUT, .onComplete = {this, [this] { mButton->SetTouchable(true); }}});
    project::SoundManagerVEX::Play(project::ESoundEffects::DUEL_MONSTER_BOOSTED);
}

}  // namespace driftpeak::screen::crafting
