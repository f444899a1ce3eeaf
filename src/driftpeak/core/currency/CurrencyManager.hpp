// Reads how much of each currency an avatar has, and what things cost. The amounts are items in the avatar's
// purse; the inventory keeps them.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/currency/CurrencyManagerEvent.hpp"
#include "driftpeak/core/inventory/InventoryCacheLogic.hpp"
#include "driftpeak/core/inventory/InventoryManagerEvent.hpp"

namespace driftpeak::core {

class CurrencyManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.currency::CurrencyManager";
    static constexpr std::int32_t NO_PRICE = -1;
    using CurrencyList = std::vector<std::shared_ptr<Currency>>;

    void Init() override;

    // In which container of an avatar the currencies lie; the configuration may forbid to change it.
    bool IsCurrencyContainerFixed() const { return mIsCurrencyContainerFixed; }
    void SetCurrencyContainerType(ContainerTypes type);

    // Null, with a log line, unless there is exactly one.
    std::shared_ptr<CurrencyTemplate> GetCurrencyTemplate(CurrencyTypes currency) const;

    // Told by `EVENT_ON_GET_CURRENCY_ITEM`, at once if the purse is here. If it has to be fetched first, all
    // currencies come, also when only one was asked for.
    void GetCurrencyItemByAvatarId(std::int32_t avatarId) { RequestCurrencies(avatarId, std::nullopt); }
    void GetCurrencyItemByAvatarIdAndCurrencyTypeId(std::int32_t avatarId, CurrencyTypes currency) {
        RequestCurrencies(avatarId, currency);
    }
    CurrencyList GetCurrencyItemByContainerId(std::int32_t containerId) const;
    CurrencyList GetCurrencyItemByContainerIdAndCurrencyTypeId(std::int32_t containerId,
                                                               CurrencyTypes currency) const;

    // 0, with a log line, while the purse is not here.
    std::int32_t GetCurrencyAmountByAvatarId(std::int32_t avatarId, CurrencyTypes currency) const;
    std::int32_t GetCurrencyAmountByContainerId(std::int32_t containerId, CurrencyTypes currency) const;

    // The price of a template outside of any shop; `NO_PRICE` when there is none in that currency.
    std::int32_t GetItemTemplateBuyCostFromItemTemplateConversion(std::int32_t itemTemplateId,
                                                                  CurrencyTypes currency) const;
    std::int32_t GetItemTemplateSellCostFromItemTemplateConversion(std::int32_t itemTemplateId,
                                                                   CurrencyTypes currency) const;

protected:
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<CurrencyManagerEvent>(type);
    }
    static InventoryCacheLogic& Items();

private:
    void RequestCurrencies(std::int32_t avatarId, std::optional<CurrencyTypes> currency);
    void OnGetItems(InventoryManagerEvent& event);
    void DispatchCurrencies(std::int32_t returnCode, ItemPointer container, CurrencyList currencies);

    bool mIsCurrencyContainerFixed = false;
    ContainerTypes mContainerType = ContainerTypes::CURRENCY;
    ItemList mPendingContainers;  // whose content has been asked for
};

}  // namespace driftpeak::core
