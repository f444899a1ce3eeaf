// The loot manager's way to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/project/loot/LootManagerVEX.hpp"

namespace driftpeak::project {

class LootManagerDal : public common::AbstractDal {
public:
    explicit LootManagerDal(LootManagerVEX& manager) {
        Receive(manager, &LootManagerVEX::OnConsumeLootResponse);
    }
};

}  // namespace driftpeak::project
