/*
 * Builds the tile of a starter deck with two buttons, one to look at its cards and one to buy it.
 * Both are disabled, and a lock is laid over the cover, until the quest that the deck needs is
 * completed. That quest is checked once, on creation, so an existing tile doesn't unlock by
 * itself.
 */
#include "driftpeak/module/shop/display/BuyStarterDeckShopDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "mobile/display/OnTap.hpp"
#include "utils/card/PackCovers.hpp"

namespace driftpeak::screen::shop {

using mobile::Assets;

namespace {

std::string Localize(std::string_view key) {
    return project::Localize(project::ELocalizationName::SHOP, key);
}

}  // namespace

void BuyStarterDeckShopDisplay::OnCreated() {
    constexpr double HEIGHT = 470;  // the plate is higher than others, as it has two buttons
    // Heights are counted from the foot upwards: with buttons 66 high, the buy button is at 470 -
    // 66 - 14 = 390 and the one above it at 390 - 66 - 8 = 316.
    constexpr double BUY_Y = HEIGHT - ShopPlate::BUTTON.height - 14;
    constexpr double CARDS_Y = BUY_Y - ShopPlate::BUTTON.height - 8;
    DisplayContainer::OnCreated();
    ShopPlate::Add(*this, false, 0, HEIGHT);
    const auto cover = AddChild(utils::GetStarterDeck(mDeck));
    cover->SetTouchable(false);
    // Halves the space left above the upper button: a cover 200 high would start at (316 - 200) /
    // 2 = 58.
    ShopPlate::Center(*cover, (CARDS_Y - cover->Height()) / 2);

    const auto showCards = AddChild(Assets().GetButton({.kind = project::ECommonButton::LIGHT_BLUE_BUTTON,
                                                        .width = ShopPlate::BUTTON.width,
                                                        .height = ShopPlate::BUTTON.height},
                                                       Localize("shop_view_deck_btn"), {.size = 34}));
    showCards->SetName("view " + mDeck.Name());
    ShopPlate::Center(*showCards, CARDS_Y);
    mobile::OnTap(*showCards, mOnShowCards);
    AddBuyButton(*this, BUY_Y);

    const auto& quests = common::ManagerA::Require<project::QuestManagerVEX>();
    if (quests.IsQuestCompleted(mDeck.questTemplateIdNeeded)) return;
    showCards->SetEnabled(false);
    mBuyButton->GlintButton().SetEnabled(false);
    AddLock(*cover);
}

// Takes its place from the cover, which must have been positioned before. The text starts 140
// below the top of the lock picture and keeps 12 away from its sides and foot.
void BuyStarterDeckShopDisplay::AddLock(const platform::DisplayObject& cover) {
    constexpr double MARGIN = 12;
    constexpr double TEXT_Y = 140;
    const auto lock = AddChild(Assets().GetImage("shop_starter_deck_locked"));
    lock->SetPosition(cover.X(), cover.Y());
    lock->SetTouchable(false);
    AddChild(utils::TextFieldFromFormat({.x = lock->X() + MARGIN,
                                         .y = lock->Y() + TEXT_Y,
                                         .width = lock->Width() - 2 * MARGIN,
                                         .height = lock->Height() - TEXT_Y - MARGIN,
                                         .size = 28},
                                        Localize(mDeck.UnlockText())));
}

void BuyStarterDeckShopDisplay::Buy() {
    // The purchase itself is handed over as a callback, so it starts only when the deck's popup
    // calls it.
    popup::BuyStarterDeck(mDeck, [this] { popup::Buy(mShopItem, *mBuyButton); });
}

}  // namespace driftpeak::screen::shop
