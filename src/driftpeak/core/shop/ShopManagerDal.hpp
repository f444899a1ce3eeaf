// The shop's way to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class ShopManager;

class ShopManagerDal : public common::AbstractDal {
public:
    explicit ShopManagerDal(ShopManager& manager);
};

}  // namespace driftpeak::core
