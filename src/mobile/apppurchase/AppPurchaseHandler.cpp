/*
 * Leads a purchase from the wish to the credited currency: it loads the store's data if needed,
 * has the save's date checked, sends the product to the store and books the currency when the
 * store answers. A product waits in mRequested for the date check and then in mSent for the store.
 * A sheet blocks the screen meanwhile, and Tell takes it away once both lists are empty.
 */
#include "mobile/apppurchase/AppPurchaseHandler.hpp"

#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/engine/MobileEngineServerCom.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/CenterOnScreen.hpp"
#include "utils/blocker/Blocker.hpp"

namespace mobile {

using common::ManagerA;
using driftpeak::project::CurrencyManagerProject;
using driftpeak::project::PlayerEventKX;
using driftpeak::project::PlayerManagerKX;
using platform::Make;

namespace {

// Longer than the check of the saves' dates takes, which gives up after 5 s without telling anybody.
constexpr double SAVE_DATE_TIME_OUT = 6000;

}  // namespace

void AppPurchaseHandler::OnCreated() {
    AbstractManager::OnCreated();
    mSaveDateTimeOut = Make<platform::Timer>(
        SAVE_DATE_TIME_OUT, 1, platform::Callback<void()>{this, &AppPurchaseHandler::OnSaveDateMissing});
    mStore->AddEventListener(StoreHandlerEvent::INITIALIZATION_COMPLETE,
                             {this, &AppPurchaseHandler::InitComplete});
    mStore->AddEventListener(StoreHandlerEvent::ITEM_DETAIL_RECEIVED,
                             {this, &AppPurchaseHandler::OnDetailReceived});
    mStore->AddEventListener(StoreHandlerEvent::PURCHASE_COMPLETE,
                             {this, &AppPurchaseHandler::OnPurchaseComplete});
    // Only the sheet goes. The lists stay, so a store answer that still arrives is handled as
    // usual.
    ManagerA::EngineCom->AddEventListener(driftpeak::project::MobileEngineServerComEvent::NETWORK_UNAVAILABLE,
                                          {this, &AppPurchaseHandler::HideBlocker});
}

void AppPurchaseHandler::OnDetailReceived(StoreHandlerEvent& event) {
    // Emptied before anybody is told, so a listener that asks for a purchase again after a failure
    // finds the place free.
    const EAppPurchaseProduct* const postponed = std::exchange(mPostponed, nullptr);
    if (!event.success) return Tell(AppPurchaseHandlerEvent::LOAD_DATA_FAILED);
    // Must be set before the postponed purchase is taken up, which would otherwise be postponed
    // again.
    mIsDataLoaded = true;
    Tell(AppPurchaseHandlerEvent::LOAD_DATA_COMPLETED);
    if (postponed) PurchaseProduct(*postponed);
}

// --- A purchase ---

void AppPurchaseHandler::PurchaseProduct(const EAppPurchaseProduct& product) {
    ShowBlocker();
    if (!mIsDataLoaded) {
        // Only one product can wait for the data. A second one is refused, and the first keeps its
        // place.
        if (mPostponed) return Tell(AppPurchaseHandlerEvent::PURCHASE_FAILED);
        mPostponed = &product;
        return LoadData();
    }
    // Keeps the address, so the product must outlive the purchase. OnPurchaseComplete finds it
    // again by comparing addresses.
    mRequested.push_back(&product);
    auto& account = ManagerA::Require<PlayerManagerKX>();
    account.AddEventListener(PlayerEventKX::SAVE_DATE_SYNCED, {this, &AppPurchaseHandler::OnSaveDateSynced});
    account.AddEventListener(PlayerEventKX::SAVE_DATE_UNSYNCED,
                             {this, &AppPurchaseHandler::OnSaveDateUnsynced});
    mSaveDateTimeOut->Restart();
    // Comes last, so that even an answer given during this call finds the listeners and stops the
    // timer.
    account.CheckSavedDateServer();
}

// Each of the three outcomes calls this first, so that only one of them takes effect: a late
// answer finds no listener, and the timer doesn't fire after an answer.
void AppPurchaseHandler::StopWaitingForSaveDate() {
    mSaveDateTimeOut->Stop();
    auto& account = ManagerA::Require<PlayerManagerKX>();
    account.RemoveEventListener(PlayerEventKX::SAVE_DATE_SYNCED,
                                {this, &AppPurchaseHandler::OnSaveDateSynced});
    account.RemoveEventListener(PlayerEventKX::SAVE_DATE_UNSYNCED,
                                {this, &AppPurchaseHandler::OnSaveDateUnsynced});
}

void AppPurchaseHandler::OnSaveDateSynced() {
    StopWaitingForSaveDate();
    // One answer releases all products requested so far. They are moved to mSent before the store
    // is called, so that an answer during BuyProduct finds them there, and the loop runs over a
    // local copy that such an answer can't change.
    const Products requested = std::exchange(mRequested, {});
    mSent.insert(mSent.end(), requested.begin(), requested.end());
    for (const EAppPurchaseProduct* const product : requested) mStore->BuyProduct(product->purchaseId);
}

void AppPurchaseHandler::OnSaveDateUnsynced() {
    StopWaitingForSaveDate();
    HideBlocker();
    mRequested.clear();
    // This only ends the waiting. OnPurchaseComplete goes by the product id, so it still credits a
    // successful answer that comes later.
    mSent.clear();
    driftpeak::project::VEXMData::Store().LoadFromServerAndShowSync();
}

void AppPurchaseHandler::OnSaveDateMissing() {
    StopWaitingForSaveDate();
    // mSent stays: those products are already with the store, and they keep the sheet up until
    // they are answered.
    mRequested.clear();
    Tell(AppPurchaseHandlerEvent::PURCHASE_FAILED);
}

void AppPurchaseHandler::OnPurchaseComplete(StoreHandlerEvent& event) {
    const EAppPurchaseProduct* const product =
        event.productList.empty() ? nullptr
                                  : EAppPurchaseProduct::GetProductById(event.productList.front().productId);
    // An answer that names none of our products is taken for that to the oldest purchase, which would
    // otherwise stay open for ever.
    const auto answered = product ? std::ranges::find(mSent, product) : mSent.begin();
    // The product may be absent, for instance after OnSaveDateUnsynced has cleared the list, and
    // end() must not be erased.
    if (answered != mSent.end()) mSent.erase(answered);
    if (!event.success || !product) return Tell(AppPurchaseHandlerEvent::PURCHASE_FAILED);
    driftpeak::project::IFacebookManagerMobile::TellNews(
        driftpeak::project::BuyCurrencyOpenGraphPost(product->currencyType));
    ManagerA::Require<CurrencyManagerProject>().UpdateCurrency(product->currencyType, product->currencyQty,
                                                               driftpeak::project::MoneyTypes::MONEY_SELL);
    // Told after the currency's update, so that listeners don't read the old amount.
    Tell(AppPurchaseHandlerEvent::PURCHASE_COMPLETED);
}

void AppPurchaseHandler::Tell(platform::EventType type) {
    // With two products sent, the first answer leaves the sheet up and the second removes it.
    // Hiding comes before the event, so that a listener that starts another purchase keeps its new
    // sheet.
    if (mRequested.empty() && mSent.empty()) HideBlocker();
    DispatchEvent(platform::Event(type));
}

// --- The sheet ---

void AppPurchaseHandler::ShowBlocker() {
    // Purchases that overlap share one sheet.
    if (mBlocker) return;
    constexpr double ALPHA = 0.75;
    const platform::Stage& stage = platform::Runtime::Current().stage;
    const auto blocker = Make<utils::Blocker>(stage.StageWidth(), stage.StageHeight(), 0, ALPHA);
    const auto clip = blocker->AddChild(Assets().GetMovieClip("transition_idle_animation"));
    CenterOnScreen(*clip);
    clip->Play();
    mBlocker = LayerElementManager::GetLayer(driftpeak::project::EElementLayerList::FULL_SCREEN_BLOCKER)
                   .AddChild(blocker);
}

void AppPurchaseHandler::HideBlocker() {
    // Forgets the sheet as it discards it, so a second call does nothing and the next purchase
    // makes a new one.
    if (mBlocker) std::exchange(mBlocker, nullptr)->Discard();
}

}  // namespace mobile
