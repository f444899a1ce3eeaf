// The crafting manager's way to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class CraftingManager;

class CraftingManagerDal : public common::AbstractDal {
public:
    explicit CraftingManagerDal(CraftingManager& manager);
};

}  // namespace driftpeak::core
