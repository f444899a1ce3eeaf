/*
 * Shows a booster pack in two modes that share one plate: the offer with gauge and buy button, and
 * a preview with the rarities and a way to the collection. Both are built at creation and only
 * their visibility changes, with the preview hidden at first. A tap on either cover switches
 * modes. Buying goes through BuyBooster, and its answer comes back to OnOpened, which brings the
 * gauge up to date.
 */
#include "driftpeak/module/shop/display/BuyBoosterPackShopDisplay.hpp"

#include "driftpeak/module/shop/BoosterPurchase.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/rating/AppRating.hpp"
#include "mobile/display/OnTap.hpp"
#include "utils/card/PackCovers.hpp"

namespace driftpeak::screen::shop {

using mobile::Assets;
using platform::Make;
using utils::TextFieldFromFormat;

namespace {

constexpr double TOP = 42;  // the upper edge of the plate; the name of the series stands above it
// The plate is moved down by TOP, so the button's place on it has to move as well.
constexpr double BUTTON_Y = TOP + ShopPlate::BUTTON_Y;

std::string Localize(std::string_view key) {
    return project::Localize(project::ELocalizationName::SHOP, key);
}

}  // namespace

void BuyBoosterPackShopDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    const auto field = AddChild(Assets().GetImage("shop_booster_series_field_individual"));
    // The series number completes the text key: series 2 reads shop_booster_serie2.
    AddChild(TextFieldFromFormat(
        {.width = field->Width(), .height = TOP, .size = 26},
        Localize("shop_booster_serie" + std::to_string(static_cast<std::int32_t>(mPack.seriesId)))));
    ShopPlate::Add(*this, true, TOP);
    ShopPlate::Center(*AddChild(Assets().GetImage("shop_booster_Motif_background")), TOP + 70);
    CreateOffer();
    CreatePreview();
}

// Both modes get their cover here, which is why the same tap leads there and back.
void BuyBoosterPackShopDisplay::AddCover(DisplayContainer& mode, bool isLarge, double y) {
    const auto cover = mode.AddChild(utils::GetBoosterPack(mPack, isLarge));
    ShopPlate::Center(*cover, y);
    cover->SetName(std::string(mPack.name));
    mobile::OnTap(*cover, {this, &BuyBoosterPackShopDisplay::ChangeViewMode});
}

void BuyBoosterPackShopDisplay::CreateOffer() {
    mOffer = AddChild(Make<DisplayContainer>());
    AddCover(*mOffer, true, TOP + 68);
    mGauge = mOffer->AddChild(Make<PackGauge>(mPack, PackGauge::SHORT));
    ShopPlate::Center(*mGauge, TOP + 15);
    // The button belongs to the offer, not to the display itself, so it disappears with the offer
    // in the preview.
    AddBuyButton(*mOffer, BUTTON_Y);
}

void BuyBoosterPackShopDisplay::CreatePreview() {
    constexpr double RARITIES_Y = TOP + 238;
    // Where the names of the rarities stand, above and below their numbers. Beside each is the rarity's sign.
    constexpr struct {
        const char* key;
        double x;
        double nameY;
        double numberY;
    } RARITIES[] = {
        {"shop_booster_common", 40, 0, 18},
        {"shop_booster_rare", 126, 0, 18},
        {"shop_booster_ultrarare", 40, 74, 48},
        {"shop_booster_klanglegend", 126, 74, 48},
    };
    mPreview = AddChild(Make<DisplayContainer>());
    mPreview->SetVisible(false);
    mPreview->AddChild(TextFieldFromFormat(
        {.y = TOP + 7, .width = ShopPlate::WIDTH, .height = ShopPlate::TOP_BAR, .size = 28},
        Localize("shop_booster_display_title")));
    AddCover(*mPreview, false, TOP + 66);

    const auto rarities = mPreview->AddChild(Assets().GetMovieClip("shop_booster_rarities"));
    // Series count from 1 and frames from 0, so series 1 shows frame 0. A series below 1 would
    // wrap round to a huge frame number.
    rarities->SetCurrentFrame(static_cast<std::size_t>(mPack.seriesId) - 1);
    rarities->SetTouchable(false);
    ShopPlate::Center(*rarities, RARITIES_Y);
    // The table and the pack's rarityTexts are read with the same index, so both must keep the
    // order common, rare, ultra rare, legend.
    for (std::size_t i = 0; i < std::size(RARITIES); ++i) {
        const auto& [key, x, nameY, numberY] = RARITIES[i];
        // Measured from the clip's position, so the clip has to be centred before the texts are
        // placed.
        const double left = rarities->X() + x;
        mPreview->AddChild(TextFieldFromFormat(
            {.x = left, .y = RARITIES_Y + nameY, .width = 84, .height = 20, .size = 18}, Localize(key)));
        mPreview->AddChild(
            TextFieldFromFormat({.x = left, .y = RARITIES_Y + numberY, .width = 84, .height = 28, .size = 28},
                                std::string(mPack.rarityTexts[i])));
    }

    const auto collection =
        mPreview->AddChild(Assets().GetButton({.kind = project::ECommonButton::LIGHT_BLUE_BUTTON,
                                               .width = ShopPlate::BUTTON.width,
                                               .height = ShopPlate::BUTTON.height},
                                              Localize("shop_booster_collection"), {.size = 32}));
    ShopPlate::Center(*collection, BUTTON_Y);
    mobile::OnTap(*collection, mOnShowCollection);
}

void BuyBoosterPackShopDisplay::ChangeViewMode() {
    // This runs before the switch: a visible preview means the offer is about to return, and its
    // gauge is refreshed first.
    if (mPreview->Visible()) mGauge->Update();
    mPreview->SetVisible(!mPreview->Visible());
    // Reads the preview's new state, so exactly one of the two is visible after each tap.
    mOffer->SetVisible(!mPreview->Visible());
}

// The base class connects the button to its virtual Buy, so a tap arrives here without a listener
// of its own.
void BuyBoosterPackShopDisplay::Buy() {
    BuyBooster(mPack, mShopItem, *mBuyButton, {this, &BuyBoosterPackShopDisplay::OnOpened});
}

void BuyBoosterPackShopDisplay::OnOpened(const project::PopupAnswer& answer) {
    // An answer that holds no bool counts as false. The gauge is updated in either case, since the
    // cards are there by now.
    if (answer.Get<bool>().value_or(false)) project::AppRating::GetInstance().ValidateKlangLegend();
    mGauge->Update();
}

}  // namespace driftpeak::screen::shop
