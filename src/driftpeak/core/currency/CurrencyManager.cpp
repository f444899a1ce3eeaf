/*
 * Answers questions about currencies from the inventory's cache and fetches a purse through the
 * inventory manager when its content is not cached. RequestCurrencies either sends the event at
 * once or notes the container as pending and listens for the inventory's answer. OnGetItems then
 * matches that answer to the pending list and sends the currencies on. The amounts themselves are
 * never stored here, so direct reads such as GetCurrencyAmountByAvatarId depend on the purse
 * having been fetched earlier.
 */
#include "driftpeak/core/currency/CurrencyManager.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using common::ManagerA;
using tovra::Log;
using util::GenericEvent;

namespace {

void Report(const std::string& operation, const std::string& message, Log::Level level) {
    Log::Report("CurrencyManager::" + operation, message, level);
}

// Turns a missing list into an empty one, and drops null entries and items that are not of the
// class Currency, since the cast gives null for them.
CurrencyManager::CurrencyList ToCurrencies(const std::optional<ItemList>& items) {
    CurrencyManager::CurrencyList currencies;
    for (const auto& item : items.value_or(ItemList()))
        if (const auto currency = std::dynamic_pointer_cast<Currency>(item)) currencies.push_back(currency);
    return currencies;
}

}  // namespace

InventoryCacheLogic& CurrencyManager::Items() { return ManagerA::Require<InventoryManager>().CacheLogic(); }

void CurrencyManager::Init() {
    // Only the exact text "true" fixes the container type. A variable that is absent, or reads
    // "True" or "1", leaves it open to change.
    mIsCurrencyContainerFixed = ManagerA::Util->GetVar("currency", "is_currency_container_fixed") == "true";
    InitComplete();
}

// The new type counts for later lookups by avatar; containers already pending stay in the list.
void CurrencyManager::SetCurrencyContainerType(ContainerTypes type) {
    if (!mIsCurrencyContainerFixed)
        mContainerType = type;
    else
        Report("SetCurrencyContainerType",
               "IsCurrencyContainerFixed is set to true. CurrencyContainer cannot be changed.", Log::WARNING);
}

std::shared_ptr<CurrencyTemplate> CurrencyManager::GetCurrencyTemplate(CurrencyTypes currency) const {
    const auto id = static_cast<std::int32_t>(currency);
    const auto templates = Items().GetItemTemplateListByItemSubTypeId(ItemTypes::CURRENCY, id);
    // Both none and several templates count as errors, because picking one of several would be
    // arbitrary. The cast guards against a template filed under currencies that is of another
    // class.
    if (templates.size() == 1) {
        if (const auto found = std::dynamic_pointer_cast<CurrencyTemplate>(templates.front())) return found;
        Report("GetCurrencyTemplate", "ItemTemplate returned was NOT a CurrencyTemplate.", Log::ERROR);
        return nullptr;
    }
    Report("GetCurrencyTemplate",
           templates.empty() ? "No Currency ItemTemplate found for aCurrencyTypeId: " + std::to_string(id)
                             : "More then one Currency ItemTemplate found for aCurrencyTypeId: " +
                                   std::to_string(id) + ". Only one should exist.",
           Log::ERROR);
    return nullptr;
}

CurrencyManager::CurrencyList CurrencyManager::GetCurrencyItemByContainerId(std::int32_t containerId) const {
    return ToCurrencies(Items().GetItemListByItemType(containerId, ItemTypes::CURRENCY));
}

CurrencyManager::CurrencyList CurrencyManager::GetCurrencyItemByContainerIdAndCurrencyTypeId(
    std::int32_t containerId, CurrencyTypes currency) const {
    return ToCurrencies(Items().GetItemListByItemSubType(containerId, ItemTypes::CURRENCY,
                                                         static_cast<std::int32_t>(currency)));
}

std::int32_t CurrencyManager::GetCurrencyAmountByAvatarId(std::int32_t avatarId,
                                                          CurrencyTypes currency) const {
    const auto container = Items().GetFloatingContainer(avatarId, mContainerType);
    // The container's id is read only after the cache has confirmed its content.
    if (Items().IsContentCached(container)) return GetCurrencyAmountByContainerId(container->id, currency);
    Report(
        "GetCurrencyAmountByAvatarId",
        "Currency for aAvatarId: " + std::to_string(avatarId) + " have not been request from the server yet.",
        Log::ERROR);
    // The same 0 is returned for a known but empty purse, so callers who must tell the two apart
    // should request the currencies first.
    return 0;
}

std::int32_t CurrencyManager::GetCurrencyAmountByContainerId(std::int32_t containerId,
                                                             CurrencyTypes currency) const {
    std::int32_t amount = 0;
    // One currency may lie in several items, so all of them are added up.
    for (const auto& item : GetCurrencyItemByContainerIdAndCurrencyTypeId(containerId, currency))
        amount = AddQuantity(amount, item->quantity);
    return amount;
}

std::int32_t CurrencyManager::GetItemTemplateBuyCostFromItemTemplateConversion(std::int32_t itemTemplateId,
                                                                               CurrencyTypes currency) const {
    const auto price =
        Items().GetItemTemplateConversionByItemTemplateIdFilterOnCurrencyTypeId(itemTemplateId, currency);
    // The buying side reads cost, the selling side below reads value from the same conversion.
    // NO_PRICE is -1, which keeps a missing price apart from a price of 0.
    return price ? price->cost : NO_PRICE;
}

std::int32_t CurrencyManager::GetItemTemplateSellCostFromItemTemplateConversion(
    std::int32_t itemTemplateId, CurrencyTypes currency) const {
    const auto price =
        Items().GetItemTemplateConversionByItemTemplateIdFilterOnCurrencyTypeId(itemTemplateId, currency);
    return price ? price->value : NO_PRICE;
}

void CurrencyManager::RequestCurrencies(std::int32_t avatarId, std::optional<CurrencyTypes> currency) {
    const auto container = Items().GetFloatingContainer(avatarId, mContainerType);
    // Without a container there is nothing to ask for, so the failure is sent at once.
    if (!container) return DispatchCurrencies(GenericEvent::CODE_FAILURE, nullptr, {});
    // A cached purse is answered before this method returns, so listeners must be in place before
    // the request. An empty currency option means all of them.
    if (Items().IsContentCached(container))
        return DispatchCurrencies(
            GenericEvent::CODE_SUCCESS, container,
            currency ? GetCurrencyItemByContainerIdAndCurrencyTypeId(container->id, *currency)
                     : GetCurrencyItemByContainerId(container->id));
    // A repeated request sends no event of its own; its caller is served by the event for the
    // request already under way. Containers are compared by pointer, not by id.
    if (std::ranges::find(mPendingContainers, container) != mPendingContainers.end())
        return Report("RequestCurrencies",
                      "Server Request cancelled since it response already is pending for contiainer id: " +
                          std::to_string(container->id),
                      Log::WARNING);
    // Noted, and the listener added, before the inventory is asked. An answer that came during the
    // call would otherwise find no entry and be lost.
    mPendingContainers.push_back(container);
    auto& inventory = ManagerA::Require<InventoryManager>();
    inventory.AddEventListener(InventoryManagerEvent::EVENT_ON_GET_ITEMS,
                               {this, &CurrencyManager::OnGetItems});
    inventory.GetItemListByContainerId(container->id);
}

void CurrencyManager::OnGetItems(InventoryManagerEvent& event) {
    if (!event.Success()) return DispatchCurrencies(GenericEvent::CODE_FAILURE, nullptr, {});
    // The inventory sends this event for other callers' requests as well. Nothing erased means
    // that the container was not asked for here, so the event is ignored.
    if (std::erase(mPendingContainers, event.eventItem) == 0) return;
    // The listener stays while other purses are awaited. With two pending, the first answer leaves
    // one entry and keeps listening; the second empties the list and ends it.
    if (mPendingContainers.empty())
        ManagerA::Require<InventoryManager>().RemoveEventListener(InventoryManagerEvent::EVENT_ON_GET_ITEMS,
                                                                  {this, &CurrencyManager::OnGetItems});
    // The items are read back from the cache by container id, not taken from the event.
    DispatchCurrencies(GenericEvent::CODE_SUCCESS, event.eventItem,
                       GetCurrencyItemByContainerId(event.eventItem->id));
}

void CurrencyManager::DispatchCurrencies(std::int32_t returnCode, ItemPointer container,
                                         CurrencyList currencies) {
    // Every outcome passes through here, so success and failure reach listeners as the same event
    // type and differ in the return code.
    const auto event =
        MakeEvent<CurrencyManagerEvent>(CurrencyManagerEvent::EVENT_ON_GET_CURRENCY_ITEM, returnCode);
    event->containerItem = std::move(container);
    event->currencyItemList = std::move(currencies);
    DispatchEvent(*event);
}

}  // namespace driftpeak::core
