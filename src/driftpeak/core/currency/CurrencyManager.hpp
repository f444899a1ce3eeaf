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

    // The currencies lie in one container of each avatar. The configuration may forbid to choose another one.
    bool IsCurrencyContainerFixed() const { return mIsCurrencyContainerFixed; }
    void SetCurrencyContainerType(ContainerTypes type);

    // Null, with a log line, unless exactly one template has this currency.
    std::shared_ptr<CurrencyTemplate> GetCurrencyTemplate(CurrencyTypes currency) const;

    // Asks for one currency, or for all. `EVENT_ON_GET_CURRENCY_ITEM` brings them: at once if the purse is
    // known. If the purse has to be fetched first, the event brings all currencies in any case.
    void GetCurrencyItemByAvatarId(std::int32_t avatarId) { RequestCurrencies(avatarId, std::nullopt); }
    void GetCurrencyItemByAvatarIdAndCurrencyTypeId(std::int32_t avatarId, CurrencyTypes currency) {
        RequestCurrencies(avatarId, currency);
    }
    CurrencyList GetCurrencyItemByContainerId(std::int32_t containerId) const;
    CurrencyList GetCurrencyItemByContainerIdAndCurrencyTypeId(std::int32_t containerId,
                                                               CurrencyTypes currency) const;

    // 0, with a log line, while the content of the purse is not known.
    std::int32_t GetCurrencyAmountByAvatarId(std::int32_t avatarId, CurrencyTypes currency) const;
    std::int32_t GetCurrencyAmountByContainerId(std::int32_t containerId, CurrencyTypes currency) const;

    // The price of a template outside of any shop, or `NO_PRICE` if it has none in that currency.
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
    ItemList mPendingContainers;  // the containers whose content has been asked for
};

}  // namespace driftpeak::core
