/*
 * Shows a booster with its price at the top and a scrolling strip of its possible cards at the
 * bottom. CreateContent makes the two parts and then calls UpdateCards, which fills the gauge and
 * the strip from the inventory. A tap on the buy button goes to Buy, which passes UpdateCards on
 * as a callback, so that the same method brings the numbers up to date after a purchase. A tap on
 * a card opens it in a popup.
 */
#include "driftpeak/module/shop/view/ShopCollectionView.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/shop/BoosterPurchase.hpp"
#include "driftpeak/module/shop/view/ShopItemViews.hpp"
#include "driftpeak/popup/Purchase.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/FullCardPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/adaptativeui/ScalableBackground.hpp"
#include "utils/card/PackCovers.hpp"
#include "utils/card/ScrollableSmallCard.hpp"

namespace driftpeak::screen::shop {

using mobile::Assets;
using platform::Make;
using utils::AnimatedButton;
using utils::TextFieldFromFormat;

// Goes one step back to the list of boosters, where the base class would go to the shop's menu.
void ShopCollectionView::Back() { ChangeView<ShopBoosterPackView>(); }

// AddBooster takes this clip from the external assets, so the name here and the one there must
// stay the same.
mobile::AbstractView::Names ShopCollectionView::ExternalAssetList() const {
    return {std::string(AnimatedButton::ANIM_PATH) + std::string(AnimatedButton::BIG_ANIM_NAME)};
}

void ShopCollectionView::CreateContent() {
    AbstractShopView::CreateContent();
    AddBooster();
    AddCardList();
    // Comes last, as it uses the gauge and the scroller that AddCardList makes.
    UpdateCards();
}

// Adds the booster's cover, the button that buys it, the booster's name between the two, and the name of the
// series above them.
void ShopCollectionView::AddBooster() {
    constexpr double GAP = 40;
    constexpr double TEXT_WIDTH = 340;
    constexpr double MIDDLE = 336;
    constexpr project::ButtonLook BUTTON{.width = 244, .height = 124};
    const auto cover = AddChild(utils::GetBoosterPack(mPack));
    // Centres the cover, the texts and the button as one row with two gaps. In a view 1024 wide
    // with a cover of 200, (1024 - 200 - 340 - 244 - 80) / 2 leaves 80 on either side.
    const double left = (Width() - cover->Width() - TEXT_WIDTH - BUTTON.width - 2 * GAP) / 2;
    cover->SetPosition(left, MIDDLE - cover->Height() / 2);
    cover->SetTouchable(false);

    const double textX = left + cover->Width() + GAP;
    // The series number picks both the text and the icon. Series 2 gives the key
    // "shop_booster_serie2" and the icon with index 1, because the icons count from 0. The ids
    // must therefore start at 1.
    const auto series = std::to_string(static_cast<std::int32_t>(mPack.seriesId));
    const auto field = AddChild(Assets().GetImage("shop_booster_series_field"));
    field->SetPosition(textX + (TEXT_WIDTH - field->Width()) / 2, cover->Y() + 10);
    const auto icon =
        AddChild(Assets().GetImage("shop_booster_series_icon", static_cast<std::size_t>(mPack.seriesId) - 1));
    icon->SetPosition(field->X() + 10, field->Y() + (field->Height() - icon->Height()) / 2);
    AddChild(TextFieldFromFormat({.x = field->X() + icon->Width(),
                                  .y = field->Y(),
                                  .width = field->Width() - icon->Width(),
                                  .height = field->Height(),
                                  .size = 30},
                                 Localize("shop_booster_serie" + series)));
    // The booster's name and description are looked up among the inventory's texts, unlike the
    // other texts of this view, which belong to the shop.
    const auto addText = [&](double y, double height, double size, std::string_view key) {
        AddChild(
            TextFieldFromFormat({.x = textX, .y = y, .width = TEXT_WIDTH, .height = height, .size = size},
                                project::Localize(project::ELocalizationName::INVENTORY, key)));
    };
    // The name starts 10 below the series field and is 70 high, so it ends at 80, just where the
    // description begins. Change one of these numbers and the other has to follow.
    addText(field->Y() + field->Height() + 10, 70, 48, mPack.name);
    addText(field->Y() + field->Height() + 80, 100, 28, mPack.Description());

    mBuyButton = AddChild(Make<utils::ExtendedTransactionButton>(
        Assets().GetButton(BUTTON), ExternalAssets().GetMovieClip(AnimatedButton::BIG_ANIM_NAME),
        project::EElementLayerList::WORLD));
    // The shop item is dereferenced here, so the view must not be made with a null one.
    popup::ShowPrice(*mBuyButton, *mShopItem);
    mBuyButton->SetPosition(textX + TEXT_WIDTH + GAP, MIDDLE - BUTTON.height / 2);
    mBuyButton->AddEventListener(platform::DisplayEvent::TRIGGERED, {this, &ShopCollectionView::Buy});
}

// The order in which the children are added matters, since later ones lie above earlier ones:
// first the strip, then the cards, then the shades over the cards' ends, and the scroll bar's
// thumb on top.
void ShopCollectionView::AddCardList() {
    constexpr double HEIGHT = 180;
    constexpr double MARGIN = 20;
    constexpr double SHADE = 40;  // free room before the first card, where the list's end is in the shade
    const auto strip =
        AddChild(Make<mobile::ScalableBackground>("shop_scroller_border", "shop_scroller_middle"));
    strip->SetWidth(Width());
    strip->SetY(Height() - strip->Height());
    const auto header = AddChild(Assets().GetImage("shop_scroller_header"));
    header->SetPosition(MARGIN, strip->Y() - header->Height());
    AddChild(TextFieldFromFormat({.x = header->X(),
                                  .y = header->Y(),
                                  .width = header->Width(),
                                  .height = header->Height(),
                                  .size = 24},
                                 Localize("shop_package_random")));
    mGauge = AddChild(Make<PackGauge>(mPack, PackGauge::SHORT));
    mGauge->SetPosition(Width() - MARGIN - mGauge->Width(), header->Y());

    // The scroller needs the thumb when it is made, but the thumb becomes a child only at the end
    // of this method, so that the shades don't cover it.
    const auto thumb = Assets().GetImage("shop_card_scroller_slider");
    // The thumb's range has the same margins as the list: its left edge goes from MARGIN to the
    // point where its right edge is MARGIN away from the view's edge.
    mCards = AddChild(
        Make<utils::CardScroller>(mobile::ElementLayout{.width = Width() - 2 * MARGIN,
                                                        .height = HEIGHT,
                                                        .left = MARGIN,
                                                        .top = strip->Y() + 10,
                                                        .align = mobile::EElementAlign::LEFT,
                                                        .contentOffset = SHADE},
                                  mobile::ScrollBar{thumb, MARGIN, Width() - MARGIN - thumb->Width()}));
    mCards->AddEventListener(
        mobile::ScrollerEvent::CHILD_TAPPED,
        {this, [](const mobile::ScrollerEvent& event) {
             // Taps on other kinds of children, or on an entry that has no small card at the
             // moment, are ignored.
             const auto card = std::dynamic_pointer_cast<utils::ScrollableSmallCard>(event.activeChild);
             if (card && card->SmallCardRef())
                 project::IScreens::Current().ShowPopup(
                     std::make_shared<project::FullCardPopupData>(card->SmallCardRef()->CardTemplateId()));
         }});
    // One picture serves both ends. It lies over the cards, so it must not be touchable, or it
    // would catch their taps.
    for (const bool isRight : {false, true}) {
        const auto shade = AddChild(Assets().GetImage("shop_scroller_gradient"));
        shade->SetTouchable(false);
        shade->SetY(strip->Y() + 5);
        if (!isRight) continue;
        // The negative scale mirrors the picture about its left edge, so it extends to the left of
        // its position. That is why x is the view's full width.
        shade->SetScaleX(-1);
        shade->SetX(Width());
    }
    AddChild(thumb)->SetY(Height() - thumb->Height() - 2);
}

// Needs mGauge and mCards. The cache is built before the loop, which reads every quantity from it.
void ShopCollectionView::UpdateCards() {
    mGauge->Update();
    auto& inventory = common::ManagerA::Require<project::InventoryManagerGame>();
    inventory.BuildLocalCache();
    mobile::OptimizedScroller::Entries entries;
    // The cards keep the booster's own order. An id without a template is left out, so the list
    // can be shorter than cardTemplateIds. A card that the player lacks still gets its entry.
    for (const std::int32_t id : mPack.cardTemplateIds)
        if (const auto card = utils::FindCardTemplate(id))
            entries.push_back(std::make_shared<utils::CardScrollerData>(
                mobile::VisualOf<utils::ScrollableSmallCard>, 129, card,
                inventory.GetCardQuantityFromCache(id, false)));
    mCards->SetDataProvider(std::move(entries));
}

// UpdateCards goes along as the callback through which the gauge and the quantities catch up with
// the purchase.
void ShopCollectionView::Buy() {
    BuyBooster(mPack, mShopItem, *mBuyButton, {this, &ShopCollectionView::UpdateCards});
}

}  // namespace driftpeak::screen::shop
