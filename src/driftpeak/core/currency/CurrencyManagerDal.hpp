// Asks the server about payments that are made outside of the game, and hands over its answers. This game has
// no such payments.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/core/currency/CurrencyMessages.hpp"

namespace driftpeak::core {

class ICurrencyResponse {
public:
    virtual ~ICurrencyResponse() = default;
    virtual void OnPayPalTransactionCompletedResponse(PayPalTransactionCompletedResponse& response) = 0;
};

class CurrencyManagerDal : public common::AbstractDal {
public:
    explicit CurrencyManagerDal(ICurrencyResponse& manager) {
        Receive(manager, &ICurrencyResponse::OnPayPalTransactionCompletedResponse);
    }
};

}  // namespace driftpeak::core
