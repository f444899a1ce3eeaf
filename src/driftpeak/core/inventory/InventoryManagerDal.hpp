// The inventory's way to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class InventoryManager;

class InventoryManagerDal : public common::AbstractDal {
public:
    explicit InventoryManagerDal(InventoryManager& manager);
};

}  // namespace driftpeak::core
