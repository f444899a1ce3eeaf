// How the server confirms a payment that was made outside of the game. Nothing in the game asks for it.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/inventory/ItemKinds.hpp"

namespace driftpeak::core {

struct PayPalTransactionCompletedRequest : common::AbstractRequest {
    RECORD(PayPalTransactionCompletedRequest)
};
struct PayPalTransactionCompletedResponse : common::AbstractResponse {
    RECORD(PayPalTransactionCompletedResponse)
    std::int32_t currencyValue = 0;
    CurrencyTypes currencyType{};
};

void RegisterCurrencyMessages();

}  // namespace driftpeak::core
