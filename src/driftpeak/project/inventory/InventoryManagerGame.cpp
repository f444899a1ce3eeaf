/*
 * Sends inventory actions as requests, stores what comes back and tells listeners through events.
 * A public method fills a request for the DAL, and the matching response method validates the
 * answer, puts decks into the cache, runs the item changes through ParseInventoryChange and then
 * dispatches its event. Answers to full deck updates can be held back while mIsWaiting is set, and
 * the next such update delivers the held one before it sends its own. The remaining methods are
 * queries on the cache, nearly all of them for the selected avatar.
 */
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

#include <algorithm>
#include <numeric>
#include <set>
#include <utility>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/inventory/InventoryManagerDal.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::ContainerTypes;
using core::ItemList;
using core::ItemPointer;
using core::ItemTypes;
using core::SelectedAvatarId;
using platform::Make;
using tovra::Log;
using Event = InventoryManagerEventGame;

namespace {

constexpr std::int32_t SUCCESS = util::GenericEvent::CODE_SUCCESS;
constexpr std::int32_t FAILURE = util::GenericEvent::CODE_FAILURE;

// Counts copies and not stacks, so stacks of 3 and 2 give 5. An empty list gives 0, and the
// entries must not be null.
std::int32_t SumQuantities(const auto& items) {
    return std::accumulate(items.begin(), items.end(), 0, [](std::int32_t sum, const auto& item) {
        return core::AddQuantity(sum, item->quantity);
    });
}

std::vector<std::shared_ptr<PowerUpTemplate>> PickPowerUps(const core::TemplateList& templates) {
    auto powerUps = core::PickKind<PowerUpTemplate>(templates);
    // The class alone does not settle it: the consumable type of the template has to match as
    // well.
    std::erase_if(powerUps, [](const auto& powerUp) {
        return powerUp->consumableTypeId != core::ConsumableTypes::POWER_UP;
    });
    return powerUps;
}

}  // namespace

std::shared_ptr<core::InventoryCacheLogic> InventoryManagerGame::CreateCacheLogic() {
    return Make<InventoryCacheLogicKX>();
}
std::shared_ptr<core::InventoryManagerDal> InventoryManagerGame::CreateDal() {
    return Make<InventoryManagerDalMobile>(*this);
}

// The cast is unchecked and relies on CreateCacheLogic, which makes exactly this type. An override
// of that method must keep to this class or one derived from it.
InventoryCacheLogicKX& InventoryManagerGame::GameCacheLogic() const {
    return static_cast<InventoryCacheLogicKX&>(CacheLogic());
}

// The result can be null, so callers test it before they use its id.
ItemPointer InventoryManagerGame::InventoryContainer() const {
    return CacheLogic().GetFloatingContainer(SelectedAvatarId(), ContainerTypes::INVENTORY);
}

template <class Kind>
std::vector<std::shared_ptr<Kind>> InventoryManagerGame::GetCompleteList(ItemTypes type) const {
    // The search covers every container, so cards that lie in decks are found along with loose
    // ones.
    return core::PickKind<Kind>(GameCacheLogic().GetCompleteItemListByItemType(SelectedAvatarId(), type));
}

InventoryManagerGame::Cards InventoryManagerGame::GetCompleteCardList() const {
    return GetCompleteList<Card>(ItemTypes::CARD);
}

InventoryManagerGame::Cards InventoryManagerGame::GetCompleteDifferentFloatingCardList() const {
    const auto inventory = InventoryContainer();
    Cards cards = GetCompleteCardList();
    if (!inventory) return {};
    // Of several stacks, the one with the highest id stays.
    std::set<std::int32_t> templates;
    // The list comes by rising id, so walking it backwards lets the highest id claim its template
    // first. With ids 4, 7 and 9 of templates A, B and A, the walk keeps 9 and 7 and drops 4, and
    // the second reversal gives 7, 9. The container is tested before the insertion, since
    // otherwise a card in a deck would claim the template and hide the loose stack.
    std::ranges::reverse(cards);
    std::erase_if(cards, [&](const auto& card) {
        return card->containerId != inventory->id || !templates.insert(card->itemTemplateId).second;
    });
    std::ranges::reverse(cards);
    return cards;
}

InventoryManagerGame::Decks InventoryManagerGame::GetCompleteDeckList() const {
    return GetCompleteList<Deck>(ItemTypes::DECK);
}

// Searches the selected avatar's decks only, so the id of another player's deck gives null even if
// that deck is cached.
std::shared_ptr<Deck> InventoryManagerGame::GetDeckById(std::int32_t deckId) const {
    const Decks decks = GetCompleteDeckList();
    const auto deck = std::ranges::find(decks, deckId, &Deck::id);
    return deck == decks.end() ? nullptr : *deck;
}

// The deck must be flagged as default and hold exactly DECK_SIZE copies, neither fewer nor more. A
// stack of 2 counts as 2. A deck without an item list does not qualify.
bool InventoryManagerGame::PlayerHasValidDefaultDeck() const {
    return std::ranges::any_of(GetCompleteDeckList(), [this](const auto& deck) {
        if (!deck->isDefaultDeck) return false;
        const auto cards = CacheLogic().GetItemListByContainerId(deck->id);
        return cards && SumQuantities(*cards) == DECK_SIZE;
    });
}

std::vector<std::shared_ptr<PowerUpTemplate>> InventoryManagerGame::GetCompletePowerUpsList() const {
    return PickPowerUps(CacheLogic().GetItemTemplateByItemTypeId(ItemTypes::CONSUMABLE));
}

std::vector<std::shared_ptr<PowerUpTemplate>> InventoryManagerGame::GetCompleteGamePowerUpsList() const {
    return PickPowerUps(CacheLogic().GetItemTemplateList());
}

std::vector<std::shared_ptr<PowerUp>> InventoryManagerGame::GetCompletePowerUpItemList() const {
    return GetCompleteList<PowerUp>(ItemTypes::CONSUMABLE);
}

std::vector<std::shared_ptr<core::Consumable>> InventoryManagerGame::GetCompleteEnergyItemList() const {
    auto consumables = GetCompleteList<core::Consumable>(ItemTypes::CONSUMABLE);
    // The kind of boost is read from the template, because the item's class tells only that it is
    // a consumable.
    std::erase_if(consumables, [this](const auto& consumable) {
        const auto itemTemplate = CacheLogic().GetTemplateById(consumable->itemTemplateId);
        return CacheLogic().GetSubTypeId(*itemTemplate) !=
               static_cast<std::int32_t>(core::ConsumableTypes::ENERGY_BOOST);
    });
    return consumables;
}

std::int32_t InventoryManagerGame::GetCardCount(const Cards& cards) { return SumQuantities(cards); }

// The plain count takes only stacks that lie directly in the inventory, while the recursive one
// adds those in containers inside it, such as decks. With 2 loose copies and 1 in a deck, the
// answers are 2 and 3.
std::int32_t InventoryManagerGame::GetItemOwnedAmount(std::int32_t itemTemplateId, bool recursive) const {
    const auto inventory = InventoryContainer();
    if (!inventory) return 0;
    if (!recursive)
        return SumQuantities(CacheLogic().GetItemListByItemTemplateId(inventory->id, itemTemplateId));
    auto items = CacheLogic().GetItemListByContainerIdRecursive(inventory->id).value_or(ItemList());
    std::erase_if(items, [&](const auto& item) { return item->itemTemplateId != itemTemplateId; });
    return SumQuantities(items);
}

// Answers from a snapshot, which spares a walk through the items at each call. Later changes to
// the items show only after a rebuild. A template that is not in the snapshot counts as 0.
std::int32_t InventoryManagerGame::GetCardQuantityFromCache(std::int32_t cardTemplateId, bool rebuild) {
    if (rebuild || !mIsLocalCacheBuilt) BuildLocalCache();
    const auto quantity = mLocalCardCacheQuantity.find(cardTemplateId);
    return quantity == mLocalCardCacheQuantity.end() ? 0 : quantity->second;
}

void InventoryManagerGame::BuildLocalCache() {
    mIsLocalCacheBuilt = true;
    // The amounts are added up below, because a template may have several stacks. Without the
    // clearing, a rebuild would count everything twice.
    mLocalCardCacheQuantity.clear();
    const auto inventory = InventoryContainer();
    if (!inventory) return;
    for (const auto& item : CacheLogic().GetItemListByContainerId(inventory->id).value_or(ItemList()))
        if (dynamic_cast<const Card*>(item.get()))
            mLocalCardCacheQuantity[item->itemTemplateId] += item->quantity;
}

// The DAL that CreateDal makes answers within the request, so the response is already handled when
// this call returns. Listeners must therefore be registered before it.
void InventoryManagerGame::BuildDeck(const std::shared_ptr<FullDeck>& deck) {
    BuildDeckRequest request;
    request.deck = deck;
    Dal().DoAmfRequest(request);
}

void InventoryManagerGame::OnBuildDeckResponse(BuildDeckResponse& response) {
    if (!ValidateResponse(response, Event::ON_BUILD_DECK)) return;
    // The deck comes before its cards, which lie in it.
    CacheLogic().PutItem(response.deck);
    ParseInventoryChange(response.inventoryChange);
    DispatchInventoryEvent(Event::ON_BUILD_DECK, SUCCESS, response.deck);
}

void InventoryManagerGame::UpdateDeck(const std::shared_ptr<Deck>& deck) {
    UpdateDeckRequest request;
    request.deck = deck;
    Dal().DoAmfRequest(request);
}

void InventoryManagerGame::OnUpdateDeckResponse(UpdateDeckResponse& response) {
    if (!ValidateResponse(response, Event::ON_UPDATE_DECK)) return;
    // Deck and cards are stored before either event goes out, so that listeners read the new state
    // from the cache.
    CacheLogic().PutItem(response.deck);
    ParseInventoryChange(response.inventoryChange);
    DispatchInventoryEvent(Event::ON_UPDATE_DECK, SUCCESS);
    if (response.deck && response.deck->isDefaultDeck)
        DispatchInventoryEvent(Event::DEFAULT_DECK_UPDATED, SUCCESS);
}

void InventoryManagerGame::UpdateFullDeck(const std::shared_ptr<FullDeck>& deck) {
    UpdateFullDeckRequest request;
    request.deck = {deck};
    // A held answer has to be stored before the new request goes out, because the DAL works out
    // the card changes from the cache. It also ends the waiting, so that the new answer is not
    // held back in turn.
    ReceivePendingResponse();
    Dal().DoAmfRequest(request);
}

void InventoryManagerGame::UpdateDeckAndCards(const Decks& decks, const std::vector<Cards>& cards) {
    constexpr std::string_view OWNER =
        "com.ziruvurizor.driftpeak.project.inventory.InventoryManagerGame::UpdateDeckAndCards";
    // Deck i belongs to card list i, so the two lists must have the same length. If they differ,
    // nothing is sent, and listeners hear of a failure.
    if (decks.size() != cards.size()) {
        Log::Report(OWNER, "Amount of decks and lists of cards different!", Log::ERROR, {}, true);
        return DispatchInventoryEvent(Event::ON_UPDATE_FULL_DECK, FAILURE);
    }
    UpdateFullDeckRequest request;
    for (std::size_t i = 0; i < decks.size(); ++i) {
        // The flag may be cleared below, so this works on a converted copy, and the caller's deck
        // keeps its own.
        const auto deck = ConvertDeckToFullDeck(*decks[i]);
        deck->amfCards = cards[i];
        // What counts is the number of copies, not of stacks. A deck that is one copy short is
        // still sent and saved with its cards, but it can't be the default deck.
        if (GetCardCount(cards[i]) != DECK_SIZE) {
            Log::Report(OWNER,
                        "Removed \"defaultDeck\" flag for deck " + std::to_string(deck->id) +
                            " since the deck doesn't have the required " + std::to_string(DECK_SIZE) +
                            " cards.",
                        Log::ERROR);
            deck->isDefaultDeck = false;
        }
        request.deck.push_back(deck);
    }
    ReceivePendingResponse();
    Dal().DoAmfRequest(request);
}

std::shared_ptr<FullDeck> InventoryManagerGame::ConvertDeckToFullDeck(const Deck& deck) {
    const auto full = std::make_shared<FullDeck>();
    platform::CopyFields(deck, *full);
    return full;
}

void InventoryManagerGame::OnUpdateFullDeckResponse(UpdateFullDeckResponse& response) {
    // Only one answer is held back. The one before it must not be lost.
    ApplyPendingResponse();
    // The response is cloned because it belongs to the sender: the DAL on the device keeps it in a
    // local variable, which is gone once this method returns.
    if (mIsWaiting)
        mPendingResponse = platform::CloneRecord(response);
    else
        ReceiveUpdateFullDeckResponse(response);
}

// Ends the waiting and delivers what was held back. Without a held answer, it only clears the
// flag.
void InventoryManagerGame::ReceivePendingResponse() {
    mIsWaiting = false;
    ApplyPendingResponse();
}

void InventoryManagerGame::ApplyPendingResponse() {
    // The member is emptied before the answer is handled. A listener that starts another update
    // during the event then finds nothing pending, and the same answer is not applied twice.
    if (const auto response = std::exchange(mPendingResponse, nullptr))
        ReceiveUpdateFullDeckResponse(*response);
}

void InventoryManagerGame::ReceiveUpdateFullDeckResponse(const UpdateFullDeckResponse& response) {
    if (!ValidateResponse(response, Event::ON_UPDATE_FULL_DECK)) return;
    // The decks go in before the changes, since changed cards may lie in them.
    for (const auto& deck : response.decks) CacheLogic().PutItem(deck);
    ParseInventoryChange(response.inventoryChange);
    DispatchInventoryEvent(Event::ON_UPDATE_FULL_DECK, SUCCESS);
}

void InventoryManagerGame::DestroyDeck(const Deck& deck) {
    DestroyDeckRequest request;
    request.deckId = deck.id;
    Dal().DoAmfRequest(request);
}

// The deck's cards go back to the inventory, and then the deck itself is removed. If the deck or
// the inventory is not in the cache, nothing is moved, but the event still goes out.
void InventoryManagerGame::OnDestroyDeckResponse(DestroyDeckResponse& response) {
    if (!ValidateResponse(response, Event::ON_DESTROY_DECK)) return;
    const auto inventory = InventoryContainer();
    const auto deck = CacheLogic().GetItemById(response.deckId);
    if (inventory && deck) {
        // The loop runs over a list of its own, so removing and putting cards does not disturb it.
        // Each card leaves the cache while it still names the deck, and returns under the
        // inventory's id.
        for (const auto& card : CacheLogic().GetItemListByContainerId(deck->id).value_or(ItemList())) {
            CacheLogic().RemoveItem(card);
            card->containerId = inventory->id;
            CacheLogic().PutItem(card);
        }
        CacheLogic().RemoveItem(deck);
    }
    DispatchInventoryEvent(Event::ON_DESTROY_DECK, SUCCESS);
}

void InventoryManagerGame::GetAvatarDefaultDeck(std::int32_t avatarId, std::int32_t relationId) {
    GetDefaultDeckAvatarRequest request;
    request.avatarId = avatarId;
    request.relationId = relationId;
    Dal().DoAmfRequest(request);
}

void InventoryManagerGame::OnGetDefaultDeckAvatarResponse(GetDefaultDeckAvatarResponse& response) {
    if (!ValidateResponse(response, Event::ON_DEFAULT_DECK_LOADED)) return;
    if (!response.fullDeck) return DispatchInventoryEvent(Event::ON_DEFAULT_DECK_LOADED, FAILURE);
    // The new deck replaces only what was known of the other player.
    const std::int32_t owner = response.fullDeck->avatarId;
    // Clearing by avatar takes away everything known of that owner. For the selected avatar that
    // would be the whole collection, so there the deck and its cards are merely put in on top.
    if (owner != SelectedAvatarId()) CacheLogic().ClearCacheByAvatarId(owner);
    CacheLogic().PutItem(response.fullDeck);
    for (const auto& card : response.fullDeck->amfCards.value_or(Cards())) CacheLogic().PutItem(card);
    DispatchInventoryEvent(Event::ON_DEFAULT_DECK_LOADED, SUCCESS);
}

void InventoryManagerGame::ConsumeItems(const std::vector<std::int32_t>& itemIds) {
    ConsumeItemsRequest request;
    request.itemIds = itemIds;
    Dal().DoAmfRequest(request);
}

void InventoryManagerGame::OnConsumeItemsResponse(ConsumeItemsResponse& response) {
    if (!ValidateResponse(response, Event::ON_CONSUME_ITEMS)) return;
    ParseInventoryChange(response.inventoryChange);
    DispatchInventoryEvent(Event::ON_CONSUME_ITEMS, SUCCESS);
}

// A stack at 0 leaves the cache, but only after the base class has accepted the new count. With 1
// left of 3 charges it stays, and with 0 left it is removed.
bool InventoryManagerGame::UpdateItemChargeCount(std::int32_t itemId, std::int32_t chargeCount) {
    const bool isUpdated = InventoryManager::UpdateItemChargeCount(itemId, chargeCount);
    if (isUpdated && chargeCount == 0) CacheLogic().RemoveItem(CacheLogic().GetItemById(itemId));
    return isUpdated;
}

void InventoryManagerGame::OnGetItemsResponse(core::GetItemsResponse& response) {
    InventoryManager::OnGetItemsResponse(response);
    // The reset has to come after the base class has handled the list. Items put into the cache
    // are reported to the counter as added, and an earlier reset would leave those reports
    // standing.
    GameCacheLogic().NewItemCounter().ResetCounter();
}

void InventoryManagerGame::GetGuildReward() { Dal().DoAmfRequest(GetGuildRewardRequest()); }

void InventoryManagerGame::OnGetGuildRewardResponse(GetGuildRewardResponse& response) {
    // Unlike the other handlers, this one goes on after a failed validation, so that its event
    // goes out in both cases, with success or failure as the code.
    const bool isValid = ValidateResponse(response);
    if (isValid && response.guildReward) {
        // Money is paid and saved only if the reward's template is a currency and the currency
        // manager exists. Both happen before the event, so listeners see the new amount.
        const auto currency =
            CacheLogic().FindTemplate<core::CurrencyTemplate>(response.guildReward->itemTemplateId);
        auto* const currencies = currency ? ManagerA::GetManager<CurrencyManagerProject>() : nullptr;
        if (currencies) {
            currencies->UpdateCurrency(currency->currencyTypeId, response.guildReward->itemQuantity,
                                       MoneyTypes::MONEY_SELL, false);
            VEXMData::Save(true);
        }
    }
    const auto event =
        MakeEvent<InventoryManagerEventGame>(Event::ON_GUILD_REWARD_RECEIVED, isValid ? SUCCESS : FAILURE);
    event->guildRewardData = response.guildReward;
    DispatchEvent(*event);
}

void InventoryManagerGame::OnCurrencyChangedNotification(CurrencyChangedNotification& notification) {
    // The currencies go straight into the cache and not through ParseInventoryChange, so this
    // handler reports no earned coins to quests.
    for (const auto& currency : notification.updatedCurrencies) CacheLogic().PutItem(currency);
    DispatchInventoryEvent(Event::ON_CURRENCY_UPDATED, SUCCESS);
}

// Applies a change in a fixed order: note the coins, take out energy boosts, remove, store, then
// notify. A null change does nothing, while an empty one still reports the number of cards to the
// quests.
void InventoryManagerGame::ParseInventoryChange(const std::shared_ptr<InventoryChange>& change) {
    if (!change) return;
    // The lists are joined in a copy, so that dropping nulls and energy boosts leaves the
    // response's own lists as they were.
    ItemList items = change->addedItems;
    items.insert(items.end(), change->updatedItems.begin(), change->updatedItems.end());
    std::erase(items, nullptr);

    const auto isCurrency = [this](const auto& item) { return IsCurrency(item); };
    const bool changesMoney =
        std::ranges::any_of(items, isCurrency) || std::ranges::any_of(change->deletedItems, isCurrency);
    auto* const currencies = changesMoney ? ManagerA::GetManager<CurrencyManagerProject>() : nullptr;
    // The old amount must be read before the items are stored, as only the difference counts as
    // earned. From 120 to 150 coins, 30 are reported. From 120 to 90, no quest hears of it, but
    // the currency manager still announces the change.
    const std::int32_t coinsBefore = currencies ? currencies->GetAmount(core::CurrencyTypes::INGAME) : 0;

    // Everything is stored before anybody hears of it: a quest that this completes pays at once, into the
    // same purse.
    std::int32_t energy = 0;
    // Boosts that are turned into energy leave the list here, so they are never stored as items.
    // Their sum is paid out once, after the storing.
    std::erase_if(items, [&](const auto& item) { return TakeEnergy(*item, energy); });
    // An item that is in both lists stays.
    CacheLogic().RemoveItemList(change->deletedItems);
    CacheLogic().PutItemList(items);

    if (auto* const energies = energy > 0 ? ManagerA::GetManager<EnergyManager>() : nullptr)
        energies->UpdateEnergyValue(energy, false);
    if (currencies) {
        const std::int32_t earned = currencies->GetAmount(core::CurrencyTypes::INGAME) - coinsBefore;
        if (earned > 0)
            LocalQuestActionListener::Notify(ActionTypes::EARN_VEX_COINS, QuestTargetTypes::AMOUNT, earned);
        currencies->NotifyChange();
    }
    // Quests get the total of owned copies, decks included, and not the number just added.
    LocalQuestActionListener::Notify(
        ActionTypes::OWN_CARD, QuestTargetTypes::QUANTITY,
        GameCacheLogic().GetQuantityByItemType(SelectedAvatarId(), ItemTypes::CARD));
}

// Adds the item's energy to the running sum and tells whether the item is used up by that. A boost
// of 5 charges with quantity 3 raises a sum of 10 to 25. If it returns false, as it does without
// an energy manager, the sum is unchanged and the item is stored like any other.
bool InventoryManagerGame::TakeEnergy(const Item& item, std::int32_t& energy) const {
    const auto boost = CacheLogic().FindTemplate<core::ConsumableTemplate>(item.itemTemplateId);
    if (!boost || boost->consumableTypeId != core::ConsumableTypes::ENERGY_BOOST ||
        !ManagerA::HasManager(EnergyManager::DEFINITION))
        return false;
    // The factor 1.0 makes the product a double, so that it can't overflow 32 bits before ToInt32
    // converts it.
    energy = core::AddQuantity(energy, platform::ToInt32(1.0 * boost->maxChargeCount * item.quantity));
    return true;
}

// Null items are allowed, because the list of deleted items is checked without having its nulls
// dropped. An item without a template does not count as currency.
bool InventoryManagerGame::IsCurrency(const ItemPointer& item) const {
    const auto itemTemplate = item ? CacheLogic().GetTemplateById(item->itemTemplateId) : nullptr;
    return itemTemplate && itemTemplate->itemTypeId == ItemTypes::CURRENCY;
}

}  // namespace driftpeak::project
