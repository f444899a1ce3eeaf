// The currencies that were asked for.
#pragma once

#include <vector>

#include "driftpeak/core/inventory/Items.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class CurrencyManagerEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType EVENT_ON_GET_CURRENCY_ITEM =
        "CurrencyManagerEvent.EVENT_ON_GET_CURRENCY_ITEM";

    using GenericEvent::GenericEvent;

    std::shared_ptr<Item> containerItem;  // the purse; null on failure
    std::vector<std::shared_ptr<Currency>> currencyItemList;
};

}  // namespace driftpeak::core
