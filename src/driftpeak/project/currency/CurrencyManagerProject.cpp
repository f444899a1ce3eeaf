/*
 * Reads and changes the currency items of the selected avatar, and spreads the word when amounts
 * change. `UpdateCurrency` alters the items and dispatches `UPDATE_CURRENCY` itself, while changes
 * made through the inventory arrive at `NotifyChange`, which informs the quests as well.
 */
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/save/VEXMData.hpp"

namespace driftpeak::project {

using core::ContainerTypes;
using core::CurrencyTypes;

void CurrencyManagerProject::Init() {
    common::ManagerA::Require<core::InventoryManager>().AddEventListener(
        InventoryManagerEventGame::ON_CURRENCY_UPDATED, {this, &CurrencyManagerProject::NotifyChange});
    CurrencyManager::Init();
}

std::int32_t CurrencyManagerProject::GetAmount(CurrencyTypes currency) const {
    return GetCurrencyAmountByAvatarId(core::SelectedAvatarId(), currency);
}

core::CurrencyManager::CurrencyList CurrencyManagerProject::GetItems(CurrencyTypes currency) const {
    const auto purse = Items().GetFloatingContainer(core::SelectedAvatarId(), ContainerTypes::CURRENCY);
    // Without a currency container the list is empty, so a payment then takes nothing.
    return purse ? GetCurrencyItemByContainerIdAndCurrencyTypeId(purse->id, currency) : CurrencyList();
}

void CurrencyManagerProject::UpdateCurrency(CurrencyTypes currency, std::int32_t amount, MoneyTypes direction,
                                            bool save) {
    const CurrencyList items = GetItems(currency);
    const bool isEarned = direction == MoneyTypes::MONEY_SELL;
    if (isEarned && !items.empty()) {
        // The whole sum goes onto the first item. Earning needs an item of that currency to be
        // there already, as none is created here.
        items.front()->quantity = core::AddQuantity(items.front()->quantity, amount);
    } else if (!isEarned) {
        for (const auto& item : items) {
            // Items are drained in turn, none below zero: a price of 50 against items of 30 and 40
            // takes 30, then 20, and leaves 0 and 20.
            const std::int32_t paid = std::min(item->quantity, amount);
            item->quantity -= paid;
            amount -= paid;
        }
    }
    DispatchEvent(CurrencyManagerEvent(CurrencyManagerEvent::UPDATE_CURRENCY));
    if (save && isEarned) VEXMData::Save(currency == CurrencyTypes::RMT);
}

void CurrencyManagerProject::NotifyChange() {
    // Quests get the present total of `INGAME`, not the difference, whichever currency has
    // changed.
    LocalQuestActionListener::Notify(ActionTypes::HAVE_CURRENCY, QuestTargetTypes::AMOUNT,
                                     GetAmount(CurrencyTypes::INGAME));
    DispatchEvent(CurrencyManagerEvent(CurrencyManagerEvent::UPDATE_CURRENCY));
}

}  // namespace driftpeak::project
