/*
 * Runs one trade at a time between the player's avatar and another, from the first question to the
 * exchange of the items. The asker's own avatar and container are fetched through inventory events
 * before the question goes out, and a player who accepts does the same before answering. Once an
 * acceptance has come from the server, the partner's side is fetched, and then the trade is told
 * to be open. Items are offered by request, and the shared list of them changes when the answers
 * come. A completed trade moves the items within the inventory's cache.
 */
#include "driftpeak/core/trade/TradeManager.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "driftpeak/core/reporting/ReportingManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using common::ManagerA;
using tovra::Log;
using Event = TradeEvent;

namespace {

constexpr const char* TRADING = "Player is already trading";
constexpr const char* NOT_TRADING = "Player is not trading";

InventoryManager& Inventory() { return ManagerA::Require<InventoryManager>(); }

}  // namespace

// --- Life ---

void TradeManager::Init() {
    mReportingEnabled = ManagerA::Util->GetVar("trade", "enable_reporting") == "true";
    mDal = platform::Make<TradeManagerDal>(*this);
    InitComplete();
}

void TradeManager::Dispose() {
    if (mDal) mDal->Dispose();
    UnregisterInventoryEvent();
    ResetInformation();
}

// Ends the trade on this side without a word to the server. It also forgets who has asked, so
// AcceptTrade has nobody left to answer until the next question.
void TradeManager::ResetInformation() {
    mCurrent = mOther = {};
    mContainerType = {};
    mIsAsker = mIsInTrade = false;
    mItemsInTrade.clear();
}

// `refused` is the state that is not allowed. With true, a running trade gives true != true, which
// is false, so the reason is logged and the caller stops; with false, the same trade passes.
bool TradeManager::ValidateUserIsTrading(bool refused, const std::string& reason) const {
    if (mIsInTrade != refused) return true;
    Log::Report("TradeManager::ValidateUserIsTrading", reason, Log::CRITICAL);
    return false;
}

// Goes from the selected avatar to the one that owns its backpack data. 0 if the selected avatar
// isn't known.
std::int32_t TradeManager::GetDataOwnership() const {
    const auto avatar = FindAvatar(SelectedAvatarId());
    return avatar ? Ownerships::INVENTORY_BACKPACK_DATA.GetOwnershipAvatarID(*avatar) : 0;
}

// --- Asking and answering ---

void TradeManager::SendTradeRequest(std::int32_t avatarId, ContainerTypes container) {
    if (!ValidateUserIsTrading(true, TRADING)) return;
    // Both ids and the role have to be set before PrepareOwnSide, as the fetching it starts can
    // reach OnGetCurrentAvatarInventory before it returns.
    mIsAsker = true;
    mCurrent.avatarId = GetDataOwnership();
    mOther.avatarId = avatarId;
    PrepareOwnSide(container);
}

void TradeManager::OnAskForTradeResponse(AskForTradeResponse& response) {
    if (!ValidateResponse(response, Event::EVENT_ASKED_FOR_TRADE)) return;
    // Who asks during a trade doesn't become its partner.
    if (!mIsInTrade) {
        // Set first, because the next line compares with it: a question that names the player's
        // own avatar leaves the partner as it was.
        mCurrent.avatarId = GetDataOwnership();
        if (response.avatarId != mCurrent.avatarId) mOther.avatarId = response.avatarId;
    }
    DispatchTradeEvent(Event::EVENT_ASKED_FOR_TRADE, {.avatarId = response.avatarId});
}

void TradeManager::AcceptTrade(ContainerTypes container) {
    if (!ValidateUserIsTrading(true, TRADING)) return;
    if (mOther.avatarId == 0)
        return Log::Report("TradeManager::AcceptTrade", "Nobody has asked for a trade", Log::ERROR);
    mIsAsker = false;
    PrepareOwnSide(container);
}

void TradeManager::RefuseTrade() {
    if (ValidateUserIsTrading(true, TRADING)) mDal->DoAmfRequest(AcceptTradeRequest());
}

void TradeManager::OnAcceptTradeResponse(AcceptTradeResponse& response) {
    if (!ValidateResponse(response, Event::EVENT_TRADE_REQUEST_RESPONSE)) return;
    if (!response.tradeAccepted) return DispatchTradeEvent(Event::EVENT_TRADE_REQUEST_RESPONSE, {});
    // The player has closed the trade meanwhile. The other one must not wait for them.
    if (!mIsInTrade) return mDal->DoAmfRequest(CancelTradeRequest());
    if (response.avatarIdB != mCurrent.avatarId) mOther.avatarId = response.avatarIdB;
    mOther.containerId = response.containerId;
    FetchOwner(mOther, &TradeManager::OnOtherAvatarRegistered);
}

// --- Fetching the items of both players ---

void TradeManager::PrepareOwnSide(ContainerTypes container) {
    // From here the trade counts as open, though nothing has been sent. GiveUp relies on it: only
    // then does it close the trade.
    mIsInTrade = true;
    mContainerType = container;
    FetchOwner(mCurrent, &TradeManager::OnCurrentAvatarRegistered);
}

// The inventory may answer within the call. Its events are also about avatars and containers that others have
// asked for.
void TradeManager::FetchOwner(const Side& side, InventoryHandler onRegistered) {
    const auto avatar = FindAvatar(side.avatarId);
    if (!avatar) return GiveUp();
    // The listener comes first, or an answer given within RegisterAvatar would be missed.
    Inventory().AddEventListener(InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED, {this, onRegistered});
    Inventory().RegisterAvatar(avatar);
}

void TradeManager::FetchContent(const Side& side, InventoryHandler onContent) {
    // A container that the cache doesn't know by now ends the trade, instead of leaving a listener
    // that waits in vain.
    if (!Inventory().CacheLogic().GetItemById(side.containerId)) return GiveUp();
    Inventory().AddEventListener(InventoryManagerEvent::EVENT_ON_GET_ITEMS, {this, onContent});
    Inventory().GetItemListByContainerId(side.containerId);
}

void TradeManager::OnCurrentAvatarRegistered(InventoryManagerEvent& event) {
    // Events about others are passed over without removing the listener, so the wait goes on until
    // the right avatar comes.
    if (!event.avatarAMF || event.avatarAMF->id != mCurrent.avatarId)
        return Log::Report("TradeManager", "not player avatar", Log::NORMAL);
    Inventory().RemoveEventListener(event.Type(), {this, &TradeManager::OnCurrentAvatarRegistered});
    const auto container = Inventory().CacheLogic().GetFloatingContainer(mCurrent.avatarId, mContainerType);
    if (!container) return GiveUp();
    mCurrent.containerId = container->id;
    FetchContent(mCurrent, &TradeManager::OnGetCurrentAvatarInventory);
}

void TradeManager::OnGetCurrentAvatarInventory(InventoryManagerEvent& event) {
    if (!event.eventItem || event.eventItem->id != mCurrent.containerId)
        return Log::Report("TradeManager::OnGetCurrentAvatarInventory", "not player avatar", Log::NORMAL);
    Inventory().RemoveEventListener(event.Type(), {this, &TradeManager::OnGetCurrentAvatarInventory});
    // Only now, with the player's own container known and its content fetched, does the server
    // hear of the trade. Both roles send that container's id.
    if (mIsAsker) {
        AskForTradeRequest request;
        request.avatarIdTo = mOther.avatarId;
        request.containerIdTo = mCurrent.containerId;
        mDal->DoAmfRequest(request);
    } else {
        AcceptTradeRequest request;
        request.tradeAccepted = true;
        request.containerIdTo = mCurrent.containerId;
        mDal->DoAmfRequest(request);
    }
}

void TradeManager::OnOtherAvatarRegistered(InventoryManagerEvent& event) {
    if (!event.avatarAMF || event.avatarAMF->id != mOther.avatarId)
        return Log::Report("TradeManager::OnOtherAvatarRegistered", "not other avatar", Log::NORMAL);
    Inventory().RemoveEventListener(event.Type(), {this, &TradeManager::OnOtherAvatarRegistered});
    FetchContent(mOther, &TradeManager::OnGetOtherAvatarInventory);
}

void TradeManager::OnGetOtherAvatarInventory(InventoryManagerEvent& event) {
    if (!event.eventItem || event.eventItem->id != mOther.containerId) return;
    Inventory().RemoveEventListener(event.Type(), {this, &TradeManager::OnGetOtherAvatarInventory});
    DispatchTradeEvent(Event::EVENT_TRADE_REQUEST_RESPONSE, {.isAccepted = true});
}

// Removes all four handlers, as it isn't tracked which of them is waiting. Dispose calls this too,
// and an inventory that can't be found means there is nothing to remove.
void TradeManager::UnregisterInventoryEvent() {
    auto* const inventory = common::FindManager<InventoryManager>();
    if (!inventory) return;
    for (const auto handler :
         {&TradeManager::OnCurrentAvatarRegistered, &TradeManager::OnOtherAvatarRegistered})
        inventory->RemoveEventListener(InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED, {this, handler});
    for (const auto handler :
         {&TradeManager::OnGetCurrentAvatarInventory, &TradeManager::OnGetOtherAvatarInventory})
        inventory->RemoveEventListener(InventoryManagerEvent::EVENT_ON_GET_ITEMS, {this, handler});
}

// Ends a trade that can't open, as the game doesn't know an avatar or a container.
void TradeManager::GiveUp() {
    // CloseTrade would log a critical error outside a trade. It resets the state before the event
    // below, so a listener may start a new trade at once.
    if (mIsInTrade) CloseTrade();
    DispatchEvent(*MakeEvent<Event>(Event::EVENT_TRADE_REQUEST_RESPONSE, Event::CODE_FAILURE));
}

// --- What is offered ---

bool TradeManager::IsTradable(std::int32_t itemId) const {
    return Inventory().ValidateItemForAction(itemId, {.movable = true, .tradable = true}) != nullptr;
}

bool TradeManager::IsInOffer(std::int32_t itemId) const {
    return std::ranges::find(mItemsInTrade, itemId) != mItemsInTrade.end();
}

void TradeManager::AddItemToTrade(std::int32_t itemId) {
    if (!IsTradable(itemId)) return;
    if (IsInOffer(itemId))
        return Log::Report("TradeManager::AddItemToTrade", "Item is already in the trade", Log::ERROR);
    AddItemToTradeRequest request;
    request.itemId = itemId;
    mDal->DoAmfRequest(request);
}

void TradeManager::RemoveItemFromTrade(std::int32_t itemId) {
    if (!IsTradable(itemId)) return;
    if (!IsInOffer(itemId))
        return Log::Report("TradeManager::RemoveItemFromTrade", "Item is not in trade", Log::ERROR);
    RemoveItemFromTradeRequest request;
    request.itemId = itemId;
    mDal->DoAmfRequest(request);
}

void TradeManager::OnAddItemToTradeResponse(AddItemToTradeResponse& response) {
    if (!ValidateResponse(response, Event::EVENT_ITEM_ADDED_TO_TRADE)) return;
    // An acceptance holds for the offer as it was, so a change by either side withdraws both.
    mCurrent.hasAccepted = mOther.hasAccepted = false;
    // Two quick taps put an item in twice. It must change its owner once.
    if (!IsInOffer(response.itemId)) mItemsInTrade.push_back(response.itemId);
    DispatchTradeEvent(
        Event::EVENT_ITEM_ADDED_TO_TRADE,
        {.avatarId = response.avatarId, .itemId = response.itemId, .fairness = response.fairness});
}

void TradeManager::OnRemoveItemFromTradeResponse(RemoveItemFromTradeResponse& response) {
    if (!ValidateResponse(response, Event::EVENT_ITEM_REMOVED_FROM_TRADE)) return;
    mCurrent.hasAccepted = mOther.hasAccepted = false;
    std::erase(mItemsInTrade, response.itemId);
    DispatchTradeEvent(
        Event::EVENT_ITEM_REMOVED_FROM_TRADE,
        {.avatarId = response.avatarId, .itemId = response.itemId, .fairness = response.fairness});
}

void TradeManager::ExamineTradeOffer(bool accepts) {
    if (!ValidateUserIsTrading(false, NOT_TRADING)) return;
    AcceptTradeOfferRequest request;
    request.tradeAccepted = accepts;
    mDal->DoAmfRequest(request);
}

void TradeManager::OnAcceptTradeOfferResponse(AcceptTradeOfferResponse& response) {
    if (!ValidateResponse(response, Event::EVENT_TRADE_OFFER_ACCEPTED)) return;
    if (response.tradeCompleted) return ApplyTrade();
    Side& side = response.avatarId == mCurrent.avatarId ? mCurrent : mOther;
    side.hasAccepted = true;
    DispatchTradeEvent(Event::EVENT_TRADE_OFFER_ACCEPTED, {.avatarId = response.avatarId});
}

// --- The end ---

void TradeManager::ApplyTrade() {
    SendReporting(AnalyticEventTypes::TRADE_COMPLETE);
    InventoryCacheLogic& cache = Inventory().CacheLogic();
    ItemList items;
    for (const std::int32_t itemId : mItemsInTrade)
        if (const auto item = cache.GetItemById(itemId)) items.push_back(item);
    cache.ApplyTrade(mCurrent.avatarId, mOther.avatarId, items);
    // The items have new owners, but still lie in the containers of the old ones.
    for (const auto& item : items) {
        // Say the player is 7 and the partner 9. An item that now has avatarId 9 goes to the
        // partner's container. One with 12 also picks mOther here, but 12 != 9 skips it in the
        // next line, and it stays where it is.
        const Side& owner = item->avatarId == mCurrent.avatarId ? mCurrent : mOther;
        if (item->avatarId != owner.avatarId) continue;
        // Taken out with the old containerId and put back with the new one, so that the id doesn't
        // change while the item lies in the cache.
        cache.RemoveItem(item);
        item->containerId = owner.containerId;
        cache.PutItem(item);
    }
    // Has to follow the loop, which reads both sides, and precede the event, whose listeners then
    // find no trade open.
    ResetInformation();
    DispatchTradeEvent(Event::EVENT_TRADE_COMPLETED, {});
}

void TradeManager::CloseTrade() {
    if (!ValidateUserIsTrading(false, NOT_TRADING)) return;
    // Otherwise an inventory answer still on its way would carry on with the trade that is being
    // closed.
    UnregisterInventoryEvent();
    ResetInformation();
    SendReporting(AnalyticEventTypes::TRADE_CANCEL);
    mDal->DoAmfRequest(CancelTradeRequest());
}

void TradeManager::OnCancelTradeResponse(CancelTradeResponse& response) {
    if (!ValidateResponse(response, Event::EVENT_TRADE_CANCELED)) return;
    UnregisterInventoryEvent();
    ResetInformation();
    DispatchTradeEvent(Event::EVENT_TRADE_CANCELED, {});
}

// Without reporting, the manager isn't even looked up; if it is missing, nothing is reported and
// the trade goes on.
void TradeManager::SendReporting(AnalyticEventTypes type) const {
    auto* const reporting = mReportingEnabled ? ManagerA::GetManager<ReportingManager>() : nullptr;
    if (reporting) reporting->QuickReport(type);
}

// For successes only: GiveUp makes its failure event itself. Callers name just the details that
// matter, and the rest keep the defaults of Details.
void TradeManager::DispatchTradeEvent(platform::EventType type, const Details& details) {
    const auto event = MakeEvent<Event>(type, Event::CODE_SUCCESS);
    event->avatarId = details.avatarId;
    event->itemId = details.itemId;
    event->fairness = details.fairness;
    event->tradeRequestAccepted = details.isAccepted;
    DispatchEvent(*event);
}

}  // namespace driftpeak::core
