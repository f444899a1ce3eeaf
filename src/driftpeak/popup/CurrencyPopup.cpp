/*
 * Sells currency bundles in three tabs of five. Draw builds the tabs and the bundle rows once, and
 * RefreshTab then fills the same rows with the products of the tab in mTab, which IndexOf turns
 * into places in the product table. Buy chooses between a free grant, a purchase, loading the
 * prices and asking for a login. After a login or a load the player has to tap again, as no
 * purchase is resumed.
 */
#include "driftpeak/popup/CurrencyPopup.hpp"

#include "common/core/engine/EGameEnvironments.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/common/hud/CurrencyDisplay.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/popup/CurrencyPopupData.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "mobile/apppurchase/AppPurchaseHandler.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "mobile/display/OnTap.hpp"
#include "util/number/NumberStringUtil.hpp"

namespace driftpeak::popup {

using common::ManagerA;
using core::CurrencyTypes;
using mobile::APP_PURCHASE_PRODUCTS;
using mobile::AppPurchaseHandlerEvent;
using mobile::EAppPurchaseProduct;
using platform::Make;
using platform::Point;
using project::CurrencyManagerProject;
using project::EScale9Definition;
using project::SoundManagerVEX;
using project::VEXMLogin;
using utils::AnimatedButton;

namespace {

// The amounts shown at the top, from left to right. DrawAmounts divides its background by TABS, so
// this list needs as many entries as there are tabs.
constexpr CurrencyTypes CURRENCIES[] = {CurrencyTypes::RMT, CurrencyTypes::CARD_PIECE, CurrencyTypes::INGAME};

constexpr double AMOUNTS_Y = 92;
constexpr double AMOUNTS_HEIGHT = 56;
constexpr double GAP = 12;
constexpr Point TAB{150, 142};
constexpr Point PANEL{700, 540};
constexpr double PANEL_BORDER = 15;
constexpr Point SLOT{PANEL.x - 2 * PANEL_BORDER, 94};
// Slots are 94 high, which leaves 10 between them. Five take 4 * 104 + 94 = 510, just what the
// panel's 540 leaves inside its two borders of 15.
constexpr double OFFSET = 104;  // from one bundle to the next

mobile::AppPurchaseHandler& Purchases() { return ManagerA::Provide<mobile::AppPurchaseHandler>(); }
CurrencyManagerProject& Currencies() { return ManagerA::Require<CurrencyManagerProject>(); }

// The store's price is used only on a mobile device whose product data is loaded and contains the
// product. In the other cases the default price from the table is shown, so a button always has a
// text.
std::string PriceOf(const EAppPurchaseProduct& product) {
    const bool hasStorePrice = mobile::DeviceManager::GetInstance().IsMobile() && Purchases().IsDataLoaded();
    const mobile::ProductDetail* const detail =
        hasStorePrice ? Purchases().GetProductDetails(product) : nullptr;
    return detail ? detail->price : std::string(product.defaultPrice);
}

}  // namespace

mobile::ExternalAssetManager::Names CurrencyPopup::ExternalAssetList() const {
    return {std::string(AnimatedButton::ANIM_PATH) + std::string(AnimatedButton::SMALL_ANIM_NAME),
            "asset/popup/currencypopup/currencypopup_all"};
}

void CurrencyPopup::Draw() {
    AddFullBackground();
    AddBar(Localize("popup_currencypopup_add_currency"),
           GetData<project::CurrencyPopupData>().context == project::ECurrencyPopupContext::SHOP,
           {this, [this] { Close(); }});
    DrawAmounts();

    constexpr double TOP = AMOUNTS_Y + AMOUNTS_HEIGHT;
    // Centres tabs and panel as one block, 150 + 12 + 700 = 862 wide, in the space below the
    // amounts. On a stage of 1136 by 768 the corner is at 137, 188.
    const Point corner{(StageWidth() - TAB.x - GAP - PANEL.x) / 2, TOP + (StageHeight() - TOP - PANEL.y) / 2};
    DrawTabs(corner);
    DrawBundles({corner.x + TAB.x + GAP, corner.y});
    // Three tabs and their gaps take 3 * (142 + 12) = 462, so the switch comes right below the
    // last tab. Where it is not drawn mFree stays null, and Buy tests for that.
    if (common::IsForDevelopers()) DrawFreeSwitch({corner.x, corner.y + TABS * (TAB.y + GAP)});
    // Comes last because it writes to the selections and bundles that the calls above create.
    // Until then the rows have no quantity and no price.
    RefreshTab();
}

void CurrencyPopup::DrawAmounts() {
    const auto background = UI().AddChild(ExternalAssets().GetImage("currencypopup_currency_bg"));
    background->SetPosition((StageWidth() - background->Width()) / 2, AMOUNTS_Y);
    const double cell = background->Width() / TABS;
    double x = background->X();
    for (const CurrencyTypes currency : CURRENCIES) {
        const auto amount = UI().AddChild(Make<shared::CurrencyDisplay>(currency));
        amount->SetPosition(x + (cell - amount->Width()) / 2,
                            AMOUNTS_Y + (AMOUNTS_HEIGHT - amount->Height()) / 2);
        x += cell;
    }
}

void CurrencyPopup::DrawTabs(Point corner) {
    // The corner is a copy and moves down by one tab and one gap with each pass.
    for (std::size_t tab = 0; tab < TABS; ++tab, corner.y += TAB.y + GAP) {
        const auto add = [&](const project::Scale9& look) {
            const auto picture = UI().AddChild(ExternalAssets().GetScale9Image(look, TAB.x, TAB.y));
            picture->SetPosition(corner.x, corner.y);
            return picture;
        };
        add(EScale9Definition::CURRENCYPOPUP_TABBG_NORMAL);
        const auto selection = add(EScale9Definition::CURRENCYPOPUP_TABSELECTED);
        // The selection picture also takes the taps for its tab. It is made transparent and not
        // removed, so that a tab can be tapped while it is not selected.
        selection->SetAlpha(0);
        selection->SetName("currency_tab_" + std::to_string(tab));
        mobile::OnTap(*selection, {this, [this, tab] {
                                       SelectTab(tab);
                                       SoundManagerVEX::Play(project::ESoundEffects::BUTTON_ROLL_OVER);
                                   }});
        mSelections[tab] = selection;
        const auto icon = UI().AddChild(ExternalAssets().GetImage("currencypopup_tabico", tab));
        icon->SetPosition(corner.x + (TAB.x - icon->Width()) / 2, corner.y + (TAB.y - icon->Height()) / 2);
        // The icon lies on top of the selection and would otherwise catch the taps meant for it.
        icon->SetTouchable(false);
    }
}

void CurrencyPopup::DrawBundles(Point corner) {
    UI().AddChild(
            ExternalAssets().GetScale9Image(EScale9Definition::CURRENCYPOPUP_TABBG_PANEL, PANEL.x, PANEL.y))
        ->SetPosition(corner.x, corner.y);
    const Point first{corner.x + PANEL_BORDER, corner.y + PANEL_BORDER};
    for (std::size_t slot = 0; slot < BUNDLES; ++slot)
        UI().AddChild(
                ExternalAssets().GetScale9Image(EScale9Definition::CURRENCYPOPUP_TABBG_SLOT, SLOT.x, SLOT.y))
            ->SetPosition(first.x, first.y + static_cast<double>(slot) * OFFSET);
    // Added after the slots and before the bundles, so that it covers the slots but stays behind
    // the buttons.
    const auto priceTag = UI().AddChild(ExternalAssets().GetImage("currencypopup_tabbg_pricetag"));
    priceTag->SetPosition(first.x + SLOT.x - priceTag->Width(), first.y);
    for (std::size_t slot = 0; slot < BUNDLES; ++slot)
        mBundles[slot] = DrawBundle(slot, {first.x, first.y + static_cast<double>(slot) * OFFSET});

    // Belongs to the top slot, where IndexOf puts the largest bundle of each tab, so the badge can
    // stay when the tab changes.
    const auto badge = AddPicture("popup_energy_bestvalue", first.x + 200, first.y - 26);
    AddText({.x = badge->X(), .y = badge->Y(), .width = badge->Width(), .height = badge->Height()},
            Localize("popup_currencypopup_best_value"));
}

// Makes the parts of a row that change with the tab and returns them, for RefreshTab to fill in.
CurrencyPopup::BundleDisplay CurrencyPopup::DrawBundle(std::size_t slot, Point corner) {
    constexpr project::ButtonLook LOOK{.width = 240, .height = 84};
    BundleDisplay bundle;
    bundle.icon = UI().AddChild(ExternalAssets().GetMovieClip("currencypopup_currencyico"));
    bundle.icon->SetPosition(corner.x + 20, corner.y + (SLOT.y - bundle.icon->Height()) / 2);
    bundle.quantity = UI().AddChild(utils::TextFieldFromFormat(
        {.x = corner.x + 130, .y = corner.y + 18, .width = 280, .height = SLOT.y - 26, .size = 48}, ""));
    bundle.button = UI().AddChild(Make<utils::AppStoreTransactionButton>(
        mobile::Assets().GetButton(LOOK), ExternalAssets().GetMovieClip(AnimatedButton::SMALL_ANIM_NAME),
        project::EElementLayerList::DIALOG));
    bundle.button->SetPosition(corner.x + SLOT.x - LOOK.width - 8, corner.y + 4);
    // The handler remembers the slot and not a product, because the product depends on the tab
    // that is open when the player taps.
    mobile::OnTap(*bundle.button, {this, [this, slot] { Buy(slot); }});
    return bundle;
}

// The switch starts as OFF, and the label is rewritten after each toggle. Buy reads the state from
// the check box, not from the label.
void CurrencyPopup::DrawFreeSwitch(Point corner) {
    mFree = UI().AddChild(Make<mobile::CheckBox>(mobile::Assets().GetMovieClip("popup_option_speed_btn")));
    mFree->SetPosition(corner.x, corner.y);
    const auto label = UI().AddChild(utils::TextFieldFromFormat(
        {.x = corner.x, .y = corner.y, .width = mFree->Width(), .height = mFree->Height() - 6, .size = 32},
        "OFF"));
    mobile::OnTap(*mFree, {this, [this, label = label.get()] {
                               mFree->Toggle();
                               label->SetText(mFree->IsChecked() ? "ON" : "OFF");
                           }});
}

void CurrencyPopup::SelectTab(std::size_t tab) {
    // The old selection has to be hidden before mTab changes, or its index would be lost. Tapping
    // the current tab again is harmless, as RefreshTab shows it again.
    mSelections[mTab]->SetAlpha(0);
    mTab = tab;
    RefreshTab();
}

void CurrencyPopup::RefreshTab() {
    mSelections[mTab]->SetAlpha(1);
    for (std::size_t slot = 0; slot < BUNDLES; ++slot) {
        const EAppPurchaseProduct& product = APP_PURCHASE_PRODUCTS[IndexOf(slot)];
        // Products and icon frames share one order, five per tab. On tab 1, slot 0 gives 1 * 5 + 5
        // - 1 - 0 = 9 and slot 4 gives 5.
        mBundles[slot].icon->SetCurrentFrame(IndexOf(slot));
        mBundles[slot].quantity->SetText(util::NumberStringUtil::AddCommaSeperator(product.currencyQty));
        mBundles[slot].button->SetCost(PriceOf(product));
    }
}

// The checks are in order: first the developers' free switch, which needs neither login nor store,
// then a purchase if the player is connected and the products are loaded. Otherwise the step that
// is lacking is started.
void CurrencyPopup::Buy(std::size_t slot) {
    const EAppPurchaseProduct& product = APP_PURCHASE_PRODUCTS[IndexOf(slot)];
    if (mFree && mFree->IsChecked())
        return Currencies().UpdateCurrency(product.currencyType, product.currencyQty,
                                           project::MoneyTypes::MONEY_SELL);
    if (VEXMLogin::IsConnected() && Purchases().IsDataLoaded()) return Purchases().PurchaseProduct(product);
    // No purchase begins from here on, so the button's animation is taken away again.
    mBundles[slot].button->RemoveAnimation();
    if (VEXMLogin::IsConnected()) return LoadPrices();
    project::PopupManagerUtil::ShowLoginRequiredPopup({this, &CurrencyPopup::OnLoginClosed}, true);
}

void CurrencyPopup::OnLoginClosed() {
    Currencies().NotifyChange();  // after the login, this may be another player, with other amounts
    // The login popup may also have been closed without a login, so the connection is checked once
    // more. Prices that are already loaded are not fetched again.
    if (VEXMLogin::IsConnected() && !Purchases().IsDataLoaded()) LoadPrices();
}

void CurrencyPopup::LoadPrices() {
    // Waits for the events before the load is started, so that an answer that comes during
    // LoadData is not missed.
    Purchases().AwaitEvent(
        {AppPurchaseHandlerEvent::LOAD_DATA_COMPLETED, AppPurchaseHandlerEvent::LOAD_DATA_FAILED},
        {this, &CurrencyPopup::OnPricesLoaded});
    Purchases().LoadData();
}

void CurrencyPopup::OnPricesLoaded(platform::Event& event) {
    // On success the open tab is drawn anew with the store's prices. On failure the old prices
    // stay and the player gets a warning.
    if (event.Type() == AppPurchaseHandlerEvent::LOAD_DATA_COMPLETED) return RefreshTab();
    project::PopupManagerUtil::ShowWarning(Localize("ANDROID_TRANSACTION_FAILED_TITLE"),
                                           Localize("ANDROID_TRANSACTION_FAILED_DESC"));
}

}  // namespace driftpeak::popup
