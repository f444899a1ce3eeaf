// What developers may ask the server to give to the current player.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/inventory/Items.hpp"

namespace driftpeak::core {

struct IncrementMoneyRequest : common::AbstractRequest {
    RECORD(IncrementMoneyRequest)
    std::int32_t incrementMoney = 0;
    // The empty braces set this to the enum value with number 0, so callers should choose a
    // currency explicitly.
    CurrencyTypes currencyTypeId{};
    // Names the field as a string, so renaming the member means changing this too. The bound lets
    // 0 through.
    CONSTRAINTS(AtLeast("incrementMoney", 0))
};
struct IncrementMoneyResponse : common::AbstractResponse {
    RECORD(IncrementMoneyResponse)
    std::shared_ptr<Item> itemToAdd;
    // Both pointers start as null; test each before using it.
    std::shared_ptr<Item> itemToUpdate;
};
struct IncrementXpRequest : common::AbstractRequest {
    RECORD(IncrementXpRequest)
    std::int32_t incrementXp = 0;
    CONSTRAINTS(AtLeast("incrementXp", 0))
};
struct IncrementXpResponse : common::AbstractResponse {
    RECORD(IncrementXpResponse)
    std::int32_t newXp = 0;
};

void RegisterCheatMessages();

}  // namespace driftpeak::core
