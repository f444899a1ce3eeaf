// The way of trades to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class TradeManager;

class TradeManagerDal : public common::AbstractDal {
public:
    explicit TradeManagerDal(TradeManager& manager);
};

}  // namespace driftpeak::core
