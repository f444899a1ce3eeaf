/*
 * Describes the payment request and its response as records of one package, which
 * RegisterCurrencyMessages registers.
 */
#include "driftpeak/core/currency/CurrencyMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

static platform::RecordPackage CURRENCY("com.ziruvurizor.driftpeak.core.currency.amf");

// The request lists no fields of its own; only the response carries a value and a currency type.
DESCRIBE_RECORD(PayPalTransactionCompletedRequest, common::AbstractRequest, CURRENCY)
DESCRIBE_RECORD(PayPalTransactionCompletedResponse, common::AbstractResponse, CURRENCY, currencyValue,
                currencyType)

void RegisterCurrencyMessages() { CURRENCY.Register(); }

}  // namespace driftpeak::core
