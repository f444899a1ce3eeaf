#include "driftpeak/core/currency/CurrencyMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.currency.amf." name

namespace driftpeak::core {

DESCRIBE_RECORD(PayPalTransactionCompletedRequest, common::AbstractRequest,
                ALIAS("PayPalTransactionCompletedRequest"))
DESCRIBE_RECORD(PayPalTransactionCompletedResponse, common::AbstractResponse,
                ALIAS("PayPalTransactionCompletedResponse"), currencyValue, currencyType)

void RegisterCurrencyMessages() {
    platform::RecordRegistry::Add<PayPalTransactionCompletedRequest, PayPalTransactionCompletedResponse>();
}

}  // namespace driftpeak::core
