/*
 * Shows a starter deck's cards in a grid beside a large preview, with the offer to buy the deck
 * below. CreateContent places the cards first and the offer under them. The cards' pictures are
 * loaded through mPictures, and only when they are there do the cards show them and react to taps,
 * which put a card into the preview. The buy button leads to Buy.
 */
#include "driftpeak/module/shop/view/ShopDetailedDeckView.hpp"

#include "driftpeak/module/shop/view/ShopItemViews.hpp"
#include "driftpeak/popup/Purchase.hpp"
#include "mobile/display/OnTap.hpp"
#include "utils/card/CardFace.hpp"
#include "utils/card/PackCovers.hpp"

namespace driftpeak::screen::shop {

using platform::Make;
using utils::AnimatedButton;
using utils::CardFace;

namespace {

// AddOffer reckons with it too, to find the room that is left below the preview.
constexpr double TOP = 138;  // the cards' upper edge

}  // namespace

void ShopDetailedDeckView::Back() { ChangeView<ShopStarterDeckView>(); }

mobile::AbstractView::Names ShopDetailedDeckView::ExternalAssetList() const {
    return {std::string(AnimatedButton::ANIM_PATH) + std::string(AnimatedButton::BIG_ANIM_NAME)};
}

void ShopDetailedDeckView::CreateContent() {
    AbstractShopView::CreateContent();
    AddCards();
    AddOffer();
}

// The pictures are let go after the base class has disposed of the view that shows them. Resetting
// an empty holder does no harm, so this also works when AddCards never ran.
void ShopDetailedDeckView::Dispose() {
    AbstractShopView::Dispose();
    mPictures.reset();
}

void ShopDetailedDeckView::AddCards() {
    constexpr std::size_t COLUMNS = 5;
    constexpr double DISTANCE = CardFace::CARD_WIDTH + 1;
    constexpr double GAP = 30;
    // Centres the five columns, the gap and the preview as one block.
    const double left = (Width() - COLUMNS * DISTANCE - GAP - CardPreview::WIDTH) / 2;
    const auto preview = AddChild(Make<CardPreview>());
    preview->SetPosition(left + COLUMNS * DISTANCE + GAP, TOP);
    std::vector<std::shared_ptr<CardFace>> cards;
    for (const std::int32_t id : mDeck.cardTemplateIds) {
        const auto card = AddChild(Make<CardFace>(id, utils::ECompactCard::SMALL_CARD));
        // The number of cards placed so far is the index of this one, so the position must be set
        // before push_back. Index 7 goes to column 7 % 5 = 2 and row 7 / 5 = 1, both counted from
        // 0. Rows are as far apart as columns.
        card->SetPosition(left + static_cast<double>(cards.size() % COLUMNS) * DISTANCE,
                          TOP + static_cast<double>(cards.size() / COLUMNS) * DISTANCE);
        cards.push_back(card);
    }
    // Holds the cards by shared pointers, but the preview by a bare one, which relies on the view
    // keeping it as a child. The list of cards is copied here, so it must be complete by now.
    const auto onLoaded = [this, cards, preview = preview.get()] {
        for (const auto& card : cards) {
            card->DisplayCardVisual();
            mobile::OnTap(*card, {this, [preview, id = card->CardTemplateId()] { preview->Show(id); }});
        }
    };
    // The holder is kept in a member, because a local one would end with this method, while the
    // pictures are needed until Dispose.
    mPictures.emplace(std::vector(mDeck.cardTemplateIds.begin(), mDeck.cardTemplateIds.end()),
                      platform::Callback<void()>{this, onLoaded});
}

// Adds the cover with the button in the middle, the deck's name on one side, and its description on the
// other.
void ShopDetailedDeckView::AddOffer() {
    constexpr project::ButtonLook BUTTON{.width = 244, .height = 124};
    constexpr double MARGIN = 24;
    const double middle = (TOP + CardPreview::HEIGHT + Height()) / 2;
    const auto cover = utils::GetStarterDeck(mDeck, false);
    // The cover and the button stand side by side in the middle, so there is as much room to their
    // right as to their left. With a width of 1024 and a cover of 180, left is 300 and right is
    // 724. Each text is then 300 - 48 = 252 wide, and the right one runs from 748 to 1000.
    const double left = (Width() - cover->Width() - BUTTON.width) / 2;
    const double right = left + cover->Width() + BUTTON.width;
    mBuyButton = AddChild(Make<utils::ExtendedTransactionButton>(
        mobile::Assets().GetButton(BUTTON), ExternalAssets().GetMovieClip(AnimatedButton::BIG_ANIM_NAME),
        project::EElementLayerList::WORLD));
    popup::ShowPrice(*mBuyButton, *mShopItem);
    mBuyButton->SetPosition(left + cover->Width(), middle - BUTTON.height / 2);
    mBuyButton->AddEventListener(platform::DisplayEvent::TRIGGERED, {this, &ShopDetailedDeckView::Buy});
    AddChild(cover)->SetPosition(left, middle - cover->Height() / 2);
    cover->SetTouchable(false);

    const auto addText = [&](double x, double size, std::string_view key) {
        AddChild(utils::TextFieldFromFormat({.x = x,
                                             .y = middle - BUTTON.height / 2,
                                             .width = left - 2 * MARGIN,
                                             .height = BUTTON.height,
                                             .size = size},
                                            Localize(key)));
    };
    addText(MARGIN, 48, mDeck.Name());
    addText(right + MARGIN, 28, mDeck.Description());
}

// The purchase itself is handed over as a callback, so BuyStarterDeck decides when it runs.
void ShopDetailedDeckView::Buy() {
    popup::BuyStarterDeck(mDeck, [this] { popup::Buy(mShopItem, *mBuyButton); });
}

}  // namespace driftpeak::screen::shop
