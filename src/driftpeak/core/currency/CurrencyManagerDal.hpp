// The way to the server for who takes payments that are made outside of the game. This game takes none.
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
