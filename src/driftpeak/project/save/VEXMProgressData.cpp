#include "driftpeak/project/save/VEXMProgressData.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::CurrencyTypes;

namespace {

void CountItems(const core::ItemList& items, VEXMProgressData& progress) {
    const auto& cache = ManagerA::GetManager<core::InventoryManager>()->CacheLogic();
    for (const auto& item : items) {
        const auto itemTemplate = cache.GetTemplateById(item->itemTemplateId);
        if (!itemTemplate) continue;
        if (itemTemplate->itemTypeId == core::ItemTypes::CARD) progress.CardsOwned += item->quantity;
        const auto* const currency = dynamic_cast<const core::CurrencyTemplate*>(itemTemplate.get());
        if (!currency) continue;
        if (currency->currencyTypeId == CurrencyTypes::RMT) progress.DuelPointsOwned += item->quantity;
        if (currency->currencyTypeId == CurrencyTypes::INGAME) progress.CoinsOwned += item->quantity;
        if (currency->currencyTypeId == CurrencyTypes::CARD_PIECE) progress.CardPiecesOwned += item->quantity;
    }
}

}  // namespace

VEXMProgressData VEXMProgressData::FromJSONSave(const VEXMJSONSave& save) {
    VEXMProgressData progress;
    CountItems(save.items, progress);
    const platform::Date now{platform::Runtime::Current().clock.CalendarNow()};
    progress.SaveDate = save.lastSavedDate.value_or(now);
    return progress;
}

}  // namespace driftpeak::project
